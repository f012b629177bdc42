namespace Veltrane.Game.Activities;

/// <summary>
/// The panel of a dice board. Its system decides, charges and owes a whole roll in one call; the panel then shows that in
/// a routine, and whatever is still in the air when it closes is credited at once.
/// </summary>
public abstract class DiceGamePanel<TSystem> : ActivityPanel<TSystem>
    where TSystem : BaseGameActivitySystem
{
    protected PrizeFlight Flights = null!;

    /// <summary>Where coins land.</summary>
    protected Node CoinIcon = null!;

    /// <summary>A board that cannot be left during a roll greys it meanwhile.</summary>
    protected Button CloseButton = null!;

    /// <summary>The close button.</summary>
    public abstract void CloseUI();

    /// <summary>The help button.</summary>
    public abstract void HowToPlayClick();

    /// <param name="overlays">What lies over the ribbon, the corner buttons and the flights.</param>
    /// <param name="ground">What a board lies on whose token stands so high that the ribbon would hide its head. The ribbon then
    /// goes between the two.</param>
    protected static Node Build<T>(
        ActivityTheme theme,
        string background,
        Func<T, IEnumerable<Node>> content,
        Func<T, IEnumerable<Node>> overlays,
        Node? ground = null
    )
        where T : DiceGamePanel<TSystem>, new()
    {
        var page = Kit.Page<T>(theme.NameKey, content, panel => panel.CloseUI(), theme.Tone, background, 480);
        if (ground != null)
        {
            var ribbon = page.Child("Ribbon");
            ribbon.SiblingIndex = page.Child("Content").SiblingIndex;
            page.AddChildren(ground);
            ground.SiblingIndex = ribbon.SiblingIndex;
        }
        var panel = page.Require<T>();
        panel.CloseButton = page.Child("Close").Require<Button>();
        var coins = pkUIBtnCoin.Build().Pin(Edge.TopLeft, 14, -14);
        panel.CoinIcon = coins.FindDeep("Icon")!;
        return page.AddChildren([
            coins,
            Kit.Countdown(220).Pin(Edge.TopRight, -184, -28).Into(out panel.TimeLeft),
            Kit.HelpButton(panel.HowToPlayClick).Pin(Edge.TopRight, -104, -23),
            PrizeFlight.Build().Into(out panel.Flights),
            .. overlays(panel),
        ]);
    }

    /// <summary>Points a guide at a node, if it is due. The wait ends with the guide, or at once without one.</summary>
    protected static Wait Guide(EGuideID guide, Node target)
    {
        var guides = NoviceGuideManager.Instance;
        var view = guides.OpenNoviceGuideView(guide).OnBeforeStepStart(_ => new() { GaoLiangGameObject = target });
        return Wait.Until(() => view == null || !guides.IsRun);
    }

    /// <summary>Sees to it that a prize is credited, should the panel close before its show has ended.</summary>
    protected void Guard(OwedRewards? prize)
    {
        if (prize != null)
            AtNextDisable(prize.Settle);
    }

    /// <summary>Flies a prize of one item from a cell to its counter, and credits it there.</summary>
    protected IEnumerable<Wait> Deliver(OwedRewards prize, Vector3 from, Node counter)
    {
        var item = prize.Items[0];
        AudioManager.PlaySound(item.IsCoins() ? "diceCoins" : "dicePrize");
        if (item.IsCoins())
            Flights.Announce(item, from);
        yield return Flights.Fly(item, from, counter);
        prize.Settle();
    }

    protected override string Describe(TimeSpan left) => CountdownLabel.ToTheSecond(left);

    /// <summary>A player who is at the board when the time runs out is not sent away.</summary>
    protected override void OnTimeUp() { }
}
