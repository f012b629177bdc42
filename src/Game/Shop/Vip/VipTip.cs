namespace Veltrane.Game.Shop.Vip;

/// <summary>A badge that shakes while a VIP's extra is about to be added.</summary>
// Pending: VIP (the picture of the level, the benefit's own text and the sound)
public sealed class VipTip : Component
{
    public static Node Build() =>
        new Node(
            nameof(VipTip),
            Kit.Picture("Icons/Crown", 72).Named("Icon").At(0, 8),
            Kit.Text("TIMING_COIN_VIP", TextLook.Outlined).Sized(180, 34).At(0, -44)
        ).With(
            new ClipPlayer(
                new Clip("Shake", 0.4f, loop: true).Turn("Icon", (0, 0), (0.1f, 10), (0.3f, -10), (0.4f, 0))
            ),
            new VipTip()
        );

    public void StopHuangDong() => Node.Require<ClipPlayer>().Play("Shake", loop: false);
}
