/*
 * Covers the pirate chest activity, where levels bring muskets, muskets fill the chest of the
 * current stage, and a buff doubles what the chest pays. Some journeys play a level from the deck;
 * others change the record or report a result directly to reach a certain stage, time or balance.
 * The record keeps its buff flags, level counts and played levels by stage number, which is why
 * key 1 appears throughout. Muskets beyond a chest's need go on to the next stage.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.PirateChest;
using Veltrane.Game.Battle;
using Veltrane.Tests.Journeys.Activities.Collecting;

namespace Veltrane.Tests.Journeys.Activities;

public class PirateChestJourneys
{
    [Journey]
    public void A_level_takes_a_life_and_its_muskets_open_a_doubled_chest_and_carry_over(Player player)
    {
        var pirate = player.OpenPirateChest(held: 9, counted: 9);
        var lives = player.Lives;
        GameDataCenter.StareSkillList.Add((int)commonRewardType.Hurricane);
        // Two marked cards bring two muskets: 9 + 2 = 11, of which the first chest takes 10 and
        // the next one starts at 1 of 16.
        Player.DealAdventureSketch("8H 9S", "7C 2D", SampleActivity.Markable(0, 1));
        player.StartPirateLevel();
        Assert.Equal(lives - 1, player.Lives);
        // Hurricane is in the skill list, yet the field must still hold both dealt cards when the
        // level begins.
        Assert.Equal(["8H", "9S"], player.FieldCards);

        player.Merge("8H 9S");
        player.WaitForResult();
        Assert.False(player.CanTap("STAGE_BUTTON_RETRY"));
        player.LeaveResult();
        // Read after the result has been left, so that the 1,600 coins below come from the doubled
        // chest alone.
        var coins = player.Coins;
        player.ClaimReward();

        player.WaitToSee("1/16");
        Assert.Equal(
            (2, 1, coins + 1600, false),
            (pirate.StageNumber, pirate.Tokens, player.Coins, pirate.IsBuffInEffect)
        );
    }

    [Journey]
    public void A_chest_that_was_filled_while_it_was_doubled_stays_so_until_it_is_opened(Player player)
    {
        var record = player
            .StartActivity<PirateTreasureChestActivitySystem>(EGameActivityId.PirateTreasure, tokens: 10)
            .Record!;
        (record.BuffInEffect[1], record.buffOpenTime) = (true, 1);
        var coins = player.Coins;

        player.TapEntrance(EGameActivityId.PirateTreasure);
        player.ClaimReward();

        Assert.Equal(coins + 1600, player.Coins);
    }

    /// <summary>
    /// The limit is tried from both sides. The negative case puts the start five minutes into the
    /// future, as after the clock was set back, and the buff must not count as running then either.
    /// </summary>
    [Journey]
    [Case(19, true)]
    [Case(21, false)]
    [Case(-5, false)]
    public void The_buff_lasts_twenty_minutes_and_comes_once_a_stage(Player player, int minutesAgo, bool isRunning)
    {
        var pirate = player.OpenPirateChest();
        var record = pirate.Record!;
        Win();
        // Times are in milliseconds. Moving the start back ages the buff without waiting, and the
        // pause that follows lets the open deck notice it.
        record.buffOpenTime -= minutesAgo * TimeSpan.MillisecondsPerMinute;

        player.Wait(1.5f);
        // This win counts as a level, but it must not start the buff again within the stage.
        Win();

        Assert.Equal((isRunning, 2), (pirate.IsBuffInEffect, record.StageLevels[1]));

        void Win() =>
            ((ILevelResultListener)pirate).OnLevelResult(
                new(EGameMode.PirateTreasureChest, 0, IsWin: true, 3, HadStars: false, Coins: 0)
            );
    }

    [Journey]
    public void A_stage_draws_each_of_its_levels_before_any_comes_again(Player player)
    {
        var pirate = player.OpenPirateChest();
        var record = pirate.Record!;
        List<(int, int)> drawn = [];
        while (drawn.Count < 4)
        {
            drawn.Add((record.GameLevelId, record.MusketCount));
            // A level id of 0 makes the refresh draw a new level; otherwise the current one would
            // stay.
            record.GameLevelId = 0;
            pirate.RefreshLevelInfo();
        }

        // The draw order is random, so the list is sorted before it is compared. Four different
        // ids show that none came twice.
        Assert.Equal([(22011, 7), (22012, 8), (22013, 7), (22014, 8)], drawn.Order());
        // The loop ends on a fifth draw, which finds all levels used and starts the list again
        // with itself as the only entry.
        Assert.Equal([record.GameLevelId], record.curStagePlayLevels[1]);
    }

    [Journey]
    public void Without_a_life_the_start_costs_coins_and_without_those_it_is_refused(Player player)
    {
        var price = StageInfoC.GetDataById(player.OpenPirateChest().Record!.GameLevelId)!.challengeStartCoins;
        PlayerItemManager.SetChangeItemCount(commonRewardType.life, -player.Lives);
        // One coin short is the closest refusal; the exact price further down must be enough and
        // leave nothing.
        PlayerItemManager.ResetItemCount(commonRewardType.coin, price - 1);
        player.Tap("startgame");
        player.Wait(3);
        Assert.Equal((price - 1, false), (player.Coins, BattleCenter.CurBattling));

        PlayerItemManager.ResetItemCount(commonRewardType.coin, price);
        player.StartPirateLevel();

        Assert.Equal(0, player.Coins);
    }

    [Journey]
    public void Closing_the_deck_loses_no_chest_and_the_last_one_ends_the_run(Player player)
    {
        // Stage 5 needs 32 muskets and the last stage 40, so both chests are covered from the
        // start.
        var pirate = player.OpenPirateChest(stage: 5, held: 32 + 40);
        var coins = player.Coins;
        player.WaitUntil(() => pirate.StageNumber == 6);
        // Closing without a claim must still pay the 2,600 coins of the chest that has already
        // been opened.
        player.Tap("Close");
        player.WaitUntilGone<PirateTreasureChestActivityPanel>();
        Assert.Equal(coins + 2600, player.Coins);

        player.TapEntrance(EGameActivityId.PirateTreasure);
        // The run is over before the last reward is claimed. The deck can then no longer be
        // closed, and the claim brings the remaining 5,000 coins.
        player.WaitUntil(() => pirate.State == EActivityState.EActivityHide);
        player.Step();
        Assert.False(player.CanTap("Close"));
        player.TapEach("REWARD_CLAIM", "ACTIVITY_CONTINUE");

        Assert.Equal((coins + 7600, 0, EActivityState.EActivityHide), (player.Coins, pirate.Tokens, pirate.State));
    }
}
