/*
 * Shows the five-step video ladder and has each watched step paid while it is on show. A click
 * goes to the video system, which plays the video, raises the saved count and dispatches the step
 * back to ViewADOver. That passes the step on for payment together with this window's bar and
 * redraw, and closes the window after the last step. RefreshUI draws from the saved count alone,
 * so it can be called at any time.
 */
using static Veltrane.Game.Shop.MotivationalVideoSystem;

namespace Veltrane.Game.Shop;

/// <summary>The window of the video ladder: the next step's prize, the run so far, and the button that plays a video.</summary>
public sealed class UIMotivationalVideo : UiWindow
{
    private const float BarWidth = 560;

    private readonly List<(Image Prize, Node Tick)> rungs = [];
    private Node ButtonAD = null!;
    private Node ButtonADGray = null!;
    private Node ladder = null!;
    private ProgressBar Slider = null!;
    private Label ItemNum = null!;
    private Node jinbiImage = null!;
    private Image DaWangKaImage = null!;

    private static MotivationalVideoSystem Ladder => MotivationalVideoSystem.Instance;

    public override void OpenWindow(object?[] param)
    {
        GameDotting.SetAfDotting(EAfDottingType.free_ad_coin);
        RefreshUI();
    }

    public void RefreshUI()
    {
        // On the last step the redraw runs before the saved count is reset, so the count is 5 here
        // and the ladder and the watch button hide.
        var watched = MotivationalVideoData.Current.ViewNum;
        ladder.Active = ButtonAD.Active = IsOffered && watched < Steps;
        ButtonADGray.Active = !IsOffered;
        Slider.Value = Progress;
        foreach (var (index, (prize, tick)) in rungs.Index())
        {
            // Indexes start at 0 and steps at 1: after two videos, indexes 0 and 1 are ticked,
            // which are steps 1 and 2.
            tick.Active = index < watched;
            if (RowOf(index + 1) is { } rung)
                ItemIcon.Show(prize, rung.itemId);
        }
        if (RowOf(watched + 1) is { } next)
            ShowPrize(next);
    }

    public void ViewADOver(int LastViewNum, int ViewNum)
    {
        // RefreshUI is handed over, not called here, because before a coin pick the bar first
        // takes a second to fill. An earlier redraw would set its value at once.
        PayStep(ViewNum, Slider, RefreshUI);
        if (ViewNum >= Steps)
            Closelick();
    }

    public void Closelick()
    {
        // Blocks closing during a video and while the bar moves on. The last step leaves IsPlaying
        // false, so the close from ViewADOver goes through.
        if (!Ladder.IsPlaying)
            CloseUIWindow();
    }

    protected override void OnEnable()
    {
        Ladder.ViewADOver += ViewADOver;
        this.Listen(EGameEvet.NewDay, RefreshUI);
    }

    /// <summary>
    /// Each listener pays the step it hears. Left subscribed after hiding, this window would go on
    /// paying steps, and the system would not fall back to paying them itself.
    /// </summary>
    protected override void OnDisable() => Ladder.ViewADOver -= ViewADOver;

    [Template(nameof(UIMotivationalVideo), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<UIMotivationalVideo>(
            "VIDEO_LADDER_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Box(
                        560,
                        220,
                        Kit.Rays(300).At(0, 24),
                        Kit.Picture("Icons/CoinsLarge", 180).At(0, 26).Pulsing().Into(out panel.jinbiImage),
                        Kit.Picture("Icons/Gift", 180).Pulsing().Into(out panel.DaWangKaImage),
                        Kit.Twinkles(300, 160).At(0, 24),
                        Kit.Value("", TextLook.Prize.Sized(42)).Sized(520, 56).At(0, -84).Into(out panel.ItemNum)
                    ),
                    Kit.Body("VIDEO_LADDER_TIP"),
                    Kit.Box(
                            BarWidth + 60,
                            80,
                            [
                                Kit.Progress(BarWidth).At(-16, 0).Into(out panel.Slider),
                                .. Enumerable.Range(1, Steps).Select(panel.Rung),
                            ]
                        )
                        .Into(out panel.ladder),
                    Kit.Footer(
                        Kit.Advert("START_RV_WATCH", ADClick, Kit.BigButton).Named("ButtonAD").Into(out panel.ButtonAD),
                        Kit.TextButton("VIDEO_LADDER_TOMORROW", Tone.Grey, ADClick, Kit.BigButton)
                            .Into(out panel.ButtonADGray)
                    ),
                ],
            onClose: panel => panel.Closelick(),
            ribbon: Tone.Purple
        );

    /// <summary>
    /// Serves both buttons. The grey one shows when no advert is offered, so its click ends in the
    /// system's text tip.
    /// </summary>
    private static void ADClick() => Ladder.ADClick();

    private Node Rung(int step)
    {
        var rung = Kit.Box(
            72,
            72,
            Kit.Picture(step == Steps ? "Kit/RoundGold" : "Kit/RoundBlue", 72),
            Kit.Picture("Icons/Coin", 48).At(0, 3).Into(out Image prize),
            Kit.Picture("Kit/Tick", 38).At(22, -20).Into(out Node tick)
        );
        // Build calls this for steps 1 to 5 in order, which is what makes a rung's index its step
        // minus one.
        rungs.Add((prize, tick));
        // Step 1 lands at 560 / 5 - 280 - 16 = -184 and step 5 at 264, the right end of the bar,
        // which is itself shifted by -16.
        return rung.At(BarWidth * step / Steps - BarWidth / 2 - 16, 0);
    }

    private void ShowPrize(FRVRewardData row)
    {
        jinbiImage.Active = ItemNum.Node.Active = PaysByPick(row);
        DaWangKaImage.Node.Active = !jinbiImage.Active;
        ItemIcon.Show(DaWangKaImage, row.itemId);
        // The last range is taken as the highest, so the table must keep that order and have at
        // least one row.
        ItemNum.SetKey("UP_TO", Kit.Grouped(RVCoinC.GetDataItemList()[^1].CoinReward.Max));
    }
}
