namespace Veltrane.Game.Platform;

/// <summary>Advert revenue thresholds by country. Loaded, but no feature reads it.</summary>
[Form("ecpm")]
public sealed class EcpmC : Table<EcpmC, EcpmInfo>;

/// <summary>The thresholds of one country.</summary>
public sealed class EcpmInfo
{
    public int id;
    public string country = "";
    public float unpaidlowEcpm;
    public float unpaidhighEcpm;
}
