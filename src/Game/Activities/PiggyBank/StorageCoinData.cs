namespace Veltrane.Game.Activities.PiggyBank;

/// <summary>A run of the piggy bank. The coins themselves are in <see cref="StorageCoinDataEntity"/>.</summary>
public class StorageCoinData : BaseActivityData
{
    /// <summary>The number of sizes that the bank comes in.</summary>
    public const int Tiers = 4;
    private const float BindingDelay = 0.5f;

    /// <summary>The wins that left the bank below the mark from which it is worth buying.</summary>
    public int AddCount;

    /// <summary>1 once the bank has shown itself after such a win.</summary>
    public int AddOpenActivityPanel;

    /// <summary>The wins that left it between that mark and the brim.</summary>
    public int AddOpenBuy;
    public int BuyOpenActivityPanel;

    /// <summary>The wins that filled it.</summary>
    public int FullCount;

    /// <summary>1 once the bank has shown itself full.</summary>
    public int FullOpenActivityPanel;

    /// <summary>The bank's size, from 0.</summary>
    public int StorageCoinLevel;

    /// <summary>The map level at the run's opening.</summary>
    public int LevelId;

    public override void RestData()
    {
        base.RestData();
        AddCount = AddOpenActivityPanel = AddOpenBuy = BuyOpenActivityPanel = FullCount = FullOpenActivityPanel = 0;
        var tier = SaveDataManager.Instance.GetRfmLevel() >= 1 ? RfmConfigC.Config.piggyLevel : 0;
        StorageCoinLevel = tier is >= 0 and < Tiers ? tier : 0;
        TGATrackManager.AddKeyEvent("piggy_bank_type", "piggy_level", StorageCoinLevel);
        StorageCoinDataEntity.Current.RestData();
    }

    /// <summary>Binds the bank to the first of these that is open, once the calendar has been through all its rows.</summary>
    public static void SetBingingActivityId(List<int> activityIds) =>
        MainTaskProcessor.DoDelayedAction(
            BindingDelay,
            () =>
            {
                if (activityIds.Find(ActivityEntity.Current.IsOpen) is not 0 and var bound)
                    StorageCoinDataEntity.Current.StorageBingingActivityId = bound;
            }
        );

    public override void AddActivityData(ActivityEntity entity) => entity.StorageCoinData = this;
}
