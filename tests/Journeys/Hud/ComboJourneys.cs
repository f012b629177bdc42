/*
 * Tests the combo strip of the battle screen: runs of merged cards light slots, a full strip pays
 * the current task, and the next task takes its place. Start lays out a known field and a fixed
 * list of tasks. Most journeys then merge a run, undo or tap quickly, and compare the strip and
 * the payment. Waits are part of the checks, since prizes are credited, shown and landed at
 * different times.
 */
using System.Globalization;
using Veltrane.Game.Battle;
using static Veltrane.Dev.Driver.Player;

namespace Veltrane.Tests.Journeys.Hud;

public class ComboJourneys
{
    /// <summary>
    /// These numbers are handed to SetComboTasks, which sets the tasks in the order given; after
    /// the last one the first returns. Two of them need four cards and WildForFive needs five.
    /// </summary>
    private const int CoinsForFour = 1;
    private const int CardForFour = 4;
    private const int WildForFive = 8;

    private static UIBattelPanel Panel => UIBattelPanel.Instance;

    /// <summary>
    /// Hearts and diamonds are both red, so the first run is of one colour and pays double; the
    /// spade in the second makes it mixed.
    /// </summary>
    [Journey]
    [Case("2H 3D 4H 5D", 2)]
    [Case("2H 3S 4H 5D", 1)]
    public void A_coin_task_pays_double_for_one_colour_and_an_undo_takes_it_back(Player player, string run, int factor)
    {
        Start(player, $"{run} KS", CoinsForFour, WildForFive);
        var prize = (int)(ConstConfig.mData.solitaireCoin * GameDataCenter.StageInfoData!.challengeStartCoins);
        var before = player.Coins;

        player.Merge(run);
        player.Wait(4);
        // Merged cards earn coins of their own. Taking away CurRewardCoin leaves just the task's
        // prize.
        Assert.Equal(prize * factor, player.Coins - before - BattleRewardCoin.CurRewardCoin);
        Assert.Equal((0, 5), (LitComboSlots, Panel.GetCurNeedComboCount()));
        Assert.True(player.Sees(Kit.Grouped(player.Coins)));

        player.UndoForFree();
        player.Wait(1);
        Assert.Equal(before + BattleRewardCoin.CurRewardCoin, player.Coins);
        // Undoing the fourth card returns to three lit slots with one card missing, and the prize
        // is gone while the coins of the other cards stay.
        Assert.Equal((3, 1), (LitComboSlots, Panel.GetCurNeedComboCount()));
    }

    [Journey]
    public void The_balance_shown_never_falls_and_rises_by_a_prize_only_when_that_has_landed(Player player)
    {
        Start(player, "2H 3D 4H 5D 6H KS", CoinsForFour, WildForFive);
        var counter = Panel.pkUIBtnCoin.Node.GetAllInChildren<Label>().First(label => label.IsLive);
        List<int> shown = [player.Coins];

        player.Merge("2H 3D 4H 5D");
        for (var step = 0; step < 300; step++)
        {
            // The extra card is tapped while the prize is still on its way, so two gains overlap
            // in the counter.
            if (step == 60)
                player.TapNow(Card("6H").Find()!);
            player.Step();
            shown.Add(int.Parse(counter.Text, NumberStyles.AllowThousands, CultureInfo.InvariantCulture));
        }

        // A list equal to its sorted copy never fell.
        Assert.Equal(shown.Order(), shown);
        // 120 steps in, the counter may have grown by card coins only; the prize must not show
        // yet.
        Assert.InRange(shown[120], shown[0], shown[0] + BattleRewardCoin.CurRewardCoin);
        Assert.Equal(player.Coins, shown[^1]);
    }

    [Journey]
    public void The_quickest_undo_of_a_task_leaves_it_the_current_one(Player player)
    {
        Start(player, "2H 3S 4H 5D KS", CoinsForFour, WildForFive, CardForFour);
        player.Merge("2H 3S 4H");
        var coins = player.Coins;

        player.TapNow(Card("5D").Find()!);
        // Two steps leave the payment hardly begun when the undo arrives. The task must again need
        // one card, and merging 5D once more must complete it.
        player.Step(2);
        player.UndoForFree();
        player.Wait(3);
        Assert.Equal((coins, 3, 1), (player.Coins, LitComboSlots, Panel.GetCurNeedComboCount()));

        player.Merge("5D");
        player.Wait(1);
        Assert.Equal(5, Panel.GetCurNeedComboCount());
    }

