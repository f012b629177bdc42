namespace Veltrane.Game.Configuration;

/// <summary>The weighted results of one round of a mini game.</summary>
public abstract class ResultsRow : IDerivingRow
{
    public int id;
    public List<RewardProData> RewardPro = [];
    public int TotalWeight;

    public virtual void InitData() => TotalWeight = WeightedEntry.AssignBands(RewardPro);
}

/// <summary>The results of a slot machine: a symbol for every reel, or 0 for a loss.</summary>
public abstract class ReelResultsRow : ResultsRow
{
    /// <summary>The chips paid for one, two, three or more equal reels, separated by semicolons.</summary>
    public string raffleReward = "";
    public List<int> RaffleRewardList = [];

    public override void InitData()
    {
        base.InitData();
        RaffleRewardList = [.. raffleReward.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
    }
}

/// <summary>The cards of one level of a gift-card ladder.</summary>
public abstract class LadderLevelRow : ResultsRow
{
    /// <summary>1 for a super level.</summary>
    public int rewardType;
}

/// <summary>A symbol of a slot machine and the prize for a line of it.</summary>
public abstract class ReelSymbolRow
{
    public int id;
    public string icon = "";
    public GeneralItemData Reward = new();
}
