using Veltrane.Game.Shop;

namespace Veltrane.Game.Social;

/// <summary>The gift for feedback (parameter 2, then the gift), or for an update (1).</summary>
public sealed class FeedbackRewardPanel : ClaimPanel
{
    private const int UpdateGift = 1;

    private Node Lief1 = null!,
        Lief2 = null!;
    private Label info = null!;

    public override void OpenWindow(object?[] param)
    {
        var isUpdate = param[0] is UpdateGift;
        (Lief1.Active, Lief2.Active) = (!isUpdate, isUpdate);
        info.SetKey(isUpdate ? "UPDATE_LIST" : "BACK_WORD");
        Offer(isUpdate ? RewardText.Parse(ConstConfig.mData.update_reward) : ((FeedbackGift)param[1]!).Take());
    }

    protected override void Claimed()
    {
        PlayerDataEntity.Current.IsLifeExchange = true;
        FeedbackRewards.Report(Rewards);
    }

    [Template(nameof(FeedbackRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<FeedbackRewardPanel>(
            "THANKS_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Row(
                        20,
                        Kit.Showpiece("Mail/Postbox").Into(out panel.Lief1),
                        Kit.Showpiece("Offers/Gifts").Into(out panel.Lief2),
                        Kit.Body("", 360).Into(out panel.info)
                    ),
                    panel.RewardRow(),
                    panel.ClaimFooter(),
                ],
            closable: false,
            ribbon: Tone.Purple
        );
}

/// <summary>What the two windows of a feedback reward share.</summary>
internal static class FeedbackRewards
{
    public static void Report(IEnumerable<GeneralItemData> rewards)
    {
        foreach (var item in rewards)
        {
            if (item.Id == (int)commonRewardType.coin)
                TGATrackManager.AddCoinEvent("back_coin ", item.Num);
            TGATrackManager.ItemChangeDot(item.Id, item.Num, Item_position.feedback);
        }
    }
}
