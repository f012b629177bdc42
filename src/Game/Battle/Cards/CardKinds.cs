namespace Veltrane.Game.Battle;

/// <summary>The two classes of card object.</summary>
public enum ETemplateType
{
    Poker = 0,
    Skill = 1,
}

/// <summary>What the card table says a card is.</summary>
public enum ECardType_new
{
    /// <summary>A suit card, a colour card or a joker.</summary>
    mergeCard = 1,
    skillCard = 2,
    normalPoker = 3,
    ContinuousWinPoker = 6,
}

/// <summary>The two ends of a card's flight.</summary>
public sealed record AniMoveData(Vector3 BeginPos, Vector3 EndPos);
