/*
 * Runs as one routine under Perform, so the buttons stay refused until its last step.
 * OpenOnTopFloor draws the box and leads through the reveal, the flight to the shelf for a new
 * doll, the reward window and, when there is one, the grand prize. Each stage is waited for before
 * the next begins.
 */
namespace Veltrane.Game.Activities.BlindBox;

// The show of one box, from the tap to the floor check.
public sealed partial class NewBlindBoxActivityPanel
{
    private const float LookAtNewDoll = 1;
    private const float LookAtDuplicate = 0.6f;
    private const float BeforeGrandPrize = 0.5f;

    private static Wait Hand(RewardShow reward) =>
        Wait.Callback(closed => OpenPanelMangr.OpenUIGeneralAward(reward with { closeAction = closed }));

    private IEnumerable<Wait> OpenOnTopFloor()
    {
        // Shelve looks for the doll's tile on the shown floor, so the top floor must be in view
        // before a box is drawn.
        yield return Wait.For(SwitchChapter(Record.curMaxFloor));
        var prizeCoins = Activity.GrandPrizeCoins(Record.curFloor);
        if (Activity.OpenBox() is not { } opening)
        {
            if (Activity.CheckOpen())
            {
                // No box while the activity is open is taken as a lack of keys. CloseHowToPlay
                // reads this flag and then closes the shop.
                Player.OutOfResources = true;
                OpenHowToPlay();
            }
            else
                SayOver();
            TGATrackManager.AddKeyEvent("giftbox_open", "giftbox_on", 2);
            yield break;
        }
        // Attached before the next wait, so both rewards are settled even if the panel goes
        // mid-show. It stays attached after a finished show.
        Node.Require<UiObject>().Removed += () =>
        {
            opening.Reward.Rewards.Settle();
            opening.GrandPrize?.Rewards.Settle();
        };

        yield return Wait.For(Orign.Reveal(opening));
        yield return Wait.For(Guide(EGuideID.GetBlindBoxRewardGuide, Orign.collect.Node));
        yield return Wait.Seconds(opening.IsNew ? LookAtNewDoll : LookAtDuplicate);
        if (opening.IsNew)
            yield return Wait.For(Shelve(opening));
        yield return Hand(opening.Reward);
        Orign.Restock();
        shown.CloseItemBoxes();

        yield return Wait.For(Guide(EGuideID.CollectBlindBoxRewardGuide1, shown.shangparent, Kit.Grouped(prizeCoins)));
        if (opening.GrandPrize is { } prize)
            yield return Wait.For(BigRewardBtn(prize));
    }

    /// <summary>Flies a new doll to its place, whose little chest then comes forward with the reward.</summary>
    private IEnumerable<Wait> Shelve(BoxOpening opening)
    {
        var tile = shown.GetBlindBoxDoll(opening.Doll.itemInfoId)!;
        yield return Orign.FlyTo(tile.Icon.Node).Ended();
        // Leaves the chest in view although the doll now counts as owned, because AnimatorShow has
        // yet to bring it forward.
        tile.Land(opening.Grade);
        shown.SetSlider();
        yield return Wait.For(Guide(EGuideID.CollectBlindBoxRewardGuide, tile.Node));
        yield return tile.AnimatorShow(boxPoint).Ended();
    }

    private IEnumerable<Wait> BigRewardBtn(RewardShow prize)
    {
        shown.ChangePaoMaDengState(BlindBoxActivityFloor.Marquee.Blink);
        yield return Wait.Seconds(BeforeGrandPrize);
        yield return shown.IconFlyShowBigReward().Ended();
        yield return Hand(prize);
        // The finished floor is still the shown one here; only the switch below can replace it.
        if (shown.FloorID == BlindBoxActivitySystem.Floors)
            yield return Wait.Callback(confirmed => OpenPanelMangr.OpenUIWindow(nameof(ResetActivityTip), confirmed));
        yield return Wait.For(SwitchChapter(Record.curMaxFloor));
    }
}
