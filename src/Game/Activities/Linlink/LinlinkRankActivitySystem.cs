using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.Linlink;

/// <summary>The tile-link puzzle: streaks in levels earn its coupons, and its points go to a leaderboard.</summary>
[Activity(EGameActivitType.Linlink)]
public sealed class LinlinkRankActivitySystem
    : BaseGameActivitySystem<LinlinkRankActivityData, LinlinkData>,
        IWinsElementCollect
{
    public override ActivityTheme Theme { get; } =
        new("LINLINK_NAME", "Linlink/entrance", Tone.Green)
        {
            Poster = "Linlink/poster",
            PitchKey = "LINLINK_PITCH",
            Music = "bgm_linlink",
        };

    public Item_position CollectSource => Item_position.linlinkactivity;

    protected override EGuideID[] Guides =>
        [
            EGuideID.LinlinkFristGetIntegral,
            EGuideID.LinlinkPaly1,
            EGuideID.LinlinkItem1,
            EGuideID.LinlinkTurntable,
            EGuideID.LinlinkFirstEnterActivity,
        ];

    public override bool IsHaveRed() => Tokens >= Param.DiceCost;

    protected override bool Fits(LinlinkRankActivityData record) =>
        record
            is {
                BuyItemSeekCount: >= 0,
                BuyItemRearrangeCount: >= 0,
                getTurntable.Count: LinlinkRankActivityData.WheelRewards
            }
        && record.LinlinkData.TileDatas.TrueForAll(tile => !tile.type || LinlinkBoard.HasFace(tile.idText));

    protected override bool IsUsable(LinlinkData param) => param is { DiceCost: > 0, time: > 1 };

    protected override void StartRun(LinlinkRankActivityData record)
    {
        const Item_position source = Item_position.linlinkactivity_over_write;
        record.collectId = TokenId;
        Overwrite(TokenId, FActivityCollectData?.firstPresent ?? 0, source);
        Overwrite((int)commonRewardType.linlinkSeekItem, Param.freegive, source);
        Overwrite((int)commonRewardType.linlinkRearrangeItem, Param.freegive, source);
    }
}

/// <summary>The tile-link puzzle's settings in the calendar.</summary>
public sealed class LinlinkData
{
    private const int LastPrice = 3;

    /// <summary>The coupons that a game costs.</summary>
    public int DiceCost;

    /// <summary>The hints, and the shuffles, with which a run starts.</summary>
    public int freegive;

    /// <summary>The seconds of a game.</summary>
    public int time;

    /// <summary>The coin prices of the first three hints or shuffles, and of all later ones.</summary>
    public List<int> item = [];

    /// <summary>The coins for moving on from a cleared stage.</summary>
    public int GoldAward;

    public int PriceAfter(int purchases) =>
        Math.Min(purchases, LastPrice) is var step && step < item.Count ? item[step]
        : purchases < LastPrice ? 500
        : 1500;
}
