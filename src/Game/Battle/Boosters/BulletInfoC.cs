namespace Veltrane.Game.Battle;

/// <summary>The bullets that skill cards fire.</summary>
[Form("bulletInfo")]
public sealed class BulletInfoC : Table<BulletInfoC, FBulletInfoData>
{
    public static FBulletInfoData? GetDataByCardID(int id) => GetDataByID(id);
}

/// <summary>One bullet.</summary>
public sealed class FBulletInfoData
{
    public int id;
    public string prefab = "";
    public string castEffect = "";
    public string flyEffect = "";
    public string hitEffect = "";
    public string flySound = "";
    public string hitSound = "";

    /// <summary>The card that it creates.</summary>
    public int valueID;

    /// <summary>1 creates a card, 2 replaces an operation card, 3 recycles a card.</summary>
    public int bulletType;

    /// <summary>Where a created card goes: 1 the operation field, 2 the deal field.</summary>
    public int targetField;
}
