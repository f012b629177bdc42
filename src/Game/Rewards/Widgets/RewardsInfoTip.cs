/*
 * Fills a bubble with item cells, sizes it to the list, and closes it again after a few seconds.
 * OpenWindow reads the untyped parameters, turns the bubble to the requested side, raises it above
 * the canvas that owns it and requests a cell for each visible reward. The delayed RemovePanel
 * ends the showing, and OnDisable cancels that call if the bubble goes earlier.
 */
namespace Veltrane.Game.Rewards;

/// <summary>
/// A bubble that shows for a moment what a box holds. It is opened as a cell with (rewards) or (rewards, direction),
/// and its position is the point of its tail.
/// </summary>
public sealed class RewardsInfoTip : UiWindow
{
    private const float itemScale = 0.6f;
    private const float Margin = 50;
    private const float Height = 96;
    private const float ShownSeconds = 3;
    private const int OrdersAboveOwner = 5;

    private Node ItemNode = null!;

    public enum ShowDirection
    {
        Top = 0,
        Bottom = 1,
    }

    public override void OpenWindow(object?[] param)
    {
        var rewards = (List<GeneralItemData>)param[0]!;
        // A missing second parameter, or one of another type, means Top; an undefined
        // ShowDirection value throws.
        var turn = (param is [_, ShowDirection asked, ..] ? asked : ShowDirection.Top) switch
        {
            ShowDirection.Top => 0,
            ShowDirection.Bottom => 180,
            var other => throw new ArgumentOutOfRangeException(nameof(param), other, "No such direction."),
        };
        Node.Turned(turn);
        // The row is turned along with the bubble: at 180 degrees the two turns add up to a full
        // circle, so the icons stay upright while the tail changes sides.
        ItemNode.Turned(turn);
        // Without a parent canvas there is no order to build on, and the bubble keeps its own
        // sorting.
        if (Node.Parent?.GetInParents<Canvas>() is { } owner)
            Node.Set<Canvas>(own =>
                (own.OwnSorting, own.SortOrder) = (true, owner.EffectiveSortOrder + OrdersAboveOwner)
            );
        // Three rewards give 0.6 * 3 * 104 + 50 = 237.2 units of width. An empty list keeps the
        // present size.
        if (rewards.Count > 0)
            Node.Size = new Vector2(itemScale * rewards.Count * ItemIcon.Size + Margin, Height);
        foreach (var reward in rewards.Where(reward => !ConstConfig.IsHideVipReward(reward.Id)))
        {
            UIManager.Instance.AddUI(
                ItemIcon.Template,
                ItemNode,
                Node,
                UiType.Cell,
                (cell, _) => cell.Require<ItemIcon>().Init(reward.Id, reward.Num)
            );
        }
        CallAfter(ShownSeconds, RemovePanel);
    }

    public void RemovePanel() => CloseUIWindow(isAnimator: false);

    protected override void OnDisable() => CancelCalls();

    [Template(nameof(RewardsInfoTip), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var tip = new RewardsInfoTip();
        var bubble = Kit.Box(
            Margin + ItemIcon.Size,
            Height,
            Kit.Plate("Kit/Bubble").Stretch(),
            Kit.Picture("Kit/BubbleTail").At(Edge.Bottom, 0, -0.5f),
            Kit.Row(0).Scaled(itemScale).At(0, 4).Into(out tip.ItemNode)
        );
        // The negative pivot lies 0.12 * 96, about 11.5 units, below the bottom edge, which puts
        // the node's position at the tail and makes the bubble turn around that point.
        bubble.Pivot = new Vector2(0.5f, -0.12f);
        return bubble.With(new Canvas(), tip);
    }
}
