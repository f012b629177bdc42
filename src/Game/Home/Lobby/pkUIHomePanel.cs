using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Progression.Collections;
using Veltrane.Game.Progression.Pass;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Home;

/// <summary>
/// The home screen, which lies over the map between levels: the balances, the features' entrances and the play button.
/// It also tells other panels where on it their rewards and effects should fly.
/// </summary>
public sealed partial class pkUIHomePanel : Singleton<pkUIHomePanel>, IUIAnimatorInter
{
    /// <summary>The map's value for a column that is fully in view.</summary>
    private const float FullFade = 164;

    /// <summary>The entrances of the star ranking and the gem ranking, while those run.</summary>
    public static Node? RankActivityBtn => ActivityEntrance(EGameActivityId.StarRank);

    public static Node? GemRankActivityBtn => ActivityEntrance(EGameActivityId.GemRank);

    /// <summary>An activity's button, while the home screen shows it.</summary>
    public static Node? ActivityEntrance(EGameActivityId activity) =>
        Exists ? Instance.activityEntrances.GetEntranceBtn((int)activity)?.Node : null;

    /// <summary>The world position to which coins fly.</summary>
    public static Vector2 GetCoinPosUIPos() => Instance.CoinBtnTrans.Position.XY();

    public static pkUIBtnCoin GetCoinPosParent() => Instance.coins;

    /// <summary>Dims the map and the home screen behind the timed coins.</summary>
    public static void SetBack(bool shown) => Instance.m_BlackMask.Active = shown;

    public static void RefreshSubscription() => Instance?.subscription.Init();

    /// <summary>Decides afresh what is shown. Runs at every arrival, and when the save has been replaced.</summary>
    public void Init()
    {
        Instance = this;
        SetBack(false);
        BuyVerificationMangr.Instance.Init();

        InitOffers();
        OpenPanelMangr.IsOpenMainPanel = true;
        GameDotting.SetAfDotting(EAfDottingType.home_page_show);
        TGATrackManager.TGATrackEvent(ETGAEvent.home_page_show);
        ShowMailDot();
        ShowFanPageReward();
        RefreshEntrances();
        StartSeasonPass();
        masterCollectionBtn.Init();
        RefreshSubscription();

        InitTimedCoins();
        GameActivitySystemManager.UpdateActivityState();
        activityEntrances.InitData();

        hasGuided = false;
        RefershLoginBtn();
    }

    /// <summary>Lets the offer column scroll, and says so, once it holds more buttons than fit.</summary>
    public void OnScroll() => offerColumn.Refresh();

    protected override void OnEnable()
    {
        this.Listen(
            RefershLoginBtn,
            EGameEvet.FBLoginSus,
            EGameEvet.GoogleLoginSus,
            EGameEvet.GuestLoginSus,
            EGameEvet.iOSLoginSus,
            EGameEvet.FBLogoutSus,
            EGameEvet.GoogleLogoutSus,
            EGameEvet.iOSLogoutSus
        );
        this.Listen(RefreshEntrances, EGameEvet.OpenVipModel, EGameEvet.OpenBuyActivity, EGameEvet.CoinBoxOpenCallBack);
        this.Listen(Btn599.Require<HomeEntrance>().Refresh, EGameEvet.Open599Model);
        this.Listen(ShowMailDot, EGameEvet.UpdateMailBoxRed);
        this.Listen(OnScroll, EGameEvet.UpdateInternalPurchaseDesc);
        this.Listen(EGameEvet.Fadeactivity1, (_, args) => offerColumn.Alpha = ((EventFloat)args!).Value / FullFade);
        this.Listen(MasterCollectionMargr.Instance.RefreshUIByDataChange, EGameEvet.RefreshUIByDataChange);
        this.Listen(Init, EGameEvet.RefreshUIByDataChange);
    }

    private void InitOffers()
    {
        offerColumn.Content.GetOrAdd<ActivityNode>().Init();
        offerColumn.Alpha = 1;
        OnScroll();
    }

    private void StartSeasonPass()
    {
        var player = PlayerDataEntity.Current;
        if (
            !m_BtnPassCheck.Active
            || player.IsOpenPass != 0
            || NoviceGuideManager.Instance.CheckGuideIdFinish(EGuideID.GuidePassCheckEntrance)
        )
            return;
        if (!PassCheckMangr.IsFinishPassCheckBuy)
            PassCheckMangr.passData.ResetPassCheckData();
        player.IsOpenPass = 1;
    }
}
