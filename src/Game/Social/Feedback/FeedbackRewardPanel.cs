using Veltrane.Game.Shop;

namespace Veltrane.Game.Social;

/// <summary>The gift for feedback (parameter 2, then the rewards and their user id), or for an update (1).</summary>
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
        Offer(isUpdate ? RewardText.Parse(ConstConfig.mData.update_reward) : FeedbackRewards.Take(param));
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
    /// <summary>Reads the rewards from a window's parameters, and notes whose they were.</summary>
    public static List<GeneralItemData> Take(object?[] param)
    {
        var player = PlayerDataEntity.Current;
        player.IsGetFeedBackReward = [.. player.IsGetFeedBackReward.Union([(int)param[2]!])];
        return (List<GeneralItemData>)param[1]!;
    }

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
