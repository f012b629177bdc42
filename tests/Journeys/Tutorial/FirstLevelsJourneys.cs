/*
 * Plays the first levels as a new player and checks the guides, the forced taps and the price of
 * moving on. Moves are scripted card by card, so they hold only for the fixed deals of these
 * levels and must run in the given order. GoOnToNextLevel closes the first two taught levels and
 * checks the entry fee of the next.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Tutorial;

public sealed class FirstLevelsJourneys
{
    [Journey]
    public void Going_home_from_a_lost_first_level_deals_it_again(Player player)
    {
        player.SkipTutorial();
        player.WaitForPlay();
        player.GiveUp();

        // No level is started here: leaving the result must itself lead back to a playable board.
        player.LeaveResult();
        player.WaitForPlay();

        Assert.False(player.IsActive<LevelLoadNotice>());
        Assert.True(player.CanTap("Gear"));
    }

    [Journey(Launches = 2)]
    public void A_new_player_is_taught_three_levels_and_never_again(Player player)
    {
        player.StartUp();
        if (player.Launch == 2)
        {
            // The guides finished in launch 1 must come back from the save, and level 1 played
            // again must then show no guide.
            Assert.Equal([1, 2, 3, 10, 11, 211], PlayerGuideDataEntity.Current.GuideCompleteList.Order());
            player.DropPopups();
            player.OpenStartPanel(1);
            player.PressPlay();
            player.Merge("6S 7H 8C 9D");
            player.Wait(1);
            Assert.False(player.IsGuided);
            return;
        }

        player.WaitForGuide(EGuideID.Recycle);
        Assert.True(player.Sees("I'm Shelly"));
        player.FollowGuide();
        Assert.Equal("8C", player.TopCard);
        player.Merge("7D 6S");
        player.WaitForGuide(EGuideID.Deal);
        player.FollowGuide();
        player.Merge("AH 2S 3D");
        GoOnToNextLevel(player);

        player.Draw();
        var undo = player.WaitForGuide(EGuideID.Undo);
        player.TapAt(undo.Hole!.screenPos.XY());
        player.WaitForRest();
        // 9C is on top of the pile when the guide ends; the undo below then brings back 2D, which
        // 3C needs.
        Assert.Equal(("9C", false), (player.TopCard, player.IsGuided));
        player.Tap("Undo");
        Assert.Equal("2D", player.TopCard);
        player.Merge("3C 4H 5S 6D 7C");
        player.Draw();
        player.Merge("10D JH QS");
        player.Draw();
        player.Merge("4S 3H");
        GoOnToNextLevel(player);

        player.WaitForGuide(EGuideID.GuideCombleTip);
        player.FollowGuide();
        player.Merge("5H 6C 7D 8S");
        // Read before the finish tip, since the coins must have grown by the time that guide is
        // done.
        var coins = player.Coins;
        player.WaitForGuide(EGuideID.GuideCombleFinishTip);
        player.FollowGuide();
        Assert.True(player.Coins > coins);
        player.Draw();
        player.Merge("10H JD QH KD");
        player.WaitForGuide(EGuideID.CombDouble);
        Assert.True(player.PlayLevel().Won);
        player.WaitForResult();
    }

    [Journey]
    public void A_forced_step_lets_only_its_card_be_tapped_and_a_hand_helps_afterwards(Player player)
    {
        player.StartUp();
        player.WaitForGuide(EGuideID.Recycle);
        player.FollowGuideStep();
        var veil = player.WaitFor<pkGuideMask>().Node.Require<HoleMask>();
        // The hole starts wide and closes to a radius of 75 in about half a second.
        Assert.InRange(veil.Radius, 700, 800);
        player.Wait(0.55f);
        Assert.Equal(75, veil.Radius, 0.01f);

        var nine = Card("9H").Find()!;
        var hand = pkUIUserGuide.Instance!.Node.Child("StrongGuide/StrongUIFigerGuide/Icon");
        Assert.True(hand.Position.Y < nine.Node.Position.Y);
        // The hand lies below the card, upside down. 180 and -180 are the same turn, hence the
        // absolute value.
        Assert.Equal(180, Math.Abs(hand.LocalAngles.Z), 0.01f);

        // The seven fits as well, and the pile could be drawn from.
        foreach (var other in (CardTemplate[])[Card("7D").Find()!, BattleCenter.CurDealCard!])
            player.TapAt(CameraManager.Instance.BattleCamera.WorldToScreen(other.Node.Position).XY());
        player.WaitForRest();
        // Neither tap may have had an effect, so 8S is still on top.
        Assert.Equal("8S", player.TopCard);
        player.Tap(nine);
        Assert.Equal("9H", player.TopCard);
        Assert.Equal((int)GameLayerType.GuideCard, nine.Node.Layer);

        player.FollowGuide();
        player.WaitForRest();
        // The hand must stay away for the first 2 seconds at rest and come within the next one.
        player.Wait(2);
        Assert.False(player.IsActive<pkUIGuideFinger>());
        player.WaitFor<pkUIGuideFinger>(seconds: 1);
        player.Tap(Card("7D"));
        Assert.False(player.IsActive<pkUIGuideFinger>());
    }

    private static void GoOnToNextLevel(Player player)
    {
        player.WaitForResult();
        Assert.Equal(3, UIBattelPanel.StarCount);
        player.LeaveResult();

        // A new player has no lives yet, and pays in coins.
        player.WaitFor<LevelStartPanel>();
        // Worked out before the press, because Coins changes with it: 900 coins and a fee of 100
        // would have to leave 800, taken once.
        var left = player.Coins - EntryCost.Current.Coins;
        Assert.Equal(0, player.Lives);
        player.PressPlay();
        Assert.Equal(left, player.Coins);
    }
}
