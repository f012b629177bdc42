namespace Veltrane.Game.Activities.CardTable;

/// <summary>The reward buttons of the collect-card table.</summary>
[Form("CollectCardBtn_Reward")]
public sealed class CollectCardBtn_RewardC : Table<CollectCardBtn_RewardC, FCollectCardBtn_RewardData>
{
    protected override string MissMessage(int id) => $"CollectCardBtn_RewardC not find id: {id}";
}

/// <summary>The item and count of one button.</summary>
public sealed class FCollectCardBtn_RewardData
{
    public int id;
    public int reward;
    public int num;
}
