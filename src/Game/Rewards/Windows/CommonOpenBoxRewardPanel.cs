/*
 * Runs a timed chest scene and then opens the general reward window on top of it. OpenWindow keeps
 * the show and starts the countdown to that window; OpenPanelOver adds the chest, its sound and
 * the display of the contents. When the reward window closes, its callback runs Finish, which
 * removes the chest, closes this panel and passes on the caller's own close action.
 */
namespace Veltrane.Game.Rewards;

/// <summary>Opens a chest, shows what it holds, and hands that to the reward window.</summary>
public sealed class CommonOpenBoxRewardPanel : RewardWindow
{
    private const float OpensAfter = 1.6f,
        ContentsAfter = 1.8f,
        RewardAfter = 5;

    private Node Box = null!,
        ItemNode = null!;
    private Node? effect;
    private RewardShow show = null!;

    protected override void OpenWindow(RewardShow arguments)
    {
        show = arguments;
        // If the panel goes away before the reward window has opened, the rewards are settled at
        // its removal.
        Node.Require<UiObject>().Removed += show.Rewards.Settle;
        ItemNode.Active = false;
        CallAfter(RewardAfter, RemovePanel);
    }

    public override void OpenPanelOver()
    {
        // An empty name means a scene without a chest; the contents and the reward window still
        // follow.
        if (show.EffBoxName != "")
        {
            CallAfter(OpensAfter, () => AudioManager.PlaySound("openBOX"));
            UIManager.Instance.AddUI(show.EffBoxName, Box, Node, UiType.Cell, (chest, _) => PlayOpening(chest));
        }
        CallAfter(ContentsAfter, ShowContents);
    }

    /// <summary>
    /// Despite its name this opens the next window and leaves the panel standing. The with
    /// expression makes a copy, so show still holds the caller's closeAction for Finish to use.
    /// </summary>
    public void RemovePanel() => OpenPanelMangr.OpenUIGeneralAward(show with { closeAction = Finish });

    protected override void OnDisable() => CancelCalls();

    private void PlayOpening(Node chest) => (effect = chest).Require<ClipPlayer>().PlayThen("Hop", "Open");

    private void ShowContents()
    {
        // Hidden VIP rewards are left out of the display here; the show handed on to the reward
        // window is not filtered.
        ItemIcon.ShowAll(ItemNode, show.Rows.Where(entry => !ConstConfig.IsHideVipReward(entry.Id)));
        (ItemNode.Active, ItemNode.LocalScale, ItemNode.LocalPosition) = (true, Vector3.Zero, Vector3.Zero);
        Tween.Sequence().Then(ItemNode.ScaleTo(1.25f, 0.15f)).Then(ItemNode.ScaleTo(1, 0.1f));
        ItemNode.MoveLocalYTo(50, 0.25f);
    }

    private void Finish()
    {
        // There may be no chest to remove, either because none was requested or because it is
        // already gone.
        if (effect.IsAlive())
            UIManager.Instance.RemoveUI(effect);
        effect = null;
        CloseUIWindow(isAnimator: false, show.closeAction);
    }

    [Template(nameof(CommonOpenBoxRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<CommonOpenBoxRewardPanel>(
            panel =>
                [
                    Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.9f)),
                    new Node("Box").At(0, -90).Into(out panel.Box),
                    new Node("Contents", Kit.Row().Into(out panel.ItemNode)).At(0, 90).Scaled(1.3f),
                ],
            PanelMotion.Fade
        );

    /// <summary>
    /// The hop clip lasts exactly OpensAfter, so the lid opens at about the moment of the sound;
    /// change both through that constant.
    /// </summary>
    [Template("EFF_UI_CommonOpenBox{0}", PrefabType.UI, UiType = UiType.Cell, From = 1, To = 4)]
    private static Node BuildChest(int kind) =>
        ChestArt
            .Build($"box{kind}", 300)
            .With(new ClipPlayer(ChestArt.Hopping("Hop", OpensAfter), ChestArt.Opening("Open")));
}
