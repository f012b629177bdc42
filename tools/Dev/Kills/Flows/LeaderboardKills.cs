/*
 * Builds the flows for payouts of the star and bingo leaderboards and of the open card game.
 * Prepare starts an activity and edits its record into the state just before the payout, then
 * usually opens it through its entrance. Steps collects, and Marks reads the activity's saved
 * record when it is invoked, not when the flow is built. Where a panel must first open, that part
 * goes through PayingFlow.LeadUp, apart from the wait or claim that finishes the step.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Bingo;
using Veltrane.Game.Activities.OpenCard;

namespace Veltrane.Dev.Kills;

/// <summary>What the leaderboards and open card pay.</summary>
internal static class LeaderboardKills
{
    [Kills]
    private static PayingFlow FirstLevelAndBox(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.StartOnLevelBoard(EGameActivityId.StarRank, rank: 20);
                // The lock is put back before the entrance is tapped, so that the board opens with
                // its unlocking still ahead and Marks can show the change.
                LevelBoard.Stars.IsUnlocked = false;
                player.TapEntrance(EGameActivityId.StarRank);
            },
            Steps = [() => player.Tap("REWARD_CLAIM"), player.ClaimReward],
            Marks = () => (LevelBoard.Stars.IsUnlocked, LevelBoard.Stars.OpenedBoxes.Count),
        };

    /// <summary>
    /// Time moves by exactly the countdown that the started board reports, so the run reaches its
    /// end whatever its configured length. The entrance is first tapped in the step, which keeps
    /// the rank reward out of Prepare.
    /// </summary>
    [Kills]
    private static PayingFlow FinalRankChest(Player player) =>
        new()
        {
            Prepare = () => player.PassTime(player.StartOnLevelBoard(EGameActivityId.StarRank, 29).GetCountDownTime()),
            Steps =
            [
                () =>
                {
                    PayingFlow.LeadUp(() =>
                    {
                        player.TapEntrance(EGameActivityId.StarRank);
                        player.WaitFor<RankRewardPanel>();
                    });
                    player.WaitUntilGone<RankRewardPanel>();
                },
            ],
            Marks = () => RecordOf(EGameActivityId.StarRank).RankRewardPaid,
        };

    [Kills]
    private static PayingFlow FinalRankAndExchange(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome();
                var bingo = Player.OpenBareActivity<BinGORankActivityData>(EGameActivityId.Bingo);
                // The record must name the bingo ball as its collected item and the player must
                // hold some, here 7, so that there is something left to exchange when the run
                // ends. Both are set before the ending and the panel.
                bingo.Record!.collectId = (int)commonRewardType.bingoball;
                PlayerItemManager.SetChangeItemCount(commonRewardType.bingoball, 7);
                player.ScoreUpTo(ERankingType.BINGO, 2);
                bingo.EndingKeep();
                Leaderboards.Open(ERankingType.BINGO, nameof(BingoRankPanel));
                // The guide is followed to its end here, so that the first step can go straight to
                // the continue button.
                player.WaitForGuide(EGuideID.BinGoRankEnd);
                player.FollowGuide();
            },
            Steps =
            [
                () =>
                {
                    PayingFlow.LeadUp(() =>
                    {
                        player.Tap("bgContinueButton");
                        player.WaitFor<UIGeneralAward>();
                    });
                },
                () =>
                {
                    PayingFlow.LeadUp(player.ClaimReward);
                    player.WaitUntilGone<BingoRankPanel>();
                },
            ],
            Marks = () => RecordOf(EGameActivityId.Bingo).RankRewardPaid,
        };

    [Kills]
    private static PayingFlow OpenCardLastOfRound(Player player) =>
        new()
        {
            Prepare = () =>
            {
                var game = player.StartActivity<OpenCardActivitySystem>(EGameActivityId.OpenCard);
                // Fills keys 2 to MaxCount and leaves out key 1, so the step's single turn
                // completes the round. With a MaxCount of 9, eight entries would be written.
                // SetChange comes after the edits and before the entrance is tapped. Marks falls
                // back to a default pair when there is no saved open card data.
                for (var card = 2; card <= OpenCardActivitySystem.MaxCount; card++)
                    game.Record!.CardReward[card] = OpencardRewardC.Infos[1];
                PlayerItemManager.SetChangeItemCount(OpenCardActivitySystem.Gem, 150);
                game.Record!.SetChange();
                player.TapEntrance(EGameActivityId.OpenCard);
            },
            Steps = [() => player.TurnCard(0)],
            Marks = () =>
                ActivityEntity.Current.OpenCardActivityData is { } saved
                    ? (saved.RoundCount, saved.CardReward.Count)
                    : default,
        };

    [Kills]
    private static PayingFlow OpenCardVideo(Player player) =>
        new()
        {
            Prepare = () =>
            {
                // Starting with zero tokens leaves the video as the way to turn a card.
                player.StartActivity<OpenCardActivitySystem>(EGameActivityId.OpenCard, tokens: 0);
                player.TapEntrance(EGameActivityId.OpenCard);
            },
            Steps = [() => player.WatchVideo("CARD_RV_BUTTON")],
        };

    /// <summary>
    /// The activity must already have a record when this runs, since the callers read
    /// RankRewardPaid from the result without a null check.
    /// </summary>
    private static BaseActivityData RecordOf(EGameActivityId id) =>
        ActivityEntity.Current.GetActivityData<BaseActivityData>((int)id)!;
}
