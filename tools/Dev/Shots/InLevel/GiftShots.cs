/*
 * Pictures effects that give cards or coins, and effects that raid the deal pile. Gifts are set
 * off by tapping their cards, while raids are brought on by drawing and then caught as their
 * animations start.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Shots.InLevel;

/// <summary>The effects that raid the deal pile, and those that give something.</summary>
public static class GiftShots
{
    [Shot]
    public static void AtRestAndAtWork(Player player)
    {
        player.StartLevel(
            field: "8H+JackPot 9S+BowAndArrow 10D+KangarooGiftCard 3C+Pirate 4H+CountdownTimeBomb 5S+ShurikenBlock "
                + "JC@3.62,-0.9/?+AddCardPackage:3@3.62,-0.1 KD@5.07,-0.9/?+JackPot@5.07,-0.1",
            pile: "7C 2D 5H 9C ? ? ? ? ? ? ? ?"
        );
        player.Wait(0.6f);
        player.Snap("gifts-at-rest");

        foreach (
            var (card, name, moment) in new[] { ("8H", "jackpot", 1.4f), ("9S", "bow", 0.9f), ("10D", "kangaroo", 1) }
        )
        {
            // The previous gift must settle first, or its motion would run into the next tap and
            // picture.
            player.WaitForRest();
            player.TapNow(new CardName(card).Find()!);
            player.Wait(moment);
            player.Snap($"gifts-{name}");
        }

        player.StartLevel(field: "8H@-3,1/?+AddCardPackage:3 KC@3,1", pile: "7C ? ? ? ?");
        player.TapNow(new CardName("8H").Find()!);
        player.Wait(0.9f);
        player.Snap("gifts-package");
    }

    [Shot]
    public static void Raids(Player player)
    {
        player.StartLevel(
            field: "3C+Pirate 4H+CountdownTimeBomb 5S+ShurikenBlock",
            pile: "7C 2D 5H 9C ? ? ? ? ? ? ? ? ?"
        );
        // Four draws move the effects on before the dealt card itself is tapped for the first raid
        // picture.
        for (var move = 0; move < 4; move++)
            player.Draw();
        player.TapNow(BattleCenter.CurDealCard!);
        player.Wait(0.8f);
        player.Snap("raid-eel");

        foreach (var (index, name, moment) in new[] { (101, "pirate", 0.5f), (102, "viper", 1.55f) })
        {
            // The card and its effect are looked up once, before the wait begins, so both must
            // still exist here. The pirate is waited for before the viper; swapping them could
            // miss an animation that has already ended.
            player.WaitUntil(BattleCenter.FieldOperation.GetCardByIndex(index)!.CurEffect!.IsAnimation, 30);
            player.Wait(moment);
            player.Snap($"raid-{name}");
        }
    }
}
