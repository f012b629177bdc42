/*
 * Covers activities whose tokens lie on marked cards of the field. Each journey opens one or more
 * sample activities from the map, then starts a sketched level in which Markable frees chosen
 * cards for marking. During the level the tokens gathered are only a running count,
 * CurLevelCollectNum, which merges raise and undo lowers. A win turns that count into tokens of
 * the activity, and a loss drops it. Table rows, bets and records are edited before the level
 * starts, because the marks are dealt from them.
 */
using Veltrane.Game.Activities;
using static Veltrane.Tests.Journeys.Activities.Collecting.SampleActivity;

namespace Veltrane.Tests.Journeys.Activities.Collecting;

public class MarkedCardJourneys
{
    private static CardElementCollectSystem Collection => CardElementCollectSystem.Instance;

    /// <summary>
    /// Counts the mark objects alive in the scene, not the cards that were meant to get one.
    /// </summary>
    private static int Marks => World.FindAll<CardCollectActivityControllerBasic>().Count;

    [Journey]
    public void A_win_pays_the_count_times_its_bets_and_the_result_shows_each_step(Player player)
    {
        player.GoHome(Player.SketchLevel);
        // A single entry makes the draw certain, so the one marked card is worth 7.
        var activity = Open<MarkedCards>(edit: row => row.CollectCount = [new() { Num = 7, Pro = 1 }]);
        var second = Open<MarkedCards>(901, Spins);
        // The first step gives 7 x 1.5 = 10.5, shown as 10, and the 1.2 for two stars then leads
        // to 12. Starbet[1] belongs to two stars.
        var bets = ActivitycollectbetC.Infos[CollectRules.CardBetRow];
        (bets.Passbet[0].Value, bets.Starbet[1].Value) = (1.5f, 1.2f);
        player.StartLevel("8H 9S", "7C", Markable(0));

        player.WinWithStars("8H 9S", stars: 2);
        // The whole sum is booked before the result plays its steps, so leaving early can't cost
        // tokens. The second activity, open at the same time, gets nothing.
        Assert.Equal((12, 0), (activity.Tokens, second.Tokens));

        var cell = player.WaitFor<UIBattleResultCollectItem>();
        player.WaitToSee("Level won x1.5");
        Assert.Equal(7, cell.Shown);
        player.WaitToSee("Stars x1.2");
        Assert.Equal(10, cell.Shown);
        player.WaitForResult();
        Assert.Equal((12, 12), (cell.Shown, activity.Tokens));
        Assert.Equal((12, 1), (activity.Record!.collectNum, activity.Record.WinCount));
    }

    [Journey]
    public void Undo_takes_back_what_its_merge_drew_and_a_loss_pays_nothing(Player player)
    {
        player.GoHome(Player.SketchLevel);
        // The entry for 9 has a chance of 0, so a marked card may draw 1 or 4 only, as the loop
        // below checks.
        var activity = Open<MarkedCards>(edit: row =>
            row.CollectCount = [new() { Num = 1, Pro = 1 }, new() { Num = 4, Pro = 1 }, new() { Num = 9, Pro = 0 }]
        );
        // Starts the streak at 1, since otherwise the 0 expected after the loss would prove
        // nothing.
        activity.Record!.AddWinCount();
        player.StartLevel("8H 9S 10D JC 3C", "7C 2D", Markable(0, 1, 3));
        var counter = player.WaitFor<UICollectActivityIcon>();

        // Holds the count from before each merge. A stack is enumerated from the last push to the
        // first, which is the order in which undo takes the merges back.
        Stack<int> counts = [];
        foreach (var card in (string[])["8H", "9S", "10D", "JC"])
        {
            counts.Push(counter.Shown);
            player.Merge(card);
            // The counter rises when the token lands, so the flight has to be over before it is
            // read.
            player.Wait(CardElementCollectSystem.FlightTime);
            Assert.Contains(counter.Shown - counts.Peek(), card == "10D" ? [0] : (int[])[1, 4]);
        }
        foreach (var before in counts)
        {
            player.UndoForFree();
            Assert.Equal(before, counter.Shown);
        }

        // Gathers something again, so that the loss has a count to throw away.
        player.Merge("8H");
        Assert.NotEqual(0, Collection.CurLevelCollectNum);
        player.GiveUp();
        player.WaitForResult();
        Assert.Equal((0, 0, 0), (activity.Tokens, activity.Record.WinCount, Marks));
    }

    [Journey]
    public void A_shot_card_pays_its_token_and_a_wild_king_takes_over_that_of_the_card_he_replaces(Player player)
    {
        const int king = 1001;
        player.GoHome(Player.SketchLevel);
        Open<MarkedCards>();
        player.StartLevel("8H+BowAndArrow 3C KS", "7C 2D", Markable(1, 2));
        player.Merge("8H");
        // The 8H carries the arrow but no mark, so the count of 1 comes from the card that was
        // shot.
        Assert.Equal((1, 2), (Collection.CurLevelCollectNum, Marks));
        player.UndoForFree();
        Assert.Equal((0, 2), (Collection.CurLevelCollectNum, Marks));

        // The two open cards have given faces and stay plain, which leaves the two hidden ones to
        // be marked. The king replaces one of them, and merging him must bring that card's token.
        player.EnterLevel(Player.SketchLevel, () => LevelSketch.Build("8H/? 9S/?", "7C 2D"));
        player.BringBoosters(king);
        player.WaitForPlay();
        Assert.Equal(2, Marks);
        player.Merge("8H Joker");
        Assert.Equal(1, Collection.CurLevelCollectNum);
    }

