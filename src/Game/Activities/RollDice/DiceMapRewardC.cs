namespace Veltrane.Game.Activities.RollDice;

/// <summary>The cells of the roll-dice rank board.</summary>
[Form("diceMapReward")]
public sealed class DiceMapRewardC : Table<DiceMapRewardC, FDiceMapRewardtData>;

/// <summary>One cell.</summary>
public sealed class FDiceMapRewardtData
{
    public int id;
    public List<GeneralItemData> Reward = [];
    public int rewardtype;
    public int rewardProbability;
    public string icon = "";
}
