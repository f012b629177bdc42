namespace Veltrane.Game.Rewards;

/// <summary>
/// The coin counters that a reward window is about to cover. They rise as its coins land, as its own does, and never show
/// the coins before.
/// </summary>
public sealed class CoveredCounters
{
    private readonly List<pkUIBtnCoin> counters = [.. World.FindAll<pkUIBtnCoin>().Where(coins => !coins.IsHeldBack)];

    public CoveredCounters() => counters.ForEach(coins => coins.SetCoinActionState());

    /// <summary>Has them count up to the balance.</summary>
    public void Release()
    {
        foreach (var coins in counters.Where(coins => coins is { IsLive: true, IsHeldBack: true }))
            coins.CatchUp();
    }
}
