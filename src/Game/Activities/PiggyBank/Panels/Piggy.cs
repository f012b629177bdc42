/*
 * Builds the pig from separate pictures and animates it with four clips made in code. Build nests
 * the parts under a node named "Figure", which holds the ClipPlayer, and the clips reach the parts
 * by paths below it such as "Pig/tail". Show sets the savings level from a bank and starts the
 * idle loop, while Play runs one clip and then returns to that loop. Fill works apart from the
 * clips by resizing the masked savings.
 */
namespace Veltrane.Game.Activities.PiggyBank;

/// <summary>The pig itself. Its savings show through the porthole in its side.</summary>
public sealed class Piggy : Component
{
    public const string Idle = "Idle";

    /// <summary>Coins drop in.</summary>
    public const string Success = "Success";

    /// <summary>Coins drop in until they no longer fit.</summary>
    public const string Failed = "Failed";

    public const string Tickled = "Tickled";

    private const int FallingCoins = 6;
    private const float ShowSeconds = 2;
    private const float SavingsSize = 184;

    private static readonly Vector2 Size = new(520, 440),
        Slot = new(16, 134),
        Porthole = new(66, -20);

    private Node savings = null!;

    /// <summary>How full it looks, from 0 to 1.</summary>
    public float Fill
    {
        // Changes the height alone and clamps it, so a value above 1 cannot overflow the porthole.
        // A value of 0.25 gives a height of 46 out of 184.
        set => savings.Size = new Vector2(SavingsSize, SavingsSize * Math.Clamp(value, 0, 1));
    }

    /// <summary>The coins in the bank, or the word for full.</summary>
    public static string Describe(StorageCoinSystem bank) =>
        bank.IsFull ? StrUtil.GetText("GETLIFE_ENOUGH_LIFE_FULL") : Kit.Grouped(StorageCoinSystem.Coins);

    public static Node Build(float scale = 1)
    {
        var piggy = new Piggy();
        // Mask and picture are both pinned to the bottom, so a lower mask crops the savings from
        // the top and does not squash them.
        var savings = Kit.Box(SavingsSize, SavingsSize, Kit.Picture("PiggyBank/savings").Pin(Edge.Bottom))
            .With(new ClipMask())
            .Pin(Edge.Bottom)
            .Into(out piggy.savings);
        var body = Kit.Box(
                Size.X,
                Size.Y,
                Hinged("tail", new(0.07f, 0.22f)).At(192, 28),
                Kit.Picture("PiggyBank/body"),
                Kit.Box(SavingsSize, SavingsSize, savings).At(Porthole.X, Porthole.Y),
                Kit.Picture("PiggyBank/porthole").At(Porthole.X, Porthole.Y),
                Hinged("ear", new(0.5f, 0.12f)).At(-67, 99),
                Kit.Picture("PiggyBank/eyes").At(-133, 50).Named("eyes"),
                Kit.Picture("PiggyBank/eyesHappy").At(-133, 50).Named("eyesHappy").Hidden()
            )
            .Named("Pig")
            .Pin(Edge.Bottom);
        var coins = Enumerable
            .Range(0, FallingCoins)
            .Select(coin => Kit.Picture("Icons/Coin", 76).At(Slot.X, Slot.Y).Named($"Coin{coin}").Hidden());
        var figure = Kit.Box(Size.X, Size.Y, [.. coins, body])
            .With(new ClipPlayer(Resting(), Wriggling(), Fed(Success, FallingCoins), Fed(Failed, 3)));
        // The outer box takes the scaled size for the layout around it, while the scale itself
        // sits on "Figure". The clips can therefore use unscaled positions at every size.
        return Kit.Box(Size.X * scale, Size.Y * scale, figure.Named("Figure").Scaled(scale))
            .Named(nameof(Piggy))
            .With(piggy);
    }

    public void Show(StorageCoinSystem bank)
    {
        // The cast comes before the division, which keeps the fraction: 30 coins of 120 give 0.25.
        Fill = (float)StorageCoinSystem.Coins / bank.Capacity;
        Node.Child("Figure").Require<ClipPlayer>().Play(Idle);
    }

