/*
 * Climbs the gift-card ladder to a loss and walks through a first visit with its guides and rules.
 * The climb is one chain: a card is won, cashing out is declined, a loss is forced, and giving up
 * leads to the wait. Each tap relies on the window that the step before has left open.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.GiftCards;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The gift-card grab.</summary>
internal static class GiftCardShots
{
    [Shot]
    private static void Climb(Player player)
    {
        var grab = player.ClimbGiftCards(toLevel: 7);
        player.Wait(1);
        player.Snap("gift-cards");
        player.Tap("GiftCard1");
        player.Wait(1.3f);
        player.Snap("gift-cards-won");
        player.Wait(2.6f);
        player.Snap("gift-cards-decoys");
        // Asks to cash out only to show the question; playing on then leads to the super level.
        player.Tap("GIFT_CARD_COLLECT");
        player.Wait(0.5f);
        player.Snap("gift-cards-cash-out");
        player.Tap("GIFT_CARD_PLAY_ON");
        player.Snap("gift-cards-super");
        player.PickGiftCard(2);
        // Set after the winning pick and right before the next one, so that this pick, whichever
        // card it takes, is the lost one.
        grab.Ladder.Run.curResult = GiftLadder.Loss;
        player.PickGiftCard(0);
        player.Wait(0.5f);
        player.Snap("gift-cards-lost");
        player.Tap("GIFT_CARD_GIVE_UP");
        player.Wait(0.5f);
        player.Snap("gift-cards-give-up");
        player.Tap("GIFT_CARD_LOSE_ALL");
        player.Wait(1);
        player.Snap("gift-cards-wait");
    }

    [Shot]
    private static void FirstVisit(Player player)
    {
        // Both guides must be left on before the activity is entered, since the shot waits for
        // each in turn.
        player.LeaveGuides(EGuideID.GIFT_CARD_16, EGuideID.GIFT_CARD_2);
        var grab = player.EnterActivity<GiftCardGrabActivitySystem>(EGameActivityId.GiftCardGrab);
        player.WaitForGuide(EGuideID.GIFT_CARD_16);
        player.Snap("gift-cards-guide");
        // One step only: the grand prize is shown between the first guide and the second.
        player.FollowGuideStep();
        player.Wait(3.2f);
        player.Snap("gift-cards-grand-prize");
        player.WaitForGuide(EGuideID.GIFT_CARD_2);
        player.Snap("gift-cards-pick-guide");
        player.FollowGuide();
        player.Tap("Help");
        player.Wait(0.6f);
        player.Snap("gift-cards-rules");
        player.Tap("Right");
        player.Wait(0.6f);
        player.Snap("gift-cards-rules-loss");
        player.Tap("Right");
        player.Wait(0.6f);
        player.Snap("gift-cards-rules-super");
        // Clears away the rules, which are still open, so that the reminder stands alone.
        player.DropPopups();
        OpenPanelMangr.OpenUIWindow(nameof(GiftCardGrabActivityOpenRemind), grab);
        player.Wait(1);
        player.Snap("gift-cards-reminder");
    }
}
