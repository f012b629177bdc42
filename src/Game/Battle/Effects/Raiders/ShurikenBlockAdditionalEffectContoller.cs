/*
 * Counts the player's moves and, at multiples of five, sends its card into the state whose
 * HandOver calls RemoveCard. That claims the bottom card, records it for undo, then charges and
 * hurls a bolt, whose hit hides the card. Struck cards wait in BattleFieldUndo.SceneElements in
 * the order they were struck, and StruckCardUndo uses that order to find the slot a card returns
 * to.
 */
namespace Veltrane.Game.Battle;

/// <summary>An electric eel that strikes the bottom card of the deal pile every fifth move. An undo brings the card back.</summary>
[CardEffect(AdditionalEffectID.ShurikenBlock)]
public sealed class ShurikenBlockAdditionalEffectContoller : VisibleEffect
{
    private const int MovesPerStrike = 5;
    private const float ChargeTime = 0.5f;
    private const float BoltFlightTime = 0.2f;
    private const float CrackleTime = 0.3f;
    private const float RecoveryTime = 0.2f;
    private const float MergeDelay = 0.5f;

    private string _boltTemplate = "";
    private string _strikeBurst = "";
    private int _fullCount;
    private int m_SurplusStep;

    /// <summary>
    /// With a _fullCount of 5 this shows 5, 4, 3, 2, 1 and is back at 5 on the fifth move.
    /// </summary>
    public int StepsLeft => _fullCount - m_SurplusStep % MovesPerStrike;

    public override void ReadRow(AdditionalEffectData row)
    {
        base.ReadRow(row);
        (_boltTemplate, _strikeBurst, _fullCount) = (row.Text(1), row.Text(2), row.Whole(3));
    }

    /// <summary>The strike.</summary>
    public void RemoveCard()
    {
        // Another eel may have taken the last card in this same move.
        if (BattleCenter.FieldDeal.TakeBottomCard() is not { } target)
        {
            RestCard();
            return;
        }

        IsBusy = true;
        // Joins the list before the undo step is pushed, because StruckCardUndo finds the card's
        // rank by its index there.
        BattleFieldUndo.SceneElements.Add(target);
        BattleUndoManager.Instance.PushFollowUndoListUndo(new StruckCardUndo(target));
        Play(RaiderArt.Attack, then: RaiderArt.Rest);
        Delay(ChargeTime, () => PlacePart(_boltTemplate, Visual!.Position, bolt => Hurl(bolt, target)));
    }

    protected override void OnLoaded()
    {
        ShowNumber(StepsLeft);
        Play(RaiderArt.Appear, then: RaiderArt.Rest);
    }

    protected override void EnterStart() => Play(RaiderArt.Rest);

    protected override TapAnswer OnTap(PokerTemplate top)
    {
        base.OnTap(top);
        return TapAnswer.Taken;
    }

    protected override void EnterInvalidation()
    {
        Play(RaiderArt.Flee);
        RunOff(edge: -0.02f, secondsPerUnit: 0.25f, longest: 1, sound: ("electric_eel_eliminate", 0.3f));
        MergeAfter(MergeDelay);
    }

    protected override void EnterBuffClear()
    {
        Play(RaiderArt.Flee);
        Delay(delayTime, () => Burst(RaiderArt.Smoke));
        RemoveAfter(delayTime);
    }

    protected override void OnMove()
    {
        m_SurplusStep++;
        ShowNumber(StepsLeft);
        // Zero is a multiple of five too, hence the first test. With an empty pile the count runs
        // on without a strike.
        if (m_SurplusStep > 0 && m_SurplusStep % MovesPerStrike == 0 && BattleCenter.GetDealCardCount > 0)
            Card.ChangeFsmState(ECardAnimationType.ShurikenBlockRemoveCard);
    }

    protected override void OnMoveUndone()
    {
        m_SurplusStep--;
        ShowNumber(StepsLeft);
    }

    private void Hurl(Node bolt, CardTemplate target)
    {
        AudioManager.PlaySound("current_move");
        Tween
            .Sequence()
            .Then(bolt.MoveTo(target.Node.Position.XY(), BoltFlightTime))
            .Wait(CrackleTime)
            .Then(Hit)
            .Wait(RecoveryTime)
            .For(this)
            .OnComplete(() =>
            {
                IsBusy = false;
                RestCard();
            });

        void Hit()
        {
            ReturnPart(bolt);
            AudioManager.PlaySound("current_burst");
            BoardEffects.Play(_strikeBurst, target.Node.Position);
            // Hidden and kept, not destroyed, so that an undo can bring this same card back.
            target.Hide();
            BattleCenter.RefreshDeal();
        }
    }
}

/// <summary>
/// Brings back a card that an eel struck, even if the eel has been removed since. When several struck in one move, the
/// card that was struck first goes lowest.
/// </summary>
public sealed class StruckCardUndo(CardTemplate struck) : BaseBattleUndo
{
    private const float ReturnTime = 0.4f;

    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        var outOfPlay = BattleFieldUndo.SceneElements;
        var struckBefore = outOfPlay.Take(outOfPlay.IndexOf(struck));
        // Leaves out cards struck earlier, which belong below. Say A, then B, were struck and 10
        // cards remain. If A is back first, at slot 10, B counts 10 others and goes in above it;
        // if B is first, A then counts 11 and goes below.
        var slot = BattleCenter.GetFieldDealCards().Count(other => !struckBefore.Contains(other));
        BattleCenter.FieldDeal.DropIn(struck, slot);
        // Stays listed for 0.4 s so that cards struck in the same move can still be ranked against
        // it while they return.
        BattleCenter.Delay(ReturnTime, () => outOfPlay.Remove(struck));
    }
}

/// <summary>The eel strikes.</summary>
[CardState(ECardAnimationType.ShurikenBlockRemoveCard)]
public sealed class CardFsm_ShurikenBlockRemoveCard : CardEffectState<ShurikenBlockAdditionalEffectContoller>
{
    protected override void HandOver(ShurikenBlockAdditionalEffectContoller effect) => effect.RemoveCard();
}