    public void Play(string clip) => Node.Child("Figure").Require<ClipPlayer>().PlayThen(clip, Idle);

    private static Node Hinged(string part, Vector2 pivot)
    {
        var node = Kit.Picture($"PiggyBank/{part}").Named(part);
        node.Pivot = pivot;
        return node;
    }

    /// <summary>
    /// Each track ends on the value it began with, so the loop restarts without a jump.
    /// </summary>
    private static Clip Resting() =>
        new Clip(Idle, 4, loop: true)
            .ScaleY("Pig", (0, 1), (1, 1.02f), (2, 1), (3, 1.02f), (4, 1))
            .Turn("Pig/tail", (0, 0), (0.2f, 14), (0.4f, -8), (0.6f, 14), (0.8f, 0))
            .Turn("Pig/ear", (0, 0), (1.6f, 0), (1.75f, -14), (1.9f, 5), (2.1f, 0))
            .ScaleY("Pig/eyes", (0, 1), (3, 1), (3.08f, 0.1f), (3.18f, 1));

    /// <summary>
    /// The idle clip does not say which eyes are shown, so this one has to bring the plain eyes
    /// back by its end.
    /// </summary>
    private static Clip Wriggling() =>
        new Clip(Tickled, 0.6f)
            .Turn("Pig", (0, 0), (0.1f, 3), (0.25f, -3), (0.4f, 2), (0.6f, 0))
            .Active("Pig/eyes", (0, false), (0.6f, true))
            .Active("Pig/eyesHappy", (0, true), (0.6f, false));

    /// <param name="swallowed">How many of the coins go in; the others bounce off.</param>
    private static Clip Fed(string name, int swallowed)
    {
        // Coins start 0.22 seconds apart and fall for 0.3, so the last of six starts at 1.1 and
        // lands at 1.4. Bouncing off lasts until 1.9, still inside the 2 seconds of the clip;
        // longer times or more coins would run past it.
        const float gap = 0.22f,
            fall = 0.3f,
            bounce = 0.5f;
        // The happy eyes appear at 0.3 seconds, as the first coin lands, and give way to the plain
        // ones at the end.
        var clip = new Clip(name, ShowSeconds)
            .Active("Pig/eyes", (0, true), (fall, false), (ShowSeconds, true))
            .Active("Pig/eyesHappy", (0, false), (fall, true), (ShowSeconds, false));
        List<CurveKey> squash = [(0, 1)];
        for (var coin = 0; coin < FallingCoins; coin++)
        {
            var (path, start) = ($"Coin{coin}", coin * gap);
            var lands = start + fall;
            // Coins that bounce go to alternate sides. With 3 swallowed, coin 3 flies left, coin 4
            // right and coin 5 left.
            var side = coin % 2 == 0 ? 1 : -1;
            // Each landing presses the pig to 0.95 within 0.088 seconds, and it is back at 1 when
            // the next coin lands 0.22 later. The keys are thus added in rising order of time.
            squash.AddRange([(lands, 1), (lands + gap * 0.4f, 0.95f)]);
            // A swallowed coin disappears on landing. It is shown 0.01 seconds after its start,
            // because for coin 0 the start is 0, where the hiding key already sits.
            if (coin < swallowed)
                clip.Active(path, (0, false), (start + 0.01f, true), (lands, false))
                    .X(path, (0, Slot.X))
                    .Y(path, (start, Slot.Y + 190), (lands, Slot.Y - 20, Ease.InQuad));
            else
                clip.Active(path, (0, false), (start + 0.01f, true), (lands + bounce, false))
                    .X(path, (lands, Slot.X), (lands + bounce, Slot.X + side * 260, Ease.Linear))
                    .Y(
                        path,
                        (start, Slot.Y + 190),
                        (lands, Slot.Y + 55, Ease.InQuad),
                        (lands + 0.2f, Slot.Y + 130, Ease.OutQuad),
                        (lands + bounce, Slot.Y - 60, Ease.InQuad)
                    );
        }
        return clip.ScaleY("Pig", [.. squash, (1.7f, 1.04f), (ShowSeconds, 1)]);
    }
}
