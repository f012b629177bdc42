using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities;

/// <summary>
/// An activity's token on the board. One template serves every token, and takes its picture from the item's icon; an
/// item that wants more names a template of its own in its <c>modelPath</c>.
/// </summary>
public static class BoardToken
{
    private const string Template = "CollectToken";
    private const string Icon = "icon";
    private const float FallHeight = 6;

    /// <summary>More would only hide one another.</summary>
    private const int MostFalling = 40;

    public static string TemplateOf(int itemId) =>
        ItemInfoC.GetDataByID(itemId) is { modelPath: not "" } item ? item.modelPath : Template;

    /// <summary>Lays a token on the lower left of a card, clear of its rank and of an award level's coin.</summary>
    public static void PutOn(CardTemplate card, Node token) =>
        card.PutBadge(token, new(-0.16f, -0.4f, 0), cornerOfBig: new(-0.4f, -0.62f, 0));

    /// <summary>Gives the part named "icon", if there is one, the item's picture.</summary>
    public static void Dress(Node model, int itemId)
    {
        if (ItemInfoC.GetDataByID(itemId) is { } item)
            model.FindDeep(Icon)?.Get<SpriteRenderer>()?.Sprite = Sprite.Named($"ItemIcon/{item.icon}");
    }

    /// <summary>Puts a token above the board and the HUD.</summary>
    public static void Place(int itemId, Vector3 position, Action<Node> placed) =>
        BoardEffects.Place(
            TemplateOf(itemId),
            PrefabType.Item,
            position,
            GameLayerType.UI,
            token =>
            {
                Dress(token, itemId);
                placed(token);
            }
        );

    /// <summary>Lets the tokens of a lost level drop off the screen, one after another.</summary>
    public static void Spill(int itemId, int count, Vector3 counter, float interval)
    {
        var seconds = FallHeight / CardTweenConfig.Instance.CardJiangBingRenFlyConfig.DownFlySpeed;
        foreach (var i in Enumerable.Range(0, Math.Min(count, MostFalling)))
            Place(itemId, counter with { Z = 0 }, token => Fall(token, interval * i));

        void Fall(Node token, float delay) =>
            token
                .MoveYTo(-1 - BirthManager.OperationEnterPos.Y, seconds)
                .Eased(Ease.Linear)
                .After(delay)
                .OnComplete(() => PoolManager.Instance.RetrunPrefab(token));
    }

    /// <summary>The token on a pale halo, which sets it off from any card.</summary>
    internal static Node Picture() =>
        new(
            "Token",
            new Node("Halo").With(new SpriteRenderer("ActivityCollect/Halo", 6) { Size = new(0.8f) }),
            new Node(Icon).With(new SpriteRenderer("Icons/Gift", 7) { Size = new(0.62f) })
        );

    [Template(Template, PrefabType.Item)]
    private static Node Build() =>
        new Node(
            "",
            new Node("Body", Picture()).With(
                new ClipPlayer(new Clip("Sway", 2.4f, loop: true).Turn($"Token/{Icon}", (0, -7), (1.2f, 7), (2.4f, -7)))
            )
        ).With(new ClipPlayer(new Clip("Pop", 0.25f).Scale("Body", (0, 0.2f), (0.25f, 1, Ease.OutBack))));

    /// <summary>A <c>startEff</c> for any activity, one second long. Its particles loop, because its row ends it.</summary>
    [Template("CollectStart", PrefabType.Effect)]
    private static Node BuildStart() =>
        new Node(
            "",
            new Node(
                "Body",
                new Node("Rays").With(new SpriteRenderer("Kit/Rays") { Size = new(6), Color = Palette.PaleGold }),
                new Node("Glow").With(new SpriteRenderer("Kit/Glow", 1) { Size = new(4.5f) }),
                new Node(Icon).With(new SpriteRenderer("Icons/Gift", 2) { Size = new(2.2f) })
            )
        ).With(
            new ParticleEmitter("Kit/Sparkle")
            {
                Loop = true,
                Rate = 40,
                Speed = (200, 420),
                Life = (0.3f, 0.5f),
                Size = (18, 40),
                SortOrder = 1,
            },
            new ClipPlayer(
                new Clip("Show", 1)
                    .Scale("Body", (0, 0), (0.3f, 1, Ease.OutBack), (0.75f, 1.05f), (1, 0, Ease.InBack))
                    .Turn("Body/Rays", (0, 0), (1, -50, Ease.Linear))
            )
        );
}
