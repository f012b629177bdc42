/*
 * Follows a task by one of two routes, chosen in Init. For a chain, progress events carry the new
 * run length to ChangeItemState, which plays the sound, animates the cards and swaps the layout
 * when the finished state flips. For creatures, UpdateShowCollect adjusts a slot, announces
 * whether all are free and slides the card away or back. Both routes share one slide tween, and a
 * sweep needs neither.
 */
namespace Veltrane.Game.Battle;

/// <summary>
/// The card in the HUD that follows the task of a level of the challenge map. The game mode keeps a chain's progress;
/// the creatures are counted here.
/// </summary>
public sealed class UIActivityChallengeTask : Component
{
    private const float OutOfSight = 140;
    private const float SlideSeconds = 0.5f;
    private const float FinishedPause = 1;

    private Node card = null!;
    private Label caption = null!;
    private UIActivityChallengeTask1 view = null!;
    private Tween? slide;
    private int _oldCount;
    private bool _curTaskFinish;

    public IReadOnlyList<UiChallengeTaskItem> TaskItems => view.Cards.TaskItems;

    /// <summary>The card, for the tip that flies to its place.</summary>
    public static Node BuildCard(out Label caption, out UIActivityChallengeTask1 view) =>
        Kit.Card(236, 86)
            .AddChildren(
                Kit.Text("", TextLook.Body.Sized(16)).Sized(212, 20).At(0, 28).Into(out caption),
                UIActivityChallengeTask1.Build().At(0, -7).Into(out view)
            );

    public void Init(ChallengeTaskData task)
    {
        (_oldCount, _curTaskFinish, card.LocalPosition) = (0, false, Vector3.Zero);
        caption.SetKey(task.CaptionKey);
        view.Init(task);
        if (task.Kind == TaskType.JIELONG)
            this.Listen(EGameEvet.ChallengeeActivityTaskProcess, (_, args) => ChangeItemState(((EventInt)args!).Value));
        else if (task.Kind == TaskType.COLLECT)
            FollowCreatures();
    }

    public void Remove() => UIManager.Instance.RemoveUI(Node);

    /// <summary>
    /// Searches the visible slots, so a creature that the level lacks gives null.
    /// </summary>
    public ChallengeActivityCollectItem? SlotOf(ScenePropsType kind) =>
        view.task3ChildShow.Find(slot => slot.Kind == kind);

    protected override void OnDisable() => slide?.Kill();

    [Template(nameof(UIActivityChallengeTask), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var widget = new UIActivityChallengeTask();
        return Kit.Box(0, 0, BuildCard(out widget.caption, out widget.view).Into(out widget.card)).With(widget);
    }

    private void FollowCreatures()
    {
        this.Listen(
            EGameEvet.ChallengeActivityCollectUIUpdate,
            (_, args) => UpdateShowCollect((ScenePropsType)((EventData)args!).type, ((EventData)args).count)
        );

        // A start booster may have freed some before this card was there to count them.
        foreach (var slot in view.task3ChildShow)
        {
            // The slots start from the level's full number, so creatures that have already left
            // are subtracted here: 3 in the level with 1 gone leaves 2. Going through
            // UpdateShowCollect also announces completion if none remain.
            var freed = ScenePropsManager
                .Instance.GetSceneProps(slot.Kind)
                .Count(prop => prop is VisibleProp { HasLeft: true });
            if (freed > 0)
                UpdateShowCollect(slot.Kind, -freed);
        }
    }

    private void ChangeItemState(int newCount)
    {
        // The layout swap waits 1 s and then slides for 0.5 s, so the last card's 0.4 s tick is
        // still seen.
        ChangeTaskAni(ChallengeNormalGameMode.TaskFinishState);
        if (newCount != _oldCount && newCount == 0)
            AudioManager.PlaySound("mission_failed");
        else if (newCount != _oldCount && newCount == TaskItems.Count)
            AudioManager.PlaySound("mission_complete");
        // Sounds and animation compare the new length with _oldCount, which must therefore be
        // updated last.
        view.Cards.ShowProgress(_oldCount, newCount, ChallengeNormalGameMode.CurOperationType);
        _oldCount = newCount;
    }

    /// <summary>Once the chain is complete the card slides away, and comes back asking for the rest of the field.</summary>
    private void ChangeTaskAni(bool finish)
    {
        // Progress that leaves the finished state unchanged must not restart or cut short a slide
        // under way.
        if (finish == _curTaskFinish)
            return;
        _curTaskFinish = finish;
        // Two slides would fight over the card's height. If an undo comes during the pause, the
        // new slide starts at once and sets the chain layout again.
        slide?.Kill();
        slide = Tween
            .Sequence()
            .Wait(finish ? FinishedPause : 0)
            .Then(card.MoveLocalYTo(OutOfSight, SlideSeconds))
            .Then(() =>
            {
                view.ShowLayout(finish ? TaskType.CLEARALL : TaskType.JIELONG);
                caption.SetKey(finish ? "CLEAR_CARD1" : "STREAK_QUEST2");
            })
            .Then(card.MoveLocalYTo(0, SlideSeconds));
    }

    private void UpdateShowCollect(ScenePropsType kind, int change)
    {
        // A change is negative for freed creatures. A kind without a slot is skipped, but the
        // completion check below still runs.
        SlotOf(kind)?.Count(change);
        var isDone = view.task3ChildShow.TrueForAll(slot => slot.Remaining == 0);
        EventListenerManager.Trigger(EGameEvet.ChallengeActivityCollectIsComplete, null, new EventBool(isDone));
        slide?.Kill();
        // When done, the card waits 1 s and leaves upwards; otherwise it returns to 0 without
        // delay, which brings it back if a creature is put back.
        slide = card.MoveLocalYTo(isDone ? OutOfSight : 0, SlideSeconds).After(isDone ? FinishedPause : 0);
        if (isDone)
            BattleCenter.TryGameOver();
    }
}
