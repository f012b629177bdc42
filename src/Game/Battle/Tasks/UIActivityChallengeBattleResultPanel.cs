/*
 * Fills one or two condition rows according to the kind of task. A collect task shows its
 * creatures alone, a sweep shows the cleared field alone, and a chain shows the cleared field and
 * the chain.
 */
namespace Veltrane.Game.Battle;

/// <summary>The result screen's account of a level of the challenge map that was not won.</summary>
public sealed class UIActivityChallengeBattleResultPanel(
    UiChallengeConditionItem condition1,
    UiChallengeConditionItem condition2
) : Component
{
    public static Node Build(float width) =>
        Kit.Column(
                8,
                UiChallengeConditionItem.Build(width).Into(out UiChallengeConditionItem first),
                UiChallengeConditionItem.Build(width).Into(out UiChallengeConditionItem second)
            )
            .With(new UIActivityChallengeBattleResultPanel(first, second));

    public void Init(bool fieldCleared, ChallengeTaskData task)
    {
        (Node.Active, condition2.Node.Active) = (true, task.Kind == TaskType.JIELONG);
        if (task.Kind == TaskType.COLLECT)
            condition1.Init(StrUtil.GetText(task.languageKey), ChallengeNormalGameMode.TaskCollectState);
        else
            condition1.Init(StrUtil.GetText("REMOVE_ALL_CARDS"), fieldCleared);
        // The second row is filled for every kind, but Init has made it visible just for a chain.
        condition2.Init(StrUtil.GetText(task.languageKey), ChallengeNormalGameMode.TaskFinishState);
    }
}
