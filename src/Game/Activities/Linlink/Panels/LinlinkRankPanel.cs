/*
 * Adapts the shared leaderboard window to the tile-link puzzle. ActivityLeaderboardWindow is given
 * the ranking type through its constructor and takes the rest from these overrides, so nothing
 * here holds state. Build passes the title, icon and tone to the base builder.
 */
namespace Veltrane.Game.Activities.Linlink;

/// <summary>The tile-link puzzle's leaderboard.</summary>
public sealed class LinlinkRankPanel() : ActivityLeaderboardWindow(ERankingType.Linlink)
{
    protected override EGuideID FirstPointsGuide => EGuideID.LinlinkFristGetIntegral;

    protected override EGameEvet CloseGameEvent => EGameEvet.CloseLinlinkPanel;

    /// <summary>
    /// Builds a new ActivityEnding on each read, so two reads never return the same object.
    /// </summary>
    protected override ActivityEnding Ending =>
        new(EGuideID.LinlinkRankEnd, Item_position.linlinkactivity) { CoinKey = "link" };

    protected override EGameEvet? ResumeEvent => EGameEvet.ReplayTimeDown;

    protected override bool RemembersCopy => true;

    protected override bool LocksInKeep => true;

    protected override void OnRankShown() => ReportRank(ETGAEvent.link_leader_show, "linkleaderboard_rank");

    [Template(nameof(LinlinkRankPanel), PrefabType.UI)]
    private static Node Build() => Build<LinlinkRankPanel>("RANK_TITLE", "ItemIcon/iconItem_1050", Tone.Green);
}
