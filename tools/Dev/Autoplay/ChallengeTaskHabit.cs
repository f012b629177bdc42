using Veltrane.Game.Battle;

namespace Veltrane.Dev.Autoplay;

/// <summary>In a challenge, plays the task when its whole run is in sight, and until then keeps its cards.</summary>
public sealed class ChallengeTaskHabit : PlayHabit
{
    private static bool IsDue => Met < Targets.Count;

    private static List<TaskPokerData> Targets =>
        GameDataCenter.GameMode switch
        {
            EGameMode.ChallengeTask => ChallengeTaskGameMode.TaskData?.Content,
            EGameMode.ChallengeNormal => ChallengeNormalGameMode.TaskData?.Content,
            _ => null,
        } ?? [];

    private static int Met =>
        (
            GameDataCenter.GameMode == EGameMode.ChallengeTask
                ? ChallengeTaskGameMode.ComboCount
                : ChallengeNormalGameMode.ComboCount
        ).FirstOrDefault();

    public override IEnumerable<CardGameElementBase> FirstTaps() =>
        IsDue ? NextSteps([], Met, BattleFieldRecycle.CurCard?.mergeCardData) : [];

    /// <summary>A level shows the cards that are meant for its task from the start.</summary>
    public override bool Spares(PokerTemplate card) =>
        IsDue && card is { MergeCardType: EMergeCardType.Poker, StageCardDataBase.IsOpen: true };

    /// <summary>The cards with which the rest of the task can be played, once those taken are gone.</summary>
    private static IEnumerable<PokerTemplate> NextSteps(List<PokerTemplate> taken, int met, MergeCardData? top) =>
        BattleCenter
            .GetFieldOperationCards()
            .OfType<PokerTemplate>()
            .Except(taken)
            .Where(card =>
                card is { IsHide: false, mergeCardData: { } face }
                && card.CardChilds.TrueForAll(taken.Contains)
                && MergeRule.Matches(top, face)
                && ChallengeTaskGameMode.CheckEqual(Targets[met], face)
                && (met + 1 == Targets.Count || NextSteps([.. taken, card], met + 1, face).Any())
            );
}
