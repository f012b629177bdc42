/*
 * Puts a shot between the tap and the merge of the bow's own card. OnTap only changes the card's
 * state, and that state calls Trigger; from there each tween starts the next step: aim, Loose,
 * KnockOut, Finish, which asks for the merge. The shot has its own undo record until that merge
 * starts, when JoinRecords folds it into the merge's record, so that one undo covers both. On the
 * way back, ReStart returns the shot card before the bow itself restarts.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>A bow that shoots another open card out of the field before its own card merges.</summary>
[CardEffect(AdditionalEffectID.BowAndArrow)]
public sealed class BowAndArrowAdditionalEffectContoller : VisibleEffect
{
    private const string Ready = "default1";
    private const string Shoot = "default2";
    private const string BowName = "GongJian";
    private const string NockedArrow = "GongJian/Arrow";
    private const float RestAngle = 45;
    private const float AimTime = 0.5f;
    private const float AimHeight = 0.63f;
    private const float ArrowSpeed = 12;
    private const float LongestFlight = 0.3f;
    private const float QuiverTime = 0.3f;
    private const float FallTime = 0.7f;
    private const float MergeDelay = 0.1f;

    private string _arrowTemplate = "";
    private string _hitBurst = "";
    /// <summary>
    /// The card that was shot, kept for ReStart to bring back. It stays null when the bow found no
    /// target.
    /// </summary>
    private PokerTemplate? _unClockCard;

    /// <summary>Stands on the undo stack for the merge to come, and gathers whatever the shot sets off.</summary>
    private BaseBattleUndo? _shotRecord;

    protected override float StartDelay => 0.4f;

    protected override bool IsClearable => false;

    protected override (EGameEvet Event, GameEventHandler Handler)[] Subscriptions =>
        [(EGameEvet.OperationMergeStart, JoinRecords)];

    /// <summary>
    /// Needs the loaded picture, so nothing may use it before OnLoaded.
    /// </summary>
    private Node Bow => Visual!.Child(BowName);

    // Shooting one card of a rope would leave the other with no way to merge.
    private List<PokerTemplate> Candidates =>
        BattleCenter
            .FieldOperation.GetShowCardList()
            .FindAll(card =>
                card is { IsBig: false, IsOperation: true, CurEffect: null or { IsTrigger: true, IsEnable: false } }
                && !BattleCenter.IsConnectPoker(card)
            );

    public override void ReadRow(AdditionalEffectData row)
    {
        base.ReadRow(row);
        (_arrowTemplate, _hitBurst) = (row.Text(1), row.Text(2));
    }

    /// <summary>The shot.</summary>
    public void Trigger()
    {
        // The target is chosen now and not at the tap, since the card changes state in between. If
        // no candidate is left, the bow goes straight on to its merge.
        if (ChooseTarget() is not { } target)
        {
            Finish();
            return;
        }

        // Candidates asks for IsOperation, so no other bow can pick this card while the arrow is
        // on its way. KnockOut sets it back.
        target.IsOperation = false;
        // Aims a little above the target's position, and at the bow's own depth so that the arrow
        // flies level with the screen.
        var aim = (target.Node.Position + Vector3.UnitY * AimHeight) with { Z = Bow.Position.Z };
        Play(Shoot);
        // The turn lasts AimTime, which is also when the Shoot clip hides the nocked arrow, so the
        // flying one takes its place at that moment.
        Bow.RotateTo(new(0, 0, Geometry.AngleOf((aim - Bow.Position).XY())), AimTime)
            .For(this)
            .OnComplete(() => PlacePart(_arrowTemplate, Bow.Position, arrow => Loose(arrow, aim, target)));
    }

    public override void ReStart()
    {
        // With no card to bring back, or no battle running, the restart is immediate. Otherwise
        // the field is emptied before the flight starts, so a second call cannot return the same
        // card again.
        if (_unClockCard is not { } shot || !BattleCenter.CurBattling)
        {
            base.ReStart();
            return;
        }

        (IsBusy, _unClockCard) = (true, null);
        shot.Display();
        shot.SortOrder.SetSortOrderInPlayTween();
        shot.Node.MoveTo(shot.StagePos, FallTime)
            .For(this)
            .OnComplete(() =>
            {
                // Takes back what KnockOut did once the card has landed: field, combo and
                // collection. The base restart comes last, when the board is whole again.
                BattleCenter.FieldOperation.AddCard(shot);
                shot.SortOrder.ResetSortOrderInPlayTween();
                BattleCenter.UndoCombo();
                BattleActivities.UndoCollectFrom(shot);
                IsBusy = false;
                base.ReStart();
            });
    }

    protected override void OnLoaded() => EnterStart();

    protected override void EnterStart()
    {
        Bow.LocalAngles = new(0, 0, RestAngle);
        Play(Ready);
    }

    protected override void EnterInvalidation() => Visual!.Active = false;

    protected override TapAnswer OnTap(PokerTemplate top)
    {
        // With nothing to shoot, the tap is handled as for any other effect.
        if (Candidates.Count == 0)
            return base.OnTap(top);
        IsBusy = true;
        Card.ChangeFsmState(ECardAnimationType.BowAndArrow_Trigger);
        return TapAnswer.Taken;
    }

    /// <summary>Spares the cards that the player could go on with, as long as there is any other.</summary>
    private PokerTemplate? ChooseTarget()
    {
        // Copied once, because the property searches the field at each read and the steps below
        // must agree on one list.
        var candidates = Candidates;
        var spared = candidates
            .Where(card => MergeRule.CheckMergeValue(Poker.mergeCardData, card.mergeCardData))
            .SelectMany(card => BattleFieldOperation.GetHighCardList([.. candidates], card));
        // If 8 and 9 are spared out of 8, 9 and 3, the 3 is shot. If all three are spared, any of
        // them may be.
        var targets = candidates.Except(spared).ToList();
        return candidates.Count == 0 ? null : Rng.Pick(targets.Count > 0 ? targets : candidates);
    }

    private void Loose(Node arrow, Vector3 aim, PokerTemplate target)
    {
        AudioManager.PlaySound("fly");
        arrow.Angles = Bow.Angles;
        // At 12 units a second, a distance of 1.8 takes 0.15 seconds; from 3.6 on, the flight
        // stays at 0.3 and the arrow goes faster instead.
        Tween
            .Sequence()
            .Then(
                arrow
                    .MoveTo(aim, Math.Min(Vector3.Distance(arrow.Position, aim) / ArrowSpeed, LongestFlight))
                    .Eased(Ease.Linear)
            )
            .Then(() =>
            {
                AudioManager.PlaySound("arrow_shoot");
                // The clip lasts as long as the wait that follows, so the target does not fall
                // until the arrow has stopped quivering.
                arrow.Require<ClipPlayer>().Play();
                BoardEffects.Play(_hitBurst, aim);
            })
            .Wait(QuiverTime)
            .For(this)
            .OnComplete(() => KnockOut(target, arrow));
    }

    private void KnockOut(PokerTemplate target, Node arrow)
    {
        _shotRecord = new BaseBattleUndo();
        // Pushed before the card is removed and the combo counted, so that undo steps which these
        // add to the top record land in this one.
        BattleUndoManager.Instance.Push(_shotRecord);
        _unClockCard = target;
        BattleCenter.FieldOperation.RemoveCard(target);
        target.IsOperation = true;
        BattleCenter.TriggerCombo(target);
        BattleActivities.CollectFrom(target);
        if (BattleRewardCoin.ComboCountStack.Peek() is > 0 and var streak)
            BattleCenter.PlayCardCoinFloating(target.Node.Position, $"{BattleRewardCoin.GetComboCoin(streak - 1)}");

        // Brings the target to one unit below the mirrored entry height: with an entry Y of 8 and
        // a target at 2, drop is -11 and the fall ends at -9. The arrow falls by the same amount,
        // so it stays stuck in the card.
        var drop = -1 - BirthManager.OperationEnterPos.Y - target.Node.Position.Y;
        target.SortOrder.SetSortOrderInPlayTween();
        Tween
            .Sequence()
            .Then(Fall(target.Node))
            .With(Fall(arrow))
            .For(this)
            .OnComplete(() =>
            {
                target.Hide();
                ReturnPart(arrow);
                Finish();
            });

        Tween Fall(Node node) => node.MoveYTo(node.Position.Y + drop, FallTime).Eased(Ease.InQuad);
    }

    /// <summary>
    /// Both ways through Trigger end here, with or without a shot, so the bow's card goes on to
    /// merge in either case.
    /// </summary>
    private void Finish()
    {
        Spend();
        Burst(BoardEffects.CollectBurst);
        ChangeState(EffectState.Invalidation);
        MergeAfter(MergeDelay);
    }

    private void JoinRecords(object? sender, EventArgs? e)
    {
        // The event is heard for other cards' merges too; the record waits for the merge of this
        // bow's own card.
        if (_shotRecord is not { } shot || !ReferenceEquals(sender, Card))
            return;
        var moves = BattleUndoManager.Instance;
        // The shot's record must leave the stack first, or Peek could answer with it and not with
        // the merge's. Its steps go in front: a, b from the shot and c from the merge become a, b,
        // c.
        moves.UndoStack.Remove(shot);
        moves.Peek()?.FollowUndoList.InsertRange(0, shot.FollowUndoList);
        _shotRecord = null;
    }

    /// <summary>
    /// Ready switches the nocked arrow on at time 0, because Shoot leaves it hidden.
    /// </summary>
    [Template("pkBow", PrefabType.Item)]
    private static Node Build() =>
        new Node("", Group(BowName, 0, -24, Piece("Bow", "Bow", 0, 0, 6), Piece("Arrow", "Arrow", 0, 0, 7))).With(
            new ClipPlayer(
                new Clip(Ready, 1.6f, loop: true).Active(NockedArrow, (0, true)).Pulse(BowName, 1.06f),
                new Clip(Shoot, 0.8f)
                    .Active(NockedArrow, (0, true), (AimTime, false))
                    .Scale(BowName, (0, 1), (AimTime, 1.35f), (0.6f, 0.9f), (0.8f, 1))
            )
        );

    /// <summary>
    /// The pivot lies near the arrow's leading end, so that end meets the aim point and the tail
    /// does the quivering.
    /// </summary>
    [Template("pkBowArrow", PrefabType.Item)]
    private static Node BuildArrow() =>
        new Node("", Piece("Arrow", "Arrow", 0, 0, 2, pivot: new(0.88f, 0.5f))).With(
            new ClipPlayer(
                new Clip("Quiver", QuiverTime).Turn(
                    "Arrow",
                    (0, 0),
                    (0.05f, 10),
                    (0.12f, -8),
                    (0.2f, 5),
                    (QuiverTime, 0)
                )
            )
            {
                // The quiver belongs to the hit, so Loose starts it by hand once the arrow has
                // arrived.
                AutoPlay = false,
            }
        );

    [Template("EFF_Card_Bow_Hit", PrefabType.Effect)]
    private static Node BuildHit() => new Node().With(BoardEffects.Flash(200), BoardEffects.Sparkles(12, speed: 280));
}

/// <summary>The bow shoots.</summary>
[CardState(ECardAnimationType.BowAndArrow_Trigger)]
public sealed class BowAndArrow_Trigger : CardEffectState<BowAndArrowAdditionalEffectContoller>
{
    protected override void HandOver(BowAndArrowAdditionalEffectContoller effect) => effect.Trigger();
}
