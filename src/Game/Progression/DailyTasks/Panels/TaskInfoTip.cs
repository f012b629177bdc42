/*
 * Builds the stack of progress cards and fills it from the waiting tips in the shared record.
 * ShowAll drops stale tips, gives each remaining one a card as far as the cards go, and hides the
 * rest; InitTaskInfo then animates one card from the old count to the present one. The caller
 * clears the tips afterwards.
 */
namespace Veltrane.Game.Progression.DailyTasks;

/// <summary>A small card whose bar grows by what a level has added to one task.</summary>
public sealed class TaskInfoTip : Component
{
    private const float Spacing = 60;
    private const float FillSeconds = 0.5f;

    private Image TaskIcon = null!;
    private ProgressBar SliderImage = null!;
    private Node FinishTip = null!;

    /// <summary>A card for each slot, one above the other.</summary>
    public static Node BuildStack() =>
        new("TipNode", Enumerable.Range(0, DailyTasksDataEntity.Slots).Select(slot => Build().At(0, slot * Spacing)));

    /// <summary>Shows the waiting tips on a stack, and answers them.</summary>
    public static List<TaskFinishTip> ShowAll(Node stack, float fillsAfter)
    {
        // This must come first: it removes tips whose task or row is gone, and InitTaskInfo uses
        // both without a check.
        DailyTasksMangr.CheckFinishTip();
        var tips = DailyTasksMangr.tasksData.FinishTips.Values.Take(stack.Children.Count).ToList();
        foreach (var (place, card) in stack.Children.Index())
        {
            card.Active = place < tips.Count;
            if (card.Active)
                card.Require<TaskInfoTip>().InitTaskInfo(tips[place], fillsAfter);
        }
        return tips;
    }

    public void InitTaskInfo(TaskFinishTip info, float fillsAfter)
    {
        var task = DailyTasksMangr.GetTaskInfo(info.id)!;
        var row = task.Row()!;
        TaskIcon.Show($"DailyTasks/{row.icon}");
        SliderImage.Show(task.finishCount, row.finishNum);
        // The bar goes back to the count before the first progress not yet shown. With a target of
        // 10, a count that went from 4 to 7 starts at 0.4 and fills to 0.7. The cast avoids
        // integer division, which would give 0.
        SliderImage.Value = (float)info.finishCount / row.finishNum;
        FinishTip.Active = info.finishCount >= row.finishNum;
        // The tick waits for the bar, so a task finished by this progress is marked only when the
        // fill ends.
        SliderImage
            .FillTo((float)task.finishCount / row.finishNum, FillSeconds)
            .After(fillsAfter)
            .OnComplete(() => FinishTip.Active = task.finishCount >= row.finishNum);
    }

    private static Node Build()
    {
        var tip = new TaskInfoTip();
        return Kit.Plate("Kit/Card", 264, 60, 0.7f)
            .Named(nameof(TaskInfoTip))
            .With(tip)
            .AddChildren(
                Kit.Picture("DailyTasks/win", 52).At(-98, 3).Into(out tip.TaskIcon),
                Kit.Progress(180, height: 28).At(26, 2).Into(out tip.SliderImage),
                Kit.Stamped(Kit.Picture("Kit/Tick", 42)).At(120, 8).Into(out tip.FinishTip)
            )
            .Hidden();
    }
}
