/*
 * Floats an amount of coins up from a card and fades it out. The two public methods differ in
 * template, scale and timing, and share Show, which takes a label from the pool, resets its fade,
 * writes the text and starts the tweens. The end of the fade returns the label to the pool, so
 * whatever one run changes has to be set anew when the next begins.
 */
namespace Veltrane.Game.Battle;

/// <summary>An amount of coins that floats up from a card.</summary>
public sealed class CardText : Component
{
    private const string MergeLabel = "pkCardText";
    private const string PayoutLabel = "pkCardText2";
    private const float Rise = 0.8f;

    private WorldText _coinText => Node.Child("root/Text").Require<WorldText>();

    public static void ShowMergeCoins(Vector3 position, string text) =>
        Show(MergeLabel, position, text, scale: 0.8f, riseTime: 0.8f, fadeAt: 0.55f);

    public static void ShowPayout(Vector3 position, string text) =>
        Show(PayoutLabel, position, text, scale: 0.9f, riseTime: 0.55f, fadeAt: 0.3f);

    public void Init(string text)
    {
        // The text has to be set before the coin is placed, since the coin's position follows from
        // the text's width: half of it, turned from pixels into world units, plus a gap of 0.28.
        _coinText.Text = $"+{text}";
        Node.Child("root/Coin").LocalPosition = new(
            -_coinText.PreferredSize.X / 2 / Sprite.PixelsPerUnit - 0.28f,
            0,
            0
        );
    }

    private static void Show(
        string template,
        Vector3 position,
        string text,
        float scale,
        float riseTime,
        float fadeAt
    ) =>
        BoardEffects.Place(
            template,
            PrefabType.Item,
            position,
            GameLayerType.CardTemplate,
            label =>
            {
                var fader = label.Require<SetRenderAlpha>();
                // A reused label may have ended its last run at alpha 0, so the fader is reset
                // before the new fade starts.
                fader.OnReset();
                label.Require<CardText>().Init(text);
                label.LocalScale = new Vector3(scale / 2);
                label.ScaleTo(scale, 0.2f).Eased(Ease.OutBack);
                label.MoveYTo(position.Y + Rise, riseTime);
                // The fade ends together with the rise: merge coins wait 0.55 seconds and fade for
                // 0.8 - 0.55 = 0.25. fadeAt therefore has to stay below riseTime.
                fader
                    .FadeTo(0, riseTime - fadeAt)
                    .After(fadeAt)
                    .OnComplete(() => PoolManager.Instance.RetrunPrefab(label));
            }
        );

    // It starts at the card's foot, so that it never rises over the ranks of the cards that have just turned.
    [Template(MergeLabel, PrefabType.Item)]
    private static Node BuildMergeLabel() => Build(drop: 1.15f);

    [Template(PayoutLabel, PrefabType.Item)]
    private static Node BuildPayoutLabel() => Build(drop: 0);

    /// <summary>
    /// The drop is applied to the inner root, because Place and the rise tween both write the
    /// position of the outer node.
    /// </summary>
    private static Node Build(float drop) =>
        new Node(
            "",
            new Node(
                "root",
                new Node("Coin").With(new SpriteRenderer("Icons/Coin") { Size = new(0.46f) }),
                new Node("Text").With(new WorldText { Style = TextLook.Prize.Sized(46).Style, SortOrder = 1 })
            )
            {
                LocalPosition = new(0.2f, -drop, 0),
            }
        ).With(new CardText(), new SetRenderAlpha());
}
