/*
 * Moves a merged card from the field to the recycle pile, and back on undo. Merge updates the undo
 * history, both fields and the streak at the start of the flight, so the data is ahead of what the
 * player sees until Land. An ordinary merge does it all in one state; a merge that opens a lock
 * calls Merge on the way to the lock and Land after the second leg. The undo state reverses the
 * streak and both fields before it flies the card home.
 */
namespace Veltrane.Game.Battle;

/// <summary>What the ways of merging share.</summary>
public abstract class MergeState : CardState
{
    private const float CoinLabelDelay = 0.1f;

    /// <summary>Makes the move. The record comes first, so that whatever the move sets off can attach to it.</summary>
    protected void Merge(OperationUndo record)
    {
        GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.BattleMerge);
        BattleUndoManager.Instance.Push(record);
        BattleCenter.FieldOperation.RemoveCard(Card);
        BattleCenter.FieldRecycle.OperationPush((PokerTemplate)Card);
        BattleCenter.TriggerCombo(Card);
        Card.SortOrder.SetSortOrderInPlayTween();
        Raise(EGameEvet.OperationMergeStart);
    }

    protected void ShowCoins()
    {
        // The streak must already include this merge, so Merge has to run first. Coin steps count
        // from 0: a streak of 3 asks for step 2. The position is kept now because the card flies
        // on during the delay.
        var streak = BattleRewardCoin.ComboCountStack.Peek();
        var (position, coins) = (Card.Node.Position, streak > 0 ? BattleRewardCoin.GetComboCoin(streak - 1) : 0);
        BattleCenter.Delay(CoinLabelDelay, () => BattleCenter.PlayCardCoinFloating(position, $"{coins}"));
    }

    protected void Land()
    {
        // Listeners hear of the landing before the check for the end of the game.
        Rest();
        Card.Node.Position = Card.MoveToPos;
        Raise(EGameEvet.OperationMergeOver);
        BattleCenter.TryGameOver();
    }
}

/// <summary>The card leaves the field and somersaults onto the recycle pile.</summary>
[CardState(ECardAnimationType.OperationMerge_on)]
public sealed class CardFsm_operatinMergeOn : MergeState
{
    private const float LateFallBoost = 2.5f;

    protected override void Enter()
    {
        BoardEffects.Play(BoardEffects.MergeSparkle, Card.Node.Position);
        Merge(new OperationUndo { CurOperationCard = Card });
        if (!AwardLevelManager.Instance.Enable)
            ShowCoins();
        Fly(Card.Node, Card.MoveToPos, CardTweenConfig.Instance.CardOperationMergeConfig);
    }

    protected override void Exit() => Card.Node.LocalAngles = Vector3.Zero;

    private void Fly(Node node, Vector3 target, CardOperationMergeConfig arc)
    {
        var (time, gravity) = (arc.FlyTime, arc.Gravity);
        node.Position = node.Position with { Z = target.Z };
        // Solves the height equation for the speed that covers the distance in the given time.
        // With gravity -20, time 0.5 and a target 1 lower, it is (-1 + 2.5) / 0.5 = 3, so the rise
        // lasts 3 / 20 = 0.15 and the fall 0.35. The clamp keeps both parts above zero, and fall
        // is a divisor below.
        var launchSpeed = (target.Y - node.Position.Y - gravity * time * time / 2) / time;
        var rise = Math.Clamp(-launchSpeed / gravity, 0.1f * time, 0.9f * time);
        var fall = time - rise;

        // Upside down at the top of the arc, upright again on landing.
        var halfTurn = node.Position.X < target.X ? -180 : 180;
        // The first half turn absorbs the tilt the card had in the field: from 10 degrees it turns
        // only 170 more to reach 180.
        var tilt = Geometry.ShortestTurn(0, node.LocalAngles.Z);
        Tween
            .Sequence()
            .Then(node.RotateBy(new(0, 0, halfTurn - tilt), rise).Eased(arc.RisingSpin))
            .Then(node.RotateBy(new(0, 0, halfTurn), fall).Eased(arc.FallingSpin))
            .For(node);
        node.ScaleTo(1, time);
        node.MoveXTo(target.X, time).Eased(arc.Across);
        Tween.Value(0, time, time, Climb).Eased(Ease.Linear).For(node).OnComplete(Land);

        void Climb(float elapsed)
        {
            var speed = launchSpeed + gravity * elapsed;
            // The factor grows from 0 at the top of the arc to 2.5 at landing, so the card hangs
            // and then drops fast. That can bring it down early, and the lower bound below then
            // holds it at the target height.
            if (speed < 0)
                speed *= LateFallBoost * Math.Max(1 - (time - elapsed) / fall, 0);
            node.Position = node.Position with { Y = Math.Max(node.Position.Y + speed * Clock.Delta, target.Y) };
        }
    }
}

