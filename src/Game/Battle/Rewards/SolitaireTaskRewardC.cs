namespace Veltrane.Game.Battle;

/// <summary>The combo tasks of a level and what they pay.</summary>
[Form("solitaireTaskReward")]
public sealed class SolitaireTaskRewardC : Table<SolitaireTaskRewardC, SolitaireTaskRewardData>
{
    protected override string MissMessage(int id) => $"SolitaireTaskRewardC not find id: {id}";
}

/// <summary>One combo task, with its icons for normal and challenge play at each bet level.</summary>
public sealed class SolitaireTaskRewardData
{
    public int taskId;

    /// <summary>The length of the combo that completes the task.</summary>
    public int cardNumber;
    public int type;

    /// <summary>1 when the reward icon comes from the level's theme.</summary>
    public int isTheme;
    public List<TaskReward> Reward = [];
    public string nomalUiName = "";
    public string challengeUiName = "";
    public string nomalUiName2 = "";
    public string challengeUiName2 = "";
    public string nomalUiName3 = "";
    public string challengeUiName3 = "";
}

/// <summary>An item paid by a combo task.</summary>
public sealed class TaskReward
{
    public int id;
    public int count;
}
