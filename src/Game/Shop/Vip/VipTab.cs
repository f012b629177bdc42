/*
 * Shows the player's VIP emblem with the bonus for one type of benefit, and reads both again
 * whenever it is enabled or the level rises.
 */
namespace Veltrane.Game.Shop;

/// <summary>A badge with what the player's VIP level adds to one kind of reward. Without that benefit it is unseen.</summary>
public class VipTab(EBenifitType benifitType) : Component
{
    private Image Icon = null!;
    private Label level = null!;

    protected EBenifitType BenifitType => benifitType;

    protected VipBenifits? Benefit => GameVipMangr.Instance.GetVipBenifit(benifitType);

    public Node Build(float size = 84) =>
        Wobble
            .Around(
                Kit.Picture(VipLook.Emblem(1), size)
                    .Into(out Icon)
                    .AddChildren(
                        Kit.Value("", TextLook.Prize.Sized(size * 0.32f)).At(Edge.Bottom, 0, -2).Into(out level)
                    )
            )
            .With(this);

    protected override void OnEnable()
    {
        // Started on each enabling, because VipTip can have put the animation to rest.
        Node.Require<Animator>().Play(Wobble.Shaking);
        this.Listen(SetVipBenifit, EGameEvet.VipUpLevel);
        SetVipBenifit();
    }

    /// <summary>
    /// Also ends the timer that VipTip sets.
    /// </summary>
    protected override void OnDisable() => CancelCalls();

    private void SetVipBenifit()
    {
        // Hides the picture and not the component's own node, so the badge still hears of a new
        // level and can appear then.
        Icon.Node.Active = Benefit != null;
        if (Benefit is not { } benefit)
            return;
        Icon.Show(VipLook.Emblem(GameVipMangr.vip.VipLevel));
        level.Text = $"+{VipLook.Value(benefit)}";
    }
}
