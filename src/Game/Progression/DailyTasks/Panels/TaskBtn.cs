namespace Veltrane.Game.Progression.DailyTasks;

/// <summary>A small second way to the tasks, for any panel that wants one. It goes when nothing is left to claim.</summary>
public sealed class TaskBtn : Component
{
    private CountBadge CountText = null!;

    public void Init()
    {
        CancelCalls();
        CheckTaskFinish();
        if (Node.Active)
            CallEvery(1, 1, CheckTaskFinish);
    }

    public void CheckTaskFinish()
    {
        CountText.Count = DailyTasksMangr.tasksData.GetFinishTastCount();
        Node.Active = CountText.Count > 0;
    }

    protected override void OnDisable() => CancelCalls();

    [Template(nameof(TaskBtn), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var button = new TaskBtn();
        return Kit.IconButton("DailyTasks/entrance", OpenPanelMangr.OpenUIDailyTaskPanel)
            .AddChildren(Kit.Badge().Into(out button.CountText))
            .With(button);
    }
}
