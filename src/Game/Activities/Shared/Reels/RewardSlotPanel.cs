/*
 * Plays out a line of symbols that was decided beforehand; nothing is drawn here. OpenWindow
 * stores the ids and the callback, and ShowReward starts the sound, lever, lights and reels
 * together. OnReelStopped counts the reels, and the last one shows the result and schedules
 * Finish, which calls back and closes. The close button goes straight to CloseNow at any point.
 * Both ways end in CallBack, which forgets the callback before running it.
 */
namespace Veltrane.Game.Activities;

/// <summary>
/// The small slot machine that pops up over another game. It is opened with the decided symbols and a callback, which it
/// calls exactly once: after the spin, or when it is closed early.
/// </summary>
public abstract class RewardSlotPanel<TSymbol> : UiWindow
    where TSymbol : IReelSymbol
{
    private const float SecondsAfterWin = 0.2f;
    private const float SecondsBetweenReels = 0.45f;
    private const float ReelPitch = 178;

    /// <summary>
    /// Filled by Reel while the panel is built, from left to right. Its count is the number of
    /// reels that must stop.
    /// </summary>
    private readonly List<SlotRankActivityRollingController> SlotMachineRollingControllerList = [];
    private UISlotMachinePaoMaDeng lights = null!;
    private Node lever = null!;
    private Node rays = null!;
    private List<int> ResultIdList = [];
    private Action? rollingComplete;
    private int completeCount;
    private LSoundClip? slots_spinAudio;

    protected virtual float SecondsBeforeSpin => 0;

    protected virtual float SecondsToLook => 1;

    /// <summary>
    /// Ids beyond the number of reels are ignored: with three reels, 7, 7, 7, 2 still wins.
    /// </summary>
    private bool IsWin => ReelStrip.WinnerOf([.. ResultIdList.Take(SlotMachineRollingControllerList.Count)]) != null;

    /// <summary>
    /// Takes the ids first and, if wanted, an Action second. Without one, CallBack has nothing to
    /// run.
    /// </summary>
    public override void OpenWindow(object?[] param)
    {
        if (param is not [List<int> ids, ..])
            return;
        (ResultIdList, rollingComplete, completeCount) = (ids, param.ElementAtOrDefault(1) as Action, 0);
        // Surplus ids are accepted, but too few start no spin. The callback is already stored, so
        // the close button still runs it.
        if (ids.Count < SlotMachineRollingControllerList.Count)
        {
            DebugEx.LogError("ResultIdList 数据不足");
            return;
        }

        // Clears the rays that an earlier win left showing.
        rays.Active = false;
        if (SecondsBeforeSpin > 0)
            CallAfter(SecondsBeforeSpin, ShowReward);
        else
            ShowReward();
    }

    /// <param name="cabinet">A drawing of the family in art/Reels/cabinet.tsv.</param>
    protected static Node Build<TPanel>(string cabinet, Tone tone)
        where TPanel : RewardSlotPanel<TSymbol>, new() =>
        Kit.Panel<TPanel>(panel =>
            [
                Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.55f)),
                Kit.Layer(
                    PanelMotions.WindowName,
                    Kit.Rays(1000).Hidden().Into(out panel.rays),
                    ReelLever.Build().At(372, -50).Into(out panel.lever),
                    Kit.Picture(cabinet),
                    Kit.Text("REELS_BONUS_SPIN", TextLook.Title.On(tone)).Sized(380, 56).At(0, 196),
                    Kit.Box(0, 0, Enumerable.Range(0, 3).Select(panel.Reel)).At(0, -30),
                    Kit.Picture("Reels/Glass").At(0, -30),
                    UISlotMachinePaoMaDeng
                        .Build(UISlotMachinePaoMaDeng.Around(new Vector2(608, 320), across: 10, down: 5))
                        .Set<UISlotMachinePaoMaDeng>(ring => ring.Shan2Interval = 0.03f)
                        .Set<UISlotMachinePaoMaDeng>(ring => ring.ShanInterval = 0.12f)
                        .At(0, -30)
                        .Into(out panel.lights),
                    Kit.CloseButton(panel.CloseNow).At(330, 200)
                ),
            ]
        );

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var (index, reel) in SlotMachineRollingControllerList.Index())
            reel.Init<TSymbol>(index);
    }

    /// <summary>
    /// The reels stop one after another because each runs longer than the one before: 0.4, 0.85 and
    /// 1.3 seconds. Their places are -178, 0 and 178.
    /// </summary>
    private Node Reel(int index) =>
        SlotRankActivityRollingController
            .Build<UIActivityRollingItem>(new Vector2(168, 256), iconSize: 132, num: 80)
            .Set<SlotRankActivityRollingController>(reel => reel.Duration = 0.4f + index * SecondsBetweenReels)
            .Set<SlotRankActivityRollingController>(SlotMachineRollingControllerList.Add)
            .At((index - 1) * ReelPitch, 0);

    private void ShowReward()
    {
        AudioManager.PlaySound("slots_spin", callback: sound => slots_spinAudio = sound.Get<LSoundClip>());
        lever.Require<ClipPlayer>().Play();
        lights.ChangeState(UISlotMachinePaoMaDeng.State.Shan2);
        foreach (var (reel, id) in SlotMachineRollingControllerList.Zip(ResultIdList))
        {
            // Set before the reel moves, so that its stop is sure to be counted.
            reel.SetRollingComplete(OnReelStopped);
            reel.StartMove(id);
        }
    }

    private void OnReelStopped()
    {
        // With three reels the first two stops return here and the third goes on to the result.
        if (++completeCount < SlotMachineRollingControllerList.Count)
            return;
        lights.ChangeState(IsWin ? UISlotMachinePaoMaDeng.State.Shan : UISlotMachinePaoMaDeng.State.Shan3);
        rays.Active = IsWin;
        if (IsWin)
            AudioManager.PlaySound("slots_win");
        CallAfter(SecondsToLook, Finish);
    }

    private void Finish()
    {
        // The caller hears the result while the panel is still up. The CallBack inside CloseNow
        // then finds nothing left to run.
        CallBack();
        if (IsWin)
            CallAfter(SecondsAfterWin, CloseNow);
        else
            CloseNow();
    }

    private void CloseNow()
    {
        // Drops a spin or a Finish that is still waiting, which would otherwise run on a closed
        // panel.
        CancelCalls();
        CloseUIWindow(isAnimator: false);
        CallBack();
    }

    private void CallBack()
    {
        // Taken out before the field is cleared, and run last. A callback that closes this panel
        // comes back here, finds null and is not run twice.
        var complete = rollingComplete;

        slots_spinAudio.Alive()?.StopSound();
        (rollingComplete, slots_spinAudio) = (null, null);
        complete?.Invoke();
    }
}
