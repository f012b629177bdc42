/*
 * One card that is dealt face down and later turned to show an amount. The order is Init, Deal,
 * then Show: Init shrinks the body to nothing, Deal grows it, and Show flips it. A tap only
 * reports the card to the callback given to Build; whether it turns is decided there. The same
 * turn serves the picked card and the others, told apart by whether Show gets a callback.
 */
namespace Veltrane.Game.Shop;

/// <summary>A card of the ladder's pick. </summary>
public sealed class UIViewADRVRewardItem : Component
{
    private const string PrizeGlow = "E_UI_JiLiShiPinLingQuJiangLi_BG_Glow";
    private const float TurnSeconds = 0.7f;
    private const float Height = 290;

    private Node body = null!;
    private Node back = null!;
    private Node front = null!;
    private Node shade = null!;
    private Node glow = null!;
    private Label m_Num = null!;
    private Sequence? turning;

    public static Node Build(Action<UIViewADRVRewardItem> picked)
    {
        // The component is made before its nodes so that the calls below can fill its fields; it
        // is attached to the outer node at the end.
        var card = new UIViewADRVRewardItem();
        var front = Kit.Picture("MapBox/card2", Height)
            .AddChildren(
                Kit.Picture("Icons/CoinsMedium", 150).At(0, 34),
                Kit.Value("", TextLook.Prize.Sized(44)).Sized(170, 56).At(0, -78).Into(out card.m_Num),
                Kit.Picture("MapBox/card3", Height).Into(out card.shade)
            );
        var body = Kit.Box(0, 0, Kit.Picture("MapBox/card1", Height).Into(out card.back), front.Into(out card.front));
        return Kit.Tappable(
                Kit.Box(214, Height, Kit.Rays(520).Into(out card.glow), body.Into(out card.body)),
                () => picked(card)
            )
            .With(card);
    }

    /// <summary>Lays the card face down and out of sight.</summary>
    public void Init()
    {
        (body.LocalScale, Node.Active) = (Vector3.Zero, false);
        // Undoes what an earlier turn left, so the same card can be dealt again.
        back.Active = true;
        front.Active = false;
        shade.Active = false;
        glow.Active = false;
    }

    public void Deal()
    {
        Node.Active = true;
        AudioManager.PlaySound("seFlop");
        body.ScaleTo(1, 0.2f).Eased(Ease.OutBack);
    }

    /// <param name="picked">Runs when the pick has turned. Null for the other cards, which only show what they held.</param>
    public void Show(int num, Action? picked)
    {
        m_Num.Text = Kit.Grouped(num);

        AudioManager.PlaySound("seFlop");
        // Finishes a deal that is still growing the card, so that its tween does not fight with
        // the turn over the scale.
        body.KillTweens(complete: true);
        // The body narrows to zero width in 0.35 seconds, the faces swap while nothing can be
        // seen, and it widens again in 0.35.
        turning = Tween
            .Sequence()
            .Then(body.ScaleTo(new Vector3(0, 1.1f, 1), TurnSeconds / 2).Eased(Ease.InQuad))
            .Then(() => (back.Active, front.Active) = (false, true))
            .Then(body.ScaleTo(1, TurnSeconds / 2))
            .Then(() => Turned(picked));
    }

    /// <summary>
    /// A killed turn never reaches Turned, so the callback does not run if the card is hidden
    /// halfway.
    /// </summary>
    protected override void OnDisable() => turning?.Kill();

    [Template(PrizeGlow, PrefabType.Effect)]
    private static Node BuildGlow() => Kit.SparkleBurst(190);

    private void Turned(Action? picked)
    {
        (glow.Active, shade.Active) = (picked != null, picked == null);
        if (picked == null)
            return;
        Node.PlayEffect(PrizeGlow);
        AudioManager.PlaySound("effect_ui_reward");
        picked();
    }
}