    [Journey]
    public void A_draw_empties_the_strip_and_undoing_it_lights_the_run_again(Player player)
    {
        Start(player, "2H 3S KS", CardForFour);
        player.Merge("2H 3S");
        player.Draw();
        player.Wait(0.5f);
        Assert.Equal(0, LitComboSlots);

        player.UndoForFree();
        Assert.Equal(2, LitComboSlots);
    }

    [Journey]
    public void Cards_earned_by_the_last_move_are_paid_in_their_own_state_before_the_win(Player player)
    {
        // No card is left after 5S, so the same move completes the task and clears the field. The
        // payment needs its own state or the win would overtake it.
        Start(player, "2H 3S 4H 5S", CardForFour);
        player.Merge("2H 3S 4H");

        player.TapNow(Card("5S").Find()!);

        player.WaitUntil(() => GameMain.CurGameFsmState == EGameFsmState.PayComboReward);
        player.WaitForResult();
    }

    /// <summary>
    /// Eight cards complete two tasks of four. A coin task in second place leaves one earned card,
    /// a second card task makes it two.
    /// </summary>
    [Journey]
    [Case(CoinsForFour, 1)]
    [Case(CardForFour, 2)]
    public void A_quick_hand_gets_the_cards_of_one_task_although_the_next_is_paid_meanwhile(
        Player player,
        int nextTask,
        int earned
    )
    {
        Start(player, "2H 3S 4H 5S 6H 7S 8H 9S", CardForFour, nextTask);
        var cards = player.CardsToDraw;

        foreach (var card in player.FieldCards)
        {
            player.TapNow(Card(card).Find()!);
            player.Wait(0.2f);
        }
        player.WaitForResult();

        Assert.Equal(cards + earned, GameDataCenter.GetFieldDealCardCount);
    }

    [Journey]
    public void Card_tasks_deal_their_cards_and_the_cycle_comes_round(Player player)
    {
        Start(player, "2H 3S 4H 5S 6H 7S 8H 9S/10H KS", CardForFour, WildForFive);
        var cards = player.CardsToDraw;

        player.Merge("2H 3S 4H 5S");
        Assert.Equal(cards + 1, player.CardsToDraw);
        player.Merge("6H 7S 8H 9S 10H");
        player.Wait(1);

        // The first four cards bring one card and the next five a wild one. The cycle is then back
        // at the task that needs four.
        Assert.Equal(cards + 2, player.CardsToDraw);
        Assert.Equal(4, Panel.GetCurNeedComboCount());
    }

    [Journey]
    public void Stars_count_at_once_light_as_the_slider_reaches_them_and_start_over_with_the_level(Player player)
    {
        Start(player, "2H 3S KS QS", CardForFour);
        Assert.Equal(4 * ConstConfig.mData.starStage, Panel.maxBranch);

        // The last share is lower than the one before, so stars must also go out again.
        foreach (var (share, stars) in ((float, int)[])[(ConstConfig.mData.starStageOne, 1), (1.5f, 3), (0.75f, 2)])
        {
            var litBefore = Panel.starSlider.LitStars;
            // Rounding up keeps the score from falling just short of the share it should reach.
            EventListenerManager.Trigger(
                EGameEvet.SynStarScore,
                null,
                new EventInt((int)MathF.Ceiling(share * Panel.maxBranch))
            );
            // The count changes within the event, while the slider still shows its earlier stars.
            Assert.Equal((stars, litBefore), (UIBattelPanel.StarCount, Panel.starSlider.LitStars));
            player.Wait(5);
            Assert.Equal(stars, Panel.starSlider.LitStars);
        }

        player.StartLevel("2H KS", "AC 3D");
        Assert.Equal((0, 0), (UIBattelPanel.StarCount, Panel.starSlider.LitStars));
    }

    /// <summary>
    /// AC lies open at the start, so a run can begin with 2H. A KS in the field fits no run and
    /// keeps the level from being won.
    /// </summary>
    private static void Start(Player player, string field, params int[] tasks) =>
        player.StartLevel(field, "AC JD JH", edit: _ => SetComboTasks(tasks));
}
