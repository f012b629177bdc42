using Veltrane.Game.Shop;

namespace Veltrane.Game.Home;

/// <summary>
/// The gift for having updated the game (parameter 1) or for feedback (2, then the gift).
/// </summary>
public sealed class LifeExchangePanel : ClaimPanel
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
        foreach (var item in Rewards)
        {
            if (item.Id == (int)commonRewardType.coin)
                TGATrackManager.AddCoinEvent("update_coin ", item.Num);
            TGATrackManager.ItemChangeDot(item.Id, item.Num, Item_position.lifeexchange);
        }
    }

    [Template(nameof(LifeExchangePanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<LifeExchangePanel>(
            "THANKS_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Row(
                        20,
                        Kit.Showpiece("Offers/Letter").Into(out panel.Lief1),
                        Kit.Showpiece("Offers/Gifts").Into(out panel.Lief2),
                        Kit.Body("", 360).Into(out panel.info)
                    ),
                    panel.RewardRow(),
                    panel.ClaimFooter(),
                ],
            closable: false,
            ribbon: Tone.Gold
        );
}
