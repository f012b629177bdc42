namespace Veltrane.Game.Battle;

/// <summary>The difficulty for a returning player, in ascending order of days away.</summary>
[Form("activationCardProbaility")]
public sealed class ActivationCardProbailityC : Table<ActivationCardProbailityC, FActivationCardProbailityData>
{
    public static Dictionary<int, FActivationCardProbailityData> _dataItemDic => Infos;
}

/// <summary>The difficulty of the first games after some days away.</summary>
public sealed class FActivationCardProbailityData
{
    public int id;
    public int activationNum;
    public int playNum;
    public int licensingDifficulty;
    public int dispersionDifficulty;
    public int differenceProb;
}
