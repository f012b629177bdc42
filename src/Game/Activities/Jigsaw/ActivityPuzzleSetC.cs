namespace Veltrane.Game.Activities.Jigsaw;

/// <summary>The jigsaw floors, from 1.</summary>
[Form("ActivityPuzzleSet")]
public sealed class ActivityPuzzleSetC : Table<ActivityPuzzleSetC, FActivityPuzzleSetCData>
{
    public static Dictionary<int, FActivityPuzzleSetCData> _dataItemDic => Infos;

    protected override string MissMessage(int id) => $"FActivityPuzzleSetCData not find id: {id}";
}

/// <summary>One floor.</summary>
public sealed class FActivityPuzzleSetCData
{
    public int id;
    public string puzzlePicture = "";

    /// <summary>The cost of each cell in pieces.</summary>
    public List<IntClass> UnlockNum = [];

    /// <summary>The unlocked cells that each reward needs.</summary>
    public List<IntClass> RewardNum = [];
    public List<IntClass> RewardId = [];
}
