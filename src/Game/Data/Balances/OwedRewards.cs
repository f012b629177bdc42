namespace Veltrane.Game.Data;

/// <summary>
/// A list of rewards that the player has earned and a window has yet to credit. What is still owed when the game is
/// closed is credited before the last save.
/// </summary>
public sealed class OwedRewards
{
    private static readonly List<OwedRewards> Outstanding = [];

    private readonly List<GeneralItemData> rewards;

    /// <summary>Copied only at the first credit, because the window's opener may still edit the list.</summary>
    private List<GeneralItemData>? unpaid;

    private OwedRewards(List<GeneralItemData> rewards) => this.rewards = rewards;

    /// <summary>Notes a list as owed. It is one debt however often that same list is noted on its way to a window.</summary>
    public static OwedRewards For(List<GeneralItemData> rewards)
    {
        if (Outstanding.Find(owed => owed.rewards == rewards) is { } known)
            return known;

        Outstanding.Add(new OwedRewards(rewards));
        return Outstanding[^1];
    }

    public static void CreditOutstanding() => Outstanding.ToList().ForEach(owed => owed.CreditTheRest());

    /// <summary>Credits the coins, and the other items too unless they are to wait.</summary>
    public void Credit(bool defersItems)
    {
        var owed = unpaid ?? [.. rewards];
        unpaid = owed.FindAll(entry => defersItems && entry.Id != (int)commonRewardType.coin);
        if (unpaid.Count == 0)
            Outstanding.Remove(this);
        foreach (var entry in owed.Where(entry => !unpaid.Contains(entry)))
            PlayerItemManager.SetChangeItemCount(entry.Id, entry.Num);
    }

    public void CreditTheRest() => Credit(defersItems: false);

    /// <summary>Forgets what is left, because it is credited in some other way.</summary>
    public void Waive()
    {
        unpaid = [];
        Outstanding.Remove(this);
    }
}
