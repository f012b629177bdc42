/*
 * Holds the board's cells as rows of a table, each with an id, its rewards, a probability, an icon
 * and a type number.
 */
namespace Veltrane.Game.Activities.SocialDice;

/// <summary>The cells of the social-dice board.</summary>
[Form("socialDiceMapReward")]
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
