/*
 * Registers the coin, multiplier and coin rain templates under the constants by which
 * AwardLevelManager requests them.
 */
namespace Veltrane.Game.Battle;

/// <summary>What an award level shows beside its cards.</summary>
internal static class AwardLevelArt
{
    public const string Icon = "AwardCoinIcon";
    public const string Multiplier = "AwardCoinText";
    public const string CoinRain = "EFF_UI_JinBiYu";

    /// <summary>
    /// The clip finds its target by the child's name, Coin, and scales only that child; the pulse
    /// fills the first 0.4 of every 2 seconds.
    /// </summary>
    [Template(Icon, PrefabType.Item)]
    private static Node BuildIcon() =>
        new Node("", new Node("Coin").With(new SpriteRenderer("Icons/Coin", 6) { Size = new(0.62f) })).With(
            new SetRenderSortOrder(),
            new ClipPlayer(new Clip("Glint", 2, loop: true).Scale("Coin", (0, 1), (0.2f, 1.12f), (0.4f, 1), (2, 1)))
        );

    /// <summary>
    /// Built without text, because the manager sets text, colour and scale each time it takes one
    /// from the pool.
    /// </summary>
    [Template(Multiplier, PrefabType.Item)]
    private static Node BuildMultiplier() =>
        new Node { Size = new(160, 70) }.With(new Label { Style = TextLook.Prize.Sized(46).Style });

    /// <summary>
    /// Emits about 88 pieces (110 a second for 0.8 seconds), the last gone by 2.4 seconds.
    /// </summary>
    [Template(CoinRain, PrefabType.Effect)]
    private static Node BuildCoinRain() =>
        new(
            "",
            new Node("Coins") { LocalPosition = new(0, 560, 0) }.With(
                new ParticleEmitter("Icons/Coin", "Icons/Coin", "Kit/Sparkle")
                {
                    Rate = 110,
                    Duration = 0.8f,
                    Area = new(1400, 80),
                    Direction = (260, 280),
                    Speed = (250, 550),
                    Gravity = 900,
                    Life = (1.4f, 1.6f),
                    Size = (36, 68),
                    Tumble = (150, 500),
                }
            )
        );
}
