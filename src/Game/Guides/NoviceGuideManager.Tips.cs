/*
 * Connects game events to two panel slots, one for the tip overlay and one for the board's mask.
 * InitInstance registers the handlers. A tip event opens the overlay, and the mask opens only
 * while a guide runs and the overlay is open or loading. A win, a loss or entering the battle or
 * lobby UI drops the pending request, interrupts the machine and closes the overlay.
 */
namespace Veltrane.Game.Guides;

// The overlay and the board's mask.
public sealed partial class NoviceGuideManager
{
    private readonly GuidePanelSlot<pkUIUserGuide> uIUserGuide = new();
    private readonly GuidePanelSlot<pkGuideMask> _mask = new();

    public override void InitInstance() =>
        EventListenerManager.Register([
            (EGameEvet.Guide_uiShowTips_merge, ShowTip),
            (EGameEvet.Guide_uiCloseTips, CloseTip),
            (EGameEvet.Guide_showMask, (_, _) => ShowMask()),
            (EGameEvet.Guide_hideMask, (_, _) => _mask.Close()),
            (EGameEvet.GameWin, Interrupt),
            (EGameEvet.GameFailed, Interrupt),
            (EGameEvet.EnterBattleUI, Interrupt),
            (EGameEvet.EnterLobbyUI, Interrupt),
        ]);

    /// <summary>Darkens the board but for one hole.</summary>
    public void Show3DGuideMask(GuideMaskParam hole) => ShowMask(hole);

    private void ShowMask(params object?[] param)
    {
        if (!_mask.IsOpen && GuideFsm.IsRun && uIUserGuide.IsOpen)
            _mask.Open(mask => mask.Init(param));
    }

    private void ShowTip(object? sender, EventArgs? args) =>
        uIUserGuide.Open(panel =>
        {
            // This runs once the panel has loaded, so it judges the guide that is current then,
            // not at the event.
            if (GuideFsm.CurGuideData is { } guide && MayShow((EGuideID)guide.id))
            {
                panel.Init(args as GuideMergeEventData ?? new GuideMergeEventData());
                GameDotting.SetAfDotting(EAfDottingType.new_user_guide_show);
                return;
            }
            // Close leads the machine to the state that saves the guide as finished; the request
            // is dropped without its onComplete.
            ChangeCondition((int)GuideFsmCondition.Close);
            mCurNoviceGuid = null;
            uIUserGuide.Close();
        });

    private void CloseTip(object? sender, EventArgs? args)
    {
        DebugEx.Log("关闭引导界面");
        uIUserGuide.Close();
    }

    /// <summary>What a guide points at goes with its level or its scene, so the guide waits for another occasion.</summary>
    private void Interrupt(object? sender, EventArgs? args)
    {
        Forget();
        GuideFsm.Interrupt();
        uIUserGuide.Close();
    }
}
