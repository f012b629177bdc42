/*
 * Offers cards for an advert and has three ways out. Opening fixes the amount, and the advert's
 * callback raises AddCardEvent with it. Declining passes on the action given at opening, while
 * closing and taking the reward pass none; all three go through ClosePanel, which acts only once
 * the window has finished closing. A won game closes the window directly, without that action or
 * its report.
 */
namespace Veltrane.Game.Battle;

/// <summary>Offers a player who is about to give up extra cards for an advert: five the first time in a day, then three.</summary>
public sealed class pkUIDetainPanel : UiWindow
{
    private const int FirstOffer = 5;
    private const int LaterOffer = 3;

    private Image RewardCount = null!;
    private Action? objAction;

    public int AddCardCount { get; private set; }

    /// <param name="param">What to do when the player declines.</param>
    public override void OpenWindow(object?[] param)
    {
        // The array must hold at least one element. One that is not an Action becomes null, and
        // declining then just closes the panel.
        objAction = param[0] as Action;
        var isFirst = AdDataEntity.Current.GetEveryDayViewNum(GameAdType.endgame_ad) == 0;
        // The amount is settled here and GiveCards reads the stored value, so the reward matches
        // the picture even if the day's view count changes meanwhile.
        AddCardCount = isFirst ? FirstOffer : LaterOffer;
        RewardCount.Show($"GamingPanel/add_{AddCardCount}");
        GameDotting.SetAfDotting(EAfDottingType.end_game_rvwindow_show);
        TGATrackManager.AddKeyEvent("rv_show", "rv_show_type", isFirst ? "endgame_ad2" : "endgame_ad1");
    }

    public void ShowRewardAd()
    {
        GameDotting.SetAfDotting(EAfDottingType.end_game_rvwindow_get_click);
        LevelWallet.ShowAdvert(GameAdType.endgame_ad, GiveCards);
    }

    public void BnNoThanks() => ClosePanel(objAction);

    public void BtnClickClose() => ClosePanel(null);

    protected override void OnEnable() => this.Listen(EGameEvet.GameWin, () => CloseUIWindow());

    [Template(nameof(pkUIDetainPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<pkUIDetainPanel>(
            "STAGE_QUIT_LEVEL_WANTTOWIN",
            Kit.Small,
            panel =>
                [
                    Kit.Box(
                        240,
                        176,
                        Kit.Twinkles(300, 160),
                        Kit.Picture("GamingPanel/CardFan"),
                        Kit.Picture("GamingPanel/add_5").At(70, -54).Pulsing().Into(out panel.RewardCount)
                    ),
                    Kit.Body("STAGE_QUIT_LEVEL_WATCHVIDEO"),
                    Kit.Footer(
                        Kit.Secondary("STAGE_QUIT_LEVEL_NO", panel.BnNoThanks),
                        Kit.Advert("STAGE_QUIT_LEVEL_GET", panel.ShowRewardAd)
                    ),
                ],
            onClose: panel => panel.BtnClickClose()
        );

    private void GiveCards()
    {
        GameDotting.SetAfDotting(EAfDottingType.end_game_rvwindow_video_success);
        // The HUD's advert button reads the same count and needs it below 2, so it is raised
        // before the event that delivers the cards.
        GameDataCenter.OpenDetainCount++;
        EventListenerManager.Trigger(EGameEvet.AddCardEvent, AddCardCount);
        ClosePanel(null);
    }

    private void ClosePanel(Action? finishAction) =>
        CloseUIWindow(closeFinish: () =>
        {
            finishAction?.Invoke();
            GameDotting.SetAfDotting(EAfDottingType.end_game_quitwindow_show);
        });
}
