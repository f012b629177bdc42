using Veltrane.Game.Home;

namespace Veltrane.Game.UI;

// The windows that show and credit rewards. They edit the list that they are given: never hand them a table's own.
public static partial class OpenPanelMangr
{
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
        OpenAward(
            GeneralAward,
            dataList,
            closeAction,
            isShowTitle,
            isOnlyShow,
            endPos,
            AddCoinByBet,
            showinfo,
            addDataAfterAnimation
        );

    /// <summary>Credits within this call, for rewards that must be saved together with whatever paid for them.</summary>
    public static void CreditAndShow(List<GeneralItemData> rewards, Action? closeAction = null)
    {
        CreditFreeBooster(rewards);
        rewards.ForEach(reward => PlayerItemManager.SetChangeItemCount(reward.Id, reward.Num));
        const bool isShowTitle = true,
            isOnlyShow = true,
            isCredited = true;
        OpenAward(
            GeneralAward,
            rewards,
            closeAction,
            isShowTitle,
            isOnlyShow,
            Vector3.Zero,
            0,
            false,
            false,
            isCredited
        );
    }

    public static void OpenUIGeneralAwardToPos(
        List<GeneralItemData>? dataList,
        Vector3 endPos,
        Action? closeAction = null,
        bool isShowTitle = true,
        bool isOnlyShow = false
    ) => OpenAward(GeneralAward, dataList, closeAction, isShowTitle, isOnlyShow, endPos);

    public static void OpenUIGeneralAwardWithOkbtn(List<GeneralItemData>? dataList, Action? closeAction) =>
        OpenAward("GetRewardByRateNowPanel", dataList, closeAction);

    /// <param name="_pkUIBtnCoin">The balance button to which the coins fly.</param>
    public static void OpenUIGeneralAwardWithRank(
        List<GeneralItemData>? dataList,
        Action? closeAction,
        Vector3 endPos,
        pkUIBtnCoin? _pkUIBtnCoin,
        bool ShowEFF,
        Item_position position
    ) => OpenAward(RankAward, dataList, closeAction, endPos, _pkUIBtnCoin, ShowEFF, position);

    public static void OpenUIGeneralExchangProps(
        List<GeneralItemData>? dataList,
        Action? closeAction,
        Item_position position
    )
    {
        if (dataList is { Count: > 0 })
            OpenUIWindow(ExchangeProps, UIMatchType.TAuto, UiType.Full, dataList, closeAction, position);
    }

    public static void OpenUIGeneralActivityOverPanel(int activityId, Action? closeAction) =>
        OpenUIWindow("UIGeneralActivityOverPanel", UIMatchType.TAuto, UiType.Full, activityId, closeAction);

    private static void OpenAward(
        string uiname,
        List<GeneralItemData>? rewards,
        Action? closeAction,
        params object?[] rest
    )
    {
        rewards?.RemoveAll(reward => ConstConfig.IsHideVipReward(reward.Id));
        if (rewards != null)
            CreditFreeBooster(rewards);
        if (rewards is not { Count: > 0 })
        {
            closeAction?.Invoke();
            return;
        }

        OpenUIWindow(uiname, UIMatchType.TAuto, UiType.FullTop, [rewards, closeAction, .. rest]);
    }

    private static void CreditFreeBooster(List<GeneralItemData> rewards)
    {
        if (rewards.Find(reward => reward.Id == (int)commonRewardType.freeBooster) is not { } booster)
            return;

        PlayerItemManager.SetChangeItemCount(booster.Id, booster.Num);
        TGATrackManager.ItemChangeDot(booster.Id, booster.Num, Item_position.talentgiveItem);
        rewards.Remove(booster);
    }
}
