/*
 * Carries the flow shared by the windows of the coin offer: work out one share, show it, and take
 * one answer. A finished video pays through Pay, and the close button declines; both go through
 * Answer, which stores the next stage and blocks further answers. A subclass supplies its stage
 * and placement, and builds its content with Prize and WatchButton.
 */
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Map;

/// <summary>
/// Coins for a video, offered on the way home every few levels. Watching starts the offer anew; declining moves it on
/// to its next stage.
/// </summary>
/// <param name="stage">This window's <see cref="AdDataEntity.OpenMainAd"/>. Each stage pays one share more.</param>
public abstract class AdvertCoinPanel(int stage, GameAdType placement) : UiWindow
{
    private const int RoundTo = 1000;

    private Label rewardCoin = null!;
    private bool isAnswered;

    /// <summary>The coins of one share.</summary>
    protected int rewardcoin { get; private set; }

    public override void OpenWindow(object?[] param)
    {
        isAnswered = false;
        // Stages count from 0 and the reported names from 1, so stage 1 reports pop_up2.
        TGATrackManager.AddKeyEvent("rv_show", "rv_show_type", $"pop_up{stage + 1}");
        InitText();
    }

    /// <summary>
    /// The label shows one share, while Pay multiplies it by the stage. Overrides must call this
    /// first if they use rewardcoin.
    /// </summary>
    public virtual void InitText()
    {
        rewardcoin = GameActivityController.GetActivityCoinCount(
            MapDataEntity.Current.LevelID,
            ConstConfig.mData.ad_window_reward,
            RoundTo
        );
        rewardCoin.Text = Kit.Grouped(rewardcoin);
    }

    public void ShowRewardAd()
    {
        if (isAnswered)
            return;

        GameDotting.SetAfDotting(EAfDottingType.end_game_rvwindow_get_click);
        RewardedVideo.Watch(placement, Node, Pay);
    }

    public void BtnClickClose()
    {
        if (isAnswered)
            return;

        // Answered before closing, so that a tap during the closing does not count again.
        Answer(nextStage: stage + 1);
        ClosePanel();
    }

    public void ClosePanel() => CloseUIWindow();

    /// <summary>
    /// Also sets rewardCoin, so a subclass must use it in its template, or InitText has no label to
    /// write to.
    /// </summary>
    protected Node Prize(string coins) =>
        Kit.Box(
            420,
            250,
            Kit.Rays(330).At(0, 30),
            Kit.Picture(coins, 190).At(0, 34).Pulsing(),
            Kit.Twinkles(300, 170).At(0, 30),
            Kit.Amount("Icons/Coin", "0", TextLook.Prize).At(0, -92).Into(out rewardCoin)
        );

    protected Node WatchButton() => Kit.Footer(Kit.Advert("START_RV_WATCH", ShowRewardAd, Kit.BigButton));

    private void Pay()
    {
        // At stage 1 a share of 3000 pays 6000.
        var coins = new GeneralItemData(commonRewardType.coin, rewardcoin * (stage + 1));
        TGATrackManager.ItemChangeDot(coins.Id, coins.Num, Item_position.ad_window_reward);
        Answer(nextStage: 0);
        // This window stays until the reward window calls ClosePanel; meanwhile isAnswered holds
        // off its buttons.
        OpenPanelMangr.OpenUIGeneralAward([coins], ClosePanel);
    }

    /// <summary>
    /// Either answer starts the count of levels again from 0.
    /// </summary>
    private void Answer(int nextStage) =>
        (isAnswered, AdDataEntity.Current.OpenMainAd, AdDataEntity.Current.OpenLevelCount) = (true, nextStage, 0);
}
