using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Game.Battle;

/// <summary>The top card of the deal pile goes to the recycle pile.</summary>
public abstract class DrawState(float flightTime) : CardState
{
    public override Clip Clip => CardClips.Draw;

    protected sealed override void Enter()
    {
        // An effect may have changed the pile since the tap, which was in this same step.
        if (BattleCenter.CurDealCard != Card)
        {
            Card.ChangeFsmState(ECardAnimationType.Idel);
            if (BattleCenter.CurDealCard is { IsAtRest: true })
                BattleCenter.DealCardFlopPre(Card.IsAutoDealFop);
            return;
        }

        GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.BattleDeal);
        BattleCenter.DealCardFlop();

        // A skill card never reaches the pile, so there would be nothing to take back.
        if (Card is PokerTemplate { IsAutoDealFop: false })
        {
            BattleUndoManager.Instance.Push(new DealUndo { CurDealCard = Card });
            BattleCenter.DealCombo(Card);
        }

        Card.SortOrder.SetSortOrderInPlayTween();
        if (Card.CurFieldType == EBattleFieldType.Recycle)
            Raise(EGameEvet.DealFlopStart);
        Card.Node.KillTweens();
        Card.Node.MoveTo(Card.MoveToPos.XY(), flightTime).Eased(Ease.OutQuint).OnComplete(Rest);
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte18, 0, 1);
        AudioManager.PlaySound("seFlop");
        OnDrawn();
    }

    protected abstract void OnDrawn();

    protected override void Exit()
    {
        if (Card.CurFieldType != EBattleFieldType.Recycle)
            return;
        Card.Node.Position = Card.MoveToPos;
        EventListenerManager.Trigger(EGameEvet.DealFlopOver);
    }
}

/// <summary>
/// Drawing a card that lay face down. It is all but on the pile when it has turned, and the state ends there, so that
/// the deck keeps up with a quick hand.
/// </summary>
[CardState(ECardAnimationType.DealFlop)]
public sealed class CardFsm_DealFlop() : DrawState(0.4f)
{
    public override bool EndsWithClip => true;

    protected override void OnDrawn()
    {
        if (Card.StageCardDataBase?.CardBackId == ECardBackID.ContinuousWin)
            BoardEffects.Play(BoardEffects.StreakCardTurn, Card.Node.Position);
    }
}

/// <summary>Drawing a card that lay face up, which may be a booster.</summary>
[CardState(ECardAnimationType.DealShowToRecycle)]
public sealed class CardFsm_DealShowToRecycle() : DrawState(0.5f)
{
    protected override void OnDrawn()
    {
        if (Card is SkillTemplate skill)
            SkillManager.RecycleAddSkill(skill);
    }
}

/// <summary>A drawn card goes back on top of the deal pile.</summary>
public abstract class UndoDrawState(float flightTime, Ease ease) : CardState
{
    protected override void Enter()
    {
        // A card that turned by itself left no entry in the streak's history.
        if (!Card.IsAutoDealFop)
            BattleCenter.UndoCombo();
        BattleCenter.FieldRecycle.Pop();
        BattleCenter.FieldDeal.AddCardByUndo(Card);
        Card.Node.KillTweens();
        Raise(EGameEvet.DealUndoStart);
        Card.SortOrder.SetSortOrderInPlayTween();
        Card.Node.MoveTo(Card.MoveToPos, flightTime).Eased(ease).OnComplete(Land);
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte18, 0, -1);
    }

    private void Land()
    {
        Card.ChangeFsmState(ECardAnimationType.Idel);
        BattleCenter.RefreshDeal();
        EventListenerManager.Trigger(EGameEvet.DealUndoOver);
    }
}

/// <summary>Undoing the draw of a card that lay face down.</summary>
[CardState(ECardAnimationType.DealUndo)]
public sealed class CardFsm_dealUndo() : UndoDrawState(0.33f, Ease.InQuad)
{
    public override Clip Clip => CardClips.TurnDown;
}

/// <summary>Undoing the draw of a card that lay face up.</summary>
[CardState(ECardAnimationType.RecycleShowToDeal)]
public sealed class CardFsm_RecycleShowToDeal() : UndoDrawState(0.3f, Ease.OutQuad)
{
    protected override void Enter()
    {
        base.Enter();
        AudioManager.PlaySound("seFlop");
    }
}
