namespace Veltrane.Game.Platform;

/// <summary>
/// Decides which adverts a player is offered, and fronts the ad units. Until the service has started, nothing is ready,
/// loads do nothing and shows answer false.
/// </summary>
public sealed class AdsManager : Component
{
    private static readonly Dictionary<AdsUserType, IAds> AdsMap = new IAds[]
    {
        new PayingUserAds(),
        new NotPayUserAds(),
        new NewUserAds(),
    }.ToDictionary(rules => rules.GetAdsUserType());

    /// <summary>Levels started since the last interstitial, or since the launch.</summary>
    public static int AdInterCD { get; private set; }

    public static AdsUserType GetAdUserType() =>
        PlayerDataEntity.Current.GetPlayerPayState() ? AdsUserType.PayingUser
        : UserDataEntity.Current.IsNewUser ? AdsUserType.NewUser
        : AdsUserType.NotPayUser;

    public static IAds? GetAds(AdsUserType adsUserType) => AdsMap.GetValueOrDefault(adsUserType);

    public static IAds GetCurAds() => AdsMap[GetAdUserType()];

    /// <summary>Whether the placement may be offered now. A button whose placement may not is hidden.</summary>
    public static bool IsNeedShow(GameAdType adtype) => GetCurAds().IsNeedShow(adtype, out _);

    public static void EnterLevel() => AdInterCD++;

    /// <summary>A player who watches rewarded videos has a longer rest between interstitials.</summary>
    public static bool InterCDIsOver()
    {
        var videos = AdDataEntity
            .Current.EveryDayViewNum.Where(views => views.Key != (int)GameAdType.game_pass)
            .Sum(views => views.Value);
        var constants = ConstConfig.mData;
        return AdInterCD >= (videos > constants.dailyRv ? constants.dailyRv_inter : constants.interAD_cd);
    }

    /// <summary>Starts to load each kind of advert that the player may come to see.</summary>
    public static void Preload()
    {
        if (IsNeedShow(GameAdType.game_pass))
            InterRequest();
        if (IsNeedShow(GameAdType.motivationa_Video))
            RewardRequest();
    }

    public static bool RewardReady() => RewardedAdManager.Exists && RewardedAdManager.Instance.IsReady();

    public static void RewardRequest()
    {
        if (RewardedAdManager.Exists)
            RewardedAdManager.Instance.Load();
    }

    public static void RewardShow(Action<bool>? action)
    {
        if (RewardReady())
            GameAdsManager.ShowRewarded(action);
        else
            action?.Invoke(false);
    }

    public static bool InterReady() => InterstitialAdsManager.Exists && InterstitialAdsManager.Instance.IsReady();

    public static void InterRequest()
    {
        if (InterstitialAdsManager.Exists)
            InterstitialAdsManager.Instance.Load();
    }

    /// <summary>Whether an interstitial is ready; if none is, a load is started.</summary>
    public static bool IsInterLoaded()
    {
        InterRequest();
        return InterReady();
    }

    public static void InterShow(Action<bool>? action)
    {
        if (!InterReady())
        {
            action?.Invoke(false);
            return;
        }
        GameAdsManager.ShowInterstitial(action);
        AdInterCD = 0;
    }

    protected override void OnStart() => Node.Add<GameAdsManager>();
}
