/*
 * Pictures boxes, locks and banners at rest in their show levels and while they open on sketched
 * fields. Props are found by their controller type and cards by their face, then tapped and
 * snapped after a tuned wait. Several pictures in a method share one level, so the order of the
 * taps is part of the script.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Shots.InLevel;

/// <summary>The treasure box, the locks, the banner and the card box.</summary>
public static class LockPropShots
{
    [Shot]
    public static void Showcases(Player player)
    {
        foreach (var name in new[] { "treasure_box", "number_lock", "banner", "area_lock", "card_box" })
        {
            player.EnterLevel($"show_{name}");
            player.WaitForPlay();
            player.Wait(1);
            player.Snap($"locks-{name}");
        }
    }

    [Shot]
    public static void InAction(Player player)
    {
        // The callback edits the built level before play. Index 2 is the third operation card, so
        // reordering the field string can put the tag on a different card.
        player.StartLevel(
            "[GameBox:7;3]@-2.8,-0.9,0 8S@-4.6,-0.9 [ShuZiSuo]@-0.6,-0.9,0 9D@1.6,-0.9 [PaiHe:PaiHe]@1.6,-0.2,1 KS@4.5,0 "
                + "[ColorBanner:4;15|14|17]@-1.5,1.6,-1 ?@-4.8,1.9 ?@-2.2,1.9 8D@-6.2,-0.9/?/?",
            "7H 7D 3C 4C",
            level => level.OpreationCardDatas[2].TagID = ECardTagID.PaiHe
        );
        player.Wait(1);
        player.Snap("locks-rest");
        Act(Cards.Prop<SceneGameBoxController>(), 2.1f, "chest-open");
        Act(Cards.Card("8S").Find()!, 0.55f, "banner-step");
        Act(Cards.Card("9D").Find()!, 0.55f, "card-box-flight");
        // Act has already waited for rest, so this shows the outcome of the flight just pictured.
        player.Snap("locks-card-box-open");

        void Act(CardGameElementBase element, float seconds, string name)
        {
            player.TapNow(element);
            player.Wait(seconds);
            player.Snap($"locks-{name}");
            player.WaitForRest();
        }
    }

    /// <summary>
    /// The lock takes two rounds: the top card is made to suit it before each tap. Pictures are
    /// timed from the second tap, with the fuse at 1.9 s and the blast at 2.85 s.
    /// </summary>
    [Shot]
    public static void NumberLock(Player player)
    {
        player.StartLevel("[ShuZiSuo]/9S KC@3,0", "7H 7D 3C");
        var padlock = Cards.Prop<SceneShuZiSuoController>();
        player.SuitTopCardTo(padlock);
        player.Tap(padlock);
        player.SuitTopCardTo(padlock);
        player.TapNow(padlock);
        player.Wait(1.9f);
        player.Snap("locks-fuse");
        player.Wait(0.95f);
        player.Snap("locks-blast");
    }

    [Shot]
    public static void AreaLocks(Player player)
    {
        // Both guides are named before the level is entered, since the wait below needs guide 413
        // to come up.
        player.LeaveGuides(EGuideID.GuideAreaLock, (EGuideID)413);
        player.EnterLevel(
            Player.SketchLevel,
            () =>
                LevelSketch.Build(
                    "?/? ?/? ?/? 8H/? ?/? ?/? ?/? ?/? ?/? [AreaLock:0;8|10|15]@-3.6,0,0 [AreaLock:1;12]@3.6,0,0",
                    "7C 2D 3D"
                )
        );
        player.WaitForGuide((EGuideID)413);
        player.Wait(1);
        player.Snap("locks-guide");
        // The guide has to be followed through before 8H is tapped to open an area.
        player.FollowGuide();
        player.Wait(1.5f);
        player.Snap("locks-after-guide");
        player.TapNow(Cards.Card("8H").Find()!);
        player.Wait(0.45f);
        player.Snap("locks-area-opens");
    }
}
