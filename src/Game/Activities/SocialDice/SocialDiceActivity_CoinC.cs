namespace Veltrane.Game.Activities.SocialDice;

/// <summary>The results of the social-dice slot machine, in row 1.</summary>
[Form("SocialDiceActivity_Coin")]
public sealed class SocialDiceActivity_CoinC : Table<SocialDiceActivity_CoinC, FSocialDiceActivity_CoinCData>
{
    public static Dictionary<int, FSocialDiceActivity_CoinCData> DataDic => Infos;

    protected override string MissMessage(int id) => $"FSocialDiceActivity_CoinCDataID查找失败：{id}";
}

/// <summary>The slot machine's results.</summary>
public sealed class FSocialDiceActivity_CoinCData : ReelResultsRow;
