/*
 * Pictures props at rest in their show levels, with their guides open, and in motion on small
 * sketched fields. The first two methods loop over level names, which also give the picture names.
 * The third hands each field to a local helper that plays one card and snaps after each wait.
 */
namespace Veltrane.Dev.Shots.InLevel;

/// <summary>The butterfly, the cart, the mermaid, the tortoise, the move-up boards and the hidden creatures.</summary>
public static class CharacterPropShots
{
    [Shot]
    public static void Showcases(Player player)
    {
        foreach (
            var name in (string[])
                ["butterfly", "pumpkin_cart", "mermaid", "tortoise", "tortoise_zigzag", "move_up", "creatures"]
        )
        {
            player.EnterLevel($"show_{name}");
            player.WaitForPlay();
            player.Wait(1);
            player.Snap($"prop-{name}");
        }
    }

    [Shot]
    public static void Guides(Player player)
    {
        (string Level, int Guide)[] lessons =
        [
            ("butterfly", 81),
            ("mermaid", 408),
            ("tortoise", 412),
            ("move_up", 414),
        ];
        // The guides are handed over before the first level is entered, because the loop then
        // waits for each of them in turn.
        player.LeaveGuides([.. lessons.Select(lesson => (EGuideID)lesson.Guide)]);
        foreach (var (level, guide) in lessons)
        {
            player.EnterLevel($"show_{level}");
            player.WaitForGuide((EGuideID)guide);
            player.Wait(1);
            player.Snap($"prop-{level}-guide");
            player.FollowGuide();
        }
    }

    [Shot]
    public static void InAction(Player player)
    {
        Act("cart", "8H+Pumpkin@-4,0 [Pumpkin:1]@1,0,0 KC@1,0.6", 0.3f, 0.95f);
        Act("mermaid", "8H+MedicinalLiquid@-4,0 [Mermaid:1]@1,1,0 KC@4,0", 1.4f, 1.1f);
        Act("tortoise", "8H@0,0.5 KC@0,-1.3 [GoHome:PathStraight]@0,0,9", 1.5f, 2.1f);
        Act("boards", "8H@0,0 KC@0,9 [MoveUpBoard:Boards2]@0,0,9", 0.7f, 2.1f);
        Act("creatures", "8H@0,0 KC@4,0 [Collect1]@-0.9,0.5,3 [Collect2]@0.9,0.5,3 [Collect3]@0,-1,3", 0.7f, 0.6f);

        // Every field passed in must hold 8H, the card that is tapped. The waits add up: for the
        // cart, 0.3 and 0.95 put the second picture about 1.25 s after the tap. Index() counts
        // from 0, hence i + 1 in the name.
        void Act(string name, string field, params float[] waits)
        {
            player.StartLevel(field, "7D 2S 3C");
            player.TapNow(Cards.Card("8H").Find()!);
            foreach (var (i, seconds) in waits.Index())
            {
                player.Wait(seconds);
                player.Snap($"prop-{name}-action-{i + 1}");
            }
        }
    }
}
