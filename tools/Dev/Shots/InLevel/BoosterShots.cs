/*
 * Plays scripted levels and pictures skill cards, ropes, the storage tank and moving fields. Each
 * shot method opens its own level, brings it to the wanted state through the player and then
 * snaps. Pictures of motion rest on fixed waits, so a changed animation time needs a changed
 * number here.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Shots.InLevel;

/// <summary>Skill cards at work, ropes, moving levels and the storage tank.</summary>
internal static class BoosterShots
{
    [Shot]
    private static void StartBoosters(Player player)
    {
        player.EnterLevel("startprops_1");
        player.BringBoosters(1003, 1001, 1007, 1006);
        // Names must follow the order in which the cards run. actsAt counts from the moment a card
        // is seen running: hurricane waits 0.7 s for the card picture, then 1.3 - 0.7 = 0.6 s for
        // its effect.
        foreach (
            var (name, actsAt) in ((string, float)[])
                [("hurricane", 1.3f), ("king", 1.7f), ("dice", 2.6f), ("cards", 1.7f)]
        )
        {
            player.WaitUntil(() => Running() != null);
            var card = Running()!;
            player.Wait(0.7f);
            player.Snap($"booster-{name}-card");
            player.Wait(actsAt - 0.7f);
            player.Snap($"booster-{name}");
            // Watches the same instance until its position is cleared; otherwise the next pass
            // could find this card again and picture it under the next name.
            player.WaitUntil(() => card.CurSkillPos == null);
        }
        player.WaitForPlay();
        player.Snap("booster-done");

        static SkillTemplate? Running() => World.FindAll<SkillTemplate>().Find(card => card.CurSkillPos != null);
    }

    [Shot]
    private static void RopesAndTank(Player player)
    {
        player.EnterLevel("show_ropes");
        player.WaitForPlay();
        player.UnlockTank();
        player.Snap("ropes");
        player.TapTank();
        player.Snap("tank-full");

        player.StartLevel("8H~a 3C KS~a", "7C 2D");
        player.TapNow(Cards.Card("8H").Find()!);
        player.Wait(0.35f);
        player.Snap("ropes-merging");
    }

    [Shot]
    private static void Showcases(Player player)
    {
        foreach (var level in (string[])["show_move_left", "show_move_right", "show_skill_cards"])
        {
            player.EnterLevel(level);
            player.WaitForPlay();
            player.Wait(1.5f);
            player.Snap(level.Replace('_', '-'));
        }

        player.StartLevel("8H@-6,0 2C@0,0 KS@4,0 5D@8,0", "7C 2D", level => level.MoveType = LevelMoveType.MoveLeft);
        player.Merge("8H");
        player.Wait(2);
        player.Snap("show-move-end");
    }
}
