namespace Veltrane.Game.Platform;

/// <summary>Interstitial cooldowns by level. Loaded, but no feature reads it.</summary>
[Form("adShowLimit")]
public sealed class AdShowLimitC : Table<AdShowLimitC, FAdShowLimitData>;

/// <summary>One cooldown.</summary>
public sealed class FAdShowLimitData
{
    public int id;
    public int level_Show;
    public int adInterCD;
}
