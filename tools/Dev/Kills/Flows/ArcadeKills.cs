/*
 * Describes paying flows for the arcade activities, each as a setup, a list of steps and usually
 * marks. FlowRecorder runs Prepare, takes a first standing, then takes another after each step,
 * and throws when a step has changed neither a balance nor a mark. What Prepare does is therefore
 * part of the starting point and not of the payment under test. The lambdas run later than the
 * method that returns them, so they look up panels and activity data at the time they need them.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Balloons;
using Veltrane.Game.Activities.CoinPusher;
using Veltrane.Game.Activities.GiftCards;
using Veltrane.Game.Activities.Roulette;
using Veltrane.Game.Activities.SlotMachine;

namespace Veltrane.Dev.Kills;

/// <summary>What the machines of the pier pay.</summary>
internal static class ArcadeKills
{
    private const int CoinSymbol = 3;
    private const int RichestPocket = 11;

    /// <summary>
    /// Looked up anew on each read, and null until the panel is open, so read it only after
    /// OpenPusher.
    /// </summary>
    private static UIPushCoinPanel Pusher => World.Find<UIPushCoinPanel>()!;

    private static RouletteActivityData? Roulette => ActivityEntity.Current.RouletteActivityData;

    /// <summary>
    /// The drop is a step of its own, so that a standing falls between paying the coin in and
    /// winning from it. The count of coins on record serves as the mark.
    /// </summary>
    [Kills]
    private static PayingFlow PusherDropAndSpin(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.OpenPusher();
                Player.Rig(PushCoinActivity_CoinC.Infos[1], CoinSymbol);
            },
            Steps =
            [
                () => player.DropCoin(),
                () =>
                {
                    player.SinkCoinInBucket(Pusher);
                    player.ClaimReward();
                },
            ],
            Marks = () => PushCoinLocalActivityEntity.Current.ActivityData.coinDatas.Count,
        };

    [Kills]
    private static PayingFlow RouletteFirstSpin(Player player) =>
        new()
        {
            Prepare = () => player.OpenRoulette(),
            Steps =
            [
                () =>
                {
                    RollBall(player);
                    player.ClaimReward();
                },
            ],
            Marks = () => Roulette?.ballTapCount,
        };

    [Kills]
    private static PayingFlow RouletteChest(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.OpenRoulette();
                // Starts the count at 1, so that the spin to come is not the first one, which
                // RouletteFirstSpin plays.
                Roulette!.ballTapCount = 1;
                Roulette.SaveData();
                // Adds one less than the chest needs and leaves the rest to the spin: for a box at
                // 20 it would add 19.
                RankingController.AddScore(ERankingType.Roulette, RankStarsC.Infos[1].roulette_Box - 1);
                Player.Rig(RouletteActivity_CoinC.Infos[2], RichestPocket);
            },
            Steps =
            [
                () =>
                {
                    RollBall(player);
                    player.ClaimReward();
                },
            ],
            Marks = () => Roulette?.openchest1,
        };

    /// <summary>
    /// Has no marks, so the step passes only if a balance changes. While the advert card is up, the
    /// recorder moves its promise on at each step: a card last seen at 30.0 s makes the reward due
    /// from 30.2 s.
    /// </summary>
    [Kills]
    private static PayingFlow PusherVideo(Player player) =>
        new()
        {
            Prepare = () => player.OpenPusher().OpenAds(),
            Steps =
            [
                () =>
                {
                    player.WatchVideo("ARCADE_WATCH");
                    player.ClaimReward();
                },
            ],
        };

    [Kills]
    private static PayingFlow RouletteVideo(Player player) =>
        new()
        {
            Prepare = () => player.OpenRoulette(),
            Steps =
            [
                () =>
                {
                    World.Find<UIRoulettePanel>()!.OpenAds();
                    player.SitThroughAdvert();
                    player.ClaimReward();
                },
            ],
        };

    /// <summary>
    /// Prepare fills the captured variable, and the steps read it only when they run, so Prepare
    /// has to go first. The marks are a pair, and a change in either half is enough for a spin to
    /// count.
    /// </summary>
    [Kills]
    private static PayingFlow SlotMachineSpins(Player player)
    {
        SlotMachineRankActivitySystem slots = null!;
        return new()
        {
            Prepare = () => slots = player.OpenSlotMachine(gems: 40),
            Steps = [() => player.SpinSlotMachine(slots), () => player.SpinSlotMachine(slots)],
            Marks = () =>
                (
                    PlayerDataEntity.Current.PlaySlotCount,
                    ActivityEntity.Current.SlotMachineRankActivityData?.activityIntegral
                ),
        };
    }

    [Kills]
    private static PayingFlow GiftCardsWinAndCashOut(Player player) =>
        new()
        {
            Prepare = () => player.ClimbGiftCards(toLevel: 4),
            Steps = [() => player.PickGiftCard(0), player.CashOutGifts],
            Marks = GiftClimb,
        };

    /// <summary>
    /// The losing pick belongs to Prepare, so the first standing already includes the loss. The
    /// outcome has to be set before the card is picked. The steps then pay to go on, and claim the
    /// gifts after one more card.
    /// </summary>
    [Kills]
    private static PayingFlow GiftCardsContinueAndTop(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.ClimbGiftCards(toLevel: 12).Ladder.Run.curResult = GiftLadder.Loss;
                player.PickGiftCard(0);
            },
            Steps = [() => player.Tap("ACTIVITY_CONTINUE"), () => player.TapEach("GiftCard1", "ClaimBtn")],
            Marks = GiftClimb,
        };

    /// <summary>
    /// The second mark is true both for a climb already bought and for a run in the Pay state, so
    /// moving from one to the other does not show as a change. Without activity data it is false.
    /// </summary>
    [Kills]
    private static PayingFlow GiftCardsBoughtClimb(Player player) =>
        new()
        {
            Prepare = () => player.EnterActivity<GiftCardGrabActivitySystem>(EGameActivityId.GiftCardGrab),
            Steps =
            [
                () =>
                {
                    player.Buy("$1.99");
                    player.ClaimReward();
                },
            ],
            Marks = () =>
                (
                    PlayerDataEntity.Current.payCount,
                    ActivityEntity.Current.GiftCardGrabActivityData is { } run
                        && (run.ClimbsBought > 0 || run.data.curState == (int)GiftCardGrabStateType.Pay)
                ),
        };

    [Kills]
    private static PayingFlow BalloonThrowAndBurst(Player player)
    {
        UIBalloonPanel booth = null!;
        return new()
        {
            Prepare = () => booth = player.OpenBalloons(cards: 2),
            Steps =
            [
                () =>
                {
                    // During the lead-up the recorder keeps putting its promise off, so a copy
                    // made while the card flies need not hold the reward. It falls due 0.2 s after
                    // the lead-up was last seen.
                    PayingFlow.LeadUp(() =>
                    {
                        player.ThrowCardAt(Player.LineUpBalloons(1, new Vector2(100, 450)));
                        player.WaitUntil(() => !booth.IsThrowing);
                    });
                },
            ],
            Marks = () => ActivityEntity.Current.BalloonActivityData?.RewardCount,
        };
    }

    /// <summary>A ball that still rolls is given back, and so is a card in its flight.</summary>
    private static void RollBall(Player player) =>
        PayingFlow.LeadUp(() =>
        {
            player.DropBall();
            // The pattern does not match null, so missing roulette data keeps this waiting too,
            // until WaitUntil gives up after its default 30 game seconds.
            player.WaitUntil(() => Roulette is { BallsInPlay: 0 });
        });

    /// <summary>
    /// Spells the run out as text, gifts included, so that two marks compare by content and an
    /// earlier mark keeps its value when the list of gifts changes. Without a run it is empty.
    /// </summary>
    private static string GiftClimb() =>
        ActivityEntity.Current.GiftCardGrabActivityData?.data is { } run
            ? $"mode {run.curState}, level {run.curLevel}, outcome {run.curResult}: {string.Join(' ', run.curGifts)}"
            : "";
}
