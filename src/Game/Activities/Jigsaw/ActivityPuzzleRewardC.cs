/*
 * Maps a reward group's id to the items it pays. JigsawFloor.RewardOf looks the group up by an id
 * from the floor's RewardId list, and an unknown id pays nothing.
 */
namespace Veltrane.Game.Activities.Jigsaw;

/// <summary>The jigsaw rewards.</summary>
[Form("ActivityPuzzleReward")]
public sealed class ActivityPuzzleRewardC : Table<ActivityPuzzleRewardC, FActivityPuzzleRewardCData>
{
    public static Dictionary<int, FActivityPuzzleRewardCData> _dataItemDic => Infos;

    protected override string MissMessage(int id) => $"FActivityPuzzleRewardCData not find id: {id}";
}

/// <summary>One reward group.</summary>
public sealed class FActivityPuzzleRewardCData
{
    public int id;
    public List<GeneralItemData> Reward = [];
}
