/*
 * Locks a card behind its suit: until the ice is triggered, only a suit match lets a card through,
 * and afterwards the base rule decides. Launch starts the flight and makes the undo record, and
 * Shatter is the show on landing. Freeze dresses the ice for its card, both when the picture loads
 * and when a restart brings the ice back. An item takes the other way out, through EnterBuffClear.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>Ice round a card. It breaks when a card of the same suit is thrown through it.</summary>
[CardEffect(AdditionalEffectID.FrozenCard)]
public sealed class FrozenCardAdditionalEffectContoller : TakingEffect
{
    private const string Frozen = "EFF_Card_IceCard_02";
    private const string Breaking = "EFF_Card_IceCard_03";
    private const string Glint = "Glint";
    private const string Shards = "EFF_Card_Ice_Shards";
    private const string SuitAtlas = "MagicMirror_Ice";
    private const string Suit = "Orgin/HuaSe";
    private const string SuitGlow = "Orgin/HuaSe_Glow";
    private const float BreakTime = 0.5f;
    private const float ThawTime = 0.3f;

    protected override ECardAnimationType TakingState => ECardAnimationType.Anti_debuff_FrozenCard_remove;

    protected override ECardAnimationType? ClearingState => ECardAnimationType.ClearFrozenCard;

    protected override Action LandingShow => Shatter;

    /// <summary>A frozen rank is of no use to the player, so no face is drawn to fit it.</summary>
    public override bool IsCalculateProbability(ref MergePokerData data) => !IsEnable || IsTrigger;

    /// <summary>
    /// Breaking leaves the ice swollen and at alpha 0, so a restart has to play the Frozen clip
    /// again to make it visible.
    /// </summary>
    public override void ReStart()
    {
        base.ReStart();
        Freeze();
    }

    /// <summary>
    /// The base rule is not asked while the ice holds, so a top card that matches by suit passes
    /// whatever that rule would say.
    /// </summary>
    protected override bool Fits(PokerTemplate top) =>
        IsTrigger ? base.Fits(top) : MergeRule.CheckMergeSuit(top.mergeCardData, Poker.mergeCardData);

    protected override void OnLoaded() => Freeze();

    protected override TakenCardUndo Launch(PokerTemplate taken) =>
        new FrozenCardUndo
        {
            Effect = this,
            CurFieldRecycleCard = taken,
            Flight = CardFlight.Through(taken, Card),
        };

    protected override void EnterBuffClear()
    {
        // With a delayTime of 1, the ice shatters at 1, the lock sounds at 1.5 as the Breaking
        // clip ends, and the effect is removed at 1.8.
        Delay(delayTime, Shatter);
        Delay(delayTime + BreakTime, () => AudioManager.PlaySound("effect_card_lock"));
        RemoveAfter(delayTime + BreakTime + ThawTime);
    }

    private void Freeze()
    {
        // A restart may find no picture yet. Nothing is shown or heard then, and OnLoaded calls
        // this again once there is one.
        if (Visual == null)
            return;
        // The template is built without knowing its card, so both suit sprites stay empty until
        // they are set here from the card's own suit.
        TolvikTools.SetSprite(Visual.Child(Suit).Require<SpriteRenderer>(), SuitAtlas, $"{Poker.PokerSuit}");
        TolvikTools.SetSprite(Visual.Child(SuitGlow).Require<SpriteRenderer>(), SuitAtlas, $"{Poker.PokerSuit}_Glow");
        Play(Frozen, then: Glint);
        AudioManager.PlaySound("frozen_card_show");
    }

    private void Shatter()
    {
        Play(Breaking);
        Burst(Shards);
        AudioManager.PlaySound("frozen_card_break");
    }

    /// <summary>
    /// Glow and suit are drawn above the ice, at orders 10 and 11 over 9. All three sit under
    /// Orgin, so its one AlphaGroup fades them together.
    /// </summary>
    [Template("pkFrozenCard", PrefabType.Item)]
    private static Node Build() =>
        new Node(
            "",
            Group(
                    "Orgin",
                    0,
                    0,
                    Piece("Ice", "Ice", 0, -3, 9),
                    Group("HuaSe_Glow", 0, -25).With(new SpriteRenderer { SortOrder = 10 }),
                    Group("HuaSe", 0, -25).With(new SpriteRenderer { SortOrder = 11 })
                )
                .With(new AlphaGroup())
        ).With(
            new ClipPlayer(
                new Clip(Glint, 1.8f, loop: true).Pulse(SuitGlow, 1.14f),
                new Clip(Frozen, AppearTime)
                    .Scale("Orgin", (0, 1.35f), (AppearTime, 1, Ease.OutBack))
                    .Track("Orgin", SetAlpha, (0, 0), (AppearTime / 2, 1)),
                new Clip(Breaking, BreakTime)
                    .Scale("Orgin", (0, 1), (BreakTime / 2, 1.25f))
                    .Track("Orgin", SetAlpha, (0, 1), (BreakTime / 2, 0))
            )
        );

    /// <summary>
    /// The node of the track must carry an AlphaGroup, as Orgin does.
    /// </summary>
    private static void SetAlpha(Node node, float alpha) => node.Require<AlphaGroup>().Alpha = alpha;

    [Template(Shards, PrefabType.Effect)]
    private static Node BuildShards() => Scatter("IceShard", 18, size: (18, 44));
}

/// <summary>Takes back the breaking of ice.</summary>
public sealed class FrozenCardUndo : TakenCardUndo;

/// <summary>A card is thrown through the ice.</summary>
[CardState(ECardAnimationType.Anti_debuff_FrozenCard_remove)]
public sealed class CardFsm_debuff_FrozenCard_remove : TakingCardState<FrozenCardAdditionalEffectContoller>;

/// <summary>An item clears the ice.</summary>
[CardState(ECardAnimationType.ClearFrozenCard)]
public sealed class CardFsm_ClearFrozenCard : ClearingCardState<FrozenCardAdditionalEffectContoller>;
