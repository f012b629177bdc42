namespace Veltrane.Game.Activities.Balloons;

/// <summary>The prizes of the balloon game.</summary>
[Form("BalloonActivity_Reward")]
public sealed class BalloonActivity_RewardC : Table<BalloonActivity_RewardC, FBalloonActivity_RewardCData>
{
    protected override string MissMessage(int id) => $"FBalloonActivity_RewardCDataID查找失败：{id}";
}

/// <summary>An item and the range of its count, without the top.</summary>
public sealed class FBalloonActivity_RewardCData
{
    public int id;
    public int reward;
    public NumRange Num = new();
}
