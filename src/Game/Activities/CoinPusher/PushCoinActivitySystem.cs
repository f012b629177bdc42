using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.CoinPusher;

/// <summary>The coin pusher.</summary>
[Activity(EGameActivitType.PushCoin)]
public sealed class PushCoinActivitySystem()
    : DropGameSystem<PushCoinActivityData, GetLevelPushCoinInfo>(Item_position.PushCoinActivity_over_write)
{
    public const int Offer = 1007;

    public static PushCoinActivitySystem? Current =>
        GameActivitySystemManager.GetSystem<PushCoinActivitySystem>(EGameActivityId.PushCoin);

    public override ActivityTheme Theme { get; } =
        new("PUSHER_TITLE", "CoinPusher/Emblem", Tone.Gold)
        {
            Poster = "CoinPusher/Poster",
            PitchKey = "PUSHER_PITCH",
            Music = "bgm_pusher",
        };

    public override Item_position CollectSource => Item_position.PushCoinActivity;

    protected override List<int> TokensByStreak(GetLevelPushCoinInfo param) => param.PushCoinCollect;

    /// <summary>Tokens that were won and have yet to rain on the board are exchanged with the others.</summary>
    protected override IEnumerable<OwedRewards> ClaimReached()
    {
        PlayerItemManager.SetChangeItemCount(TokenId, Math.Max(Record!.waitSpawnCoinCount, 0));
        Record.waitSpawnCoinCount = 0;
        return [];
    }

    protected override void StartRun(PushCoinActivityData record)
    {
        GameActivityController.RemvoeOpenActivity(GameActivityController.GetActivityInfo(Offer));
        base.StartRun(record);
    }
}

/// <summary>The pusher's settings in the calendar.</summary>
public sealed class GetLevelPushCoinInfo
{
    /// <summary>The tokens of a level, for streaks of 0 to 5 wins.</summary>
    public List<int> PushCoinCollect = [];
}
