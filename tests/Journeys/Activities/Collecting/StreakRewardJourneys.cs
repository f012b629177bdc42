/*
 * Covers tokens that come from a streak of merges and tokens that come from reported scene props.
 * Both are gathered as a count within the level, and only a win pays them to the activity. The
 * journeys fix the bet or the table row themselves and then compare the count, the icon and the
 * tokens paid.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Battle;
using static Veltrane.Tests.Journeys.Activities.Collecting.SampleActivity;

namespace Veltrane.Tests.Journeys.Activities.Collecting;

public class StreakRewardJourneys
{
    /// <summary>
    /// Four merges in a row from a 7C, the last of which earns the reward.
    /// </summary>
    private const string Run = "8H 9S 10D JC";

    [Journey]
    public void A_streak_reward_brings_tokens_by_the_bet_which_undo_takes_back_and_a_win_pays(Player player)
    {
        player.GoHome(Player.SketchLevel);
        var activity = Open<StreakRewards>(token: Spins);
        // Must be set before the level starts, as the badge already shows the reward for this bet,
        // 4.
        PlayerDataEntity.Current.BattleDouble = 2;
        player.StartLevel($"{Run} QH", "7C");
        var counter = player.WaitFor<UIDiceCollectActivityIcon>();
        Assert.Equal("4", World.FindAll<StreakTokenBadge>().Last().Node.GetInChildren<Label>()!.Text);

        player.Merge(Run);
        player.WaitUntil(() => counter.Shown == 4);
        // Takes back the JC alone, yet all 4 tokens go, because that card completed the streak.
        // Merging it again below earns them anew.
        player.UndoForFree();
        Assert.Equal(0, counter.Shown);

        player.WinWithStars("JC QH", stars: 3);
        var cell = player.WaitFor<UIBattleResultCollectItem>();
        player.WaitForResult();
        Assert.Equal((8, 8), (cell.Shown, activity.Tokens));
    }

    [Journey]
    [Case(2, 1)]
    [Case(0, 0)]
    public void A_loss_spills_the_tokens_and_pays_nothing(Player player, int shortestStreakPays, int spilt)
    {
        player.GoHome(Player.SketchLevel);
        var activity = Open<StreakRewards>(token: Spins);
        player.StartLevel($"{Run} 3C", "7C");
        player.Merge(Run);
        activity.FActivityCollectData!.CollectNumEveryGame.Id = shortestStreakPays;

        BattleCenter.GameFailed(EEnd_type.settingExit);
        // A short wait, so that the spilt tokens are counted while they are still in the scene.
        player.Wait(0.2f);
        Assert.Equal(spilt, BirthManager.OriginalObj.Children.Count(node => node.Name.Contains("CollectToken")));
        player.WaitForResult();
        Assert.Equal((0, 0), (activity.Tokens, WinsElementCollectSystem.Instance.CurLevelCollectNum));
    }

    [Journey]
    public void Props_count_only_for_an_activity_that_is_bound(Player player)
    {
        var props = SceneElementCollectSystem.Instance;
        player.GoHome(Player.SketchLevel);
        // With no activity bound, the report has to be ignored.
        props.AddNum();
        Assert.Equal(0, props.CurLevelCollectNum);

        var activity = Open<Props>();
        player.StartLevel("8H", "7C");
        // The first reduction meets a count of 0 and must not go below it: 0, 1, 2, 3, 2. A count
        // that went negative would end at 1.
        Array.ForEach(
            [props.ReduceNum, props.AddNum, props.AddNum, props.AddNum, props.ReduceNum],
            (Action report) => report()
        );
        player.WinWithStars("8H", stars: 3);
        Assert.Equal(2, activity.Tokens);
    }
}
