using Veltrane.Game.Activities;

namespace Veltrane.Game.Battle;

// The counters of the tokens that activities collect in this level.
public sealed partial class UIBattelPanel
{
    private readonly UICollectActivityIcon cardTokens = new();
    private readonly UIDiceCollectActivityIcon streakTokens = new();

    /// <summary>Where a streak's tokens set out from, and the point that they pass.</summary>
    private Node DiceCoupons = null!,
        DiceCouponsSign = null!;

    private void InitCardElementCollectUI()
    {
        cardTokens.Node.Active = CardElementCollectSystem.Instance.IsMatching;
        if (cardTokens.Node.Active)
            cardTokens.Init();
    }

    private void InitRollDiceCollectUI()
    {
        var collection = WinsElementCollectSystem.Instance;
        DrawRewardIcons();
        streakTokens.Node.Active = collection.IsMatching;
        if (!collection.IsMatching)
            return;

        // Above, as the End button stands beside the first.
        streakTokens.Node.AnchoredPosition =
            cardTokens.Node.AnchoredPosition + new Vector2(0, cardTokens.Node.Active ? 102 : 0);
        streakTokens.Init();
        collection.SetInitPosAndObj(DiceCoupons.Position, DiceCoupons, DiceCouponsSign.Position);
    }

    private void HideCollectors() => cardTokens.Node.Active = streakTokens.Node.Active = false;

    private Node Collectors() =>
        Kit.Layer(
            "Collectors",
            cardTokens.Build().At(Edge.BottomLeft, 52, 78).Hidden(),
            streakTokens.Build().At(Edge.BottomLeft, 52, 78).Hidden(),
            new Node(nameof(DiceCoupons)).At(Edge.TopRight, -176, TopRow - 36).Into(out DiceCoupons),
            new Node(nameof(DiceCouponsSign)).At(-60, 130).Into(out DiceCouponsSign)
        );
}
