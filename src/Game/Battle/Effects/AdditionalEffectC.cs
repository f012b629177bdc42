namespace Veltrane.Game.Battle;

/// <summary>The parameters of the card effects, by <see cref="AdditionalEffectID"/>.</summary>
[Form("additionalEffect")]
public sealed class AdditionalEffectC : Table<AdditionalEffectC, AdditionalEffectData>
{
    public static Dictionary<int, AdditionalEffectData> mData => Infos;

    public static AdditionalEffectData? GetDataByID(AdditionalEffectID effectID) => GetDataByID((int)effectID);

    protected override string MissMessage(int id) =>
        IsLoaded
            ? $"查无此AdditionalEffect: AdditionalEffectID{id}"
            : $"AdditionalEffect 未初始化: AdditionalEffectID{id}";
}

/// <summary>One card effect.</summary>
public sealed class AdditionalEffectData : ParameterRow
{
    public string name = "";

    /// <summary>The guide that introduces it; 0 for none.</summary>
    public int guidId;
}
