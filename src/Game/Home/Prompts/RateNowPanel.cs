/*
 * Shows a row of stars, the configured gifts and a button to the store page. OpenWindow resets the
 * panel for each opening, and RateNow queues the gifts once the page has opened. Closing the panel
 * sets the same saved mark as rating does, so a refusal counts as an answer too.
 */
namespace Veltrane.Game.Home;

/// <summary>Asks for a rating in the store until the player has answered once, and rewards the visit.</summary>
public sealed class RateNowPanel : UiWindow
{
    private const int Stars = 5;

    private Node gifts = null!;
    private bool isRated;

    /// <summary>
    /// Parsed afresh at each read, which is why RateNow keeps one list for both the award and the
    /// tracking.
    /// </summary>
    private static List<GeneralItemData> Rewards => RewardText.Parse(ConstConfig.mData.rate_reward);

    public override void OpenWindow(object?[] param)
    {
        isRated = false;
        GameDotting.SetAfDotting(EAfDottingType.star_show);
        UI["RATE_BUTTON"].Active = SDKManager.storePageURL != "";
        // Icons of an earlier opening would otherwise stay beside the new ones.
        gifts.DestroyChildren();
        foreach (var reward in Rewards)
            gifts.AddChildren(ItemIcon.Build().Set<ItemIcon>(icon => icon.Init(reward.Id, reward.Num)));
        gifts.SetLayerDeep(Node.Layer);
    }

    public void RateNow()
    {
        // A second tap cannot queue the gifts again. If the page does not open, isRated stays
        // false and the player may try once more.
        if (isRated || !OpenPanelMangr.OpenWebPage(SDKManager.storePageURL))
            return;
        isRated = true;
        PlayerDataEntity.Current.IsRateNowNew = 1;
        GameDotting.SetAfDotting(EAfDottingType.star_click);

        var (datas, queue) = (Rewards, WindowsTaskManager.Instance);
        // With no gifts configured, no award window is queued, but the answer is still saved.
        if (datas.Count > 0)
            queue.InsertWindowInfo(
                queue.GetTaskInfo(EWindowTaskType.ENormal, QueueID.UIGeneralAward, OwedRewards.Owe(datas))
            );
        datas.ForEach(reward => TGATrackManager.ItemChangeDot(reward.Id, reward.Num, Item_position.evaluation));
        CloseUIWindow();
    }

    public void ClosePanel()
    {
        PlayerDataEntity.Current.IsRateNowNew = 1;
        CloseUIWindow(isAnimator: false);
    }

    /// <summary>
    /// The middle star is the largest: the sizes run 76, 90, 104, 90, 76.
    /// </summary>
    [Template(nameof(RateNowPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<RateNowPanel>(
            "RATE_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Row(
                            6,
                            Enumerable
                                .Range(0, Stars)
                                .Select(i => Kit.Picture("Icons/Star", 104 - 14 * Math.Abs(i - Stars / 2)))
                        )
                        .AddChildren(Kit.Twinkles(440, 100)),
                    Kit.Body("RATE_TEXT"),
                    Kit.Row().Into(out panel.gifts),
                    Kit.Footer(Kit.Primary("RATE_BUTTON", panel.RateNow).Part("RATE_BUTTON")),
                ],
            onClose: panel => panel.ClosePanel(),
            ribbon: Tone.Gold
        );
}
