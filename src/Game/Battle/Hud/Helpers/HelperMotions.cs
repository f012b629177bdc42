namespace Veltrane.Game.Battle;

/// <summary>How the helpers' buttons ask for attention.</summary>
internal static class HelperMotions
{
    public const string Bounce = "Dawangka_yindao";

    /// <summary>Makes the child "Body" hop and wiggle when <see cref="Bounce"/> is played.</summary>
    public static ClipPlayer Bouncer() =>
        new(
            new Clip(Bounce, 0.8f)
                .Y("Body", (0, 0), (0.2f, 26, Ease.OutQuad), (0.8f, 0, Ease.OutBounce))
                .Turn("Body", (0, 0), (0.15f, 9), (0.3f, -8), (0.45f, 4), (0.6f, 0))
        )
        {
            AutoPlay = false,
        };

    /// <summary>Makes a node spring to its size whenever it is switched on.</summary>
    public static Node PoppingIn(this Node node) =>
        node.With(new ClipPlayer(new Clip("PopIn", 0.3f).Scale("", (0, 0.4f), (0.3f, 1, Ease.OutBack))));
}
