/*
 * Sets up the shared leaderboard window for the coin pusher. Its PauseEvent is the one
 * UIPushCoinPanel uses, and its CloseGameEvent is the one that panel answers by closing itself, so
 * these must stay matched.
 */
namespace Veltrane.Game.Activities.CoinPusher;

/// <summary>The coin pusher's leaderboard.</summary>
public sealed class UIPushCoinRankingPanel() : ActivityLeaderboardWindow(ERankingType.PUSHCOIN)
{
    protected override EGuideID FirstPointsGuide => EGuideID.PushCoinFristGetIntegral;

    protected override EGameEvet CloseGameEvent => EGameEvet.ClosePushCoinPanel;

    protected override ActivityEnding Ending =>
        new(EGuideID.PushCoinEnd, Item_position.PushCoinActivity) { CoinKey = "pusher", PaysLate = true };

    protected override EGameEvet? PauseEvent => EGameEvet.PushCoinPauseGame;

    protected override void OnOpening()
    {
        base.OnOpening();
        // The rank is reported only while there is an activity to report on.
        if (Activity != null)
            ReportRank(ETGAEvent.pusher_leader_show, "pusherleaderboard_rank");
    }

    [Template(nameof(UIPushCoinRankingPanel), PrefabType.UI, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Build<UIPushCoinRankingPanel>("RANK_TITLE", "Ranking/Jetton_pc", Tone.Coral, TallList);
}
