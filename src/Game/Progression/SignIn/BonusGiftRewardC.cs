namespace Veltrane.Game.Progression.SignIn;

/// <summary>The sign-in's bonus gift by map level. It has no form, so there is no such gift.</summary>
public sealed class BonusGiftRewardC : Table<BonusGiftRewardC, FBonusGiftRewardData>;

/// <summary>The gift of a range of levels.</summary>
public sealed class FBonusGiftRewardData
{
    public int id;
    public List<LevelId> LevelIds = [];
    public List<GiftRewards> Rewards = [];
}

/// <summary>A bound of the range.</summary>
public sealed class LevelId
{
    public int levelid;
}

/// <summary>An item of the gift.</summary>
public sealed class GiftRewards
{
    public int itemId;
    public int count;
}
