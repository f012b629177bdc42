namespace Veltrane.Game.Map;

/// <summary>What a reward is for.</summary>
public enum ECommonRewardType
{
    ELittleStage = 1,
}

/// <summary>What a reward window shows and pays.</summary>
public sealed class ParamInfo
{
    public List<GeneralItemData> Reward = [];

    /// <summary>The line above the rewards, already translated.</summary>
    public string DecTip = "";
    public ECommonRewardType RewardType;

    /// <summary>Runs once, in the step that writes the rewards to the ledger.</summary>
    public Action? Paid;
}
