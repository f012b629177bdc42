/*
 * Fits the shared leaderboard window to the bingo ranking: the base class runs the window, and the
 * overrides supply its guides, events, ending and reward delay. Opening the window and showing a
 * rank each go through ReportRank, under their own event and field names.
 */
namespace Veltrane.Game.Activities.Bingo;

/// <summary>Bingo's leaderboard.</summary>
public sealed class BingoRankPanel() : ActivityLeaderboardWindow(ERankingType.BINGO)
{
    protected override EGuideID FirstPointsGuide => EGuideID.BingoFristGetIntegral;

    protected override EGameEvet CloseGameEvent => EGameEvet.CloseBingoPanel;

    protected override ActivityEnding Ending =>
        new(EGuideID.BinGoRankEnd, Item_position.bingoactivity) { CoinKey = "bingo" };

    protected override EGameEvet? ResumeEvent => EGameEvet.CloseRankOpenActivity;

    protected override bool RemembersCopy => true;

    protected override bool LocksInKeep => true;

    protected override float RewardDelay => 0.3f;

    protected override void OnOpening()
    {
        // The base opening runs first, and the report follows it.
        base.OnOpening();
        ReportRank(ETGAEvent.bingoleaderboard_show, "bingoleaderboard_rank");
    }

    protected override void OnRankShown() => ReportRank(ETGAEvent.bingorank_end, "bingorank_id");

    [Template(nameof(BingoRankPanel), PrefabType.UI)]
    private static Node Build() => Build<BingoRankPanel>("RANK_TITLE", "ItemIcon/iconItem_1062", Tone.Purple);
}
