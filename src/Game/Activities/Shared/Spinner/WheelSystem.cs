namespace Veltrane.Game.Activities;

/// <summary>What a <see cref="WheelSpinner"/> asks of the rules behind it, which decide every spin before it starts.</summary>
public interface IWheelSystem
{
    /// <summary>A spin, its prize or an opening show is under way, so no spin may start.</summary>
    bool IsMove { get; set; }

    int ResultIndex { get; }

    /// <summary>Drops a spin that the wheel cannot show.</summary>
    void Reset();

    /// <summary>
    /// The wheel has begun to turn, still within the call of the press: the moment to take the cost and owe the prize.
    /// </summary>
    void StartMove();

    /// <summary>The wheel has rested on its sector for long enough.</summary>
    void TurnOver();
}

/// <summary>The rules of a wheel that is no activity of its own: the spin in hand, and signals for whoever shows it.</summary>
public abstract class WheelSystem<TSelf, TRow> : DravikSingletion<TSelf>, IWheelSystem
    where TSelf : WheelSystem<TSelf, TRow>, new()
    where TRow : class
{
    public RAction<TRow, int> RTurnOver = new();

    /// <summary>Comes within the call of the press: the moment to owe the prize.</summary>
    public RAction RStartMove = new();

    public bool IsMove { get; set; }

    public int ResultIndex { get; private set; }

    /// <summary>The row of the spin in hand.</summary>
    public TRow? FSpinCoinCData { get; private set; }

    public virtual void Reset() => (IsMove, ResultIndex, FSpinCoinCData) = (false, 0, null);

    public virtual void StartMove() => RStartMove.Dispatch();

    public virtual void TurnOver()
    {
        if (FSpinCoinCData is { } row)
            RTurnOver.Dispatch(row, ResultIndex);
    }

    /// <summary>Takes a drawn sector for the next spin. False, and not busy, for <see cref="WheelDraw.Nothing"/>.</summary>
    protected bool Decide(TRow row, int sector)
    {
        (FSpinCoinCData, ResultIndex) = (row, sector);
        return IsMove = sector != WheelDraw.Nothing;
    }
}

/// <summary>The choices that all wheels make in the same way.</summary>
public static class WheelDraw
{
    public const int Nothing = -1;

    /// <summary>A sector, by the weights; <see cref="Nothing"/> when they add up to none.</summary>
    public static int Sector(IReadOnlyList<WeightedEntry> sectors)
    {
        var roll = Rng.Range(0, sectors.Sum(sector => sector.Pro));
        for (var index = 0; index < sectors.Count; index++)
        {
            if (roll < sectors[index].MinWeight || roll >= sectors[index].MaxWeight)
                continue;
            DebugEx.Log("AA rd:{0} RewardId:{1}", roll, index);
            return index;
        }
        return Nothing;
    }

    /// <summary>The last row whose level the player has reached.</summary>
    public static TRow? RowForLevel<TRow>(IEnumerable<TRow> rows, Func<TRow, int> levelOf)
        where TRow : class => rows.LastOrDefault(row => levelOf(row) <= CurrentPlayer.MapLevel);
}
