using Veltrane.Game.Shop;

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

    public override IEnumerable<int> RunItems =>
        [TokenId, (int)commonRewardType.linlinkSeekItem, (int)commonRewardType.linlinkRearrangeItem];

    /// <summary>The wheels whose milestones the run's points have reached, and that have not been spun.</summary>
    public IEnumerable<FLinkSpinCData> DueWheels =>
        Enumerable
            .Range(1, LinlinkRankActivityData.WheelRewards)
            .Where(milestone => !Record!.getTurntable[milestone - 1])
            .Select(LinkSpinC.GetDataByID)
            .OfType<FLinkSpinCData>()
            .Where(wheel => wheel.chipNum <= Record!.GetIntegral);

    protected override EGuideID[] Guides =>
        [
            EGuideID.LinlinkFristGetIntegral,
            EGuideID.LinlinkPaly1,
            EGuideID.LinlinkItem1,
            EGuideID.LinlinkTurntable,
            EGuideID.LinlinkFirstEnterActivity,
        ];

    public override bool IsHaveRed() => Tokens >= Param.DiceCost;

    /// <summary>Counts a wheel as taken, and owes the sector that it has been given.</summary>
    public OwedRewards TakeWheel(FLinkSpinCData wheel, int sector)
    {
        var prize = wheel.SpinPro[sector];
        var count = GameVipMangr.Instance.GetBenifitReward(prize.Num, EBenifitType.EBenifit6);
        Record!.getTurntable[wheel.id - 1] = true;
        if (prize.Id == (int)commonRewardType.coin)
            TGATrackManager.AddCoinEvent("link", count);
        TGATrackManager.ItemChangeDot(prize.Id, count, CollectSource);
        return OwedRewards.Owe(new GeneralItemData(prize.Id, count));
    }

    protected override IEnumerable<OwedRewards> ClaimReached() =>
        from wheel in DueWheels.ToList()
        let sector = WheelDraw.Sector(wheel.SpinPro)
        where sector != WheelDraw.Nothing
        select TakeWheel(wheel, sector);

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
