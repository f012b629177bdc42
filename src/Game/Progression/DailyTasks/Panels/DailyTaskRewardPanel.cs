/*
 * Presents the claimable tasks of the record in a row and pays them together. OpenWindow picks
 * them by slot into unpaid, reports them and lets StartMove arrange their notes. CollectClick
 * merges their rewards, resets the finished tasks in the record and opens the award window, to
 * which it passes CloseDaily. The close button calls CloseDaily directly, without collecting.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Game.Progression.DailyTasks;

/// <summary>Shows off the finished tasks, and collects them all with one press.</summary>
public sealed class DailyTaskRewardPanel : UiWindow
{
    private const float LightSeconds = 3;
    private const float StaggerSeconds = 0.15f;

    private readonly List<DailyTaskItem> cells = [];

    /// <summary>The tasks that the collect will pay; empty once it has.</summary>
    private readonly List<TaskInfoData> unpaid = [];
    private CanvasGroup Group = null!;

    public override void OpenWindow(object?[] param)
    {
        var record = DailyTasksMangr.tasksData;
        unpaid.Clear();
        foreach (var (slot, cell) in cells.Index())
        {
            // Tweens of an earlier showing would go on moving and scaling the note, so they end
            // before it returns to its slot: slot 0 at -300, slot 1 at 0.
            cell.Node.KillTweens();
            cell.Node.Scaled(1).At((slot - 1) * DailyTaskItem.ItmeW, 0).Active = false;
            // A task without a row is never claimable, because a comparison with a null target is
            // false. Init and Report can therefore count on the row.
            if (record.TasksInfo.ElementAtOrDefault(slot) is not { } task || !task.IsClaimable())
                continue;
            cell.Init(slot);
            unpaid.Add(task);
        }
        unpaid.ForEach(Report);
        AudioManager.PlaySound("taskDone");
        StartMove();
        record.FinishTaskCount++;
    }

    public void CollectClick()
    {
        // The list is emptied during the first collect, so a second press ends here and pays
        // nothing.
        if (unpaid.Count == 0)
            return;

        // The rewards are gathered and the deeds reported while unpaid still holds the tasks, and
        // before the record is reset.
        var rewards = GeneralItemData.Merge(unpaid.SelectMany(task => task.Rewards()));
        unpaid.ForEach(_ => GameActivitySystemManager.Report(PlayerDeed.DailyTaskRewarded));
        unpaid.Clear();
        DailyTasksMangr.tasksData.ResetFinishTask();
        rewards.ForEach(reward => TGATrackManager.ItemChangeDot(reward.Id, reward.Num, Item_position.dailytask));
        OpenPanelMangr.OpenUIGeneralAward(rewards, CloseDaily);
    }

    public void CloseDaily() => CloseUIWindow(isAnimator: false);

    /// <summary>
    /// Each item id is followed by a separator, the last one too, so ids 5 and 8 give "5 | 8 | ".
    /// </summary>
    private static void Report(TaskInfoData task) =>
        TGATrackManager.TGATrackEvent(
            ETGAEvent.dailytask_reward_get,
            new()
            {
                ["task_reward"] = string.Concat(task.Row()!.Reward.Select(reward => $"{reward.itemId} | ")),
                ["task_type"] = task.taskType,
                ["task_id"] = task.taskId,
            }
        );

    /// <summary>The notes close up into a centred row, the rightmost first.</summary>
    private void StartMove()
    {
        Tween.KillAll(Group);
        Group.Alpha = 0;
        Group.FadeTo(1, LightSeconds).Eased(Ease.InSine);
        var notes = cells.Select(cell => cell.Node).Where(note => note.Active).ToList();
        // Places count only the notes on show. Two notes go to -150 and 150 after 0.3 s and 0.15
        // s; three go to -300, 0 and 300, the first after 0.45 s.
        foreach (var (place, note) in notes.Index())
        {
            var delay = (notes.Count - place) * StaggerSeconds;
            note.MoveLocalXTo(DailyTaskItem.ItmeW * (place - (notes.Count - 1) / 2f), 1).After(delay);
            // Growing and shrinking take 1 s together, so the note is back to its size just as its
            // move ends.
            Tween.Sequence().Wait(delay).Then(note.ScaleTo(1.25f, 0.3f)).Then(note.ScaleTo(1, 0.7f));
        }
    }

    [Template(nameof(DailyTaskRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<DailyTaskRewardPanel>(
            panel =>
                [
                    Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.88f)),
                    Kit.Layer("Light", Kit.Rays(1000), Kit.Twinkles(1000, 520))
                        .With(new CanvasGroup())
                        .Into(out panel.Group),
                    .. Enumerable
                        .Range(0, DailyTasksDataEntity.Slots)
                        .Select(slot =>
                            DailyTaskItem.Build().Named($"DailyTaskItem{slot}").Set<DailyTaskItem>(panel.cells.Add)
                        ),
                    Kit.Ribbon("DAILY_TASK_DONE", 620, Tone.Green).At(0, 286),
                    Kit.Primary("DAILY_TASK_COLLECT", panel.CollectClick, Kit.BigButton).At(0, -280),
                    Kit.CloseButton(panel.CloseDaily).Pin(Edge.TopRight, -20, -16),
                    Kit.Confetti(),
                ],
            PanelMotion.Fade
        );
}
