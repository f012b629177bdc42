/*
 * Keeps a growing pool of card cells and shows as many as the task has. Show must run before
 * ShowProgress, since it fills TaskItems, whose indexes the progress counts refer to.
 */
using static Veltrane.Game.Battle.UiChallengeTaskItem;

namespace Veltrane.Game.Battle;

/// <summary>The cards of a task, side by side in their order.</summary>
public sealed class TaskCardRow(float scale) : Component
{
    private readonly List<UiChallengeTaskItem> cells = [];

    public IReadOnlyList<UiChallengeTaskItem> TaskItems { get; private set; } = [];

    public static Node Build(float scale = 1) => Kit.Row(2 * scale).Named("TaskItemRoot").With(new TaskCardRow(scale));

    public void Show(ChallengeTaskData task)
    {
        // Cells are added when the pool is too small and reused otherwise, so a shorter task
        // leaves spare ones, hidden below through their boxes.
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

    /// <summary>Ticks and unticks the cards as the matched run changes its length.</summary>
    public void ShowProgress(int oldCount, int newCount, TaskMove move)
    {
        // Ranges exclude their end, and an empty one does nothing. From 3 to 1, cards 1 and 2 are
        // hidden; from 1 to 3, they are shown. A wrong merge from 3 to 1 also replays card 0.
        Animate(from: newCount, to: oldCount, AniType.Hide);
        if (move == TaskMove.WrongMerge)
            Animate(from: 0, to: newCount, AniType.ReShow);
        else
            Animate(from: oldCount, to: newCount, move == TaskMove.Undo ? AniType.ResetShow : AniType.Show);
    }

    private void Animate(int from, int to, AniType stage)
    {
        for (var i = from; i < to; i++)
            TaskItems[i].ChangeStage(stage);
    }
}
