/*
 * Pictures the effects that take cards, the seaweed guide, and a snowman and step bomb over many
 * draws. The first method works through one shared field, so its taps must keep an order in which
 * each card can still be played.
 */
namespace Veltrane.Dev.Shots.InLevel;

/// <summary>The effects that take the recycle card, and the snowman.</summary>
public static class TakingEffectShots
{
    private const string Field =
        "8H+Seaweed 6S+SeaweedMoster 8C+StepsBomb 10D+FrozenCard QS+FrozenCard 6D+Slug ?+BlackHoleCard 10H+Snowman KC";

    [Shot]
    public static void AtRestAndInAction(Player player)
    {
        player.StartLevel(Field, "7D 7S 7H 7C 5D 5S 9S 3C");
        player.Wait(1);
        player.Snap("takers-rest");
        Act("8H", 0.45f, "seaweed");
        // Takes the seaweed move back, so 6S is played from the state before it.
        player.UndoForFree();
        Act("6S", 0.95f, "monster");
        Act("6D", 1, "slug");
        Act("8C", 0.95f, "step-bomb");
        // This card is sketched as "?", so it is looked up by its effect and not by a face.
        Act("BlackHoleCard", 0.4f, "black-hole");
        Act("10D", 0.75f, "ice");

        // The picture is taken in mid-motion; the wait for rest after it keeps the next tap from
        // landing on a busy field.
        void Act(string card, float seconds, string name)
        {
            player.TapNow(Cards.Card(card).Find()!);
            player.Wait(seconds);
            player.Snap($"takers-{name}");
            player.WaitForRest();
        }
    }

    [Shot]
    public static void Guide(Player player)
    {
        player.LeaveGuides(EGuideID.GuideSeaweed);
        player.EnterLevel("show_seaweed");
        player.WaitForGuide(EGuideID.GuideSeaweed);
        player.Wait(1);
        player.Snap("takers-guide");
    }

    [Shot]
    public static void SnowmanAndExplosion(Player player)
    {
        // Eighteen pile cards cover the sixteen draws. Moves count from 1, so the snowman is
        // pictured right after the fourth draw, and the explosion 1.65 s after the last.
        player.StartLevel("KS+Snowman KH KC+StepsBomb KD", string.Join(' ', Enumerable.Repeat("5C", 18)));
        for (var move = 1; move <= 16; move++)
        {
            player.Draw();
            if (move == 4)
                player.Snap("takers-snowman");
        }
        player.Wait(1.65f);
        player.Snap("takers-explosion");
    }
}
