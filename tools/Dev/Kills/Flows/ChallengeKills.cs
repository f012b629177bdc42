/*
 * Sets up two challenges as finished but unpaid, then opens each from its entrance and claims the
 * chest. Prepare only edits the progress, so that the payment falls inside the single step, where
 * FlowRecorder can copy the profile around it.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.AdvancedChallenge;
using Veltrane.Game.Activities.Challenge;

namespace Veltrane.Dev.Kills;

/// <summary>The chests of the challenges. Each is paid as its map opens, so the runs begin on the home screen.</summary>
internal static class ChallengeKills
{
    /// <summary>
    /// The mark turns from false to true when a run has a later chapter or any reward on record, so
    /// either trace of the payment will do.
    /// </summary>
    [Kills]
    private static PayingFlow ChallengeBigBox(Player player) =>
        new()
        {
            Prepare = () =>
            {
                var record = player.StartActivity<ChallengeActivitySystem>(EGameActivityId.ChallengeNormal).Record!;
                (record.OpenStageIndex, record.IsShowGuide) = (ChallengeTrail.Last, false);
                record.SetChange();
            },
            Steps = [() => Claim(player, EGameActivityId.ChallengeNormal)],
            Marks = () =>
                ActivityEntity.Current.ChallengeActivityDatas.Exists(run =>
                    run.Chapter > 0 || run.RewardStat.Count > 0
                ),
        };

    [Kills]
    private static PayingFlow AdvancedChallengeChest(Player player) =>
        new()
        {
            Prepare = () =>
            {
                var progress = player
                    .StartActivity<AdvancedChallengeSystem>(EGameActivityId.AdvancedChallenge)
                    .Progress;
                progress.Chapter.ChapterLevels.ForEach(level =>
                    progress.SetChapterData(level.Value, star: 3, isWin: true)
                );
            },
            Steps = [() => Claim(player, EGameActivityId.AdvancedChallenge)],
            Marks = () => AdvancedChallengeEntity.Current.ChallengeInfo.Values.Count(chapter => chapter.IsGetReward),
        };

    private static void Claim(Player player, EGameActivityId id)
    {
        // Only the way to the award window is lead-up. The claim stays outside it, so a copy made
        // with the window open for more than 0.2 s must already hold the whole chest.
        PayingFlow.LeadUp(() =>
        {
            player.TapEntrance(id);
            player.WaitFor<UIGeneralAward>();
        });
        player.ClaimReward();
    }
}
