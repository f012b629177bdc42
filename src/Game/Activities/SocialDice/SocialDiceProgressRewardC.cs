namespace Veltrane.Game.Activities.SocialDice;

/// <summary>The progress boxes of the social-dice activity, by level.</summary>
[Form("socialDiceProgressReward")]
public sealed class SocialDiceProgressRewardC : Table<SocialDiceProgressRewardC, FSocialDiceProgressRewardtData>;

/// <summary>One box.</summary>
public sealed class FSocialDiceProgressRewardtData
{
    public int id;
    public List<GeneralItemData> Reward = [];

    /// <summary>The fragments that fill its bar.</summary>
    public int collectNum;
    public List<SocialDiceCollectCountData> CollectCount = [];
}

/// <summary>A number of fragments with its weight.</summary>
public sealed class SocialDiceCollectCountData
{
    public int Num;
    public int Pro;
}
