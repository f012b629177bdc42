/*
 * Plays a battle by itself. OnUpdate, throttled to the configured interval, waits, pushes a
 * stalled game state onward through Unstick, or calls Decide while the game accepts moves. Decide
 * goes through its options in a fixed order and takes the first that applies. Two timers find
 * stalls: waitTime runs while a battle is outside Operation, and lastRemoval while the field's
 * card count stands still.
 */
using Veltrane.Game.Battle;
using static Veltrane.Dev.Simulator.SimulatorPlayer;
using static Veltrane.Dev.Simulator.StageSimulator;
using static Veltrane.Game.Battle.AdditionalEffectID;

namespace Veltrane.Dev.Simulator;

// One decision a tick.
public sealed partial class StageSimulator_Old
{
    private const int CardsBought = 5;

    private float LastUpdateTime;
    private float waitTime;
    /// <summary>
    /// Time is when the count last changed. It is also moved up outside battles and after a reset,
    /// so that a new level starts with a full wait.
    /// </summary>
    private (int Cards, float Time) lastRemoval;

    private static string Times => $"{Clock.Time} {Clock.RealTime}";

    protected override void OnUpdate()
    {
        if (!IsPlaying || Clock.Time - LastUpdateTime < settings.UpdateInterval / settings.Accelerate)
            return;
        LastUpdateTime = Clock.Time;
        var (state, waited) = (GameMain.CurGameFsmState, Clock.Time - waitTime);
        if (state == EGameFsmState.OpeningFlop)
        {
            if (waited > 2 * Clock.Scale)
                Unstick(() => EventListenerManager.Trigger(EGameEvet.CardRunFinish));
        }
        else if (!BattleCenter.CurBattling)
            waitTime = lastRemoval.Time = Clock.Time;
        else if (state == EGameFsmState.Operation)
        {
            waitTime = Clock.Time;
            if (!BattleCenter.CheckAllCardAni())
                Decide();
        }
        else if (waited > Clock.Scale / settings.Accelerate)
            Unstick(() => GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.Operation));
    }

    /// <summary>
    /// Key, lock and mirror cards fit any top. For the others, CheckMerge is asked only when the
    /// card has no effect to answer through IsMerge.
    /// </summary>
    private static bool Fits(PokerTemplate card, PokerTemplate top) =>
        CardIsAdditional(card, KeyCard)
        || CardIsAdditional(card, LockCard)
        || CardIsAdditional(card, MirrorCard)
        || (card.CurEffect?.IsMerge() ?? MergeRule.CheckMerge(top, card));

    private static PokerTemplate? StartOfLongestChain(PokerTemplate top)
    {
        var inReach = BattleCenter.GetFieldOperationCards().FindAll(IsInReach);
        inReach.ForEach(Uncover);
        var free = inReach.OfType<PokerTemplate>().Where(card => card is { IsCovered: false, IsHide: false }).ToList();
        // A key or a lock is played only while one of the other kind is free too; otherwise both
        // kinds drop out.
        if (
            !free.Exists(card => CardIsAdditional(card, KeyCard))
            || !free.Exists(card => CardIsAdditional(card, LockCard))
        )
            free.RemoveAll(card => CardIsAdditional(card, KeyCard) || CardIsAdditional(card, LockCard));

        var faced = free.FindAll(card => card.mergeCardData != null);
        // A card without mergeCardData scores 1, so one that starts a chain of 3 beats it. On a
        // tie the first card wins, and when none fits the result is null, which makes Decide draw
        // instead.
        return free.Where(card => Fits(card, top))
            .MaxBy(card =>
                card.mergeCardData == null ? 1 : BattleFieldOperation.GetHighCardList([.. faced], card).Count
            );
    }

    private void Unstick(Action goOn)
    {
        Log.Info($"{StageSimulatorTag}卡主了 当前状态{GameMain.CurGameFsmState} 开始重置");
        ResetCards();
        // Restarted before going on, so that the next push comes only after another full wait.
        waitTime = Clock.Time;
        goOn();
    }

    private void Decide()
    {
        var cards = BattleCenter.GetOperationCardCount;
        if (cards != lastRemoval.Cards)
            lastRemoval = (cards, Clock.Time);

        // A deadlock is ended as a win too, so StandOffs is what tells it from a cleared field.
        if (UIStandOffPanel.Instance is { IsLive: true } standOff)
        {
            standOff.CloseUIWindow(isAnimator: false);
            Log.Info($"{StageSimulatorTag} 死局了重新开始 {Times}");
            CurrentRun?.StandOffs += 1;
            BattleCenter.EndAsWon();
        }
        else if (cards == 0)
        {
            Log.Info($"{StageSimulatorTag} 操作区牌没【牌了 游戏结束 {Times}");
            BattleCenter.EndAsWon();
        }
        else if (Clock.Time - lastRemoval.Time > 2 * Clock.Scale)
        {
            Log.Info($"{StageSimulatorTag}卡主了 操作区牌不动了 开始重置 {Times}");
            ResetCards();
            lastRemoval.Time = Clock.Time;
        }
        else if (
            ScenePropsManager
                .Instance.GetScenePropsDic()
                .Values.FirstOrDefault(prop => prop.IsClickInStageSimulator()) is
            { } asking
        )
            asking.OnPointerClick(default!);
        else if (BattleFieldRecycle.CurCard is { } top && StartOfLongestChain(top) is { } card)
            BattleCenter.PlayerOperation(card);
        else if (!Draw() && CurrentRun is { } run)
            (run.CardsAdded, run.FieldWhenPileRanOut) = (
                run.CardsAdded + CardsBought,
                run.FieldWhenPileRanOut ?? cards
            );
    }
}
