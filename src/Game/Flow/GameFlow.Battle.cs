using static Veltrane.Game.Core.EGameFsmCondition;

namespace Veltrane.Game.Flow;

// The states of a level. Cards write their conditions whenever they move, also before and after play; only the states
// of play listen to those. A level is won and lost by playing that state by name.
public static partial class GameFlow
{
    private static void AddBattle(StateMachine machine)
    {
        machine.Add(BattleSub, new GameFsm_EnterBattle(), new GameFSM_battleReady()).Allow(DealCard, LobbyFinish);
        machine.Add(DealCard, new GameFsm_dealCard(), new GameFSM_Shuffle()).Allow(OpeningFlop);
        machine.Add(OpeningFlop, new GameFsm_OpeningFlop()).Allow(EnterSkills, EnterBattling);
        machine.Add(EnterSkills, new GameFsm_EnterSkills()).Allow(SkillsFinish);
        machine.Add(SkillsFinish, new GameFsm_SkillFinish()).Allow(EnterBattling);
        machine.Add(EnterBattling, new GameFsm_EnterBattling(), new GameFsm_Battleing()).Allow(Operation);

        Dictionary<EGameFsmCondition, StateBehaviour> play = new()
        {
            [Operation] = new GameFsm_operation(),
            [BattleMerge] = new GameFsm_battleMerge(),
            [BattleDeal] = new GameFsm_deal(),
            [BattleJoker] = new GameFsm_joker(),
            [AddCard] = new GameFSM_AddCard(),
            [OperationSkilling] = new GameFsm_BattleSkill(),
            [StageMoving] = new GameFsm_stageMoving(),
            [StageAreaUnLock] = new GameFSM_StageAreaUnLock(),
            [PayComboReward] = new GameFsm_payComboReward(),
        };
        foreach (var (condition, behaviour) in play)
            machine.Add(condition, behaviour).Allow([.. play.Keys.Except([condition]), StepBombOver, GameWin]);
        machine.Add(StepBombOver, new GameFsm_StepBombOver());

        // No condition asks for these two. The turn's condition still stands in them, and must not lead back.
        AddSignalled(EGameFsmState.BattleUndo, new GameFsm_undo());
        AddSignalled(EGameFsmState.StartComboReward, new GameFsm_startComboReward()).To(nameof(PayComboReward));

        machine.Add(GameWin, new GameFSM_Win()).Allow(GameResourceClear);
        machine.Add(GameFailed, new GameFSM_Failed(), new GameFsm_Losing()).Allow(GameResourceClear);
        machine
            .Add(GameResourceClear, new Gamefsm_ResourceClear())
            .Allow(LobbyFinish, BattleRetry, NextLevel, BattleSub);
        machine.Add(BattleRetry, new GameFsm_gameRetry()).Allow(DealCard, LobbyFinish);
        machine.Add(NextLevel, new GameFSM_nextLevel()).Allow(DealCard, LobbyFinish);

        State AddSignalled(EGameFsmState state, StateBehaviour behaviour)
        {
            var name = state.ToString();
            machine.Find(nameof(Operation))!.To(name, When.Fired(name));
            return machine.Add(name, behaviour).Allow([.. play.Keys.Except([Operation]), StepBombOver, GameWin]);
        }
    }
}
