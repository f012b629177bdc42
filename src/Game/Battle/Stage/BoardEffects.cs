/*
 * Puts pooled effects and badges above the cards, and builds the node trees behind their template
 * names. A caller passes a name to Play, or to Place when it needs another prefab type, another
 * layer or a callback; Place asks the pool for the object and readies it once the pool hands it
 * over. Each private builder carries a Template attribute with the same constant, which ties a
 * requested name to its node tree. Wake, Sparkles and Flash are emitter recipes that the builders
 * share, and FlyingStar uses Wake for its own tail.
 */
namespace Veltrane.Game.Battle;

/// <summary>The bursts and badges that plain cards show.</summary>
public static class BoardEffects
{
    public const string MergeSparkle = "EFF_Card_Merge";
    public const string CardBurst = "EFF_Card_JieShu_XiaoShi";
    public const string StreakCardTurn = "EFF_UI_LianSheng_BeiKe_FanPai";
    public const string NewCardBadge = "pkPoker_new";
    public const string NewCardShine = "EFF_TaoPaiHuoDong_JieSuan_XinPai_01";
    public const string CollectBurst = "EFF_Card_GuanKaPaiShouJi_01";
    public const string BigCollectBurst = "EFF_Card_GuanKaPaiShouJi_02";
    public const string CollectTrail = "EFF_Card_GuanKaPaiShouJi_Trail";

    /// <summary>
    /// One emission area for the confetti, the new card's shine and every Sparkles burst, so a
    /// change here alters the spread of them all.
    /// </summary>
    private static readonly Vector2 CardArea = new(90, 130);
    private static readonly Color[] Golds = [Color.White, Palette.PaleGold, Palette.Gold];

    /// <summary>Plays an effect above the cards; it returns to the pool by itself.</summary>
    public static void Play(string effect, Vector3 position) =>
        Place(effect, PrefabType.Effect, position, GameLayerType.CardTemplate);

    /// <summary>Takes an object from the pool and puts it above the cards, or with the layer UI above the HUD too.</summary>
    public static void Place(
        string template,
        PrefabType type,
        Vector3 position,
        GameLayerType layer,
        Action<Node>? placed = null
    ) =>
        PoolManager.Instance.GetPrefab(
            template,
            BirthManager.OriginalObj,
            type,
            node =>
            {
                // The position is set before the callback runs, because callbacks rely on it:
                // CreateFlyEff.Fly reads it to place a trail and starts its tween from there.
                node.Position = position;
                node.SetLayerDeep((int)layer);
                node.Require<SetRenderSortOrder>().SetSortOrder(SortOrderDefine.UIAnimationSortOderIndex);
                // Runs last, so that whatever the caller changes on the node wins over the
                // position, layer and sort order set here.
                placed?.Invoke(node);
            }
        );

    [Template(MergeSparkle, PrefabType.Effect)]
    private static Node BuildMergeSparkle() => new Node().With(Sparkles(9, speed: 190));

    [Template(CardBurst, PrefabType.Effect)]
    private static Node BuildCardBurst() =>
        new Node().With(
            Flash(260),
            Sparkles(12, speed: 320),
            new ParticleEmitter("Kit/Confetti")
            {
                Burst = 22,
                Area = CardArea,
                Colors = [Color.White, Palette.Coral, Palette.Cream],
                Speed = (120, 340),
                Spin = (-400, 400),
                Tumble = (200, 600),
                Gravity = 700,
            }
        );

    [Template(StreakCardTurn, PrefabType.Effect)]
    private static Node BuildStreakCardTurn() =>
        new Node().With(
            Sparkles(10, speed: 220),
            new ParticleEmitter("Icons/Shell")
            {
                Burst = 6,
                Direction = (40, 140),
                Speed = (240, 400),
                Size = (24, 36),
                Spin = (-200, 200),
                Gravity = 900,
            }
        );

    [Template(CollectBurst, PrefabType.Effect)]
    private static Node BuildCollectBurst() => new Node().With(Flash(160), Sparkles(10, speed: 220));

    [Template(BigCollectBurst, PrefabType.Effect)]
    private static Node BuildBigCollectBurst() => new Node().With(Flash(260), Sparkles(22, speed: 340));

    /// <summary>
    /// Loops without end, so it needs an owner: CreateFlyEff moves it along with a flying item and
    /// returns it to the pool on arrival.
    /// </summary>
    [Template(CollectTrail, PrefabType.Effect)]
    private static Node BuildCollectTrail() => new Node().With(Wake());

    /// <summary>
    /// Registered as an Item, so it has to be requested through Place with that type; Play asks for
    /// PrefabType.Effect.
    /// </summary>
    [Template(NewCardShine, PrefabType.Item)]
    private static Node BuildNewCardShine() =>
        new Node().With(
            new ParticleEmitter("Kit/Sparkle")
            {
                Rate = 9,
                Loop = true,
                Area = CardArea,
                Speed = (5, 25),
                Colors = Golds,
                SortOrder = 6,
            }
        );

    /// <summary>
    /// The sprite sits on a child node because Place overwrites the position of the outer one. The
    /// offset to the card's lower right corner therefore survives each placement.
    /// </summary>
    [Template(NewCardBadge, PrefabType.Item)]
    private static Node BuildNewCardBadge() =>
        new(
            "",
            new Node("Badge") { LocalPosition = new(0.42f, -0.66f, 0) }.With(new SpriteRenderer("Battle/NewBadge", 7))
        );

    /// <summary>The glitter that a flying thing leaves behind.</summary>
    internal static ParticleEmitter Wake() =>
        new("Kit/Sparkle")
        {
            Rate = 26,
            Loop = true,
            LeaveBehind = true,
            Speed = (5, 40),
            Life = (0.25f, 0.45f),
            Size = (12, 24),
            Colors = Golds,
        };

    /// <summary>
    /// The given speed is the upper limit, and the slowest sparkles start at a third of it: 190
    /// gives a range of about 63 to 190, which Drag then brakes.
    /// </summary>
    internal static ParticleEmitter Sparkles(int count, float speed) =>
        new("Kit/Sparkle")
        {
            Burst = count,
            Area = CardArea,
            Speed = (speed / 3, speed),
            Drag = 3,
            Life = (0.3f, 0.55f),
            Size = (18, 36),
            Colors = Golds,
        };

    /// <summary>
    /// A single glow that stands still. Both ends of each range are equal, so nothing is random: it
    /// lasts 0.3 seconds at exactly the given size.
    /// </summary>
    internal static ParticleEmitter Flash(float size) =>
        new("Kit/Glow")
        {
            Burst = 1,
            Speed = (0, 0),
            Life = (0.3f, 0.3f),
            Size = (size, size),
        };
}
