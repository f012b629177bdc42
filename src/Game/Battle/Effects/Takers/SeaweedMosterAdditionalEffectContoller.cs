/*
 * Lets a monster eat a thrown card and then shoot spores at the shown cards that carry live
 * seaweed. A tap runs through TakingEffect: Pause plays Gape, Launch describes the flight, and the
 * landing spends the effect and enters Invalidation. There the monster sinks and StartRemoveWeeds
 * sends one spore per overgrown card; Strike removes the weed and notes its card in
 * _unClockCardStack. An undo ends in ReStart, which puts weeds back from that list. IsBusy and
 * _sporesInFlight together hold the board until the last spore lands.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>The seaweed monster eats a card as seaweed does, and takes every open seaweed with it when it goes.</summary>
[CardEffect(AdditionalEffectID.SeaweedMoster)]
public sealed class SeaweedMosterAdditionalEffectContoller : TakingEffect
{
    private const string Rise = "Rise";
    private const string Lurk = "EFF_UI_ShuiCaoGuai_01";
    private const string Gape = "Gape";
    private const string Vanish = "EFF_UI_ShuiCaoGuai_02";
    private const float SporeArc = 0.8f;
    private const float SporeTimePerUnit = 0.125f;
    private const float LongestSporeFlight = 0.7f;

    /// <summary>The cards that this meal freed of seaweed, in order.</summary>
    private readonly List<CardTemplate> _unClockCardStack = [];

    private string _sporeTemplate = "";
    private string _witheringBurst = "";
    private int _sporesInFlight;

    protected override ECardAnimationType TakingState => ECardAnimationType.Anti_debuff_seaweedMoster_remove;

    public override void ReadRow(AdditionalEffectData row)
    {
        base.ReadRow(row);
        (_sporeTemplate, _witheringBurst) = (row.Text(1), row.Text(2));
    }

    public override void ReStart()
    {
        if (!BattleCenter.CurBattling || !IsTrigger)
            return;
        // A card that has since gained an enabled effect keeps it and gets no weed back. If three
        // cards were freed and one now has such an effect, two weeds regrow.
        foreach (var card in _unClockCardStack.Where(card => card.CurEffect is not { IsEnable: true }))
            card.Effects.CreateAdditionEffect(AdditionalEffectID.Seaweed);
        _unClockCardStack.Clear();
        base.ReStart();
        Play(Rise, then: Lurk);
    }

    protected override void OnLoaded() => Play(Rise, then: Lurk);

    protected override void EnterPause() => Play(Gape);

    protected override TakenCardUndo Launch(PokerTemplate taken) =>
        new SeaweedMosterUndo
        {
            Effect = this,
            CurFieldRecycleCard = taken,
            Flight = CardFlight.Through(taken, Card),
        };

    /// <summary>
    /// OnTaken clears IsBusy before it asks for this state, so the hold that StartRemoveWeeds sets
    /// here survives. The reverse order could free the board under flying spores.
    /// </summary>
    protected override void EnterInvalidation()
    {
        Sink();
        StartRemoveWeeds();
    }

    protected override void EnterBuffClear()
    {
        Sink();
        ChangeState(EffectState.Remove);
    }

    private static SeaweedAdditionalEffectContoller? LiveSeaweedOn(CardTemplate card) =>
        card.CurEffect is SeaweedAdditionalEffectContoller { IsEnable: true, IsTrigger: false } seaweed
            ? seaweed
            : null;

    private void Sink()
    {
        Play(Vanish);
        Burst(_witheringBurst);
        AudioManager.PlaySound("bomb_delete");
    }

    // The board waits for the spores: an undo in between would find nothing to regrow.
    private void StartRemoveWeeds()
    {
        var overgrown = BattleCenter.FieldOperation.GetShowCardList().FindAll(card => LiveSeaweedOn(card) != null);
        // The full count is set before the first launch, so an early landing cannot free the
        // board. With no weeds it is 0 and nothing is held, as no Strike would come to release it.
        _sporesInFlight = overgrown.Count;
        IsBusy = _sporesInFlight > 0;
        overgrown.ForEach(RemoveWeeds);
    }

    private void RemoveWeeds(PokerTemplate card)
    {
        var to = card.Node.Position;
        var from = Card.Node.Position with { Z = to.Z };
        var peak = (from + to) / 2 + Vector3.UnitY * SporeArc;
        // Time follows the two straight legs over the peak, up to a cap. For a card 4 units to the
        // side the peak is at (2, 0.8), each leg is about 2.15 and the flight takes about 0.54 s;
        // paths beyond 5.6 units take 0.7 s.
        var time = Math.Min(SporeTimePerUnit * ((peak - from).Length() + (to - peak).Length()), LongestSporeFlight);
        PlacePart(
            _sporeTemplate,
            from,
            spore =>
                spore.MoveAlong([peak, to], time).Eased(Ease.Linear).For(this).OnComplete(() => Strike(spore, card))
        );
    }

    private void Strike(Node spore, PokerTemplate card)
    {
        ReturnPart(spore);
        // Counted down before the check below, so a spore whose weed has gone meanwhile still
        // gives up its share of the hold.
        IsBusy = --_sporesInFlight > 0;
        if (LiveSeaweedOn(card) is not { } seaweed)
            return;
        AudioManager.PlaySound("effect_card_lock");
        BoardEffects.Play(_witheringBurst, card.Node.Position);
        _unClockCardStack.Add(card);
        card.Effects.RemoveContoller(seaweed);
    }

    [Template("pkSeaweedMonster", PrefabType.Item)]
    private static Node Build()
    {
        Vector2 root = new(0.5f, 0);
        const string Mouth = "Orgin/Mouth";
        // The clips find the parts by path, so renaming a group or piece means changing them too.
        // Rise sets the mouth back to 1 because Gape leaves it at 1.5, and a restart begins with
        // Rise.
        return new Node(
            "",
            Group(
                "Orgin",
                0,
                -78,
                Piece("Left", "KelpShort", -32, 14, 5, root),
                Piece("Right", "KelpShort", 32, 14, 5, root),
                Piece("Body", "MonsterBody", 0, -2, 6, root),
                Piece("Eyes", "MonsterEyes", 0, 62, 7),
                Piece("Mouth", "MonsterMouth", 0, 31, 7)
            )
        ).With(
            new ClipPlayer(
                new Clip(Lurk, 2.4f, loop: true)
                    .Sway("Orgin/Left", 26, 12)
                    .Sway("Orgin/Right", -26, -12)
                    .Pulse(Mouth, 1.1f)
                    .ScaleY("Orgin/Eyes", (0, 1), (2.1f, 1), (2.2f, 0.1f), (2.3f, 1)),
                new Clip(Rise, AppearTime)
                    .PopIn("Orgin")
                    .Scale(Mouth, (0, 1))
                    .Turn("Orgin/Left", (0, 26))
                    .Turn("Orgin/Right", (0, -26)),
                new Clip(Gape, 0.25f).Scale(Mouth, (0, 1), (0.25f, 1.5f, Ease.OutBack)),
                new Clip(Vanish, 0.35f).PopOut("Orgin")
            )
        );
    }

    [Template("pkSeaweedSpore", PrefabType.Item)]
    private static Node BuildSpore() => new Node("", Piece("Spore", "Spore", 0, 0, 1)).With(BoardEffects.Wake());
}

/// <summary>Takes back the monster's meal; its restart regrows the seaweed.</summary>
public sealed class SeaweedMosterUndo : TakenCardUndo;

/// <summary>The seaweed monster eats.</summary>
[CardState(ECardAnimationType.Anti_debuff_seaweedMoster_remove)]
public sealed class CardFsm_anti_debuff_seaweedMonster_remove : TakingCardState<SeaweedMosterAdditionalEffectContoller>;
