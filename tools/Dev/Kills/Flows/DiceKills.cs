/*
 * Describes paying flows for the dice boards and the dice shop. Prepare puts the player at a
 * chosen point with enough to play on, the steps roll, buy or raid, and the marks read the saved
 * activity data. FlowRecorder compares standings after each step, so a roll and its claim are
 * split where the state between them matters. Dice are rigged before the tap that throws them,
 * which keeps a flow the same on each run.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.SocialDice;

namespace Veltrane.Dev.Kills;

/// <summary>What the four dice boards pay.</summary>
internal static class DiceKills
{
    private static ActivityEntity Saved => ActivityEntity.Current;

    /// <summary>
    /// Two throws use up the two dice given: from 90 to 93, then from 93 to 96. The first step only
    /// waits for its walk, and the second ends in a reward to claim.
    /// </summary>
    [Kills]
    private static PayingFlow StarfishDice(Player player) =>
        new()
        {
            Prepare = () => player.EnterStarfishDice(dice: 2, cell: 90),
            Steps =
            [
                () =>
                {
                    Player.RigStarfishDice(93);
                    player.Tap("BtShaiZi");
                    player.Wait(6);
                },
                () =>
                {
                    Player.RigStarfishDice(96);
                    player.TapEach("BtShaiZi", "REWARD_CLAIM");
                },
            ],
            Marks = () => (Saved.DiceActivityData?.PosIndex, Saved.DiceActivityData?.UseDiceCount),
        };

    /// <summary>
    /// One rigged throw spread over two steps, so that a standing is taken after the walk and
    /// before the claim. The second step throws nothing, and still has to change a balance or a
    /// mark.
    /// </summary>
    [Kills]
    private static PayingFlow MermaidDice(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.EnterMermaidDice(starfish: 30, position: 6);
                Player.RigMermaidDice(6);
            },
            Steps =
            [
                () =>
                {
                    player.Tap("BtDice");
                    player.Wait(5.8f);
                },
                () => player.Tap("REWARD_CLAIM"),
            ],
            Marks = () => (Saved.MermaidDiceActivityData?.curWeight, Saved.MermaidDiceActivityData?.curMaxFloor),
        };

    /// <summary>
    /// The shop is opened in Prepare, so the step holds just the purchase. While the store dialog
    /// is up, the recorder keeps putting off the time from which the goods are due.
    /// </summary>
    [Kills]
    private static PayingFlow DiceShop(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.EnterMermaidDice(starfish: 30);
                OpenPanelMangr.OpenUIWindow(UiDiceShop.Template);
            },
            Steps =
            [
                () =>
                {
                    player.Tap(player.WaitFor<UiDiceShop>().Btns[0].btn);
                    player.TapEach("STORE_PAY", "ClaimBtn");
                },
            ],
            Marks = () => PlayerDataEntity.Current.payCount,
        };

    [Kills]
    private static PayingFlow RollDice(Player player) =>
        new()
        {
            Prepare = () => player.EnterRollDice(coupons: 100, cell: 23),
            Steps =
            [
                () =>
                {
                    player.RollTo(3);
                    player.Wait(6);
                },
                () =>
                {
                    player.RollTo(6);
                    player.Tap("REWARD_CLAIM");
                },
            ],
            Marks = () =>
                Saved.RollDiceRankActivityData is { } race
                    ? (race.CurPointIndex, race.activityIntegral, race.curTask)
                    : default,
        };

    /// <summary>A line and the fragments of a walk wait in the record, so each relaunch goes back to the board.</summary>
    [Kills]
    private static PayingFlow SocialDiceSlotMachine(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.EnterSocialDice(dice: 50, cell: 4, record => record.curGetFragment = 39);
                Player.Rig(SocialDiceActivity_CoinC.Infos[1], 3);
                player.Tap("DoubleBtn");
            },
            Steps =
            [
                () =>
                {
                    player.RollTo(7);
                    ClaimAll(player);
                },
            ],
            Relaunch = () =>
            {
                // A relaunch starts away from the board, so it has to be entered again before
                // ClaimAll can find the panel.
                player.EnterActivity<SocialDiceActivitySystem>(EGameActivityId.SocialDice);
                ClaimAll(player);
            },
            Marks = () =>
                Saved.SocialDiceActivityData is { } town ? (town.CurPointIndex, town.curProgressBarRank) : default,
        };

    [Kills]
    private static PayingFlow SocialDiceVault(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.EnterSocialDice(dice: 50, cell: 9);
                player.RollTo(11);
                // Cleared after the roll and not before it, so that anything the roll has left
                // there goes too.
                Saved.SocialDiceActivityData!.getSuiPian = 0;
            },
            Steps =
            [
                () =>
                {
                    player.RaidVault(findsKey: true);
                    ClaimAll(player);
                },
            ],
            Marks = () => Saved.SocialDiceActivityData is { } town ? (town.UnclaimedVault, town.ValutCoin) : default,
        };

    /// <summary>
    /// Claims rewards until the board takes input again, however many there are: with two waiting
    /// it claims twice and then leaves the loop. A board that is free from the start gets no claim.
    /// </summary>
    private static void ClaimAll(Player player)
    {
        var board = player.WaitFor<SocialDiceActicityPanel>();
        while (!board.canOperation)
        {
            // Either event ends the wait, so the board is checked again before claiming, as there
            // may be no reward left to claim. Each pass has its own 30 game seconds, after which
            // WaitUntil throws.
            player.WaitUntil(() => board.canOperation || player.CanTap("REWARD_CLAIM"), seconds: 30);
            if (!board.canOperation)
                player.ClaimReward();
        }
    }
}
