using Veltrane.Game.Activities;
using Veltrane.Game.Activities.GiftCards;

namespace Veltrane.Dev.Driver;

// The gift-card grab.
public sealed partial class Player
{
    /// <summary>Opens the tent in a free climb that has won every level below this one, which is won as well.</summary>
    public GiftCardGrabActivitySystem ClimbGiftCards(int toLevel)
    {
        var grab = StartActivity<GiftCardGrabActivitySystem>(EGameActivityId.GiftCardGrab);
        RuleOutBadLuck(grab);
        grab.Ladder.TryStartFree();
        grab.Ladder.ResetCurLevelData();
        while (grab.Ladder.Run.curLevel < toLevel)
            grab.Ladder.Win();
        TapEntrance(EGameActivityId.GiftCardGrab);
        WaitUntil(() => CanTap("GiftCard0") || IsGuided);
        return grab;
    }

    public static void RuleOutBadLuck(GiftCardGrabActivitySystem grab) =>
        grab.Param.FirstFunc = grab.Param.NormalFunc = [float.MaxValue, 1, 0];

    /// <summary>Taps a card, and waits until the next level, a question or a guide is there.</summary>
    public void PickGiftCard(int card)
    {
        Tap($"GiftCard{card}");
        WaitUntil(() => IsGuided || CanTap("Help") || CanTap("GIFT_CARD_GIVE_UP"));
    }

    public void CashOutGifts()
    {
        TapEach("GIFT_CARD_COLLECT", "GIFT_CARD_TAKE");
        ClaimReward();
    }
}
