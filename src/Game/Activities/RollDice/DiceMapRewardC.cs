namespace Veltrane.Game.Activities.RollDice;

/// <summary>The cells of the roll-dice rank board.</summary>
[Form("diceMapReward")]
public sealed class DiceMapRewardC : Table<DiceMapRewardC, FDiceMapRewardtData>;

/// <summary>One cell.</summary>
public sealed class FDiceMapRewardtData
{
    public const int Flies = 1,
        OpensWindow = 2;

    public int id;
    public List<GeneralItemData> Reward = [];
    public int rewardtype;
    public int rewardProbability;
    public string icon = "";

    /// <summary>Those of its rewards that its type pays.</summary>
    public List<GeneralItemData> Paid =>
        rewardtype switch
        {
            Flies => [.. Reward.Take(1)],
            OpensWindow => Reward,
            _ => [],
        };
}
