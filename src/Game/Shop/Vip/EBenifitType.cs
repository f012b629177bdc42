namespace Veltrane.Game.Shop;

/// <summary>The rewards that a VIP level can add to.</summary>
public enum EBenifitType
{
    ENormal,

    /// <summary>The coins of a won level.</summary>
    EBenifit1,

    /// <summary>The star chest.</summary>
    EBenifit2,

    /// <summary>The coin shells on the map.</summary>
    EBenifit3,

    /// <summary>The daily sign-in's coins.</summary>
    EBenifit4,

    /// <summary>Coins bought in the shop.</summary>
    EBenifit5,

    /// <summary>Wheel prizes.</summary>
    EBenifit6,

    /// <summary>The timed coins.</summary>
    EBenifit7,
}
