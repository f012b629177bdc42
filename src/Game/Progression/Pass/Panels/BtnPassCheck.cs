/*
 * Puts the pass on the home screen and watches the season while the button is enabled. OnEnable
 * checks once at once, then CheckTask repeats through CallEvery until OnDisable cancels it.
 */
using Veltrane.Game.Home;

namespace Veltrane.Game.Progression.Pass;

/// <summary>The pass's button on the home screen. It is also what notices the end of a season.</summary>
public sealed class BtnPassCheck : Component
{
    private Node vip = null!,
        RedPosintNode = null!;

    public static Node Build()
    {
        var button = new BtnPassCheck();
        return HomeEntrance
            .Button("PassCheck/entrance", "HOME_PASS", OpenPanelMangr.OpenUIPassCheckPanel, Tone.Green)
            .With(button)
            .AddChildren(
                Kit.Picture("Icons/Crown", 40).Turned(25).At(Edge.TopLeft, 22, -12).Into(out button.vip),
                Kit.RedDot().At(Edge.TopRight, -22, -16).Into(out button.RedPosintNode)
            );
    }

    /// <summary>
    /// The season switch comes first, so that the crown and the red dot are read from the new
    /// season's record.
    /// </summary>
    public void CheckTask()
    {
        if (PassCheckMangr.GetRunResetState(NetTimeTool.Instance.GetLocalNetTime()))
            PassCheckMangr.StartNextSeason();
        vip.Active = PassCheckMangr.IsFinishPassCheckBuy;
        // Stays lit until the waiting steps are taken, not until the rewards are claimed.
        RedPosintNode.Active = PassCheckMangr.passData.CanTakeStep();
    }

    protected override void OnEnable()
    {
        PassCheckMangr.CheckTaskInfo();
        CheckTask();
        CallEvery(1, 1, CheckTask);
    }

    protected override void OnDisable() => CancelCalls();
}
