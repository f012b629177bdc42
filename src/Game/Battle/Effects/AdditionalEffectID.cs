/*
 * Numbers the card effects; the CardEffect attribute ties a controller class to its number and
 * AdditionalEffectManager creates controllers by it, so renumbering a member would make stored
 * levels load a different effect.
 */
namespace Veltrane.Game.Battle;

/// <summary>The effects that can sit on a card. Level files store these values.</summary>
public enum AdditionalEffectID
{
    Non = 0,
    Seaweed = 1,
    Pirate = 2,
    CountdownTimeBomb = 3,
    ChangeBig = 4,
    ChangeSmall = 5,
    StepsBomb = 6,
    Curtain = 7,
    ColorLock = 8,
    CurtainVariant = 9,
    JackPot = 10,
    ShurikenBlock = 11,
    Butterfly = 12,
    FrozenCard = 13,
    MirrorCard = 14,
    BlackHoleCard = 15,
    KeyCard = 16,
    LockCard = 17,
    Pumpkin = 18,
    Snowman = 19,
    SeaweedMoster = 20,
    Slug = 21,
    Joker = 22,
    BowAndArrow = 23,
    MedicinalLiquid = 24,
    KangarooGiftCard = 25,
    MoveUpBoardElement = 26,
    AddCardPackage = 27,
}
