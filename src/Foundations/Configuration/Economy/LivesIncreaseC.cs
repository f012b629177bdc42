namespace Veltrane.Game.Configuration;

/// <summary>Packs of lives. Loaded, but no feature reads it.</summary>
[Form("livesIncrease")]
public sealed class LivesIncreaseC : Table<LivesIncreaseC, LivesIncreaseData>;

/// <summary>One pack.</summary>
public sealed class LivesIncreaseData
{
    public int id;
    public float number;
    public int numberType;
    public float price;
    public int priceType;
    public string icon = "";
    public string dis = "";
}
