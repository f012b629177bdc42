/*
 * Pictures the level's HUD during a streak, with two events running, over a moving field, and
 * under the panels that open on top of it. Each method starts its own level and sets the balances,
 * tasks or events it needs before the matching picture. The panels share one level and are opened
 * and removed one at a time.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.StarfishDice;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Shots.InLevel;

/// <summary>The level's HUD and the panels that open over a level.</summary>
internal static class HudShots
{
    [Shot]
    private static void Playing(Player player)
    {
        player.StartLevel("2H/? 3D/? 4H/? 5D/? 6S 7H 8S KS+Seaweed", "AC JD JH", _ => Player.SetComboTasks(1, 9, 11));
        PlayerItemManager.ResetItemCount(commonRewardType.coin, 12_500);
        // The streak is pictured after three cards and again after the fourth, with no wait
        // between, so the coin picture 1.8 s later still belongs to that fourth card.
        player.Merge("2H 3D 4H");
        player.Snap("hud-streak");
        player.Merge("5D");
        player.Snap("hud-streak-paid");
        player.Wait(1.8f);
        player.Snap("hud-coins-flying");
        player.Merge("6S 7H 8S");
        // Draws until the count reaches zero, and not at all if it is already there, so the pile
        // picture does not depend on the pile's length.
        while (player.CardsToDraw > 0)
            player.Draw();
        player.Tap("Gear");
        player.Wait(2);
        player.Snap("hud-empty-pile");
    }

    [Shot]
    private static void TwoEvents(Player player)
    {
        const int Level = 62;
        player.Schedule(EGameActivityId.SlotMachine);
        player.StartActivity<DiceActivitySystem>(EGameActivityId.DiceActivity, level: Level);
        player.DealSketch(Level, "8H JC", "7C 2D");
        player.OpenStartPanel(Level);
        player.PressPlay();
        player.WaitForPlay();
        player.Draw();
        player.Wait(1);
        player.Snap("hud-two-events");
    }

    [Shot]
    private static void MovingLevel(Player player)
    {
        player.StartLevel(
            "2H 3D 4H 5D 6S 7H 8S@6.6,1 KS@8,1",
            "AC JD JH",
            level => level.MoveType = LevelMoveType.MoveLeft
        );
        player.Wait(2);
        player.Snap("hud-clouds");
    }

    [Shot]
    private static void Panels(Player player)
    {
        player.StartLevel(6);
        Show(nameof(pkUIExitLevelPanel), "hud-give-up");
        Show(nameof(pkUIDetainPanel), "hud-cards-for-advert");
        Show(nameof(UIStandOffPanel), "hud-stand-off");
        Show(nameof(UIStepBombOverPanel), "hud-step-bomb");
        Show(nameof(CombleTipPanel), "hud-streak-help");

        // Each panel is removed from the top after its picture, so the next one opens over the
        // bare level and not over its predecessor.
        void Show(string panel, string picture)
        {
            OpenPanelMangr.OpenUIWindow(panel, [null]);
            player.Wait(1);
            player.Snap(picture);
            UIManager.Instance.RemvoeCurTopRootUI();
        }
    }
}
