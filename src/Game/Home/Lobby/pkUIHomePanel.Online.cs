/*
 * Handles the home screen's taps that need a connection, and keeps its mail dot, fan page badge
 * and login buttons in step with the player's data. The login handlers first pass IsOnline, which
 * opens the no-connection tip and gives it the same handler to retry. The mail box sends two
 * requests that share one countdown, and the later answer opens either the box or the tip.
 */
using Veltrane.Game.Social;

namespace Veltrane.Game.Home;

// The buttons that need the network: mail, friends, sign-in and the fan page.
public sealed partial class pkUIHomePanel
{
    private const string MailPanel = "UIMailBoxPanel";

    /// <summary>Fetches both lists of mail and opens the box. If either fails, the saved list stays and a tip says so.</summary>
    public static void OpenMailBox()
    {
        if (!IsOnline(retry: null))
            return;
        // Without a login the requests would get no answer at all.
        if (!LoginManager.Instance.IsLogin)
        {
            ShowMail(failed: true);
            return;
        }
        // Both replies share these two locals. A failure is never cleared, so one good and one bad
        // reply, in either order, end in the tip.
        var (awaited, failed) = (2, false);
        Fetch<MailBoxNewResData>(ENetProType.st_activity, reply => reply.data != null, StoredMail.TakeNews);
        Fetch<MailBoxRewardResData>(ENetProType.st_reward, reply => reply.data != null, StoredMail.TakeRewards);

        void Fetch<T>(ENetProType kind, Predicate<T> hasList, Action<T> take)
            where T : HttpResDataBase =>
            NetHttpManager.RequestNew<T>(
                kind,
                new HttpReqDataBase(),
                reply =>
                {
                    // A good list is stored as soon as it arrives, even if the other request
                    // fails.
                    if (reply != null && reply.IsSus() && hasList(reply))
                        take(reply);
                    else
                        failed = true;
                    // Failures count down too, 2 to 1 to 0. Otherwise one bad reply would keep
                    // both the box and the tip from appearing.
                    if (--awaited == 0)
                        ShowMail(failed);
                },
                HttpRequestFormat.GET
            );
    }

    public static void OpenFriend()
    {
        // A save that is only local gets the same tip as a missing network.
        if (NetworkHelper.checkNetwork() && !SaveDataManager.Instance.IsLocal)
            OpenPanelMangr.OpenUIWindow("FriendPanel");
        else
            OpenPanelMangr.OpenUnConnectTipPanel(null);
    }

    /// <summary>Opens the fan page, and rewards the day's first visit.</summary>
    public static void FBFansPageBtnClick()
    {
        // The page opens on every tap, and only then is the reward considered. If it fails to
        // open, the flag stays unset and a later tap can still earn the gift.
        if (!OpenPanelMangr.OpenWebPage(SDKManager.fanPageURL) || PlayerDataEntity.Current.FansPageRewardIsGet)
            return;
        // The flag has to be set first, since ShowFanPageReward reads it to hide the badge.
        PlayerDataEntity.Current.FansPageRewardIsGet = true;
        Instance.ShowFanPageReward();
        OpenPanelMangr.OpenUIWindow("GetRewardByRateNowPanel", RewardText.Parse(ConstConfig.mData.openFanspage_reward));
    }

    public static void FBLoginBtnClick()
    {
        if (IsOnline(FBLoginBtnClick))
            OpenPanelMangr.OpenFBRewardPanel();
    }

    public static void GoogleLoginBtnClick()
    {
        if (IsOnline(GoogleLoginBtnClick))
            GoogleGamesClient.Instance.Connect();
    }

    public static void iOSLoginBtnClick()
    {
        if (IsOnline(iOSLoginBtnClick))
            iOSGameCenterClient.Instance.Connect();
    }

    public void RefershLoginBtn()
    {
        // Hides the button of the platform in use. On Android with a Google login, for example,
        // only the Facebook button is left.
        var account = UserDataEntity.Current.LoginPlatformType;
        FacebookBtn.Active = Accounts.AreOffered && account != LoginPlatformType.FaceBook;
        GoogleBtn.Active = Accounts.AreOffered && PlatformUtils.IsInAndroid && account != LoginPlatformType.Google;
        iOSBtn.Active = Accounts.AreOffered && PlatformUtils.IsIniOS && account != LoginPlatformType.iOS;
    }

    private static void ShowMail(bool failed)
    {
        // ShowMailDot listens to this event, so the dot is recounted even when a request has
        // failed.
        EventListenerManager.Trigger(EGameEvet.UpdateMailBoxRed, null);
        if (failed)
            OpenPanelMangr.OpenUnConnectTipPanel(null);
        else
            OpenPanelMangr.OpenUIWindow(MailPanel);
    }

    /// <summary>Without a network it opens the tip that says so.</summary>
    private static bool IsOnline(Action? retry)
    {
        var online = NetworkHelper.checkNetwork();
        if (!online)
            OpenPanelMangr.OpenUnConnectTipPanel(retry);
        return online;
    }

    private void ShowFanPageReward() => FacebookFanspageReward.Active = !PlayerDataEntity.Current.FansPageRewardIsGet;

    private void ShowMailDot() => _btnMailBoxRed.Active = PlayerDataEntity.Current.MailBoxRewardInfos.Count > 0;
}
