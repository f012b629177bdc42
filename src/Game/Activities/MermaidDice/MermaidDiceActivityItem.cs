/*
 * Shows the reward on one cell and animates it being picked up. Build sets the icon and amount,
 * Lift raises the item as the fish passes, and FlyTo carries it to a counter and then hides it
 * through SetState. Cells without a reward keep their placeholder picture and stay visible in
 * every state.
 */
namespace Veltrane.Game.Activities.MermaidDice;

public enum ItemState
{
    Normal,
    Unclaimed,
    Received,
}

/// <summary>What lies on one cell of a floor, until the fish has passed it.</summary>
public sealed class MermaidDiceActivityItem : Component
{
    private const float FlightSeconds = 1;

    private Label text = null!;

    public FMermaidMapData fMermaidMapData { get; private init; } = null!;

    public static Node Build(int index, FMermaidMapData row, int coinBet)
    {
        var cell = new MermaidDiceActivityItem { fMermaidMapData = row };
        // The amount shown is already multiplied by the bet, so a changed bet needs the cell built
        // again.
        var reward = row.IsEmpty ? null : row.DiceReward[0].Scaled(coinBet);
        var node = Kit.Box(
            0,
            0,
            Kit.Picture("ItemIcon/iconItem_null", 58).At(0, reward == null ? 8 : 24).Into(out Image icon),
            Kit.Value($"{reward?.Num}", TextLook.Outlined.Sized(24)).Sized(90, 30).At(0, -14).Into(out cell.text)
        );
        if (reward != null)
            ItemIcon.Show(icon, reward.Id);
        // Only coins show their amount in advance; Lift reveals it for other rewards.
        cell.TextShow(reward?.IsCoins() == true);
        return node.Named($"Cell{index}").With(cell);
    }

    public void SetState(ItemState itemState) =>
        Node.Active = itemState != ItemState.Received || fMermaidMapData.IsEmpty;

    public void TextShow(bool boo) => text.Enabled = boo;

    /// <summary>The fish has come by.</summary>
    public void Lift()
    {
        // An empty cell has nothing to collect, so it stays in place without sound.
        if (fMermaidMapData.IsEmpty)
            return;
        TextShow(true);
        AudioManager.PlaySound("dicePrize");
        Node.ScaleTo(1.5f, 0.25f).Eased(Ease.OutBack);
        Node.MoveLocalYTo(Node.LocalPosition.Y + 60, 0.25f);
    }

    /// <summary>
    /// Moving and shrinking run side by side for one second; the item is hidden only once both are
    /// over.
    /// </summary>
    public Tween FlyTo(Vector3 counter) =>
        Tween
            .Sequence()
            .Then(Node.MoveTo(counter, FlightSeconds).Eased(Ease.InOutCubic))
            .With(Node.ScaleTo(0.3f, FlightSeconds).Eased(Ease.InQuad))
            .Then(() => SetState(ItemState.Received));
}
