namespace Veltrane.Game.Activities.OpenCard;

/// <summary>The progress of the open-card activity.</summary>
public class OpenCardActivityData : BaseActivityData, ILoginDayRecord
{
    private const int FreeTurns = 3;

    public int OpenCardCount;

    /// <summary>How often the leaderboard was opened from the panel.</summary>
    public int ShowRankCount;

    /// <summary>The number of the current deal.</summary>
    public int RoundCount = 1;

    /// <summary>1 once the current deal has been laid out.</summary>
    public int RoundInit;

    /// <summary>The cards turned in the current deal, by their place from 1.</summary>
    public Dictionary<int, FCardReward> CardReward = [];

    public void OnLoginDay()
    {
        TGATrackManager.ItemChangeDot((int)commonRewardType.openCardCount, FreeTurns, Item_position.OpenCardActivity);
        PlayerItemManager.SetChangeItemCount(commonRewardType.openCardCount, FreeTurns);
    }

    public override void RestData()
    {
        base.RestData();
        OpenCardCount = ShowRankCount = RoundInit = 0;
        (RoundCount, CardReward) = (1, []);
        Reset(commonRewardType.openCardGem, 0);
        Reset(commonRewardType.openCardCount, FreeTurns);
    }

    public override void AddActivityData(ActivityEntity entity) => entity.OpenCardActivityData = this;

    private static void Reset(commonRewardType item, int count)
    {
        PlayerItemManager.ResetItemCount(item, count);
        TGATrackManager.ItemChangeDot((int)item, count, Item_position.open_card_over_write);
    }
}
