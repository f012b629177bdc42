namespace Veltrane.Game.Battle;

/// <summary>The cards of a task, side by side in their order.</summary>
public sealed class TaskCardRow(float scale) : Component
{
    private readonly List<UiChallengeTaskItem> cells = [];

    public IReadOnlyList<UiChallengeTaskItem> TaskItems { get; private set; } = [];

    public static Node Build(float scale = 1) => Kit.Row(2 * scale).Named("TaskItemRoot").With(new TaskCardRow(scale));

    public void Show(ChallengeTaskData task)
    {
        while (cells.Count < task.Content.Count)
        {
            var cell = UiChallengeTaskItem.Build().Set<UiChallengeTaskItem>(cells.Add).Scaled(scale);
            Node.AddChild(() => Kit.Box(cell.Size.X * scale, cell.Size.Y * scale, cell));
        }

        TaskItems = cells[..task.Content.Count];
        foreach (var (index, cell) in cells.Index())
            cell.Node.Parent!.Active = index < TaskItems.Count;
        foreach (var (cell, target) in TaskItems.Zip(task.Content))
            cell.Init(target);
    }
}
