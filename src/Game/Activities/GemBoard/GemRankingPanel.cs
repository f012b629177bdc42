/*
 * Fits the shared leaderboard window to LevelBoard.Gems by overriding its help, sound, ending and
 * reporting. The base class drives the flow, and the overrides add analytics and the guide around
 * its own steps.
 */
namespace Veltrane.Game.Activities.GemBoard;

/// <summary>The gem board's list, in a crystal grotto.</summary>
public sealed class GemRankingPanel() : LevelBoardWindow(LevelBoard.Gems)
{
    private const int BarStep = 11441;

    protected override string HelpWindow => nameof(GemRankIntroducePanel);

    protected override string BoxSound => "openBOX_1";

    protected override ActivityEnding Ending =>
        HandOver with
        {
            Guide = EGuideID.GemEndRank,
            SaysOver = true,
            Paid = rank => TGATrackManager.AddKeyEvent("rank_reward", "rank_num", rank),
        };

    protected override void OnOpening()
    {
        base.OnOpening();
        FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(FirebaseAnalyticsEvent.Actvity_played);
        GameDotting.SetAfDotting(EAfDottingType.Actvity_played);
        TGATrackManager.TGATrackEvent(ETGAEvent.Actvity_played);
    }

    protected override IEnumerable<Wait> WhileOpen()
    {
        // The base's steps are waited for before the guide is opened.
        yield return Wait.For(base.WhileOpen());
        // The target is chosen as each step is about to start: step 11441 highlights the bar, and
        // other steps highlight the player's own row, brought into view first.
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(EGuideID.GemFristGetIntegral)
            .OnBeforeStepStart(step => new() { GaoLiangGameObject = step == BarStep ? Bar : BringOwnRowIntoView() });
    }

    protected override void ReportBox(List<GeneralItemData> rewards)
    {
        // Each reward is logged with the gem board as its source before the base reports the box.
        rewards.ForEach(entry => TGATrackManager.ItemChangeDot(entry.Id, entry.Num, Item_position.Gemrankreward));
        base.ReportBox(rewards);
    }

    [Template(nameof(GemRankingPanel), PrefabType.UI)]
    private static Node Build() =>
        Build<GemRankingPanel>("GEM_BOARD_NAME", GemRankActivitySystem.GemIcon, Tone.Purple, "GemBoard/grotto");
}
