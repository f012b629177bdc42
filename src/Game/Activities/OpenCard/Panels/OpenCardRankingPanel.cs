/*
 * Adapts the shared leaderboard window to open card by overriding its settings: guide, close
 * event, ending and the reports on the shown rank. The chest window for the final rank is named in
 * the ending and has its own template below.
 */
namespace Veltrane.Game.Activities.OpenCard;

/// <summary>Open card's leaderboard.</summary>
public sealed class OpenCardRankingPanel() : ActivityLeaderboardWindow(ERankingType.OPEN_CARD)
{
    protected override EGuideID FirstPointsGuide => EGuideID.OpencardFristGetIntegral;

    protected override EGameEvet CloseGameEvent => EGameEvet.CloseOpenCard;

    protected override bool RemembersCopy => true;

    protected override bool LocksInKeep => true;

    protected override ActivityEnding Ending =>
        new(EGuideID.OpenCardEnd, Item_position.OpenCardActivity)
        {
            Chest = nameof(OpenCardRankRewardPanel),
            PaysLate = true,
        };

    protected override void OnRankShown()
    {
        // A kept board and a live one report under different events; a board that is neither kept
        // nor open reports nothing.
        if (IsInKeep)
            TGATrackManager.AddKeyEvent("card_leader_show2", "cardrank_id", Ranking);
        else if (Activity?.CheckOpen() == true)
            TGATrackManager.AddKeyEvent("card_leader_show1", "cardleaderboard_rank", Ranking);
    }

    [Template(nameof(OpenCardRankingPanel), PrefabType.UI)]
    private static Node Build() =>
        Build<OpenCardRankingPanel>("RANK_TITLE", OpenCardActivitySystem.GemIcon, Tone.Green, scene: "OpenCard/sunset");
}

/// <summary>The chest of the final rank in open card.</summary>
public sealed class OpenCardRankRewardPanel : RankChestWindow
{
    [Template(nameof(OpenCardRankRewardPanel), PrefabType.UI)]
    private static Node Build() => Build<OpenCardRankRewardPanel>();
}