    [Journey]
    public void The_bet_button_raises_the_number_of_marked_cards_until_the_activity_ends(Player player)
    {
        player.GoHome(30, coins: 100_000);
        var activity = Open<MarkedCards>(edit: row => (row.startEff, row.startEffDuration) = ("CollectStart", 1));
        ConstConfig.mData.giftcardActivity = "6,900";
        player.OpenStartPanel(30);
        player.Tap("Bet");
        Assert.Contains("10", player.Texts);
        player.PressPlay();
        Assert.Equal(10, Marks);

        // Ends the activity in the middle of a level. The retry must then offer no bet, mark no
        // card and show no icon.
        activity.CloseActivity();
        player.GiveUp();
        player.RetryFromResult();
        player.Wait(1);
        Assert.False(player.CanTap("Bet"));
        player.PressPlay();
        Assert.Equal((0, false), (Marks, player.IsActive<UICollectActivityIcon>()));
    }

    [Journey]
    public void Only_plain_cards_are_marked_and_only_while_there_is_something_to_earn(Player player)
    {
        const int withThreeStars = 8;
        player.GoHome(Player.SketchLevel);
        var activity = Open<MarkedCards>();
        // Only two of these cards qualify: given faces, the Joker and cards with an extra are
        // passed over.
        player.StartLevel("?/? 8H Joker ?+Seaweed ?~a ?~a", "7C 2D");
        Assert.Equal(2, Marks);

        player.StartLevel("? ?", "7C 2D", level: withThreeStars);
        Assert.Equal(0, Marks);

        // Puts progress at the goal of the activity's row, after which nothing is left to earn.
        activity.Record!.collectNum = activity.FActivityCollectData!.CollectItem.Num;
        player.StartLevel("? ?", "7C 2D");
        Assert.Equal(0, Marks);
    }

    [Journey]
    public void An_activity_may_set_a_cards_worth_warn_on_leaving_and_pay_a_level_only_once(Player player)
    {
        player.GoHome(Player.SketchLevel, coins: 100_000);
        player.LeaveGuides((EGuideID)300);
        // Clears the record of guide 300, so that the guide can appear in this level.
        PlayerGuideDataEntity.Current.ClearDataByID(300);
        var activity = Open<PlannedCards>(edit: row => row.guidId = 300);
        player.StartLevel("8H 9S", "7C", Markable(0));
        player.Tap("End");
        player.WaitFor<ContinuousWinActivityExit>();
        player.Tap("Play on");
        player.Merge("8H");
        player.WaitToSee("Starfish!");
        player.FollowGuide();
        player.WinWithStars("9S", stars: 1);
        // The activity plans four cards, and one is worth 10 / 4 = 2 in whole numbers. Only one
        // card was marked, so 2 is the full pay.
        Assert.Equal(2, activity.Tokens);

        // The same level again: PlannedCards credits no replays, so no card is marked.
        player.StartLevel("8H 9S", "7C", Markable(0));
        Assert.Equal(0, Marks);
    }

    [Journey]
    [Case(10.5f, 1)]
    [Case(12.1f, 0)]
    public void A_timed_mark_counts_only_before_its_time_is_up_and_stays_counted(Player player, float wait, int count)
    {
        player.GoHome(Player.SketchLevel);
        Open<TimedCards>();
        player.StartLevel("8H/9S KS", "7C 2D", Markable(1));
        player.Merge("8H");
        var mark = player.WaitFor<CardCollectActivityAdditionalEffectController>();
        // None of the waits up to the closing of the exit panel may use up the mark's time: undo
        // covers the card and starts its clock afresh, and the panel holds it for 15 seconds. If
        // the first 8 seconds still counted, 8 + 10.5 would be past the limit, which lies between
        // 10.5 and 12.1.
        player.Wait(8);
        player.UndoForFree();
        player.Wait(8);
        player.TapNow(Card("8H").Find()!);
        player.WaitUntil(() => mark.State == CardCollectActivityAdditionalEffectState.Idle);
        OpenPanelMangr.OpenExitLevelPanel();
        player.Wait(15);
        UIManager.Instance.RemvoeCurTopRootUI();

        player.Wait(wait);
        // The mark object is still there after its time is up, when it no longer counts.
        Assert.True(mark.IsAlive());
        player.Merge("9S");
        // Undoing and repeating the merge must neither lose the token nor count it twice.
        player.UndoForFree();
        player.Merge("9S");
        Assert.Equal((count, 0), (Collection.CurLevelCollectNum, Marks));
    }
}
