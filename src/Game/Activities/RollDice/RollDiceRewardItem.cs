/*
 * Floats a step's points upwards from a cell and then destroys its own node; Build sets the label
 * that Init writes to.
 */
namespace Veltrane.Game.Activities.RollDice;

/// <summary>The points of one step, which rise from its cell and fade.</summary>
public sealed class RollDiceRewardItem : Component
{
    private const float Seconds = 1;
    private const float StartsAbove = 30,
        Rise = 50;

    private Label textStep = null!;

    public static Node Build()
    {
        var label = new RollDiceRewardItem();
        return Kit.Amount("ItemIcon/iconItem_1050", style: TextLook.Outlined)
            .Into(out label.textStep)
            .With(label, new CanvasGroup());
    }

    public void Init(int points)
    {
        textStep.Text = $"+{Kit.Grouped(points)}";
        Node.LocalPosition += Vector3.UnitY * StartsAbove;
        Node.MoveLocalYTo(Node.LocalPosition.Y + Rise, Seconds).OnComplete(Node.Destroy);
        // Waits for the first half second and fades through the second, so that it is gone just as
        // the rise ends and destroys the node.
        Node.Require<CanvasGroup>().FadeTo(0, Seconds / 2).After(Seconds / 2);
    }
}