/// <summary>A merge that opens an area lock flies to the lock first.</summary>
[CardState(ECardAnimationType.MergeUnLock)]
public sealed class CardFsm_mergeToUnlock : MergeState
{
    private const float FlightTime = 0.3f;

    /// <summary>
    /// CurFsmState shows CommonMove on both legs, so code that waits for Idel leaves the card
    /// alone.
    /// </summary>
    protected override ECardAnimationType Recorded => ECardAnimationType.CommonMove;

    protected override void Enter()
    {
        var props = ScenePropsManager.Instance;
        props.IsUnlocking = true;
        Merge(
            new OperationUndo
            {
                CurOperationCard = Card,
                AreaUnLockIndex = props.UnlockIndex,
                AreaUnLockCtrl = props.AreaUnLockCtrl,
            }
        );
        Card.Node.MoveTo(props.CurLockPos, FlightTime)
            .OnComplete(() => Card.ChangeFsmState(ECardAnimationType.MergeUnlockRecycle));
    }
}

/// <summary>The card opens the lock that it flew to, and goes on to the recycle pile.</summary>
[CardState(ECardAnimationType.MergeUnlockRecycle)]
public sealed class CardFsm_mergeToRecycle : MergeState
{
    private const float FlightTime = 0.8f;

    protected override ECardAnimationType Recorded => ECardAnimationType.CommonMove;

    protected override void Enter()
    {
        // Merge already ran on the first leg; calling it here would push a second undo record and
        // count the streak twice.
        Card.Node.RotateTo(Vector3.Zero, FlightTime);
        Card.Node.ScaleTo(1, FlightTime);
        Card.Node.MoveTo(Card.MoveToPos, FlightTime).OnComplete(Land);
        ScenePropsManager.Instance.Unlock();
        ShowCoins();
    }
}

/// <summary>The card flies back to its place in the field.</summary>
[CardState(ECardAnimationType.OperationUndo)]
public sealed class CardFsm_operatinUndo : CardState
{
    public const float FlightTime = 0.6f;

    protected override void Enter()
    {
        BattleCenter.UndoCombo();
        // Pop names no card, so this one must be on top of the pile when its undo starts.
        BattleCenter.FieldRecycle.Pop();
        BattleCenter.FieldOperation.AddCardPlayTween((PokerTemplate)Card);
        Card.Node.KillTweens();
        Raise(EGameEvet.OperatinUndoStart);
        Card.SortOrder.SetSortOrderInPlayTween();

        // The field may be sliding back at the same time, so the target is read at every step.
        var start = Card.Node.Position;
        Tween
            .Progress(FlightTime, t => Card.Node.Position = Vector3.Lerp(start, Card.StagePos, t), Card.Node)
            .Eased(Ease.OutCubic);
        Card.Node.RotateTo(Card.CardTemplateData.Transform?._eulerAngle ?? Vector3.Zero, FlightTime).OnComplete(Land);
    }

    private void Land()
    {
        Rest();
        Card.SortOrder.ResetSortOrderInPlayTween();
        Card.CurEffect?.OperationUndo();
        Card.Node.Position = Card.StagePos;
        Raise(EGameEvet.OperatinUndoOver);
    }
}
