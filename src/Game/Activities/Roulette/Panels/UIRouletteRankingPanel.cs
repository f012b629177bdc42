/*
 * Fits the shared leaderboard window to the roulette, mostly by naming the guides, events and
 * looks that the base class asks for. Its pause and close events are both heard by
 * UIRoulettePanel, which pauses its game on the one and closes itself on the other. The remaining
 * overrides run the base behaviour where needed and report the opening and the final rank.
 */
namespace Veltrane.Game.Activities.Roulette;

/// <summary>The roulette's leaderboard.</summary>
public sealed class UIRouletteRankingPanel() : ActivityLeaderboardWindow(ERankingType.Roulette)
{
    protected override EGuideID FirstPointsGuide => EGuideID.LunpanFristGetIntegral;

    protected override EGameEvet CloseGameEvent => EGameEvet.CloseRoulettePanel;

    protected override ActivityEnding Ending =>
        new(EGuideID.RouletteEnd, Item_position.RouletteActivity) { CoinKey = "Roulette", PaysLate = true };

    protected override EGameEvet? PauseEvent => EGameEvet.RoulettePausePanel;

    /// <summary>The game goes on at the tap, even when the window is too busy to close.</summary>
    public override void ClosePanel()
    {
        if (!IsIdle)
            Pause(false);
        base.ClosePanel();
    }

    protected override void OnOpening()
    {
        base.OnOpening();
        // Without a roulette record there is nothing to report, but the window still opens.
        if (Activity?.BaseActivityData is not RouletteActivityData record)
            return;
        TGATrackManager.TGATrackEvent(
            ETGAEvent.Rouletteleaderboard_start,
            new()
            {
                ["spinticket_num"] = PlayerItemManager.GetItemCount(commonRewardType.rouletteBall),
                ["Rouletteleaderboard_start_times"] = record.ShowRankCount,
                ["Rouletteleaderboard_rank"] = Ranking,
            }
        );
    }

    protected override void OnRankShown()
    {
        // The rank is reported only while IsInKeep holds, not at each showing.
        if (IsInKeep)
            ReportRank(ETGAEvent.Rouletterank_end, "Rouletterank_id");
    }

    [Template(nameof(UIRouletteRankingPanel), PrefabType.UI, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Build<UIRouletteRankingPanel>("RANK_TITLE", "Ranking/Jetton_pc", Tone.Green, TallList);
}
