/*
 * Carries a collection from the tap to the windows after it. CollectBtn advances the bar, fixes
 * the amounts and restarts the clock at once; when the bar has filled, PayMilestone runs first if
 * a box was reached, and then PayGift closes the window and queues the reward. FollowUp is handed
 * to that reward as its callback. The coins are registered as owed before any animation, so later
 * steps pass them on and do not work them out again.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Home;

// The course of a collection: the bar, a milestone box, the gift itself, and what follows it.
public sealed partial class UICollectCoin
{
    internal const string CoinSource = "timingCoin";

    private const int Coins = (int)commonRewardType.coin;

    private static readonly Milestone[] Milestones = [new("Box1", "box1", 3, 1000), new("Box2", "box2", 6, 3000)];

    public void CollectBtn()
    {
        // A second tap during the animation would advance the bar and owe the gift again.
        if (clickBtn)
            return;

        clickBtn = true;
        UI["Collect"].Active = UI["Watch"].Active = false;
        // A bar that is full already stays so: its box is still owed.
        Player.BoxColloctCount = Math.Min(Player.BoxColloctCount + 1, collection.collectNum);
        Player.ReceiveCanGetReason = 0;
        // Only an exact count pays: going from 2 to 3 finds Box1 with 1000 coins, while going on
        // to 4 finds none.
        var box = Array.Find(Milestones, milestone => milestone.Count == Player.BoxColloctCount);
        var boxCoins = box == null ? null : OwedRewards.Owe(new GeneralItemData(Coins, box.Coins));
        // Has to come before GetCoinDouble is cleared, since the video bonus is read from it. The
        // gift is a value, so the copy taken here keeps the bonus for PayGift.
        var (gift, giftCoins) = (TimedCoinGift.Current, OwedRewards.Owe(new GeneralItemData(Coins, GetCoinNum())));
        Player.GetCoinDouble = 0;
        TimingCoinSystem.Restart();
        boxSlider
            .FillTo(BoxShare, 1)
            .OnComplete(() =>
            {
                if (box == null)
                    PayGift(gift, giftCoins);
                else
                    PayMilestone(box, boxCoins!, () => PayGift(gift, giftCoins));
            });
    }

    /// <summary>The coins to credit. Each call reports them, so it is for the payment only.</summary>
    private static int GetCoinNum()
    {
        var gift = TimedCoinGift.Current;
        var vipCoins = GameVipMangr.Instance.GetBenifitReward(gift.Base, EBenifitType.EBenifit7) - gift.Base;
        TGATrackManager.TGATrackEvent(ETGAEvent.recover_vip, new() { ["vip_coin"] = vipCoins });
        FireBaseManager.SubscribeAsync(PushTopics.CoinsRecovered);
        TGATrackManager.AddCoinEvent(CoinSource, gift.Total);
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte19, 0, 1);
        return gift.Total;
    }

    private static void FollowUp(FMapCollectData collected)
    {
        // Cleared before the event, because the widget's handler reads this flag to choose the
        // container.
        Player.CollectLastReward = false;
        EventListenerManager.Trigger(EGameEvet.UITimingIconRefresh);
        if (!Player.BoxGuideIsShow)
        {
            Player.BoxGuideIsShow = true;
            var queue = WindowsTaskManager.Instance;
            queue.InsertWindowInfo(queue.GetTaskInfo(EWindowTaskType.ENormal, QueueID.UIFirstBoxRewardGuide));
        }
        if (Player.BoxColloctCount == collected.collectNum)
            OpenPanelMangr.OpenUIWindow(nameof(UIGetColloctBoxReward), collected.Reward);
        TGATrackManager.TGATrackEvent(ETGAEvent.timing_Coin);
    }

    /// <summary>
    /// The gift is not lost behind the box: its payment travels as the callback of the award
    /// window.
    /// </summary>
    private void PayMilestone(Milestone box, OwedRewards coins, Action paid)
    {
        AudioManager.PlaySound("openBOX_1");
        ShowLid(box);
        ArrivalPulse.Play(UI[box.Part], UI[box.Part], 2);
        TGATrackManager.AddCoinEvent(CoinSource, box.Coins);
        MainTaskProcessor.DoDelayedAction(
            0.5f,
            () =>
            {
                OpenPanelMangr.OpenUIGeneralAward(coins, paid);
                TGATrackManager.ItemChangeDot(Coins, box.Coins, Item_position.timecoin_level);
            }
        );
    }

    private void PayGift(TimedCoinGift gift, OwedRewards coins)
    {
        var collected = collection;
        CloseUIWindow();
        GameActivitySystemManager.Report(PlayerDeed.TimedCoinsTaken);
        // Only the base is sent, as the widget looks up the props and their worth itself.
        EventListenerManager.Trigger(EGameEvet.UITimingByFloatingWord, null, new EventInt(gift.Base));

        WindowsTaskManager.Instance.InsertWindowInfo(
            new NormalWindowTask
            {
                WindowId = QueueID.GetRewardSlotRankPanel,
                WindowParam =
                [
                    new RewardShow(coins, () => FollowUp(collected)) { BtnCoin = pkUIHomePanel.GetCoinPosParent() },
                ],
            }
        );
        // The video share is booked apart. With a base of 1000, extras of 200, props of 50 and no
        // perk, a doubled gift totals 2300: 1250 here and 1050 below.
        TGATrackManager.ItemChangeDot(Coins, gift.Total - gift.VideoBonus, Item_position.timecoin_receive);
        if (gift.VideoBonus != 0)
            TGATrackManager.ItemChangeDot(Coins, gift.VideoBonus, Item_position.timecoin_rv);
    }

    /// <summary>A box on the bar, which pays at the collection numbered <paramref name="Count"/>.</summary>
    private sealed record Milestone(string Part, string Art, int Count, int Coins);
}
