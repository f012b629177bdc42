/*
 * Shows the win streak as a wrapped gift, a bar of steps and a countdown, on a card that opens the
 * streak's panel when tapped. Build makes the nodes and fills the fields, so it has to come before
 * Init, which starts the countdown and sets the first look. On a result screen Init also runs a
 * timed sequence from the step shown last to the current one. That last step is static, so it is
 * shared between tips and outlives them.
 */
using static Veltrane.Game.Activities.StreakUpgrades.ContinuousWinUpgradesSystem;

namespace Veltrane.Game.Activities.StreakUpgrades;

/// <summary>The streak's gift and bar beside a start panel. On the result screen it slides in and shows the change.</summary>
public sealed class ContinuousWinUpgradesTip : Component
{
    private const float SlideDelay = 2;
    private const float StepTime = 0.5f;

    private static readonly Vector2 Offstage = new(0, 370);

    /// <summary>The step that any tip has shown last.</summary>
    private static int LastWinCount;

    private Node panel = null!;
    private GiftBox BoxAnimator = null!;
    private Node LighImg = null!;
    private ProgressBar bar = null!;
    private CountdownLabel EndTime = null!;
    private Sequence? show;

    public static Node Build()
    {
        var tip = new ContinuousWinUpgradesTip();
        var card = Kit.Card(300, 132, golden: true)
            .AddChildren(
                Kit.Rays(170).At(-94, 4).Into(out tip.LighImg),
                GiftBox.Build(0.4f).At(-94, -42).Into(out tip.BoxAnimator),
                Kit.Text("STREAK_GIFTS_TITLE", TextLook.Body.Sized(21)).Sized(180, 30).At(46, 38),
                Kit.Progress(176).At(46, 3).Into(out tip.bar),
                Kit.Caption("").Tinted(Palette.Ink).Sized(176, 26).At(46, -31).With(tip.EndTime = new CountdownLabel())
            );
        // The sequence slides this inner node, while the outer box returned below keeps its place
        // in the layout.
        tip.panel = Kit.Tappable(card, OnShowTipClick).Named("Panel");
        return Kit.Box(300, 132, tip.panel).Named("WinTip").With(tip);
    }

    public void Init(ContinuousWinUpgradesSystem activity, bool isResult)
    {
        Node.Active = true;
        show?.Kill();
        EndTime.Format = left => left > TimeSpan.Zero ? CountdownLabel.ToTheSecond(left) : "00:00";
        EndTime.Run(() => activity.CheckOpen() ? activity.GetCountDownTime() : TimeSpan.Zero);
        BoxAnimator.Play(GiftBox.Idle);

        // The tuple is evaluated from left to right, so before reads the old LastWinCount ahead of
        // its overwriting. With 2 shown last and 3 wins now, the bar starts at 2/TopStep, Success
        // plays and the bar fills to 3/TopStep. An equal count plays Success too.
        var (before, now) = (isResult ? LastWinCount : activity.GetWinCount(), LastWinCount = activity.GetWinCount());
        bar.Value = (float)before / TopStep;
        ShowStep(before);
        panel.AnchoredPosition = isResult ? Offstage : Vector2.Zero;
        if (isResult)
            show = Tween
                .Sequence()
                .Wait(SlideDelay)
                .Then(panel.MoveAnchoredTo(Vector2.Zero, StepTime))
                .Then(() => BoxAnimator.Play(now >= before ? GiftBox.Success : GiftBox.Fail))
                .Then(() => ShowStep(now))
                .Wait(StepTime)
                .Then(bar.FillTo((float)now / TopStep, StepTime));
    }

    protected override void OnDisable() => show?.Kill();

    private static void OnShowTipClick() => OpenPanelMangr.OpenUIWindow(nameof(ContinuousWinUpgradesPanel));

    /// <summary>
    /// Leaves the bar's fill alone: Init sets it outright, and the sequence animates it once the
    /// label has changed.
    /// </summary>
    private void ShowStep(int step)
    {
        (bar.Label.Text, LighImg.Active) = ($"{step}/{TopStep}", step > 0);
        BoxAnimator.Wrap(step);
    }
}
