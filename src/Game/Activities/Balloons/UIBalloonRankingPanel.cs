/*
 * Fits the shared leaderboard window to the balloon game by choosing its guides, events, ending
 * and look. UIBalloonPanel opens it by its type name through Leaderboards.Open, and listens for
 * the close and pause events that are named here.
 */
namespace Veltrane.Game.Activities.Balloons;

/// <summary>The balloon game's leaderboard. It shares the roulette's guides.</summary>
public sealed class UIBalloonRankingPanel() : ActivityLeaderboardWindow(ERankingType.Balloon)
{
    protected override EGuideID FirstPointsGuide => EGuideID.LunpanFristGetIntegral;

    protected override EGameEvet CloseGameEvent => EGameEvet.CloseBalloonPanel;

    protected override ActivityEnding Ending =>
        new(EGuideID.RouletteEnd, Item_position.balloonrankactivity) { PaysLate = true };

    protected override EGameEvet? PauseEvent => EGameEvet.BalloonPausePanel;

    protected override bool ReportsShowing => false;

    [Template(nameof(UIBalloonRankingPanel), PrefabType.UI, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Build<UIBalloonRankingPanel>("RANK_TITLE", "ItemIcon/iconItem_1075", Tone.Blue, TallList);
}
