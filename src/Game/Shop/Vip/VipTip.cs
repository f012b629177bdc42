namespace Veltrane.Game.Shop;

/// <summary>The benefit badge where the bonus is being paid: it comes with a sound, and rests when it is told to.</summary>
public sealed class VipTip(EBenifitType benifitType) : VipTab(benifitType)
{
    private const float ShopShakeSeconds = 1.5f;

    public void StopHuangDong() => Node.Require<Animator>().Play(Wobble.Still);

    protected override void OnEnable()
    {
        base.OnEnable();
        if (Benefit != null)
            AudioManager.PlaySound("vip_move");
        if (BenifitType == EBenifitType.EBenifit5)
            CallAfter(ShopShakeSeconds, StopHuangDong);
    }
}
