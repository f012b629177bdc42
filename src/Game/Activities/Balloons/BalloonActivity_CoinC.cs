namespace Veltrane.Game.Activities.Balloons;

/// <summary>The results of the balloon game, in row 1.</summary>
[Form("BalloonActivity_Coin")]
public sealed class BalloonActivity_CoinC : Table<BalloonActivity_CoinC, FBalloonActivity_CoinCData>
{
    public static Dictionary<int, FBalloonActivity_CoinCData> DataDic => Infos;

    protected override string MissMessage(int id) => $"FBalloonActivity_CoinCData not find id: {id}";
}

/// <summary>Weighted rows of <see cref="BalloonActivity_RewardC"/>.</summary>
public sealed class FBalloonActivity_CoinCData : ResultsRow;
