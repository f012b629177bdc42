namespace Veltrane.Game.Activities;

/// <summary>The one reward tip that a window shows at a time. Put it on a node in front of all that a tip points at.</summary>
public sealed class RewardTipSlot : Component
{
    private RewardsInfoTip? shown;

    public static Node Build() => Kit.Layer("RewardTip").With(new RewardTipSlot());

    /// <summary>Points at the upper edge of a node.</summary>
    public void Show(Node target, List<GeneralItemData> rewards)
    {
        if (rewards.Count == 0)
        {
            Remove();
            return;
        }
        var owner = Node.GetInParents<UiObject>()?.Node;
        UIManager.Instance.AddUI(nameof(RewardsInfoTip), Node, owner, UiType.Cell, (tip, _) => Place(tip));

        void Place(Node tip)
        {
            Remove();
            shown = tip.Require<RewardsInfoTip>();
            tip.Require<UiObject>().Removed += () => shown = null;
            shown.Init(rewards);
            tip.Position = target.ToWorld(new Vector3(target.Rect.Center.X, target.Rect.Max.Y - 8, 0));
        }
    }

    public void Remove() => shown?.RemovePanel();
}
