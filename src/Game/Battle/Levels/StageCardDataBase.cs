namespace Veltrane.Game.Battle;

/// <summary>A card of a level file.</summary>
public abstract class StageCardDataBase : StageElementData
{
    public const int IdsPerLayer = 100;

    /// <summary>The card's row in the card table.</summary>
    public ECardType CardID;
    public ECardTagID TagID;
    public bool IsBig;

    /// <summary>The fixed face, or null for one that is drawn when the card turns.</summary>
    public PokerData? PokerData;
    public AdditionalEffectID AdditionalEffectID;

    /// <summary>The effect's parameters, separated by semicolons.</summary>
    public string? additionalEffectParams;

    /// <summary>The card's identity in its level: layer times 100, plus its place in the layer.</summary>
    public int CardIndexID;
    public ECardBackID CardBackId = ECardBackID.Nomal;

    /// <summary>The card lies face up even while it is covered.</summary>
    public bool IsOpen;

    /// <summary>The cards that a rope ties to this one.</summary>
    public List<int> connectCardIds = [];
}

/// <summary>A card of the operation field.</summary>
public class OCardData : StageCardDataBase
{
    public PokerTransformData CurTransform = new();
}

/// <summary>A card of the deal pile.</summary>
public class DCardData : StageCardDataBase;
