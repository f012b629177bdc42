namespace Veltrane.Game.UI;

// The windows that show and credit rewards. A list is written to the ledger within the call. For rewards that were owed
// earlier, pass their entry: the list would be owed a second time.
public static partial class OpenPanelMangr
{
    public static void OpenUIGeneralAward(RewardShow show) => OpenAward(GeneralAward, show);

    public static void OpenUIGeneralAward(OwedRewards rewards, Action? closeAction = null) =>
        OpenUIGeneralAward(new RewardShow(rewards, closeAction));

    public static void OpenUIGeneralAward(
        List<GeneralItemData>? dataList,
        Action? closeAction = null,
        bool isShowTitle = true,
        bool isOnlyShow = false,
        Vector3 endPos = default,
        int AddCoinByBet = 0,
        bool showinfo = false,
        bool addDataAfterAnimation = false
    ) =>
        OpenUIGeneralAward(
            new RewardShow(
                isOnlyShow ? OwedRewards.ForShow(dataList ?? []) : OwedRewards.Owe(dataList ?? []),
                closeAction
            )
            {
                isShowTitle = isShowTitle,
                endPos = endPos,
                AddCoinByBet = AddCoinByBet,
                showinfo = showinfo,
                addDataAfterAnimation = addDataAfterAnimation,
            }
        );

    /// <summary>Credits within this call, for a caller that goes on to read the balances or what follows from them.</summary>
    /// <param name="window">The reward window that shows them, if not the usual one.</param>
    public static void CreditAndShow(
        List<GeneralItemData> rewards,
        Action? closeAction = null,
        string window = GeneralAward
    )
    {
        var owed = OwedRewards.Owe(rewards);
        CreditFreeBooster(owed);
        var covered = new CoveredCounters();
        owed.Settle();
        OpenAward(window, new RewardShow(owed, closeAction) { IsCredited = true, Covered = covered });
    }

    public static void OpenUIGeneralAwardToPos(
        List<GeneralItemData>? dataList,
        Vector3 endPos,
        Action? closeAction = null,
        bool isShowTitle = true,
        bool isOnlyShow = false
    ) => OpenUIGeneralAward(dataList, closeAction, isShowTitle, isOnlyShow, endPos);

    public static void OpenUIGeneralAwardWithOkbtn(RewardShow show) => OpenAward(nameof(GetRewardByRateNowPanel), show);

    public static void OpenUIGeneralAwardWithOkbtn(List<GeneralItemData>? dataList, Action? closeAction) =>
        OpenUIGeneralAwardWithOkbtn(new RewardShow(OwedRewards.Owe(dataList ?? []), closeAction));

    public static void OpenUIGeneralAwardWithRank(RewardShow show) => OpenAward(RankAward, show);

    /// <param name="_pkUIBtnCoin">The balance button to which the coins fly.</param>
    public static void OpenUIGeneralAwardWithRank(
        List<GeneralItemData>? dataList,
        Action? closeAction,
        Vector3 endPos,
        pkUIBtnCoin? _pkUIBtnCoin,
        bool ShowEFF
    ) =>
        OpenUIGeneralAwardWithRank(
            new RewardShow(OwedRewards.Owe(dataList ?? []), closeAction)
            {
                endPos = endPos,
                BtnCoin = _pkUIBtnCoin,
                showEffect = ShowEFF,
            }
        );

    /// <summary>Exchanges the items for coins within this call, and shows that.</summary>
    public static void OpenUIGeneralExchangProps(
        List<GeneralItemData>? dataList,
        Action? closeAction = null,
        Item_position position = Item_position.other
    )
    {
        if (dataList is { Count: > 0 })
            OpenUIGeneralExchangProps(ExchangedItems.Exchange(dataList, position), closeAction);
    }

    public static void OpenUIGeneralExchangProps(ExchangedItems exchanged, Action? closeAction) =>
        OpenUIWindow(ExchangeProps, exchanged, closeAction);

    private static void OpenAward(string uiname, RewardShow show)
    {
        var booster = CreditFreeBooster(show.Rewards);
        var rows = show.Rows.Where(row => row != booster && !ConstConfig.IsHideVipReward(row.Id)).ToList();
        if (rows.Count > 0)
        {
            OpenUIWindow(uiname, show with { Rows = rows });
            return;
        }
        show.Covered?.Release();
        show.Rewards.Settle();
        show.closeAction?.Invoke();
    }

    /// <returns>The entry of the free-booster perk, which no window shows.</returns>
    private static GeneralItemData? CreditFreeBooster(OwedRewards rewards)
    {
        var booster = rewards.Items.FirstOrDefault(reward => reward.Id == (int)commonRewardType.freeBooster);
        if (booster != null && rewards.Settle(booster))
            TGATrackManager.ItemChangeDot(booster.Id, booster.Num, Item_position.talentgiveItem);
        return booster;
    }
}
