/*
 * Builds the flows for daily tasks, season pass, sign-in, card collection and achievements. Most
 * pass GoHome a prepare callback that fills the progress data, so that the home screen already
 * opens with a reward to collect, and then open the matching panel. Steps claims, and Marks reads
 * the manager's own counts, which are looked up on each call.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Progression.Achievements;
using Veltrane.Game.Progression.Collections;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Progression.Pass;
using Veltrane.Game.Progression.SignIn;

namespace Veltrane.Dev.Kills;

/// <summary>What tasks, pass, sign-in, collection and achievements pay.</summary>
internal static class ProgressionKills
{
    [Kills]
    private static PayingFlow DailyTasks(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome(13, prepare: () => Player.GiveTasks((11, 5), (22, 10), (51, 0)));
                player.Tap("HOME_TASKS");
            },
            Steps = [() => player.TapEach("DAILY_TASK_COLLECT", "ClaimBtn")],
            Marks = () => DailyTasksMangr.tasksData.GetFinishTastCount(),
        };

    /// <summary>
    /// The order of the steps matters: the free reward of step 5 is claimed first, then the pass is
    /// bought, and the premium reward of the same step can be claimed after that. The three marks
    /// follow in the same order, one for each step.
    /// </summary>
    [Kills]
    private static PayingFlow SeasonPass(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome(22, prepare: () => Player.GivePass(step: 5));
                player.Tap("HOME_PASS");
                player.Wait(1);
            },
            Steps =
            [
                () => player.ClaimPassStep(5, "Free"),
                () => player.TapEach("Buy", "STORE_PAY", "ClaimBtn"),
                () => player.ClaimPassStep(5, "Premium"),
            ],
            Marks = () =>
                (
                    PassCheckMangr.passData.NewPassCheckFreeReward.Count,
                    PassCheckMangr.IsFinishPassCheckBuy,
                    PassCheckMangr.passData.NewPassCheckVipReward.Count
                ),
        };

    [Kills]
    private static PayingFlow SignIn(Player player) =>
        new()
        {
            Prepare = () =>
            {
                // The panel is opened directly by its type name once home is reached, so the flow
                // does not depend on a button being there.
                player.GoHome();
                OpenPanelMangr.OpenUIWindow(nameof(DailySignInPanel));
            },
            Steps = [() => player.TapEach("REWARD_CLAIM", "ClaimBtn")],
            Marks = () => DailySignInMangr.signInData.SignInCount,
        };

    /// <summary>
    /// The cards are given before home opens, and bringing them to the collection is left to the
    /// step together with the claim, so both fall between two readings of CollectionCount.
    /// </summary>
    [Kills]
    private static PayingFlow Collection(Player player) =>
        new()
        {
            Prepare = () => player.GoHome(37, prepare: () => Player.GiveCollection(EPokerSuit.Hearts, count: 26)),
            Steps =
            [
                () =>
                {
                    player.BringCollectedCards(24);
                    player.ClaimReward();
                },
            ],
            Marks = () => MasterCollectionMargr.Entity.CollectionCount,
        };

    [Kills]
    private static PayingFlow Achievement(Player player) =>
        new()
        {
            Prepare = () =>
            {
                // Raises the progress of the first achievement record before home loads, so the
                // medals panel opens with a reward ready.
                player.GoHome(22, prepare: () => AchievementMangr.Records[0].finishNum = 100);
                player.Tap("HOME_MEDALS");
            },
            Steps = [() => player.TapEach("REWARD_CLAIM", "ClaimBtn")],
            Marks = () => AchievementMangr.GetAddRewardCount().addRewardCount,
        };
}
