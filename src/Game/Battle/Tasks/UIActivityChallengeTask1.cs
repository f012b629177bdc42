/*
 * Holds three alternative pictures in one row and shows the one that fits the task. Init prepares
 * the cards and creature counts whatever the kind, after ShowLayout has picked the visible
 * picture. Owners can call ShowLayout again later to change the picture without losing the
 * prepared content.
 */
namespace Veltrane.Game.Battle;

/// <summary>The picture of a task of the challenge map: its creatures, its cards, or a sweep of the whole field.</summary>
public sealed class UIActivityChallengeTask1 : Component
{
    private static readonly ScenePropsType[] Creatures =
    [
        ScenePropsType.Collect1,
        ScenePropsType.Collect2,
        ScenePropsType.Collect3,
    ];

    private readonly List<ChallengeActivityCollectItem> task3Child = [];
    private Node taskroot1 = null!;
    private TaskCardRow taskroot2 = null!;
    private Node taskroot3 = null!;

    public TaskCardRow Cards => taskroot2;

    /// <summary>The slots of the creatures that the loaded level has.</summary>
    public List<ChallengeActivityCollectItem> task3ChildShow => task3Child.FindAll(slot => slot.Node.Active);

    public static Node Build(float scale = 1)
    {
        var view = new UIActivityChallengeTask1();
        // Select is lazy: slots are built and added to task3Child as the row below enumerates
        // them. Enumerating this sequence again would add a second set.
        var slots = Creatures.Select(kind =>
            ChallengeActivityCollectItem.Build(kind, scale).Set<ChallengeActivityCollectItem>(view.task3Child.Add)
        );
        return Kit.Row(
                Kit.Picture("ActivityChallenge/clearAll", 84 * scale, 50 * scale).Into(out view.taskroot1),
                TaskCardRow.Build(scale).Into(out view.taskroot2),
                Kit.Row(4 * scale, slots).Into(out view.taskroot3)
            )
            .With(view);
    }

    public void Init(ChallengeTaskData task)
    {
        ShowLayout(task.Kind);
        taskroot2.Show(task);
        foreach (var slot in task3Child)
        {
            slot.Remaining =
                GameDataCenter.LevelGameData?.ScenePropsData.Count(prop => prop.ScenePropsId == slot.Kind) ?? 0;
            // Visibility is decided here from the starting number, so a slot that later counts
            // down to 0 stays in task3ChildShow and shows its tick. Without level data the number
            // is 0 and the slot is hidden.
            slot.Node.Active = slot.Remaining > 0;
        }
    }

    public void ShowLayout(TaskType kind)
    {
        taskroot1.Active = kind == TaskType.CLEARALL;
        taskroot2.Node.Active = kind == TaskType.JIELONG;
        taskroot3.Active = kind == TaskType.COLLECT;
    }
}
