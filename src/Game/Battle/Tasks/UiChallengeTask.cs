/*
 * Slides a strip into the HUD and updates it from ChallengeTaskProcess events. Init resets the
 * look, fills the cards and registers the handler; each event then passes the new run length to
 * ChangeItemState. Remove or disabling the strip ends the following.
 */
namespace Veltrane.Game.Battle;

/// <summary>The strip in the HUD that follows the task of a task-challenge level. The game mode keeps the progress.</summary>
public sealed class UiChallengeTask : Component
{
    public const string TemplateName = "pkUiChallengeTask";

    private const float MoveTimer = 0.6f;
    private const float HiddenY = 250;
    private const int HighestNote = 8;

    private Node _root = null!;
    private Label _taskTips = null!;
    private TaskCardRow cards = null!;
    private Node finishedLook = null!;
    private int _oldCount;

    public IReadOnlyList<UiChallengeTaskItem> TaskItems => cards.TaskItems;

    public void Init(ChallengeTaskData task)
    {
        _oldCount = 0;
        ChangeTaskAni(finish: false);
        cards.Show(task);
        // The strip starts 250 above its place and slides down to 0 in 0.6 s.
        _root.LocalPosition = new Vector3(0, HiddenY, 0);
        _root.MoveLocalYTo(0, MoveTimer);
        EventListenerManager.Register(EGameEvet.ChallengeTaskProcess, OnProgress);
    }

    public void Remove()
    {
        // This has to come before the slide out: it kills the tweens on _root, and killing the
        // slide would also lose the callback that removes the UI.
        StopFollowing();
        _root.MoveLocalYTo(HiddenY, MoveTimer).OnComplete(() => UIManager.Instance.RemoveUI(Node));
    }

    public void ChangeItemState(int newCount)
    {
        ChangeTaskAni(ChallengeTaskGameMode.TaskFinishState);
        // The sound and the card animation both need the previous length, so _oldCount changes
        // after them.
        PlayProgressSound(newCount);
        cards.ShowProgress(_oldCount, newCount, ChallengeTaskGameMode.CurOperationType);
        _oldCount = newCount;
    }

    protected override void OnDisable() => StopFollowing();

    [Template(TemplateName, PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var strip = new UiChallengeTask();
        var root = Kit.Card(236, 86)
            .Named("Root")
            .Into(out strip._root)
            .AddChildren(
                Kit.Card(236, 86, golden: true).AddChildren(Kit.SparkleBurst()).Hidden().Into(out strip.finishedLook),
                Kit.Text("", TextLook.Body.Sized(16)).Sized(212, 20).At(0, 28).Into(out strip._taskTips),
                TaskCardRow.Build().At(0, -7).Into(out strip.cards)
            );
        return Kit.Box(0, 0, root).With(strip);
    }

    private void StopFollowing()
    {
        // Can run twice, from Remove and again from OnDisable, so it must tolerate a handler that
        // is already gone.
        EventListenerManager.Remove(EGameEvet.ChallengeTaskProcess, OnProgress);
        _root.KillTweens();
    }

    private void OnProgress(object? sender, EventArgs? args) => ChangeItemState(((EventInt)args!).Value);

    private void ChangeTaskAni(bool finish)
    {
        finishedLook.Active = finish;
        _taskTips.SetKey(finish ? "REMOVE_ALL_CARDS" : "CHALLENGE_PLAY");
    }

    private void PlayProgressSound(int newCount)
    {
        // An unchanged length is silent, though ShowProgress can still replay the cards after a
        // wrong merge.
        if (newCount == _oldCount)
            return;

        // Losing the run and completing it have their own sounds. Otherwise growth plays a
        // numbered note, 3 for three cards and 8 from eight upwards, and a run that shrinks
        // without reaching 0 is silent.
        if (newCount == 0)
            AudioManager.PlaySound("mission_failed");
        else if (newCount == TaskItems.Count)
            AudioManager.PlaySound("mission_complete");
        else if (newCount > _oldCount)
            AudioManager.PlaySound($"seSolitaire{Math.Min(newCount, HighestNote)}");
    }
}
