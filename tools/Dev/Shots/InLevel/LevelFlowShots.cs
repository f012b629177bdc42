/*
 * Pictures the start panel in its various states and the result screen after a win, a loss and a
 * VIP win. Start panel shots set item counts or switch on hidden nodes, then tap buttons by name.
 * Result shots play a short level to its end, so balances and bonus items must be granted before
 * the win that pays them.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.StarfishDice;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Shots.InLevel;

/// <summary>The start panels and the result screen.</summary>
public static class LevelFlowShots
{
    [Shot]
    public static void Start(Player player)
    {
        player.OpenStartPanel(12);
        player.Tap("Close");
        // The closing panel must be gone before another opens, or taps and pictures could meet the
        // old one.
        player.WaitUntilGone<LevelStartPanel>();
        player.OpenStartPanel(4);
        SnapAtRest(player, "start-first-levels");
        player.Tap("Close");
        player.WaitUntilGone<LevelStartPanel>();

        PlayerItemManager.SetChangeItemNun(commonRewardType.Hurricane, 2);
        player.OpenStartPanel(12);
        SnapAtRest(player, "start-boosters");
        player.Tap("Booster1");
        SnapAtRest(player, "start-booster-chosen");
        player.Tap("Info");
        SnapAtRest(player, "start-booster-info");
    }

    [Shot]
    private static void OneCard(Player player)
    {
        const int FirstLevelWithIt = 20;
        player.OpenStartPanel(FirstLevelWithIt);
        SnapAtRest(player, "start-one-card");
        player.Tap("Booster3");
        SnapAtRest(player, "start-one-card-chosen");
    }

    [Shot]
    private static void AwardLevel(Player player)
    {
        const int LevelWithAward = 49;
        var panel = player.OpenStartPanel(LevelWithAward);
        // The tips start from a node that may be inactive, which a plain search would pass over;
        // it is switched on by hand so that its Bet button can be tapped.
        panel.Node.GetInChildren<BetTips>(includeInactive: true)!.Node.Active = true;
        player.Tap("Bet");
        SnapAtRest(player, "start-award-level");
    }

    [Shot]
    public static void Prices(Player player)
    {
        var panel = player.OpenStartPanel(12);
        PlayerItemManager.SetChangeItemNun(commonRewardType.life, 1);
        panel.Node.GetInChildren<BetTips>(includeInactive: true)!.Node.Active = true;
        player.Tap("Bet");
        panel.Node.GetInChildren<AVBtn>(includeInactive: true)!.Node.Active = true;
        player.Wait(0.8f);
        player.Snap("start-bet-and-video");

        OpenPanelMangr.OpenUIWindow(nameof(StartGameADPanel), StartVideoBonus.DiscountPercent);
        SnapAtRest(player, "start-video-offer");
        player.Tap("Close");
        // Raises the event for a finished video directly, so the discount is reached without
        // playing one.
        EventListenerManager.Trigger(EGameEvet.AvFinishPlay, GameAdType.game_start);
        player.Tap("Bet");
        SnapAtRest(player, "start-discount");

        // The panel stays open while these counts change, so the picture shows it reacting to
        // them.
        PlayerItemManager.SetChangeItemCount(commonRewardType.freeTicket2, 1);
        PlayerItemManager.SetChangeItemCount(commonRewardType.HurricaneTime15, 1);
        SnapAtRest(player, "start-perks");
    }

    [Shot]
    public static void Result(Player player)
    {
        player.StartLevel("8H 9S 10D JC", "7C 2D 3D 4D");
        player.GrantStartingBalances();
        PlayerItemManager.SetChangeItemCount(commonRewardType.battleResultAddCoin1, 1);
        player.WinWithStars("8H 9S 10D JC", stars: 3);
        player.Wait(1.5f);
        player.Snap("result-stars");
        // The waits add up: the coins are caught about 3.05 s after the win, while the screen is
        // still in motion.
        player.Wait(1.55f);
        player.Snap("result-coins");
        player.WaitForResult();
        SnapAtRest(player, "result-won");

        // Retrying leads back to a start panel, and playing on from there lets the same method
        // also picture a lost level.
        player.RetryFromResult();
        SnapAtRest(player, "start-retry");
        player.PressPlay();
        player.GiveUp();
        player.WaitForResult();
        player.Snap("result-lost");
    }

    [Shot]
    public static void VipResult(Player player)
    {
        // One level number ties the steps together: the activity, the sketched deal and the start
        // panel must all use it, or the panel would open a different level from the one prepared.
        const int Level = 62;
        player.Schedule(EGameActivityId.SlotMachine);
        player.StartActivity<DiceActivitySystem>(
            EGameActivityId.DiceActivity,
            level: Level,
            prepare: () => Player.MakeVip(6)
        );
        player.DealSketch(Level, "8H 9S 10D JC", "7C 2D 3D 4D");
        PlayerItemManager.SetChangeItemCount(commonRewardType.battleResultAddCoin1, 1);
        player.OpenStartPanel(Level);
        player.PressPlay();
        player.WinWithStars("8H 9S 10D JC", stars: 3);
        // The bonuses appear in turn, so each picture waits for its own text. The percentage goes
        // through the formatting helper rather than being typed out.
        player.WaitToSee("VIP");
        SnapAtRest(player, "result-vip");
        player.WaitToSee($"+{StrUtil.Percent(50)}");
        SnapAtRest(player, "result-bonuses");
    }

    /// <summary>
    /// This is a fixed pause of 1.2 s, not a test for stillness; anything that moves for longer is
    /// caught in motion.
    /// </summary>
    private static void SnapAtRest(Player player, string name)
    {
        player.Wait(1.2f);
        player.Snap(name);
    }
}
