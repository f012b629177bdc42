namespace Veltrane.Game.Home;

/// <summary>The bonuses on top of the timed free coins.</summary>
[Form("timingCoin")]
public sealed class TimingCoinC : Table<TimingCoinC, TimingCoinData>
{
    public static Dictionary<int, TimingCoinData> _itemDataDic => Infos;

    /// <summary>Where a bonus comes from.</summary>
    public enum TimingId
    {
        TaskChalleng = 1,
        Pass = 2,
        Vip = 3,
    }

    protected override string MissMessage(int id) => $"TimingCoinData not find id: {id}";
}

/// <summary>The coins of one bonus.</summary>
public sealed class TimingCoinData : ParameterRow
{
    public string languageKey = "";
}
