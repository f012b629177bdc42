/*
 * Decides after a level whether to offer the video that raises a win's coins, pays for it, and
 * requests an interstitial when one is due. OfferVideo first advances the win counters in the
 * player's record and then sets the button by them. The button leads through WatchBtnLogic to
 * PayVideo, which adds the bonus to coinsWon, so StartAddCoin must have set that sum before.
 */
using System.Globalization;
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Battle;

// The video that raises a win's coins, and the interstitial on the way out. Players who came by the install campaign
// have a video and a rhythm of their own.
public sealed partial class pkUIBattleResultPanel
{
    private const int WinsBetweenVideos = 5;
    private const int MostVideosBefore = 3;
    private const int InstallWinsPerInterstitial = 2;

    private Node WatchBtn = null!;
    private Label watchword = null!;

    private static PlayerDataEntity Record => PlayerDataEntity.Current;

    private static bool IsInstallCampaign => GameActivityController.CheckCampaign("install");

    private static GameAdType VideoPlacement => IsInstallCampaign ? GameAdType.InstallOverLevel : GameAdType.game_win;

    /// <summary>A number of coins, or a percentage of the total.</summary>
    private static (bool IsFixed, string Value) VideoBonus =>
        !IsInstallCampaign && ConstConfig.mData.end_rv.Split(';') is [var mode, var value]
            ? (mode == "1", value)
            : (false, "100");

    public void WatchBtnLogic()
    {
        if (isClose)
            return;
        // The count restarts when the button is pressed, not when the video pays, so showInter
        // then finds 0 and requests nothing for a campaign player.
        if (IsInstallCampaign)
            Record.InstallStageLevel = 0;
        RewardedVideo.Watch(VideoPlacement, Node, PayVideo);
    }

    /// <summary>
    /// Null if the placement has no row. Comparisons with null are false, so the counts below then
    /// stand still.
    /// </summary>
    private static int? InstallFirstLevel(GameAdType placement) =>
        AdShowC.GetAdShowInfo((int)AdsUserType.UserInstall, (int)placement)?.show_Level;

    private static void CountInstallWin()
    {
        var (newest, wheelLevel) = (MapDataEntity.Current.LevelID, InstallFirstLevel(GameAdType.InstallTurntable));
        if (IsInstallCampaign && newest >= wheelLevel)
            Record.InstallTurntableStageLevel++;
        if (IsInstallCampaign && newest > InstallFirstLevel(GameAdType.InstallOverLevel))
            Record.InstallStageLevel++;
        // The first win of the wheel's level sets the count straight to 5, whatever the increment
        // above made of it.
        if (!Coins.HadStars && Level == wheelLevel)
            Record.InstallTurntableStageLevel = WinsBetweenVideos;
    }

    private static void showInter()
    {
        var isOffered = AdsManager.IsNeedShow(GameAdType.game_pass);
        if (!IsInstallCampaign)
            TalentController.Instance.OpenSubscription |= isOffered;
        else if (Record.InstallStageLevel >= InstallWinsPerInterstitial)
            Record.InstallStageLevel = 0;
        else
            return;

        // A request that cannot succeed would still flash the spinner or, offline, complain after every level.
        if (isOffered && AdsManager.InterCDIsOver() && NetworkHelper.checkNetwork())
            AdsLogic.Instance.ShowAds(GameAdType.game_pass, AdsLogic.EAdsType.Inter, showAdsCall: null);
    }

    private void OfferVideo()
    {
        // Only wins at a bet of 1 count towards the video, and only they can show it.
        var isPlainWin = IsWin && Record.BattleDouble == 1;
        if (isPlainWin)
            Record.StageLevel++;
        if (IsWin)
            CountInstallWin();

        // The fifth counted win makes the video due, and it stays due on later plain wins until
        // PayVideo resets the count. A view count of 3 still passes, 4 does not.
        var isDue =
            Record.StageLevel >= WinsBetweenVideos
            && AdDataEntity.Current.GetEveryDayViewNum(GameAdType.game_win) <= MostVideosBefore;
        WatchBtn.Active = isPlainWin && (isDue || IsInstallCampaign) && AdsManager.IsNeedShow(VideoPlacement);
        // This can only hide the home button; one that was hidden before stays so.
        HomeBtn.Active &= !(WatchBtn.Active && IsInstallCampaign);
        watchword.SetKey("END_RV", VideoBonus.IsFixed ? VideoBonus.Value : StrUtil.Percent(VideoBonus.Value));
    }

    private void PayVideo()
    {
        (Record.StageLevel, WatchBtn.Active) = (0, false);
        // Bonus steps that were still to come would count the total back down.
        counting?.Kill(complete: true);
        // With 50 percent of 1,250 coins the bonus is 625; the cast drops any fraction. The
        // invariant culture reads a decimal point alike on every device.
        var value = double.Parse(VideoBonus.Value, CultureInfo.InvariantCulture);
        var extra = (int)(VideoBonus.IsFixed ? value : coinsWon * value / 100);
        PlayerStageManager.ChangeItem(commonRewardType.coin, extra, Item_position.stagewin_rv);
        TGATrackManager.AddCoinEvent("win_rv", extra);
        counting = Tween.Sequence().Then(ShowValueChange(coinsWon, coinsWon + extra, youWonNum));
        AudioManager.PlaySound("effect_coin_increase");
        CoinFlight.Throw(Node, from: totalIcon, to: balance.CoinIcon);
    }

    private Node VideoOffer() =>
        Kit.Box(
                230,
                250,
                Kit.Glow(280).At(0, 40),
                Kit.Picture("Icons/CoinsLarge", 140).At(0, 60).Pulsing(),
                Kit.Value("", TextLook.Prize.Sized(30)).Sized(230, 44).At(0, -22).Into(out watchword),
                Kit.Advert("START_RV_WATCH", WatchBtnLogic).Named("WatchBtn").At(0, -88)
            )
            .Into(out WatchBtn);
}
