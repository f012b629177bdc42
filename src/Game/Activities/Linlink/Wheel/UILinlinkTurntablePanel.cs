/*
 * Runs a milestone's single spin from opening to payout. OpenWindow fills the wheel, the start of
 * the spin books the prize in OwePrize, and the end of it shows that prize after a short pause.
 * The award window receives CloseClick, which closes this one and lets the puzzle's clock go on.
 * OnEnable and OnDisable pair the subscriptions, because the rules are a shared instance that
 * outlives the window.
 */
using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Game.Activities.Linlink;

/// <summary>
/// The one spin of a milestone, whose number is its parameter. The milestone counts as taken from the spin on, so a wheel
/// that was cut off before that comes again.
/// </summary>
public sealed class UILinlinkTurntablePanel : UiWindow
{
    private const float SecondsToPrize = 0.6f;

    private UILinlinkTurntableController wheel = null!;
    private OwedRewards? prize;

    private static LinlinkTurntableSystem Rules => LinlinkTurntableSystem.Instance;

    public override void OpenWindow(object?[] param) => wheel.Init((int)param[0]!);

    public void CloseClick()
    {
        CloseUIWindow(isAnimator: false);
        EventListenerManager.Trigger(EGameEvet.ReplayTimeDown, null);
        // Released last: while IsMove is set, SetTurntableSate refuses another draw.
        Rules.IsMove = false;
    }

    protected override void OnEnable()
    {
        Rules.RStartMove += OwePrize;
        Rules.RTurnOver += RTurnOver;
    }

    protected override void OnDisable()
    {
        Rules.RStartMove -= OwePrize;
        Rules.RTurnOver -= RTurnOver;
        // Drops a pending award call, which would otherwise open with the prize already cleared
        // below.
        CancelCalls();
        prize?.Settle();
        prize = null;
    }

    [Template(nameof(UILinlinkTurntablePanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<UILinlinkTurntablePanel>(panel =>
            [
                Kit.Backdrop(),
                Kit.Layer(
                    "Window",
                    new UILinlinkTurntableController()
                        .Build(WheelLook.Lagoon with { Disc = "Jade", Frame = "Gold", HasStand = false })
                        .At(0, -66)
                        .Into(out panel.wheel),
                    Kit.Ribbon("LINLINK_WHEEL", 620, Tone.Green).At(0, 312)
                ),
            ]
        );

    /// <summary>
    /// Runs at the start of the move, when row and result are already decided, so the prize is
    /// booked before the animation can be interrupted.
    /// </summary>
    private void OwePrize() =>
        prize = GameActivitySystemManager
            .GetSystem<LinlinkRankActivitySystem>(EGameActivityId.Linlink)!
            .TakeWheel(Rules.FSpinCoinCData!, Rules.ResultIndex);

    private void RTurnOver(FLinkSpinCData row, int sector)
    {
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte21, 0, 1);
        CallAfter(SecondsToPrize, () => OpenPanelMangr.OpenUIGeneralAward(prize!, CloseClick));
    }
}
