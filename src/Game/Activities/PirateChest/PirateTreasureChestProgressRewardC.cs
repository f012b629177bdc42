namespace Veltrane.Game.Activities.PirateChest;

/// <summary>The chests of the pirate treasure activity, in order.</summary>
[Form("PirateTreasureChestProgressReward")]
public sealed class PirateTreasureChestProgressRewardC
    : Table<PirateTreasureChestProgressRewardC, FPirateTreasureChestProgressRewardData>;

/// <summary>One chest.</summary>
public sealed class FPirateTreasureChestProgressRewardData
{
    public int id;
    public List<GeneralItemData> Reward = [];
    public int collectNum;
    public List<IntClass> LevelId = [];

    /// <summary>The items that each level of <see cref="LevelId"/> pays.</summary>
    public List<IntClass> CollectNumInLevel = [];
    public string openBox = "";
    public string closeBox = "";
    public string sliderBox = "";
}
