namespace Veltrane.Game.Activities.GiftCards;

/// <summary>The gifts of a climb in a centred row, one cell for each item, shrinking to fit.</summary>
public sealed class GiftStrip : Component
{
    private const float Pitch = 116;

    private readonly Dictionary<int, (ItemIcon Cell, int Count)> RewardList = [];

    public static Node Build(float width) => Kit.Box(width, Pitch).With(new GiftStrip());

    public void Fill(IEnumerable<GeneralItemData> gifts)
    {
        Node.DestroyChildren();
        RewardList.Clear();
        foreach (var gift in gifts)
            Count(gift);
    }

    /// <summary>Where an item lands. One that is new gets an empty place.</summary>
    public Node CellOf(int itemId)
    {
        if (RewardList.TryGetValue(itemId, out var known))
            return known.Cell.Node;
        Node.AddChildren(ItemIcon.Build(Pitch - 4).Hidden().Into(out ItemIcon cell));
        cell.Node.SetLayerDeep(Node.Layer);
        RewardList[itemId] = (cell, 0);
        Arrange();
        return cell.Node;
    }

    /// <summary>A gift has landed.</summary>
    public void Add(GeneralItemData gift)
    {
        Count(gift);
        AudioManager.PlaySound("effect_ui_reward");
        ArrivalPulse.Play(RewardList[gift.Id].Cell.icon.Node, CellOf(gift.Id), 1.5f);
    }

    private void Count(GeneralItemData gift)
    {
        CellOf(gift.Id).Active = true;
        var (cell, count) = RewardList[gift.Id];
        RewardList[gift.Id] = (cell, count + gift.Num);
        cell.Init(gift.Id, count + gift.Num);
    }

    private void Arrange()
    {
        var scale = Math.Min(1, Node.Size.X / (RewardList.Count * Pitch));
        foreach (var (index, (cell, _)) in RewardList.Values.Index())
            cell.Node.At((index - (RewardList.Count - 1) / 2f) * Pitch * scale, 0).Scaled(scale);
    }
}
