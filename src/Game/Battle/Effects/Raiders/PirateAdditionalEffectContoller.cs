/*
 * Runs a repeating raid on the deal pile: TimedEffect counts down in Idle and triggers, RemoveCard
 * takes the bottom card, and after the aim Fire sends a bullet to it along three straight legs.
 * Hit destroys the card, rewinds the clock and returns to Idle for the next round. IsBusy spans
 * the time from the claim to the hit. Between raids the pirate waits in Pause while the pile is
 * empty, or from the add-card show event until its hide event.
 */
using Veltrane.Game.Progression.Achievements;

namespace Veltrane.Game.Battle;

/// <summary>A pirate who shoots the bottom card of the deal pile, for good, each time his clock runs out.</summary>
[CardEffect(AdditionalEffectID.Pirate)]
public sealed class PirateAdditionalEffectContoller : TimedEffect
{
    private const float BulletSpeed = 40;
    private const float MergeDelay = 0.3f;

    private string _sparkBurst = "";
    private string _bulletTemplate = "";
    private string _breakingBurst = "";

    protected override ECardAnimationType? ClearingState => ECardAnimationType.ClearPriate;

    protected override (EGameEvet Event, GameEventHandler Handler)[] Subscriptions =>
        [(EGameEvet.BattleUI_AddCard_show, AddSkillCardShow), (EGameEvet.BatlteUI_AddCard_hide, AddSkillCardHide)];

    /// <summary>
    /// FullTime may have a fraction here; WindUp rounds it up, so 9.2 starts the clock at 10.
    /// </summary>
    public override void ReadRow(AdditionalEffectData row)
    {
        base.ReadRow(row);
        (_sparkBurst, FullTime) = (row.Text(1), row.Number(2));
        (_bulletTemplate, _breakingBurst) = (row.Text(3), row.Text(4));
    }

    /// <summary>The shot.</summary>
    public void RemoveCard()
    {
        // The card is claimed before the aim, so the shot's target is fixed from here on. With no
        // card left, IsBusy stays unset and entering Idle leads on to Pause.
        if (BattleCenter.FieldDeal.TakeBottomCard() is not { } target)
        {
            ChangeState(EffectState.Idle);
            return;
        }

        IsBusy = true;
        AudioManager.PlaySound("pirate_shot");
        Play(RaiderArt.Attack, then: RaiderArt.Rest);
        Delay(RaiderArt.PirateAimTime, () => Fire(target));
    }

    protected override void EnterIdle()
    {
        RestCard();
        if (BattleCenter.GetDealCardCount == 0)
            ChangeState(EffectState.Pause);
    }

    protected override void EnterTrigger()
    {
        RemoveCard();
        // IsBusy tells whether a shot began. If so, Hit rewinds the clock later; if not, it has to
        // happen here, or the clock would stay at zero.
        if (!IsBusy)
            WindUp();
    }

    protected override void EnterInvalidation()
    {
        CountAsBeaten();
        AudioManager.PlaySound("remove");
        Play(RaiderArt.Flee);
        RunOff(edge: -0.1f, secondsPerUnit: 0.5f, longest: 2);
        MergeAfter(MergeDelay);
    }

    protected override void EnterBuffClear()
    {
        CountAsBeaten();
        Play(RaiderArt.Flee);
        Delay(
            delayTime,
            () =>
            {
                AudioManager.PlaySound("remove");
                Burst(RaiderArt.Smoke);
                ChangeState(EffectState.Remove);
            }
        );
    }

    private static void CountAsBeaten() => AchievementMangr.SetAchievementData(EAchievementType.EAchievement20, 1);

    private void AddSkillCardShow(object? sender, EventArgs? e)
    {
        if (State == EffectState.Idle)
            ChangeState(EffectState.Pause);
    }

    private void AddSkillCardHide(object? sender, EventArgs? e)
    {
        // Pause is also the state of a pirate who faces an empty pile, so this event wakes him
        // too.
        if (State == EffectState.Pause)
            ChangeState(EffectState.Start);
    }

    /// <summary>The bullet glances off the top and the left edge of the screen.</summary>
    private void Fire(CardTemplate target)
    {
        var muzzle = Visual!.FindDeep(RaiderArt.Muzzle)!.Position;
        // The turning points are straight above the muzzle and halfway up the left edge. They keep
        // the muzzle's depth, as does the end point, so the bullet stays in one plane.
        var top = muzzle with { Y = BirthManager.ViewportPoint(1, 1).Y };
        var left = BirthManager.ViewportPoint(0, 0.5f, muzzle.Z);
        BoardEffects.Play(_sparkBurst, muzzle);
        PlacePart(
            _bulletTemplate,
            muzzle,
            bullet =>
            {
                Tween
                    .Sequence()
                    .Then(Leg(muzzle, top))
                    .Then(() => Ricochet(top))
                    .Then(Leg(top, left))
                    .Then(() => Ricochet(left))
                    .Then(Leg(left, target.Node.Position with { Z = muzzle.Z }))
                    .For(this)
                    .OnComplete(() => Hit(target, bullet));

                // Speed is constant: 10 units take 0.25 s. The start is passed in because the legs
                // are built before the bullet has moved, when its own position would give wrong
                // lengths.
                Tween Leg(Vector3 from, Vector3 to) =>
                    bullet.MoveTo(to, Vector3.Distance(from, to) / BulletSpeed).Eased(Ease.Linear);
            }
        );
    }

    private void Ricochet(Vector3 point)
    {
        BoardEffects.Play(_sparkBurst, point);
        AudioManager.PlaySound("pirate_bullet_catapult");
    }

    private void Hit(CardTemplate target, Node bullet)
    {
        ReturnPart(bullet);
        AudioManager.PlaySound("pirate_card_broken");
        BoardEffects.Play(_breakingBurst, target.Node.Position);
        BattleCenter.FieldDeal.Destroy(target);
        if (BattleCenter.CurBattling)
            BattleCenter.RefreshDeal();
        IsBusy = false;
        // After a timed shot the clock still stands at zero; back in Idle without winding, it
        // would trigger again as soon as a raid is allowed.
        WindUp();
        ChangeState(EffectState.Idle);
        TryBuffClear();
    }
}

/// <summary>The pirate shoots out of turn.</summary>
[CardState(ECardAnimationType.PirateRemoveCard)]
public sealed class CardFsm_PirateRemoveCard : CardEffectState<PirateAdditionalEffectContoller>
{
    protected override void HandOver(PirateAdditionalEffectContoller effect) => effect.RemoveCard();
}

/// <summary>An item clears the pirate.</summary>
[CardState(ECardAnimationType.ClearPriate)]
public sealed class CardFsm_ClearPriate : ClearingCardState<PirateAdditionalEffectContoller>;
