/*
 * Shows the fragments of a hop as a label that flies to the bar's icon, fades on the way, destroys
 * itself on arrival and makes the icon pulse. Build must come before Init, and the count is
 * display only.
 */
namespace Veltrane.Game.Activities.SocialDice;

/// <summary>The fragments of one hop, which fly from its cell to the bar.</summary>
public sealed class SocialdiceDiceRewardItem : Component
{
    private const float SecondsPerUnit = 0.25f;

    private Label textStep = null!;

    public static Node Build()
    {
        var item = new SocialdiceDiceRewardItem();
        return Kit.Amount("ItemIcon/iconItem_1110", style: TextLook.Outlined.Sized(32))
            .Into(out item.textStep)
            .With(item, new CanvasGroup());
    }

    public void Init(int count, Node itemicon1)
    {
        textStep.Text = $"+{Kit.Grouped(count)}";
        // Time grows with distance, so all labels average the same speed. A distance of 4 takes 1
        // second, with the fade filling the second half.
        var seconds = SecondsPerUnit * Vector3.Distance(Node.Position, itemicon1.Position);
        Node.Require<CanvasGroup>().FadeTo(0, seconds / 2).After(seconds / 2).Eased(Ease.InQuad);
        Node.MoveTo(itemicon1.Position, seconds)
            .Eased(Ease.InOutCubic)
            .OnComplete(() =>
            {
                Node.Destroy();
                Tween.Sequence().Then(itemicon1.ScaleTo(1.2f, 0.15f)).Then(itemicon1.ScaleTo(1, 0.15f));
            });
    }
}
