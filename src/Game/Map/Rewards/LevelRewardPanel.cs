/*
 * Shows the rewards of a ParamInfo as tiles and pays them when the player collects. OnBtnOK first
 * records everything as owed, then sends the tiles off one by one, and each landing credits its
 * own item. Removing the window credits whatever has not landed, so closing early loses nothing.
 * Both routes go through Credit, where Settle decides whether an item is still to be paid.
 */
namespace Veltrane.Game.Map;

/// <summary>Pays a level's reward. Each item is credited when its picture lands.</summary>
public sealed class LevelRewardPanel : UiWindow
{
    private const string CellTemplate = "LevelRewardItem";
    private const float LaunchGap = 0.2f;

    /// <summary>
    /// Each tile keeps its reward's index, because tiles are added from callbacks and their place
    /// in this list need not match the reward's.
    /// </summary>
    private readonly List<(int Index, RewardTile Tile)> RewardItems = [];
    private Label TipText = null!;
    private Node ItemNode = null!;
    private ParamInfo? _paramInfo;
    private Button Collect = null!;

    /// <summary>
    /// Empty when the window was opened without a ParamInfo; collecting then just closes it.
    /// </summary>
    private List<GeneralItemData> Rewards => _paramInfo?.Reward ?? [];

    public override void OpenWindow(object?[] param)
    {
        // A coin recovery hides the window on collecting, so opening must bring it back, just as
        // the button must be made usable again.
        ShowWindow(true);
        RewardItems.Clear();
        _paramInfo = param.FirstOrDefault() as ParamInfo;
        Collect.Interactable = true;
        TipText.Text = _paramInfo?.DecTip ?? "";
        foreach (var (index, reward) in Rewards.Index())
            UIManager.Instance.AddUI(CellTemplate, ItemNode, Node, UiType.Cell, (cell, _) => Fill(cell, index, reward));
    }

    public void OnBtnOK()
    {
        // The button's own state is the guard against collecting twice, so it is switched off
        // before anything is owed.
        if (!Collect.Interactable)
            return;

        Collect.Interactable = false;
        // Owed before Paid is invoked and before any tile flies, so the debt is on record whatever
        // happens to the animation.
        var owed = OwedRewards.Owe(Rewards);
        _paramInfo?.Paid?.Invoke();
        // Catches the rewards whose flight was cut short or that have no tile; for those already
        // landed, Settle returns false.
        Node.Require<UiObject>().Removed += () => owed.Items.ToList().ForEach(reward => Credit(owed, reward));
        if (Rewards.Exists(IsCoinRecovery))
            ShowWindow(false);
        // The tile with index 2 leaves after 0.4 s. The reward is looked up by index in the owed
        // items, so these must keep the order of Rewards.
        foreach (var (index, tile) in RewardItems)
            CallAfter(index * LaunchGap, () => MoveIcon(owed, owed.Items[index], tile));
        // Three tiles close the window 0.6 s plus one flight after the tap, which is 0.2 s after
        // the last of them lands.
        CallAfter(RewardItems.Count * LaunchGap + RewardFlight.Seconds, ClosePanel);
    }

    public void ClosePanel() => CloseUIWindow(isAnimator: false);

    /// <summary>
    /// Launches still waiting are dropped here, and their rewards are left to the Removed handler.
    /// </summary>
    protected override void OnDisable() => CancelCalls();

    private static bool IsCoinRecovery(GeneralItemData reward) => reward.Id == (int)commonRewardType.coinRecover;

    private static void Credit(OwedRewards owed, GeneralItemData reward)
    {
        // Called on landing and again on removal, so the tracking and the event below must run
        // only when Settle accepts the item.
        if (!owed.Settle(reward))
            return;
        TGATrackManager.ItemChangeDot(reward.Id, reward.Num, Item_position.levelreward);
        if (IsCoinRecovery(reward))
            EventListenerManager.Trigger(EGameEvet.reduceTime, null);
    }

    [Template(nameof(LevelRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<LevelRewardPanel>(panel =>
            [
                Kit.Backdrop(),
                Kit.Window(
                    "LEVEL_REWARD_TITLE",
                    Kit.Medium,
                    [
                        Kit.Rays(420).At(0, -20),
                        Kit.Value("", TextLook.Heading, 600).Into(out panel.TipText),
                        Kit.Row(24).Into(out panel.ItemNode),
                        Kit.Footer(Kit.Primary("MAP_COLLECT", panel.OnBtnOK).Part("Collect").Into(out panel.Collect)),
                    ],
                    ribbon: Tone.Gold
                ),
                Kit.Layer(
                    "bg",
                    Kit.Box(0, 0).Part("EndPos").At(Edge.TopLeft, 60, -44),
                    Kit.Box(0, 0).Part("EndPos1").At(Edge.BottomRight, -430, 82)
                ),
            ]
        );

    [Template(CellTemplate, PrefabType.UI, UiType = UiType.Cell)]
    private static Node BuildCell() => Kit.Reward(size: 150);

    private void Fill(Node cell, int index, GeneralItemData reward)
    {
        var tile = cell.Require<RewardTile>();
        tile.Show(
            $"{ItemIcon.Atlas}/{ItemInfoC.GetItemIcon(reward.Id)}",
            ItemIcon.CountText(reward.Id, reward.Num, prefix: "")
        );
        RewardItems.Add((index, tile));
    }

    /// <summary>Without the window, the player sees the coin recovery reach the timed coins.</summary>
    private void ShowWindow(bool show) =>
        Node.Child(PanelMotions.BackdropName).Active = Node.Child(PanelMotions.WindowName).Active = show;

    /// <summary>
    /// A coin recovery flies to the lower right and stays opaque, speeding up towards its goal;
    /// other items fly to the upper left and fade.
    /// </summary>
    private void MoveIcon(OwedRewards owed, GeneralItemData reward, RewardTile tile)
    {
        var isRecovery = IsCoinRecovery(reward);
        RewardFlight
            .Launch(
                tile.Icon,
                UI[isRecovery ? "EndPos1" : "EndPos"],
                0.1f,
                100,
                () => Credit(owed, reward),
                fades: !isRecovery
            )
            .Eased(isRecovery ? Ease.InQuint : Ease.OutQuad);
    }
}
