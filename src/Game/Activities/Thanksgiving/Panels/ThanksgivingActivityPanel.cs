/*
 * Shows the first tasks of the activity's queue as a row of cards and keeps that row in step with
 * the record. Show counts the visit, builds the cards and listens for purchases. A claim from a
 * card goes through ItemFinishReward, a bought package through an event, and both end in
 * MoveUpAfter, which starts the MoveUp routine. The record changes first and the cards catch up in
 * that routine, so the two differ for a while; IsBusy blocks further claims until it is over. When
 * no unclaimed task is left, the routine hides the activity and opens the closing window.
 */
using Veltrane.Game.Map;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Thanksgiving;

/// <summary>The harvest table, with a card for each task at the head of the queue. After a claim the row moves up.</summary>
public sealed class ThanksgivingActivityPanel : ActivityPanel<ThanksgivingActivitySystem>
{
    public const string TemplateName = "ThanksgivingActivity";
    /// <summary>
    /// The activity's parameters are accepted just when their TaskCount equals this number, so the
    /// record and the row agree on how many tasks show.
    /// </summary>
    public const int MaxItemCount = 3;

    private const float ItemW = 318;
    /// <summary>
    /// Centres the row on ItemNode: -(3 - 1) * 0.5 * 318 = -318, which puts the cards at -318, 0
    /// and 318.
    /// </summary>
    private const float _itemStartX = -(MaxItemCount - 1) * 0.5f * ItemW;
    private const float PauseAfterClaim = 0.5f;
    private const float ShrinkSeconds = 0.25f;

    private readonly List<ThanksgivingTaskItem> _taskItems = [];
    private Node ItemNode = null!;
    private ProgressBar progress = null!;
    private Routine? moving;

    public IReadOnlyList<ThanksgivingTaskItem> Cards => _taskItems;

    protected override bool IsBusy => moving is { IsOver: false };

    private ThanksgivingActivityData Record => Activity.Record!;

    public override void OpenPanelOver() => Guide(EGuideID.ThanksgivingTaskGuide1);

    public void CloseUI() => CloseUIWindow();

    protected override void Show(object?[] param)
    {
        PurchaseManager.Instance.Init(PurchaseType.Thanksgiving, null);
        // The record has marked the paid step as claimed by the time this event comes, and its
        // rewards have been shown, so only the row is left to move.
        this.Listen(EGameEvet.ThanksgivingActivityBuyFinish, () => MoveUpAfter(rewards: null));
        // Whether a purchase is still awaited decides if a paid card's button can be pressed, so
        // those cards are redrawn.
        this.Listen(
            EGameEvet.PurchaseProcessingResult,
            () => _taskItems.FindAll(card => card.Info.IsPaidStep()).ForEach(ShowTurn)
        );
        // Counts this visit before the cards are made, so that they show it at once.
        Activity.ChageTaskInfo(EThanksgivingActivityTaskType.ETask, 0, 1);
        Record.DropClaimed();

        ItemNode.Children.ToList().ForEach(card => card.DestroyNow());
        // AddCard takes a card's place from the length of this list, so it must be empty before
        // the row is rebuilt.
        _taskItems.Clear();
        foreach (var task in Record.TaskInfoDatas.Take(MaxItemCount))
            AddCard(task);
        ChageTaskItemState();
        moving = null;

        // The paid step was the last, and was completed while this window was closed.
        if (Record.FirstUnclaimed() == null)
            MoveUpAfter(rewards: null);
    }

    protected override string Describe(TimeSpan left) => CountdownLabel.ToTheSecond(left);

