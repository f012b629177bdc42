/*
 * Runs a raid on the deal pile that happens once, when the countdown inherited from TimedEffect
 * reaches zero. EnterTrigger plays the attack and schedules Spit and ChooseTargets; the latter
 * marks random cards and sends a drop at each through DropOn, whose landing schedules Dissolve.
 * The last landing, or a lack of targets, leads to Vanish, which removes the effect. The marker in
 * a target's AdditionalEffectBind reserves the card from aim to removal, so two raids don't pick
 * the same one.
 */
using Veltrane.Game.Progression.Achievements;

namespace Veltrane.Game.Battle;

/// <summary>A viper with a clock. When that runs out it spits at the deal pile, destroys cards for good, and is gone.</summary>
[CardEffect(AdditionalEffectID.CountdownTimeBomb)]
public sealed class CountdownBombAdditionalEffectContoller : TimedEffect
{
    private const int TargetMarker = (int)AdditionalEffectID.CountdownTimeBomb;
    private const float SpitTime = 0.5f;
    private const float AimTime = 0.8f;
    private const float DropInterval = 0.2f;
    private const float DissolveTime = 0.6f;
    private const float MergeDelay = 0.5f;

    private int _cardsToDestroy;
    private float _flightTime;
    private string _venomTemplate = "";
    private string _hitBurst = "";
    private string _vanishBurst = "";

    protected override ECardAnimationType? ClearingState => ECardAnimationType.ClearCountDownBomb;

    /// <summary>
    /// Worked out afresh at each access. FindAll builds a new list, so shuffling it leaves the
    /// pile's own order alone.
    /// </summary>
    private static List<CardTemplate> Unmarked =>
        BattleCenter.GetFieldDealCards().FindAll(card => !card.Effects.AdditionalEffectBind.Contains(TargetMarker));

    public override void ReadRow(AdditionalEffectData row)
    {
        base.ReadRow(row);
        (FullTime, _cardsToDestroy, _flightTime) = (row.Whole(1), row.Whole(2), row.Number(3));
        (_venomTemplate, _hitBurst, _vanishBurst) = (row.Text(4), row.Text(5), row.Text(6));
    }

    protected override void EnterTrigger()
    {
        IsTrigger = IsBusy = true;
        if (Unmarked.Count == 0)
        {
            Vanish();
            return;
        }

        Play(RaiderArt.Attack, then: RaiderArt.Rest);
        Delay(SpitTime, Spit);
        Delay(AimTime, ChooseTargets);
    }

    protected override void EnterInvalidation()
    {
        CountAsBeaten();
        AudioManager.PlaySound("viper_eliminate");
        Burst(_vanishBurst);
        Visual!.Active = false;
        MergeAfter(MergeDelay);
    }

    protected override void EnterBuffClear()
    {
        CountAsBeaten();
        Play(RaiderArt.Flee);
        Delay(delayTime, () => AudioManager.PlaySound("viper_eliminate"));
        Delay(delayTime, Vanish);
    }

    private static void CountAsBeaten() => AchievementMangr.SetAchievementData(EAchievementType.EAchievement18, 1);

    /// <summary>Outlives the viper. A card that the player has drawn in the meantime is saved.</summary>
    private static void Dissolve(CardTemplate target)
    {
        // Looked up at the last moment, since removals and draws shift the slots; -1 means the
        // card has left the pile.
        var slot = BattleCenter.GetFieldDealCards().IndexOf(target);
        // Remove stands first so that the mark comes off even when the card has left the pile or
        // the battle is over.
        if (!target.Effects.AdditionalEffectBind.Remove(TargetMarker) || slot < 0 || !BattleCenter.CurBattling)
            return;
        BoardEffects.Play(RaiderArt.BrokenCard, target.Node.Position);
        BattleCenter.FieldDealRemoveCard(slot, 1);
        AudioManager.PlaySound("bomb_delete");
    }

    private void Spit()
    {
        AudioManager.PlaySound("spit_out_venom");
        BoardEffects.Play(RaiderArt.VenomSpray, Visual!.FindDeep(RaiderArt.Muzzle)!.Position);
    }

    private void ChooseTargets()
    {
        // Chosen after the aim, so a card drawn or marked during those 0.8 s is not among them.
        var candidates = Unmarked;
        Rng.Shuffle(candidates);
        var flyTagetCardList = candidates.Take(_cardsToDestroy).ToList();
        // The pile may have emptied since the trigger. With no drop to land, nothing else would
        // end the viper.
        if (flyTagetCardList.Count == 0)
            Vanish();
        foreach (var (turn, target) in flyTagetCardList.Index())
        {
            target.Effects.AdditionalEffectBind.Add(TargetMarker);
            // Three targets get their drops after 0.2, 0.4 and 0.6 s. Flight times are equal, so
            // the last in the list also lands last and can end the viper.
            Delay((turn + 1) * DropInterval, () => DropOn(target, isLast: target == flyTagetCardList[^1]));
        }
    }

    private void DropOn(CardTemplate target, bool isLast)
    {
        var aim = target.Node.Position;
        PlacePart(
            _venomTemplate,
            aim with
            {
                Y = BirthManager.ViewportPoint(1, 1).Y,
            },
            venom => venom.MoveTo(aim, _flightTime).Eased(Ease.InQuad).For(this).OnComplete(() => Hit(venom))
        );

        void Hit(Node venom)
        {
            ReturnPart(venom);
            BoardEffects.Play(_hitBurst, aim);
            // Timed by BattleCenter, not by this effect, which the last hit removes before the 0.6
            // s are up.
            BattleCenter.Delay(DissolveTime, () => Dissolve(target));
            if (isLast)
                Vanish();
        }
    }

    private void Vanish()
    {
        Burst(_vanishBurst);
        ChangeState(EffectState.Remove);
    }
}

/// <summary>An item clears the viper.</summary>
[CardState(ECardAnimationType.ClearCountDownBomb)]
public sealed class CardFsm_ClearCountDownBomb : ClearingCardState<CountdownBombAdditionalEffectContoller>;
