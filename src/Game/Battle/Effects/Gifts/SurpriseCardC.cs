namespace Veltrane.Game.Battle;

/// <summary>The effects that a surprise card can turn into.</summary>
[Form("SurpriseCard")]
public sealed class SurpriseCardC : Table<SurpriseCardC, SurpriseCardData>
{
    public static Dictionary<int, SurpriseCardData> Datas => Infos;

    /// <summary>Draws among the effects that the tutorial has introduced.</summary>
    public static SurpriseCardData? GetRandomData() =>
        RandomData.DrawByRange(GetDataList().FindAll(IsIntroduced), row => row.weight);

    private static bool IsIntroduced(SurpriseCardData row) =>
        AdditionalEffectC.GetDataByID(row.additionalEffect) is { guidId: >= 1 } effect
        && CurrentPlayer.HasFinishedGuide(effect.guidId);
}

/// <summary>An effect with its weight.</summary>
public sealed class SurpriseCardData
{
    public int id;
    public int additionalEffect;
    public int weight;
}
