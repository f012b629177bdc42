/*
 * Follows the piggy bank from its first coins to its sale, its end and its next run. Wins add
 * coins up to a capacity, a purchase pays them out, and the time windows remind the player of it.
 * Most journeys begin with StartPiggyBank, then either play a level through Play or call the
 * activity directly when only its arithmetic matters. The bank's count lives in the static
 * StorageCoinMangr.entity and is read back through Banked, while runs and purchases also depend on
 * PlayerDataEntity.Current and the activity manager.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.CoinPusher;
using Veltrane.Game.Activities.PiggyBank;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Activities;

public class PiggyBankJourneys
{
    private const EGameActivityId Id = EGameActivityId.StorageCoin;

    [Journey]
    public void A_reminder_that_was_put_off_lapses_once_the_player_has_been_inside(Player player)
    {
        var (bank, queue) = (player.StartPiggyBank(coins: 100), WindowsTaskManager.Instance);
        PlayerDataEntity.Current.LoginCheckStorage = true;
        bank.CheckToHomeOpen(isBattle: false);
        // Shows that the conditions for a reminder are met, without which its absence at the end
        // would prove nothing.
        Assert.True(queue.IsWaiting(QueueID.StorageCoinOngoingPanel));
        queue.ClearData();

        player.TapEntrance(Id);
        player.WaitFor<StorageCoinActivityPanel>();
        player.Tap("Close");
        player.WaitUntilGone<StorageCoinActivityPanel>();
        // Repeats the arrival on the map by hand, which gives the queue its chance to bring the
        // reminder back.
        queue.NoteArrival();
        queue.OpenNextWindow();

        Assert.False(player.TryWaitUntil(player.IsActive<StorageCoinOngoingPanel>, seconds: 3));
    }

    /// <summary>
    /// Reads the count through the system instead of the entity that the journeys write to.
    /// </summary>
    private static int Banked => StorageCoinSystem.Coins;

    [Journey]
    public void A_win_adds_less_the_fuller_the_bank_is(Player player)
    {
        var bank = player.StartPiggyBank(coins: 0, prepare: HoldHundredThousand);

        // A win of 1,000 counts three times at 40,000, twice at 60,000 and once at 90,000. At
        // 99,500 the sum would be 100,500 and is cut to the capacity. The full case comes last
        // because the next check relies on it.
        Assert.Equal([43_000, 62_000, 91_000, 100_000], ((int[])[40_000, 60_000, 90_000, 99_500]).Select(AfterWin));
        Assert.Equal((1, 1), (StorageCoinMangr.entity.IsFull, bank.Record!.FullCount));
        // A full bank takes nothing more and does not show itself before the result. The tuple is
        // evaluated from left to right, so the win comes before the question.
        Assert.Equal((100_000, false), (AfterWin(before: 100_000), bank.ShowBeforeResult()));

        ActivityCoinRewardbetC.SetRows(
            new()
            {
                [1] = new()
                {
                    id = 1,
                    levelId = 1,
                    coinRewardbet = 12_000,
                },
            }
        );
        int[] capacities = [.. ((int[])[200, 201]).Select(CapacityFrom)];
        // The same row is in force for both levels, yet the rate counts only above level 200:
        // 100,000 × 1.2 = 120,000.
        Assert.Equal([100_000, 120_000], capacities);

        int AfterWin(int before)
        {
            // Setting the count before each win keeps the cases independent of one another.
            StorageCoinMangr.entity.StorageCoinCount = before;
            bank.OnLevelResult(new(EGameMode.Normal, 16, IsWin: true, 1, HadStars: true, Coins: 1_000));
            return Banked;
        }

        int CapacityFrom(int level)
        {
            bank.Record!.LevelId = level;
            return bank.Capacity;
        }
    }

    [Journey]
    public void A_win_fills_the_bank_before_the_result_and_buying_pays_it_out(Player player)
    {
        var bank = player.StartPiggyBank(coins: 1_000);
        Play(player, level: 18);

        player.WinWithStars("8H 9S", stars: 1);
        // A low bank counts the level's coins three times, on top of the 1,000 it started with.
        // This is checked before the result is left, because the bank has to be filled by then.
        var banked = 1_000 + 3 * GameDataCenter.ResultInfo!.maxCoin;
        Assert.Equal(banked, Banked);
        player.LeaveResult();
        player.WaitFor<LevelRewardPanel>();
        player.Tap("Collect");

        // Its first coins make it show itself.
        player.WaitFor<StorageCoinActivityPanel>();
        Assert.Single(pkUIHomePanel.Instance.Node.GetAllInChildren<UIStorageCoinBtn>());
        // Read after the level's own reward has been collected, so that only the bank's payout is
        // measured.
        var coins = player.Coins;
        player.Buy("$2.99");
        player.Tap("REWARD_CLAIM");
        player.WaitUntilGone<BrokenPiggyPanel>();

        Assert.Equal((coins + banked, 0), (player.Coins, Banked));
        Assert.Equal((EActivityState.EActivityHide, null), (bank.State, pkUIHomePanel.ActivityEntrance(Id)));
    }

    [Journey]
    public void A_bank_is_sold_once_however_late_it_bursts(Player player)
    {
        player.StartPiggyBank(coins: 5_000);
        player.TapEntrance(Id);
        // Without the server the purchase is made but stays unverified, and the bank cannot burst
        // yet.
        player.StopServer();
        player.Buy("$2.99");
        player.WaitUntil(() => player.CanTap("Close"));

        // The price must be out of reach in the meantime, or the same bank could be bought twice.
        Assert.False(player.CanTap("$2.99"));
        player.RestartServer();
        player.WaitFor<BrokenPiggyPanel>();
        player.WaitUntilGone<StorageCoinActivityPanel>(seconds: 1);
    }

    [Journey]
    public void A_lost_level_adds_nothing_and_an_empty_bank_cannot_be_bought(Player player)
    {
        player.StartPiggyBank(coins: 0);
        player.TapEntrance(Id);
        // An empty bank still opens, but its buy button does not react.
        Assert.False(player.WaitFor<StorageCoinActivityPanel>().Node.FindDeep("Buy")!.Require<Button>().Interactable);
        player.Tap("Close");
        Play(player, level: 18);

        player.GiveUp();
        player.WaitForResult();

        Assert.Equal(0, Banked);
    }

    /// <summary>
    /// Launches are 25 hours apart, so each falls on a new day. Three gaps make 75 hours, which
    /// stays within the 90 that are scheduled.
    /// </summary>
    [Journey(Launches = 4, MinutesBetweenLaunches = 25 * 60)]
    public void The_guide_leads_in_and_then_each_day_has_its_reminder(Player player)
    {
        player.LeaveGuides(EGuideID.StorageCoinBtn);
        player.Schedule(Id, timeLeft: TimeSpan.FromHours(90));
        player.GivePast(level: 18);
        player.StartUp();
        if (player.Launch == 1)
            player.Tap("PiggyEntrance");
        else
        {
            player.WaitUntil(() => PassOtherPopups(player));
            // Launch 2 takes the first title, launch 3 the second and launch 4 the third.
            player.WaitToSee(((string[])["Piggy Bank", "Full to the brim!", "Last chance!"])[player.Launch - 2]);
            player.Tap("ACTIVITY_GO");
        }

        var bank = player.WaitFor<StorageCoinActivityPanel>().Activity;
        // Filling the bank on the second launch is what makes the third one announce that it is
        // full.
        if (player.Launch == 2)
            bank.Deposit(levelCoins: 50_000, stars: 3);
    }

    [Journey]
    public void The_bank_brings_the_tokens_of_a_running_activity_for_as_long_as_that_runs(Player player)
    {
        // The record is made up and the journey keeps hold of it, so changing its state later is
        // enough to end the other activity.
        var pusher = new PushCoinActivityData
        {
            ActivityId = (int)EGameActivityId.PushCoin,
            State = EActivityState.EActivityOpen,
        };
        player.StartPiggyBank(
            coins: 5_000,
            prepare: () =>
            {
                // Without its panel the calendar leaves the made-up record alone.
                GameActivityC.Infos.GetValueOrDefault(pusher.ActivityId)?.activityPanelName = "";
                ActivityEntity.Current.AddActivityData(pusher);
            }
        );
        player.TapEntrance(Id);
        player.WaitFor<BindingActivityItem>();

        pusher.State = EActivityState.EActivityEnd;

        // The open panel has to notice the end by itself within about a second and drop the
        // binding too.
        player.WaitUntilGone<BindingActivityItem>(seconds: 1.1f);
        Assert.Equal(0, StorageCoinMangr.entity.StorageBingingActivityId);
    }

    [Journey]
    public void A_bank_that_is_bought_but_not_yet_paid_is_not_emptied_by_the_next_run(Player player)
    {
        var bank = player.StartPiggyBank(coins: 5_000);
        bank.CloseActivity();
        // An entry with the bank's BuyID stands for a purchase that is still being verified. As
        // long as it is listed, the next run must not open, because opening empties the bank.
        PlayerDataEntity.Current.VerificationInfos = [new() { BuyItemId = bank.BuyID }];

        GameActivitySystemManager.UpdateActivityState();
        Assert.Equal((false, 5_000), (bank.CheckOpen(), Banked));
        PlayerDataEntity.Current.VerificationInfos = [];
        GameActivitySystemManager.UpdateActivityState();

        Assert.Equal((true, 0), (bank.CheckOpen(), Banked));
    }

    [Journey]
    public void A_bank_left_open_into_the_next_run_sells_nothing(Player player)
    {
        var bank = player.StartPiggyBank(coins: 5_000);
        player.TapEntrance(Id);
        player.WaitFor<StorageCoinActivityPanel>();

        // Nothing is tapped from here on: the game starts the next run by itself, and the panel of
        // the old run has to go, since its offer no longer holds.
        bank.CloseActivity();
        player.WaitUntil(bank.CheckOpen, seconds: 3.2f);

        player.WaitUntilGone<StorageCoinActivityPanel>();
    }

    [Journey]
    public void After_its_time_the_entrance_only_says_goodbye(Player player)
    {
        var bank = player.StartPiggyBank(coins: 5_000);
        // Marks the visit directly, as this journey never opens the panel before the time is up.
        bank.MarkEntered();
        player.PassTime(bank.GetCountDownTime());

        player.TapEntrance(Id);
        player.Tap("ACTIVITY_CONTINUE");

        Assert.Equal((EActivityState.EActivityEnd, null), (bank.State, pkUIHomePanel.ActivityEntrance(Id)));
    }

    /// <summary>
    /// One entry in each list gives a single size of bank, which makes the capacity 100,000 for the
    /// arithmetic above. Handed over as prepare, since it changes the shared config row.
    /// </summary>
    private static void HoldHundredThousand() =>
        GameActivityC.Infos[(int)Id].specialParam = """{"OpenBuyCoin":[50000],"MaxCoin":[100000],"BuyID":[1401]}""";

    private static void Play(Player player, int level)
    {
        // The 7C, 8H and 9S form a run, so the field can be cleared without drawing; giving up
        // works on the same deal.
        player.DealSketch(level, field: "8H 9S", pile: "7C 2D 2S");
        player.OpenStartPanel(level);
        player.PressPlay();
    }

    /// <summary>Closes whatever else a new day brings, until the bank's reminder is up.</summary>
    private static bool PassOtherPopups(Player player)
    {
        // Asked first, so that the reminder is not removed along with the other windows.
        if (player.IsActive<StorageCoinOngoingPanel>())
            return true;
        if (UIManager.Instance.CurTopUICount > 0 && MapPanel.IsMapLoadFinish)
        {
            // Removes one window per call and asks the queue for the next. The caller polls until
            // the answer is true, and nothing is touched while the map is still loading.
            UIManager.Instance.RemvoeCurTopRootUI();
            WindowsTaskManager.Instance.OpenNextWindow();
        }
        return false;
    }
}
