namespace Veltrane.Game.Rewards;

/// <summary>What a reward window is opened with: the ledger entry that it settles, and how it shows that.</summary>
public sealed record RewardShow(OwedRewards Rewards, Action? closeAction = null)
{
    /// <summary>The entries that are shown.</summary>
    public IReadOnlyList<GeneralItemData> Rows { get; init; } = Rewards.Items;

    public bool isShowTitle { get; init; } = true;

    /// <summary>The title of a daily gift.</summary>
    public bool isShowTitle1 { get; init; }

    /// <summary>Where items fly; zero sends them after the coins.</summary>
    public Vector3 endPos { get; init; }

    /// <summary>The share of the coins that a bet has added.</summary>
    public int AddCoinByBet { get; init; }

    public bool showinfo { get; init; }

    /// <summary>All but the coins are credited only when the window closes.</summary>
    public bool addDataAfterAnimation { get; init; }

    /// <summary>The coins are in the balance already, so the window's counter holds them back until they fly.</summary>
    public bool IsCredited { get; init; }

    /// <summary>What the window covers of the coins' counters, when the coins are in the balance already.</summary>
    public CoveredCounters? Covered { get; init; }

    /// <summary>The balance button to which the coins fly, for a window that has none of its own.</summary>
    public pkUIBtnCoin? BtnCoin { get; init; }

    public bool showEffect { get; init; } = true;

    /// <summary>Hears the presses that a window takes while it passes by itself, for an opener with a button beneath it.</summary>
    public Action<PointerEvent>? Pressed { get; init; }

    /// <summary>The template of the chest that holds the rewards.</summary>
    public string EffBoxName { get; init; } = "";

    /// <summary>Reads a show, or else an entry or a list (which is owed from now on) and perhaps a close action.</summary>
    public static RewardShow From(object?[] param)
    {
        var closed = param.ElementAtOrDefault(1) as Action;
        return param switch
        {
            [RewardShow show] => show,
            [OwedRewards owed, ..] and { Length: <= 2 } => new(owed, closed),
            [IEnumerable<GeneralItemData> rewards, ..] and { Length: <= 2 } => new(OwedRewards.Owe(rewards), closed),
            _ => throw new ArgumentException($"A reward window is opened with a {nameof(RewardShow)}.", nameof(param)),
        };
    }

    internal void SettleAtOpening() =>
        Rewards.Settle(item => !addDataAfterAnimation || item.Id == (int)commonRewardType.coin);
}

/// <summary>A window that is handed a ledger entry.</summary>
public abstract class RewardWindow : UiWindow<RewardShow>
{
    private const int TopOrder = 500;

    protected sealed override RewardShow Read(object?[] param) => RewardShow.From(param);

    /// <summary>Credits what is due at the opening. No counter in view shows the coins before they land.</summary>
    /// <param name="counter">Where they land.</param>
    protected void Credit(RewardShow show, pkUIBtnCoin? counter)
    {
        counter?.SetCoinActionState(show.IsCredited ? show.Rows.Where(IsCoins).Sum(entry => entry.Num) : 0);
        Node.Require<UiObject>().Removed += (show.Covered ?? new CoveredCounters()).Release;
        show.SettleAtOpening();
    }

    /// <summary>Draws the window over whatever the home queue opens meanwhile.</summary>
    protected void StayOnTop()
    {
        Node.Require<Canvas>().SortOrder = TopOrder;
        Node.GetOrAdd<AutoSetCanvas>().SetSortOrder(TopOrder);
    }

    protected static bool IsCoins(GeneralItemData entry) => entry.Id == (int)commonRewardType.coin;
}
