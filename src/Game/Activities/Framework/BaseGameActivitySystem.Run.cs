using Newtonsoft.Json;

namespace Veltrane.Game.Activities;

/// <summary>An activity with a saved record of its own class, which each new run resets.</summary>
public abstract class BaseGameActivitySystem<TRecord> : BaseGameActivitySystem
    where TRecord : BaseActivityData, new()
{
    /// <summary>Null until the activity has first opened.</summary>
    public TRecord? Record => BaseActivityData as TRecord;

    public override bool IsRecordUsable => Record is not { } record || Fits(record);

    protected static int MapLevel => MapDataEntity.Current.LevelID;

    /// <summary>The factor of coin rewards for a run that starts now, in ten-thousandths.</summary>
    protected static int CoinBet => ActivityCoinRewardbetC.BetAt(MapLevel);

    /// <summary>The guides that play again in each run, besides that of the entrance.</summary>
    protected virtual EGuideID[] Guides => [];

    public override void OpenActivity()
    {
        if (Record == null)
        {
            ActivityEntity.Current.AddActivityData(new TRecord { ActivityId = ActivityId });
            // Its token is new to the player, who may know the guide from another.
            PlayerGuideDataEntity.Current.ClearDataByID(FActivityCollectData?.guidId ?? 0);
        }
        if (Record is not { State: not EActivityState.EActivityOpen } record)
            return;
        foreach (var guide in Guides)
            PlayerGuideDataEntity.Current.ClearDataByID((int)guide);
        record.RankRewardPaid = false;
        if (Leaderboards.KindOf(ActivityId) is { } board)
            RankingController.RankData.Clean(board);
        record.RestData();
        StartRun(record);
        base.OpenActivity();
        HideIfPaid();
    }

    /// <summary>Sets a balance, and reports that if a source is given. What has come to it since the last run becomes coins.</summary>
    protected static void Overwrite(int itemId, int count, Item_position? source = null)
    {
        new ActivityPayout(null, ExchangedItems.Exchange([itemId], source ?? Item_position.other)).ShowAtHome();
        PlayerItemManager.SetChangeItemCount(itemId, count, overWrite: true);
        if (source is { } position)
            TGATrackManager.ItemChangeDot(itemId, count, position);
    }

    /// <summary>Whether a saved run can go on: its positions lie within the tables, and its lists are whole.</summary>
    protected virtual bool Fits(TRecord record) => true;

    /// <summary>Fills the record that has just been reset, and sets the run's first balances.</summary>
    protected virtual void StartRun(TRecord record) { }
}

/// <summary>An activity that also has settings, as JSON in its row's <c>specialParam</c>. Without them it never runs.</summary>
public abstract class BaseGameActivitySystem<TRecord, TParam> : BaseGameActivitySystem<TRecord>
    where TRecord : BaseActivityData, new()
    where TParam : class
{
    public TParam Param { get; private set; } = null!;

    public override void Init(int activityId)
    {
        Param = ReadParam(activityId);
        base.Init(activityId);
    }

    internal override ActivityTheme PreviewTheme(int activityId)
    {
        Param = ReadParam(activityId);
        return Theme;
    }

    /// <summary>Whether the settings hold all that the activity relies on, such as lists of the right length.</summary>
    protected virtual bool IsUsable(TParam param) => true;

    private TParam ReadParam(int activityId)
    {
        var problem = $"The specialParam of activity {activityId} is no usable {typeof(TParam).Name}.";
        try
        {
            var param = StoredJson.Read<TParam>(GameActivityC.GetDataByID(activityId)?.specialParam ?? "");
            return param != null && IsUsable(param) ? param : throw new FormatException(problem);
        }
        catch (JsonException fault)
        {
            throw new FormatException(problem, fault);
        }
    }
}
