/*
 * Shows one card of the table and plays its animations, without knowing the rules of the climb.
 * StartShow deals it face down, OpenShow turns it over and shows the item it is given, and
 * GetRewardShow sends that item's picture away and leaves a tick. A tap only raises an event with
 * the card's id, and the listener decides what follows. The clips move the Body picture, while the
 * routines wait for the same constants that set the clips' lengths, so picture and timing stay in
 * step.
 */
namespace Veltrane.Game.Activities.GiftCards;

/// <summary>One of the four cards of a level.</summary>
public sealed class UIGrabCard : Component
{
    public const float DealSeconds = 0.4f;

    private const string Rest = "EFF_ZhiPai_DaiJi_00",
        Hint = "EFF_ZhiPai_DaiJi_01",
        Charge = "EFF_ZhiPai_DaiJi_03",
        Press = "EFF_ZhiPai_DianJi_01",
        Flip = "EFF_ZhiPai_FanPai",
        Appear = "EFF_ZhiPai_ChuXian_01";
    /// <summary>
    /// Path that the clips animate; it has to match the name given to the picture in Build.
    /// </summary>
    private const string Body = "Face/Body";
    /// <summary>
    /// EdgeOnAt is the moment in the flip when the card's width is 0. OpenShow swaps the picture
    /// then, so the change is not seen.
    /// </summary>
    private const float PressSeconds = 0.33f,
        ChargeSeconds = 1.5f,
        EdgeOnAt = 0.3f;
    private const float IconY = 26;

    private ClipPlayer animator = null!;
    private Image bg = null!,
        icon = null!;
    private Label name = null!,
        count = null!;
    private Node open = null!,
        won = null!,
        EFF_ZhiPai_LiHua = null!,
        EFF_ZhiPai_ShanGuang = null!,
        EFF_ZhiPai_QiTi = null!,
        EFF_ZhiPai_ZhuanQuanLiZi = null!;

    /// <summary>
    /// Besides naming the card in the tap event, it sets the pace of the resting sway and the tilt
    /// of the deal.
    /// </summary>
    public int id { get; private init; }

    public static Node Build(int id)
    {
        var card = new UIGrabCard { id = id };
        var face = Kit.Box(
            220,
            304,
            Kit.Rays(480).Hidden().Into(out card.EFF_ZhiPai_ZhuanQuanLiZi),
            Kit.Picture("GiftCards/puke1")
                .Named("Body")
                .Into(out card.bg)
                .AddChildren(
                    Kit.Box(
                            0,
                            0,
                            Kit.Text("", TextLook.Body.Sized(21)).Sized(170, 46).At(0, -102).Into(out card.name),
                            Kit.Value("", TextLook.Outlined.Sized(36)).Sized(170, 46).At(0, -60).Into(out card.count),
                            Kit.Picture("Icons/Gift", 136).Into(out card.icon)
                        )
                        .Into(out card.open),
                    Kit.Picture("Kit/Tick", 120).Hidden().Into(out card.won)
                ),
            Kit.SparkleBurst(90).Hidden().Into(out card.EFF_ZhiPai_ShanGuang),
            Kit.SparkleBurst(240).Hidden().Into(out card.EFF_ZhiPai_LiHua),
            Smoke().Hidden().Into(out card.EFF_ZhiPai_QiTi)
        );
        return Kit.Tappable(face, card.ClickCard).Named($"GiftCard{id}").With(card, card.animator = Clips(id));
    }

    /// <summary>Deals it face down, or takes it off the table.</summary>
    public void StartShow(bool super, bool show)
    {
        // Clears what an earlier level may have left on the card, whether it was turned over, won
        // or neither.
        open.Active = won.Active = EFF_ZhiPai_LiHua.Active = EFF_ZhiPai_ShanGuang.Active = false;
        EFF_ZhiPai_QiTi.Active = EFF_ZhiPai_ZhuanQuanLiZi.Active = false;
        bg.Show(super ? "GiftCards/puke3" : "GiftCards/puke1");
        // A clip that was cut short can leave the picture scaled, shifted or tilted.
        bg.Node.ResetLocal();
        Node.Active = show;
        if (show)
            animator.PlayThen(Appear, Rest);
    }

    public void IdleAnim()
    {
        // A card whose face is showing is left alone.
        if (IsLive && !open.Active)
            animator.PlayThen(Hint, Rest);
    }

    /// <summary>Turns it over, and waits while the player looks.</summary>
    public IEnumerable<Wait> OpenShow(GeneralItemData data, bool super, bool isTap)
    {
        if (!IsLive)
            yield break;
        AudioManager.PlaySound("seFlop");
        if (isTap)
        {
            // A charging card swells to 1.22 times 220, about 268, which is wider than the spacing
            // of 256, so it has to lie over its neighbours.
            Node.MoveToFront();
            animator.Play(Press);
            yield return Wait.Seconds(PressSeconds);
        }
        if (isTap && super)
        {
            EFF_ZhiPai_ZhuanQuanLiZi.Active = true;
            AudioManager.PlaySound("gift_card_charge");
            animator.Play(Charge);
            yield return Wait.Seconds(ChargeSeconds);
        }
        animator.PlayThen(Flip, Rest);
        yield return Wait.Seconds(EdgeOnAt);
        ShowFace(data, isTap);
        // The flip lasts 1.4 seconds and 0.3 have passed, so this ends just before the card
        // returns to its resting clip.
        yield return Wait.Seconds(1);
    }

