/*
 * Holds rewards on screen until the collect button is pressed, building on the flight stage of
 * RewardFlightPanel. Prepare sets the titles, the bet line and the coin counter for each showing;
 * OnBtnOK hides the button, lets the base class carry on and then tracks the coins.
 */
namespace Veltrane.Game.Rewards;

/// <summary>Rewards that wait for a press of the collect button, under a title of thanks or that of a daily gift.</summary>
public sealed class GetRewardByRateNowPanel : RewardFlightPanel
{
    private Node m_Title = null!,
        m_Title1 = null!,
        CollectBtn = null!;
    private pkUIBtnCoin coins = null!;

    public override void OnBtnOK()
    {
        // Hidden before the base call so that a second press cannot collect again; Prepare brings
        // the button back for the next showing.
        CollectBtn.Active = false;
        base.OnBtnOK();
        // The loop variable is a reward entry and hides the counter field of the same name. Each
        // coin entry is tracked by itself, so two entries send two events.
        foreach (var coins in Rewards.Where(IsCoins))
            TGATrackManager.AddCoinEvent("rate_coin", coins.Num);
    }

    protected override void Prepare(RewardShow show)
    {
        // Points the inherited BtnCoin at the counter built into this panel.
        BtnCoin = coins;
        CollectBtn.Active = true;
        (m_Title.Active, m_Title1.Active) = (show.isShowTitle, show.isShowTitle1);
        // The bet line appears for a non-zero amount; its text is set either way, so no amount
        // from an earlier showing is left in it.
        UI["BetText"].Active = show.AddCoinByBet != 0;
        Part<Label>("BetText").SetKey("ActivityCoinRewardbet", Kit.Grouped(show.AddCoinByBet));
    }

    [Template(nameof(GetRewardByRateNowPanel), PrefabType.UI, UiType = UiType.FullTop, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Kit.Panel<GetRewardByRateNowPanel>(
            panel =>
                [
                    Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.9f)),
                    Kit.Twinkles(1000, 420),
                    Kit.Ribbon("REWARD_TITLE", 640, Tone.Gold).At(0, 268).Into(out panel.m_Title),
                    Kit.Ribbon("REWARD_DAILY_TITLE", 640, Tone.Green).At(0, 268).Into(out panel.m_Title1),
                    Kit.Text("ActivityCoinRewardbet", TextLook.Light).Sized(900, 40).At(0, -205).Part("BetText"),
                    Kit.Primary("REWARD_CLAIM", panel.OnBtnOK, Kit.BigButton).At(0, -285).Into(out panel.CollectBtn),
                    pkUIBtnCoin.Build().Pin(Edge.TopLeft, 22, -14).Into(out panel.coins),
                    .. panel.Stage(),
                ],
            PanelMotion.Fade
        );
}
