/*
 * Registers a listener for each unfinished guide of the board when the machine comes to rest, and
 * starts the guide when its event arrives. A Starter ties a guide to an event and to a function
 * whose answer decides the listener's fate: true removes it, false keeps it for the next event.
 * Leaving this state removes no listener, but GuideFsm.Start turns a guide down while another
 * runs.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Guides;

/// <summary>No guide runs. Each guide of the board that is still to come listens for its moment.</summary>
public sealed class GuideFsm_Idle : StateBehaviour
{
    private const float DealGuideDelay = 0.2f;

    private static readonly Starter[] Starters =
    [
        new(EGuideID.Recycle, EGameEvet.Battleing, StartFirstMerge),
        new(EGuideID.Deal, EGameEvet.OperationMergeOver, StartFirstDeal),
        new(EGuideID.GuideStageMove, EGameEvet.EnterStageMove, StartInLevel),
        new(EGuideID.GuideAreaLock, EGameEvet.EnterStageAreaLock, StartInLevel),
        new(EGuideID.GuideBigCard, EGameEvet.EnterBigStag, StartInLevel),
        new(EGuideID.GuideSuitCommonCard, EGameEvet.EnterGuideSuitCommonCard, StartInLevel),
        new(EGuideID.GuideJokerMergeCard, EGameEvet.EnterGuideJokerMergeCard, StartInLevel),
        new(EGuideID.GuideAddPackage, EGameEvet.EnterGuideAddPackage, StartInLevel),
    ];

    public override void OnEnter(Animator animator, State state)
    {
        foreach (var starter in Starters)
            starter.Arm();
    }

    private static bool StartFirstMerge(EGuideID guide)
    {
        if (BattleCenter.CurBattling && BattleCenter.GuideOperationMerge() != null)
            GuideFsm.Start(guide);
        // True even if no merge was found: the listener goes after one event, and only a new entry
        // into this state arms it again.
        return true;
    }

    private static bool StartFirstDeal(EGuideID guide)
    {
        // The deal is taught only once no merge is left to make; until then false keeps the
        // listener waiting.
        if (
            !BattleCenter.CurBattling
            || BattleCenter.CheckGuideOperationMerge()
            || BattleCenter.GetOperationCardCount == 0
        )
            return false;

        UIManager.Instance.ShowScreenMask();
        MainTaskProcessor.DoDelayedAction(
            DealGuideDelay,
            () =>
            {
                UIManager.Instance.HideScreenMask();
                // StartInLevel checks the battle again, since it can end during the 0.2 seconds;
                // its answer is unused, as the listener is gone by then.
                StartInLevel(guide);
            }
        );
        return true;
    }

    private static bool StartInLevel(EGuideID guide)
    {
        if (BattleCenter.CurBattling)
            GuideFsm.Start(guide);
        return BattleCenter.CurBattling;
    }

    /// <summary>Listens for a guide's moment until <paramref name="tryStart"/> answers that it has come.</summary>
    private sealed class Starter(EGuideID guide, EGameEvet moment, Predicate<EGuideID> tryStart)
    {
        public void Arm()
        {
            if (!GuideFsm.CheckGuideIdFinish(guide))
                EventListenerManager.Register(moment, OnMoment);
        }

        private void OnMoment(object? sender, EventArgs? args)
        {
            // A guide finished since Arm only loses its listener; tryStart is not called.
            if (GuideFsm.CheckGuideIdFinish(guide) || tryStart(guide))
                EventListenerManager.Remove(moment, OnMoment);
        }
    }
}
