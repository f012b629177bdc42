using Veltrane.Dev.Campaign.Layouts;
using Veltrane.Game.Battle;
using static Veltrane.Game.Battle.AdditionalEffectID;

namespace Veltrane.Dev.Campaign;

/// <summary>A level mixes at most one feature of each family, which keeps apart those that don't go together.</summary>
public enum Family
{
    /// <summary>A prop or a moving field, which decides what layouts the level may have.</summary>
    Stage,
    SpecialCard,
    Obstacle,

    /// <summary>Reaches for other cards of the field.</summary>
    Meddler,
    Threat,
    Gift,
}

/// <summary>Something that a level can have besides plain cards.</summary>
/// <param name="Cost">The deal cards that each one placed costs the player; negative for a help.</param>
/// <param name="Place">Puts it into a level, and says how many times; 0 when the field has no place for it.</param>
public sealed record Feature(string Name, Family Family, float Cost, Func<Draft, int> Place)
{
    private const ECardType OneMoreCard = (ECardType)3001;
    private const ECardType ThreeMoreCards = (ECardType)3004;

    private static readonly ECardType[] SuitCards =
    [
        ECardType.HeartCommonPuke,
        ECardType.SpadeCommonPuke,
        ECardType.DiamondCommonPuke,
        ECardType.ClubCommonPuke,
    ];

    /// <summary>In the order in which the player meets them.</summary>
    public static IReadOnlyList<Feature> All { get; } =
    [
        Effect(Seaweed, Family.Obstacle, 0.85f, 2, 4),
        new("Big", Family.SpecialCard, -0.6f, draft => draft.Enlarge(draft.Dice.Roll(2, 4))),
        new(
            "MoreCards",
            Family.Gift,
            -2.6f,
            draft => draft.Replace(1, Zone.Midway, OneMoreCard) + draft.Replace(1, Zone.Covered, ThreeMoreCards)
        ),
        new("Keys", Family.Obstacle, 0, draft => draft.PutKeysAndLocks(draft.Dice.Roll(1, 2))),
        InACourt("TreasureBox", 3.3f, Props.TreasureBox),
        new(
            "Suits",
            Family.SpecialCard,
            -0.35f,
            draft => draft.Replace(draft.Dice.Roll(2, 4), Zone.Anywhere, SuitCards)
        ),
        Effect(CountdownTimeBomb, Family.Threat, 0, 1, 2, Zone.Midway),
        Moving(LevelMoveType.MoveLeft, 3.7f),
        new("Ropes", Family.Meddler, 0, draft => draft.Tie(draft.Dice.Roll(2, 3))),
        Effect(JackPot, Family.Gift, 0, 1, 1, Zone.Bottom),
        InACourt("Mermaid", -1.7f, Props.Mermaid),
        new("Changing", Family.Obstacle, 0.25f, draft => draft.Put(ChangeBig, 2) + draft.Put(ChangeSmall, 2)),
        new(
            "Jokers",
            Family.SpecialCard,
            -1.6f,
            draft => draft.Replace(2, draft.IsIntroduction ? Zone.Open : Zone.Covered, ECardType.CommonPuke)
        ),
        Effect(FrozenCard, Family.Obstacle, 1, 2, 3),
        new("Package", Family.Gift, -3, draft => draft.Put(AddCardPackage, draft.Dice.Roll(1, 2), Zone.Midway, "3")),
        new("Tortoise", Family.Stage, 0, Props.Tortoise),
        Effect(Pirate, Family.Threat, 1, 1, 1, Zone.Midway),
        InACourt("NumberLock", 4.4f, Props.NumberLock),
        Effect(MirrorCard, Family.Gift, -0.2f, 2, 3),
        Effect(Curtain, Family.Obstacle, 0.8f, 2, 3),
        InACourt("PumpkinCart", 2.8f, Props.PumpkinCart),
        Effect(StepsBomb, Family.Threat, 0, 1, 1, Zone.Midway),
        new(
            "Colours",
            Family.SpecialCard,
            -1,
            draft =>
                draft.Replace(draft.Dice.Roll(2, 4), Zone.Anywhere, ECardType.CommonRedPuke, ECardType.CommonBlackPuke)
        ),
        InACourt("Banner", 2, Props.Banner),
        Effect(BowAndArrow, Family.Gift, -0.5f, 2, 3),
        new(
            "Monster",
            Family.Meddler,
            1.4f,
            draft => draft.Put(SeaweedMoster, 1, Zone.Open) is 0 ? 0 : 1 + draft.Put(Seaweed, 2, Zone.Open)
        ),
        Moving(LevelMoveType.MoveRight, 5.6f),
        new("Flowers", Family.Stage, 2, Props.Butterfly),
        new("ColourLock", Family.Obstacle, 1, draft => draft.PutAside(ColorLock, draft.Dice.Roll(1, 2))),
        InACourt("CardBox", 2.5f, Props.CardBox),
        Effect(KangarooGiftCard, Family.Gift, -2.4f, 1, 2, Zone.Covered),
        Effect(ShurikenBlock, Family.Threat, 0.7f, 1, 2, Zone.Midway),
        new("MoveUp", Family.Stage, 2.4f, Props.MoveUpBoards) { Layouts = FieldLayout.Small },
        Effect(Slug, Family.Meddler, 3, 1, 1, Zone.Open),
        Effect(BlackHoleCard, Family.Gift, -0.9f, 2, 3),
        InACourt("AreaLock", 3, Props.AreaLock),
        Effect(CurtainVariant, Family.Obstacle, 0, 2, 4),
        Effect(Joker, Family.Meddler, 0.7f, 1, 2, Zone.Open),
        Effect(Snowman, Family.Meddler, 0, 1, 1, Zone.Open),
    ];

