/*
 * Tests the tables of two challenges and records a finding for each row that would leave a player
 * stuck. The star boxes are read as one unbroken run of level ranges: `covered` carries the end of
 * one box to the next, so the rows must come in level order. The chapters are then tested for
 * their art, a reward for each stage, and a task for each of their levels.
 */
using Veltrane.Game.Map;

namespace Veltrane.Dev.Checks;

/// <summary>Every star box can be opened, and every chapter of the task challenge can be finished and paid.</summary>
public sealed class ChallengesCheck : IContentCheck
{
    /// <summary>One of the twelve cards is kept for the advert's pick.</summary>
    private const int MostPicks = 11;

    public void Run(Findings findings)
    {
        var covered = 0;
        foreach (var box in StarBoxInfoC.GetDataList())
        {
            var where = $"table StarBoxInfo, row {box.id}";
            findings.Require(box.RangeLevel[0].min == covered + 1, where, "its range leaves a gap or overlaps");
            findings.Require(box.RewardCount.All(level => level.rewardCount <= MostPicks), where, "too many picks");
            foreach (var pool in box.RewardId)
                findings.Require(StarBoxRewardC.Infos.ContainsKey(pool.rewardId), where, $"no pool {pool.rewardId}");
            // After a box that ends at level 20 the next must start at 21; both 20 and 22 are
            // reported.
            covered = box.RangeLevel[0].max;
        }
        findings.Require(covered > StageInfoC.GetMapLevelCount(), "table StarBoxInfo", "it ends before the map");

        foreach (var chapter in ChallengeTaskChapterC.GetDataList())
        {
            var where = $"table challengeTaskChapter, row {chapter.id}";
            findings.RequireTemplate(where, chapter.sceneBk);
            findings.RequireSprite(where, chapter.uiBk);
            for (var stage = 1; stage <= TaskChallengeChapterSystem.LastStage; stage++)
                findings.Require(
                    ChallengeTaskRewardC.GetDataByID(chapter.id, stage) != null,
                    where,
                    $"no reward {stage}"
                );
            foreach (var level in chapter.Stages)
                findings.Require(ChallengeTaskC.OfLevel(level.Value) != null, where, $"{level.Value} has no task");
        }
    }
}
