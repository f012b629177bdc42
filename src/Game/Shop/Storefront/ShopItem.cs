namespace Veltrane.Game.Shop;

/// <summary>
/// An item and its count in a shop row. Coins rise in two steps, to the VIP amount and then to the coupon's, with the
/// earlier amount crossed out above.
/// </summary>
public sealed class ShopItem : Component
{
    public const float StepSeconds = 2;
    private const string Plain = "End",
        VipBonus = "Start",
        CouponOn = "NeiGouHuaXian_Start",
        CouponOff = "NeiGouHuaXian_End";

    private Image icon = null!;
    private Label count1 = null!,
        count2 = null!;
    private Node Eff = null!;

    /// <summary>The amount in the table, and with the VIP bonus.</summary>
    private int count,
        newcount;
    private bool isCouponShown;

    private Animator anim => Node.Require<Animator>();

    /// <summary>The item beside a large number.</summary>
    public static Node BuildCoins(float textSize)
    {
        var cell = new ShopItem();
        return cell.Assemble(
            Kit.Box(220, textSize * 1.3f),
            textSize * 0.62f,
            Kit.Amount("Icons/Coin", "", TextLook.Prize.Sized(textSize)).Into(out cell.icon).Into(out cell.count2)
        );
    }

    /// <summary>The item over a small number.</summary>
    public static Node BuildSmall(float size = 52)
    {
        var cell = new ShopItem();
        return cell.Assemble(
            Kit.Box(size, size),
            size * 0.25f,
            Kit.Box(
                size,
                size,
                Kit.Picture("Icons/Gift", size).At(0, 6).Into(out cell.icon),
                Kit.Value("", TextLook.Outlined.Sized(size * 0.36f))
                    .Sized(size + 14, size * 0.5f)
                    .At(Edge.Bottom, 0, 4)
                    .Into(out cell.count2)
            )
        );
    }

    /// <param name="num">The amount with the VIP bonus.</param>
    /// <param name="n">The amount without it, from which <paramref name="showAnim"/> starts.</param>
    public void Init(int itemId, int num, bool showAnim, int n)
    {
        AchievementInit(itemId, showAnim ? n : num);
        (count, newcount) = (n, num);
        if (itemId != (int)commonRewardType.coin)
            return;
        count1.Text = count2.Text = Kit.Grouped(showAnim ? n : num);
        CallAfter(StepSeconds, showAnim ? ShowAnim : ShowCouponOpenAnim);
        this.Listen(ShowNewCoupon, EGameEvet.AddShopCoupon);
        this.Listen(ShowCouponCloseAnim, EGameEvet.RemoveShopCoupon);
    }

    /// <summary>A plain count that takes no bonus.</summary>
    public void AchievementInit(int itemId, int amount)
    {
        OnDisable();
        ItemIcon.Show(icon, itemId);
        count1.Text = count2.Text = Kit.Grouped(amount);
        Eff.Active = false;
        anim.Play(Plain);
    }

    protected override void OnDisable()
    {
        CancelCalls();
        isCouponShown = false;
    }

    private static StateMachine States()
    {
        var machine = new StateMachine();
        machine.Add(Plain, new Clip(Plain, 0.1f).Scale("Old", (0, 0), (0.1f, 0)).Scale("New", (0, 1), (0.1f, 1)));
        machine.Add(CouponOff, new Clip(CouponOff, 0.3f).Scale("Old", (0, 1), (0.3f, 0)));
        foreach (var rise in (string[])[VipBonus, CouponOn])
            machine.Add(
                rise,
                new Clip(rise, 0.5f).Scale("Old", (0, 0), (0.25f, 1)).Scale("New", (0, 1), (0.2f, 1.25f), (0.5f, 1))
            );
        return machine;
    }

    private void ShowAnim()
    {
        Rise(VipBonus, count, newcount);
        CallAfter(StepSeconds, ShowCouponOpenAnim);
    }

    private void ShowCouponOpenAnim()
    {
        if (GameCouponMangr.Instance.ShopCouponRow is not { } coupon)
            return;
        isCouponShown = true;
        Rise(CouponOn, newcount, coupon.Apply(newcount));
    }

    /// <summary>One that comes while the amount is still on its way up is shown in its turn.</summary>
    private void ShowNewCoupon()
    {
        if (!IsCallPending(ShowAnim) && !IsCallPending(ShowCouponOpenAnim))
            ShowCouponOpenAnim();
    }

    private void ShowCouponCloseAnim()
    {
        if (!isCouponShown)
            return;
        isCouponShown = false;
        count2.Text = Kit.Grouped(newcount);
        anim.Play(CouponOff);
    }

    private void Rise(string state, int from, int to)
    {
        (count1.Text, count2.Text) = (Kit.Grouped(from), Kit.Grouped(to));
        anim.Play(state);
        Eff.Active = false;
        Eff.Active = true;
    }

    private Node Assemble(Node box, float oldSize, Node shown) =>
        box.With(this, new Animator(States()))
            .AddChildren(
                Kit.Value("", TextLook.Number.Sized(oldSize))
                    .Named("Old")
                    .At(Edge.Top, 20, 6)
                    .Scaled(0)
                    .AddChildren(Kit.StrikeThrough().Set<Image>(line => line.Node.Active = true))
                    .Into(out count1),
                shown.Named("New").At(0, 0),
                Kit.SparkleBurst(50).At(50, 0).Hidden().Into(out Eff)
            );
}