    /// <summary>The level from which it may share a level with a prop. Each later chapter lets a few more in.</summary>
    private int JoinsPropsAt =>
        Name switch
        {
            nameof(Pirate) or "MoreCards" or nameof(Curtain) => 383,
            nameof(MirrorCard) or "Suits" or nameof(StepsBomb) => 510,
            nameof(CountdownTimeBomb) or nameof(BlackHoleCard) or nameof(CurtainVariant) => 637,
            "Jokers" or "Changing" or nameof(BowAndArrow) => 764,
            "Colours" or nameof(Slug) or "Keys" => 891,
            _ => int.MaxValue,
        };

    /// <summary>Moving fields and most locks judge cards by face and by place, so they take only what leaves both alone.</summary>
    public bool Suits(Feature stage, int level) =>
        Name is nameof(Seaweed) or nameof(FrozenCard) or "Package" or nameof(KangarooGiftCard) or nameof(ShurikenBlock)
        || (
            level >= JoinsPropsAt
            && stage.Name is "TreasureBox" or "Mermaid" or "PumpkinCart" or "NumberLock" or "Flowers"
        );

    public LevelMoveType MoveType { get; private init; }

    /// <summary>The layouts that a level with this feature may have.</summary>
    public IReadOnlyList<FieldLayout> Layouts { get; private init; } = FieldLayout.All;

    private static Feature Effect(
        AdditionalEffectID effect,
        Family family,
        float cost,
        int least,
        int most,
        Zone zone = Zone.Anywhere
    ) => new($"{effect}", family, cost, draft => draft.Put(effect, draft.Dice.Roll(least, most), zone));

    private static Feature Moving(LevelMoveType moveType, float cost) =>
        new($"{moveType}", Family.Stage, cost, _ => 1) { MoveType = moveType, Layouts = FieldLayout.Long };

    private static Feature InACourt(string name, float cost, Func<Draft, int> place) =>
        new(name, Family.Stage, cost, place) { Layouts = FieldLayout.Winged };
}
