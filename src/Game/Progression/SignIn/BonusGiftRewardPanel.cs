/*
 * Shows the gift that DailySignInMangr finds for the player's map level and pays it item by item
 * when the claim button is pressed. Init has to run before a claim, because it loads the rewards
 * that OnBtnOK pays. The dialog's own close action goes straight to ClosePanel and pays nothing.
 */
namespace Veltrane.Game.Progression.SignIn;

/// <summary>Shows and pays the bonus gift. There is no such gift at present, and nothing opens this.</summary>
public sealed class BonusGiftRewardPanel : Component, IUIAnimatorInter
{
    private Node ItemNode = null!;
    private List<GeneralItemData> rewards = [];

    public void Init()
    {
        this.openPanel(Node);
        rewards = DailySignInMangr
            .GetBonusGiftReward()
            .ConvertAll(gift => new GeneralItemData(gift.itemId, gift.count));
        ItemIcon.ShowAll(ItemNode, rewards);
    }

    public void OnBtnOK()
    {
        ClosePanel();
        rewards.ForEach(reward => PlayerItemManager.SetChangeItemCount(reward.Id, reward.Num));
        // Emptying the list makes a second click during the closing animation pay nothing.
        rewards = [];
    }

    public void ClosePanel() => this.closePanel(Node, () => UIManager.Instance.RemoveUI(Node));

    [Template(nameof(BonusGiftRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<BonusGiftRewardPanel>(
            "SIGN_IN_BONUS",
            Kit.Medium,
            panel =>
                [
                    Kit.Showpiece("Icons/Gift"),
                    Kit.Row().Into(out panel.ItemNode),
                    Kit.Footer(Kit.Primary("REWARD_CLAIM", panel.OnBtnOK)),
                ],
            panel => panel.ClosePanel()
        );
}