    [Template(TemplateName, PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<ThanksgivingActivityPanel>(
            panel =>
                [
                    Kit.Scenery("Thanksgiving/harvest"),
                    FallingLeaves(),
                    Kit.Box(
                            0,
                            0,
                            Kit.Picture("Thanksgiving/turkey", 290).With(new Sway(new(2.8f, new(0, 3), 3), 0)),
                            Kit.Bubble("THANKSGIVING_PITCH", maxWidth: 220).Pin(Edge.Bottom, 4, 150)
                        )
                        .At(-530, -170),
                    Kit.Box(0, 0).At(104, -40).Into(out panel.ItemNode),
                    Kit.Ribbon("THANKSGIVING_NAME", 620, Tone.Gold).Pin(Edge.Top, 104, -4),
                    Kit.Progress(440, Tone.Green, 36).At(104, 232).Into(out panel.progress),
                    pkUIBtnCoin.Build().Pin(Edge.TopLeft, 22, -14),
                    Kit.Countdown(220).Pin(Edge.TopLeft, 24, -78).Into(out panel.TimeLeft),
                    Kit.CloseButton(panel.CloseUI).Pin(Edge.TopRight, -20, -16),
                ],
            PanelMotion.None
        );

    private static Node FallingLeaves() =>
        new Node("Leaves")
            .At(Edge.Top, 0, 30)
            .With(
                new ParticleEmitter("Thanksgiving/leaf")
                {
                    Loop = true,
                    Rate = 2.5f,
                    Area = new Vector2(Screen.DesignSize.X, 20),
                    Direction = (240, 280),
                    Speed = (70, 130),
                    Life = (7, 9),
                    Size = (24, 42),
                    Angle = (0, 360),
                    Spin = (-70, 70),
                }
            );

    private static float PlaceOf(int index) => _itemStartX + index * ItemW;

    private static float SlideSeconds(int index) => 0.5f + 0.05f * index;

    private Node AddCard(TasksInfoData task)
    {
        var node = ItemNode.AddChild(ThanksgivingTaskItem.Build);
        node.LocalPosition = new(PlaceOf(_taskItems.Count), 0, 0);
        _taskItems.Add(node.Require<ThanksgivingTaskItem>());
        // The number on the card is the place in the configured chain, since the queue's own
        // indexes shift as claimed tasks leave it.
        _taskItems[^1].Init(task, Activity.Param.TaskIds.IndexOf(task.id) + 1, ItemFinishReward);
        return node;
    }

    private void ChageTaskItemState()
    {
        _taskItems.ForEach(ShowTurn);
        // Tasks that have left the queue count as claimed. With 8 configured and 6 left, none of
        // those claimed, the bar shows 8 - 6 = 2 of 8.
        var total = Math.Max(Activity.Param.TaskIds.Count, Record.TaskInfoDatas.Count);
        progress.Show(total - Record.TaskInfoDatas.Count(task => !task.isReward), total);
    }

    private void ShowTurn(ThanksgivingTaskItem card) =>
        card.ChageTaskItemState(uplock: card.Info == Record.FirstUnclaimed());

    private void ItemFinishReward(ThanksgivingTaskItem item)
    {
        // IsBusy is tested first because Claim changes the record; a claim made during a move
        // would alter the queue that MoveUp is reading.
        if (IsBusy || Activity.Claim(item.Info) is not { } rewards)
            return;
        MoveUpAfter(rewards);
    }

    private void MoveUpAfter(OwedRewards? rewards)
    {
        _taskItems.FindAll(card => card.Info.isReward).ForEach(card => card.ChageTaskItemState(uplock: false));
        moving = StartRoutine(MoveUp(rewards));
    }

    /// <summary>
    /// Waits for the award window to close, then replaces head cards whose task has left the
    /// record. With cards A, B, C and a claim on A, the record holds B, C, D, so A goes and D comes
    /// in. Once three tasks remain, claimed ones stay in the record, the loop is skipped and the
    /// row stands still.
    /// </summary>
    private IEnumerable<Wait> MoveUp(OwedRewards? rewards)
    {
        if (rewards != null)
            yield return Wait.Callback(closed => OpenPanelMangr.OpenUIGeneralAward(rewards, closed));
        yield return Wait.Seconds(PauseAfterClaim);

        while (
            _taskItems is [var head, ..]
            && !Record.TaskInfoDatas.Contains(head.Info)
            && Record.TaskInfoDatas.Count >= MaxItemCount
        )
        {
            // Leaves the list before the shrinking ends, so that the new places and the redraw no
            // longer count it.
            _taskItems.RemoveAt(0);
            head.Node.ScaleTo(0, ShrinkSeconds).OnComplete(head.Node.Destroy);
            // The new card's place is 318, but it starts half a card further right, at 477, and at
            // scale zero; the slide below brings it in.
            var next = AddCard(Record.TaskInfoDatas[MaxItemCount - 1]);
            (next.LocalScale, next.LocalPosition) = (Vector3.Zero, next.LocalPosition + new Vector3(ItemW / 2, 0, 0));
            foreach (var (index, card) in _taskItems.Index())
                card.Node.MoveLocalXTo(PlaceOf(index), SlideSeconds(index));
            ChageTaskItemState();
            // Waits 0.6 seconds, as long as the slowest slide, so the row is at rest before the
            // guide points at its first card.
            yield return next.ScaleTo(1, SlideSeconds(MaxItemCount - 1)).Ended();
            Guide(EGuideID.ThanksgivingTaskGuide2);
        }
        ChageTaskItemState();
        if (Record.FirstUnclaimed() != null)
            yield break;
        // Claim has hidden the activity already if the last task was an ordinary one. A paid step
        // is claimed in the record directly, so it needs this call.
        Activity.HideActivity();
        OpenPanelMangr.OpenUIGeneralActivityOverPanel(Activity.ActivityId, CloseUI);
    }

    private void Guide(EGuideID guide)
    {
        if (_taskItems is [var first, ..])
            NoviceGuideManager
                .Instance.OpenNoviceGuideView(guide)
                .OnBeforeStepStart(_ => new() { GaoLiangGameObject = first.Btn.Node, IsTargetFree = true });
    }
}
