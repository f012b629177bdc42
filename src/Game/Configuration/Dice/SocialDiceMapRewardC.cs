namespace Veltrane.Game.Configuration.Dice;

/// <summary>The cells of the social-dice board.</summary>
public sealed class SocialDiceMapRewardC : Table<SocialDiceMapRewardC, FSocialDiceMapRewardtData>;

/// <summary>One cell.</summary>
public sealed class FSocialDiceMapRewardtData
{
    public int id;
    public List<GeneralItemData> Reward = [];
    public int rewardProbability;
    public string icon = "";
    public int rewardType;
}