    /// <summary>Its picture swings back and flies off.</summary>
    /// <param name="end">In the world.</param>
    public Tween GetRewardShow(Vector3 end)
    {
        AudioManager.PlaySound("gift_card_reward");
        count.Text = "";
        var (flyer, start) = (icon.Node, icon.Node.Position);
        // Steps back from the target before flying. With the start at 0 and the end at 4 it draws
        // back to -1; an almost vertical flight uses 0.3 instead of 0.25.
        var windUp = start - (end - start) * (Math.Abs(end.X - start.X) > 1 ? 0.25f : 0.3f);
        // The flight starts at 0.35, when the wind-up that began at 0.1 ends, and all is over at
        // 0.85. Only then does the tick replace the face. For(this) ties the sequence to the card
        // so that OnDisable can stop it.
        return Tween
            .Sequence()
            .At(0.1f, flyer.MoveTo(windUp, 0.25f).Eased(Ease.InBack))
            .At(0.1f, flyer.ScaleTo(0.8f, 0.25f))
            .At(0.35f, flyer.MoveTo(end, 0.5f).Eased(Ease.InQuad))
            .At(0.35f, flyer.ScaleTo(1.4f, 0.2f))
            .At(0.55f, flyer.ScaleTo(0.7f, 0.3f))
            .Then(() => (open.Active, won.Active) = (false, true))
            .For(this);
    }

    protected override void OnDisable() => Tween.KillAll(this);

    /// <summary>
    /// The resting period grows with the id, from 2.6 to 3.2 seconds, so the four cards drift out
    /// of step. The deal tilts them like a fan, from -36 degrees for id 0 to 36 for id 3.
    /// </summary>
    private static ClipPlayer Clips(int id) =>
        new(
            new Clip(Rest, 2.6f + id * 0.2f, loop: true)
                .Y(Body, (0, 0), (1.3f, 9, Ease.InOutSine), (2.6f + id * 0.2f, 0, Ease.InOutSine))
                .Turn(Body, (0, 0)),
            new Clip(Hint, 1).Turn(Body, (0, 0), (0.15f, 6), (0.35f, -6), (0.55f, 4), (0.75f, -2), (1, 0)),
            new Clip(Press, PressSeconds).Scale(Body, (0, 1), (0.1f, 0.92f), (PressSeconds, 1.08f)).Turn(Body, (0, 0)),
            new Clip(Charge, ChargeSeconds)
                .Scale(Body, (0, 1.08f), (ChargeSeconds, 1.22f))
                .Turn(Body, [.. Enumerable.Range(0, 16).Select(Shiver), (ChargeSeconds, 0)]),
            new Clip(Flip, 1.4f)
                .ScaleX(Body, (0, 1.08f), (EdgeOnAt, 0, Ease.InQuad), (0.6f, 1.1f, Ease.OutQuad), (0.9f, 1))
                .ScaleY(Body, (0, 1.08f), (EdgeOnAt, 1.16f), (0.9f, 1)),
            new Clip(Appear, DealSeconds)
                .Scale(Body, (0, 0), (DealSeconds, 1, Ease.OutBack))
                .Y(Body, (0, -160), (DealSeconds, 0, Ease.OutQuad))
                .Turn(Body, (0, (1.5f - id) * -24), (DealSeconds, 0))
        )
        {
            AutoPlay = false,
        };

    /// <summary>
    /// One key of the shaking, which changes side on each beat and grows: beat 2 gives 0.8 and beat
    /// 3 gives -1.2. The last of the 16 falls at 1.35 seconds, before the closing key at 1.5.
    /// </summary>
    private static CurveKey Shiver(int beat) => (beat * 0.09f, beat * (beat % 2 == 0 ? 0.4f : -0.4f));

    private static Node Smoke() =>
        new Node("Smoke").With(
            new ParticleEmitter("GiftCards/Puff")
            {
                Burst = 14,
                Radius = (70, 110),
                Speed = (40, 130),
                Life = (0.7f, 1.1f),
                Size = (70, 120),
                Gravity = -90,
                Spin = (-50, 50),
            }
        );

    private void ClickCard() => EventListenerManager.Trigger(EGameEvet.GiftCardOnClickCard, id);

    /// <summary>
    /// Fills in the face. Only a tapped win gets the large burst, and cards that are merely
    /// revealed make no sound here.
    /// </summary>
    private void ShowFace(GeneralItemData data, bool isTap)
    {
        var isLoss = data.Id == GiftLadder.failItemId;
        bg.Show(isLoss ? "GiftCards/pukeLost" : "GiftCards/puke2");
        name.SetKey(ItemInfoC.GetDataByID(data.Id)?.nameKey ?? "");
        count.Text = data.Num == 0 ? "" : ItemIcon.CountText(data.Id, data.Num);
        ItemIcon.Show(icon, data.Id);
        // GetRewardShow leaves the picture at its target and shrunken, so it is put back for the
        // next item.
        icon.Node.At(0, IconY).Scaled(1);
        open.Active = true;
        (EFF_ZhiPai_QiTi.Active, EFF_ZhiPai_ShanGuang.Active) = (isLoss, !isLoss);
        EFF_ZhiPai_LiHua.Active = isTap && !isLoss;
        if (isTap)
            AudioManager.PlaySound(isLoss ? "gift_card_fail" : "uiBoxOpene");
    }
}
