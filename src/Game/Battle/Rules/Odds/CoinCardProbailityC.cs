namespace Veltrane.Game.Battle;

/// <summary>The difficulty by the coins held at launch, in ascending order of coins.</summary>
[Form("coinCardProbaility")]
public sealed class CoinCardProbailityC : Table<CoinCardProbailityC, FCoinCardProbailityData>
{
    public static Dictionary<int, FCoinCardProbailityData> _dataItemDic => Infos;
}

/// <summary>The difficulty of the first games with some balance.</summary>
public sealed class FCoinCardProbailityData
{
    public int id;
    public int coinNum;
    public int playNum;
    public int licensingDifficulty;
    public int dispersionDifficulty;
    public int differenceProb;
}
