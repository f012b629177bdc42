/*
 * Plays the exchange as a timed sequence: rows count items down and coins up, the offer
 * disappears, coins fly to the window's own counter, and the window closes. The coins are settled
 * at the opening, so the animation only presents a balance that has already changed. Counters are
 * therefore frozen before the settling and catch up later. Each step is a delayed call that is
 * cancelled when the window is disabled.
 */
namespace Veltrane.Game.Rewards;

/// <summary>
/// Shows how what is left of an ended activity's items becomes coins. It is opened with the <see cref="ExchangedItems"/> and
/// perhaps a close action, and runs to its end by itself.
/// </summary>
public sealed class UIGeneralExchangProps : UiWindow
{
    private const int SortOrder = 500;
    /// <summary>
    /// The delays run from the opening: counting starts at 0.5 s and ends at 2.5 s, which leaves
    /// 0.2 s to read the totals before the exchange at 2.7 s. Lengthening the count means moving
    /// ExchangeAfter too. CloseAfter runs from the end of the coin flight.
    /// </summary>
    private const float CountAfter = 0.5f,
        CountSeconds = 2,
        ExchangeAfter = 2.7f,
        CloseAfter = 0.2f;

    private readonly List<UIGeneralExchangPropsItem> UIGeneralExchangPropsItems = [];
    private ExchangedItems exchanged = null!;
    private Action? mCloseAction;
    private pkUIBtnCoin BtnCoin = null!;
    private CoinRewardItem CoinRewardItem = null!;

    public override void OpenWindow(object?[] param)
    {
        (exchanged, mCloseAction) = ((ExchangedItems)param[0]!, param.ElementAtOrDefault(1) as Action);
        Node.Require<Canvas>().SortOrder = SortOrder;
        ShowOffer(true);
        // The freeze has to come before Settle, or this counter would show the new coins before
        // they fly.
        BtnCoin.SetCoinActionState();
        // Created after this window's counter is frozen, because CoveredCounters skips counters
        // already held back; it thus takes only the others. It must also precede Settle, so that
        // they freeze at the old balance. They count up once the window is removed.
        Node.Require<UiObject>().Removed += new CoveredCounters().Release;
        exchanged.Coins.Settle();
        ShowRows();
        CallAfter(CountAfter, () => UIGeneralExchangPropsItems.ForEach(row => row.PlayTween(CountSeconds)));
        CallAfter(CountAfter, () => AudioManager.PlaySound("effect_coin_increase"));
        CallAfter(ExchangeAfter, Exchange);
    }

    public void Close()
    {
        // The action is taken out of the field first, so a second Close can't run it again, and it
        // is invoked only after the window is removed, so it may open another one.
        var closed = mCloseAction;
        mCloseAction = null;
        UIManager.Instance.RemoveUI(Node, true);
        closed?.Invoke();
    }

    protected override void OnDisable() => CancelCalls();

    private void ShowOffer(bool isShown) => UI["Booth"].Active = isShown;

    private void ShowRows()
    {
        // Rows of an earlier opening are removed, since leftovers would be added to the coin total
        // in Exchange.
        UIGeneralExchangPropsItems.ForEach(row => row.Node.DestroyNow());
        UIGeneralExchangPropsItems.Clear();
        foreach (var entry in exchanged.Items)
        {
            var node = UIGeneralExchangPropsItem.Build().Named($"{entry.Id}").Into(out UIGeneralExchangPropsItem row);
            UI["OneGrid"].AddChildren(node);
            node.SetLayerDeep(Node.Layer);
            row.Init(entry);
            UIGeneralExchangPropsItems.Add(row);
        }
    }

    private void Exchange()
    {
        ShowOffer(false);
        // The rows are hidden with the booth but still exist, so their position and coin amounts
        // can be read here. The closing delay starts only when CoinRewardItem reports that it is
        // done.
        CoinRewardItem.Init(
            UI["OneGrid"].Position,
            BtnCoin.CoinIcon.Position,
            UIGeneralExchangPropsItems.Sum(row => row.ExchangeNum),
            () => CallAfter(CloseAfter, Close)
        );
    }

    /// <summary>
    /// The counter is built with its shop button, but its canvas group lets presses through, so the
    /// shop can't be opened from here during the sequence.
    /// </summary>
    [Template(nameof(UIGeneralExchangProps), PrefabType.UI, UiType = UiType.Full, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Kit.Panel<UIGeneralExchangProps>(
            panel =>
                [
                    Kit.Backdrop(),
                    Kit.Layer(
                            "Booth",
                            Kit.Rays(900).At(0, 60),
                            Kit.Window(
                                "EXCHANGE_LEFTOVERS_TITLE",
                                Kit.Medium,
                                [Kit.Body("EXCHANGE_LEFTOVERS_INFO"), Kit.Column().Part("OneGrid")],
                                ribbon: Tone.Gold
                            ),
                            Kit.Picture("Notices/WavingCrab", 220).At(-420, -210),
                            Kit.Showpiece("Icons/CoinsLarge", 210).At(420, -200)
                        )
                        .Part("Booth"),
                    pkUIBtnCoin
                        .Build(opensShop: true)
                        .With(new CanvasGroup { BlocksPointer = false })
                        .Pin(Edge.TopLeft, 22, -14)
                        .Into(out panel.BtnCoin),
                    CoinRewardItem.Build().Into(out panel.CoinRewardItem),
                ],
            PanelMotion.Fade
        );
}
