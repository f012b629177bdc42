namespace Veltrane.Game.Rewards;

/// <summary>
/// A pop-up that lists a gift and waits for it to be claimed. The gift is owed from the moment that the pop-up opens,
/// because that is when its opener forgets it.
/// </summary>
public abstract class ClaimPanel : UiWindow
{
    private OwedRewards gift = null!;
    private Node row = null!;
    private bool isClaimed;

    protected IReadOnlyList<GeneralItemData> Rewards => gift.Items;

    /// <summary>Shows the gift in the reward window, and closes with it. Only the first call of an opening counts.</summary>
    public void OnClaimClick()
    {
        if (isClaimed)
            return;
        isClaimed = true;
        Claimed();
        OpenPanelMangr.OpenUIGeneralAward(gift, () => CloseUIWindow(isAnimator: false));
    }

    protected void Offer(IEnumerable<GeneralItemData> rewards)
    {
        (gift, isClaimed) = (OwedRewards.Owe(rewards), false);
        ItemIcon.ShowAll(row, gift.Items);
        Node.Require<UiObject>().Removed += gift.Settle;
    }

    protected virtual void Claimed() { }

    protected Node RewardRow() => Kit.Well(520, 128).AddChildren(Kit.Row(24).At(0, 2).Into(out row));

    protected Node ClaimFooter() => Kit.Footer(Kit.Primary("REWARD_CLAIM", OnClaimClick));
}
