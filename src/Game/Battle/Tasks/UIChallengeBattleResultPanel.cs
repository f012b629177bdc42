namespace Veltrane.Game.Battle;

/// <summary>The result screen's account of a task-challenge level that was not won: which of its conditions failed.</summary>
public sealed class UIChallengeBattleResultPanel(
    UiChallengeConditionItem condition1,
    UiChallengeConditionItem condition2
) : Component
{
    public static Node Build(float width) =>
        Kit.Column(
                8,
                UiChallengeConditionItem.Build(width).Into(out UiChallengeConditionItem cleared),
                UiChallengeConditionItem.Build(width).Into(out UiChallengeConditionItem task)
            )
            .With(new UIChallengeBattleResultPanel(cleared, task));

    /// <param name="isWin">The field was cleared.</param>
    public void Init(bool isWin)
    {
        Node.Active = true;
        condition1.Init(StrUtil.GetText("REMOVE_ALL_CARDS"), isWin);
        condition2.Init(
            StrUtil.GetText(ChallengeTaskGameMode.TaskData?.languageKey),
            ChallengeTaskGameMode.TaskFinishState
        );
    }
}
