namespace Veltrane.Game.Activities;

/// <summary>A bubble inside an activity's panel that shows for a moment what a reward slot will give.</summary>
public sealed class UIUnlockRewardTips : Component
{
    private const float SecondsShown = 3;
    private const float CellSize = 90;
    private const float ScreenMargin = 8;

    private Node m_Content = null!;
    private Node bubble = null!;
    private Node tail = null!;

    /// <param name="isBelow">For slots near the top of the screen, under which the bubble then hangs.</param>
    /// <param name="gap">From the slot's position to the bubble.</param>
    public static Node Build(bool isBelow = false, float gap = 56)
    {
        var tips = new UIUnlockRewardTips();
        var side = isBelow ? Edge.Top : Edge.Bottom;
        tips.bubble = Kit.Bubble(side, Kit.Row(6).Into(out tips.m_Content)).Pin(side, 0, isBelow ? -gap : gap);
        tips.tail = tips.bubble.Children[0];
        return Kit.Box(0, 0, tips.bubble).Named(nameof(UIUnlockRewardTips)).Floating().Hidden().With(tips);
    }

    /// <param name="showPos">The slot, in the world.</param>
    public void InitData(Vector3 showPos, IEnumerable<GeneralItemData> itemDatas)
    {
        (Node.Active, Node.Position) = (true, showPos);
        foreach (var cell in m_Content.Children)
            cell.Active = false;
        foreach (var (index, entry) in itemDatas.Where(entry => !ConstConfig.IsHideVipReward(entry.Id)).Index())
        {
            if (index == m_Content.Children.Count)
                m_Content.AddChildren(ItemIcon.Build(CellSize)).SetLayerDeep(Node.Layer);
            var cell = m_Content.Children[index].Named($"{entry.Id}");
            cell.Active = true;
            cell.Require<ItemIcon>().Init(entry.Id, entry.Num);
        }
        KeepOnScreen();
        Node.GetOrAdd<GameObjectAutoHide>().SetDelay(SecondsShown);
    }

    public void Close() => Node.Active = false;

    /// <summary>Moves the bubble aside at the panel's edge, while its tail stays on the slot.</summary>
    private void KeepOnScreen()
    {
        Layout.RebuildNow(bubble);
        if (Node.GetInParents<UiObject>()?.Node is not { } panel)
            return;
        var x = panel.ToLocal(Node.Position).X;
        var reach = Math.Max(0, (panel.Size.X - bubble.Size.X) / 2 - ScreenMargin);
        var shift = Math.Clamp(x, -reach, reach) - x;
        bubble.AnchoredPosition = bubble.AnchoredPosition with { X = shift };
        tail.AnchoredPosition = tail.AnchoredPosition with { X = -shift };
    }
}
