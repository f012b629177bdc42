using Veltrane.Game.Battle;

namespace Veltrane.Game.Flow;

/// <summary>The player's turn: the only state in which the board takes taps.</summary>
public sealed class GameFsm_operation() : BattleState(EGameFsmState.Operation)
{
    protected override void Enter() => GameMain.EnterGameState(EGameFsmState.Operation);
}

/// <summary>A merge has started. The state lasts a single step, so that the next tap need not wait for the flight.</summary>
public sealed class GameFsm_battleMerge() : BattleState(EGameFsmState.BattleMerge)
{
    public override void OnUpdate(Animator animator, State state) => Ask(EGameFsmCondition.Operation);

    protected override void Enter()
    {
        if (BattleCenter.GetOperationCardCount == 0)
            AudioManager.PlaySound("effect_last_card");
    }

    protected override void Exit()
    {
        Raise(EGameEvet.GameFsmMerge);
        Raise(EGameEvet.Merge);
    }
}

/// <summary>A drawn card is on its way.</summary>
public sealed class GameFsm_deal() : WaitingState(EGameFsmState.BattleDeal)
{
    protected override bool IsMoving => BattleCenter.DealCheckCardAni();

    protected override void Enter()
    {
        base.Enter();
        EventListenerManager.Trigger(EGameEvet.GameFsmBattleDeal);
    }

    protected override void Exit()
    {
        base.Exit();
        Raise(EGameEvet.Battle_dealFlop);
    }
}

/// <summary>A bought joker is on its way.</summary>
public sealed class GameFsm_joker() : WaitingState(EGameFsmState.BattleJoker)
{
    protected override bool IsMoving => BattleCenter.JokerCheckCardAni();
}

/// <summary>Bought cards are flying in.</summary>
public sealed class GameFSM_AddCard() : WaitingState(EGameFsmState.AddCard)
{
    protected override bool IsMoving => BattleCenter.CheckCardRun_Deal();

    protected override void Enter()
    {
        base.Enter();
        Raise(EGameEvet.BatlteUI_AddCard_hide);
        BattleCenter.UseAddSkillCard();
        Raise(EGameEvet.BattleAddCards);
    }
}

/// <summary>A move has been taken back. It records nothing, so the player's turn goes on until the next move.</summary>
public sealed class GameFsm_undo() : BattleState(null);

/// <summary>The field's last card has earned a streak reward. An earlier reward is paid while the player plays on.</summary>
public sealed class GameFsm_startComboReward() : BattleState(EGameFsmState.StartComboReward)
{
    protected override void Enter() => Ask(EGameFsmCondition.PayComboReward);
}

/// <summary>That reward's cards are on their way.</summary>
public sealed class GameFsm_payComboReward() : WaitingState(EGameFsmState.PayComboReward)
{
    protected override bool IsMoving => BattleCenter.CheckAllCardAni();

    // An effect or a prop tells nobody when it stops moving.
    public override void OnUpdate(Animator animator, State state) => GoOnIfStill();

    protected override void Enter()
    {
        base.Enter();
        GoOnIfStill();
    }
}

/// <summary>The field slides.</summary>
public sealed class GameFsm_stageMoving() : BattleState(EGameFsmState.StageMoving)
{
    private const float Duration = 1;

    private Tween? _timer;

    protected override void Enter() =>
        _timer = MainTaskProcessor.DoDelayedAction(Duration, () => Ask(EGameFsmCondition.Operation));

    protected override void Exit() => _timer?.Kill();
}

/// <summary>A booster acts during play.</summary>
public sealed class GameFsm_BattleSkill() : BattleState(EGameFsmState.OperationSkilling);

/// <summary>An area lock opens.</summary>
public sealed class GameFSM_StageAreaUnLock() : BattleState(EGameFsmState.StageAreaUnLock);

/// <summary>A step bomb has run out, and all that is left is to give up.</summary>
public sealed class GameFsm_StepBombOver() : BattleState(EGameFsmState.StepBombOver);
