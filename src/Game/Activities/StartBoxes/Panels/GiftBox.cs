/*
 * Builds the picture nodes that the start box panels share: boxes with an idle and an opening
 * clip, a swaying Santa and falling snow. Each call makes new nodes, and the callers place them
 * and play the opening clip by its name.
 */
namespace Veltrane.Game.Activities.StartBoxes;

/// <summary>The pictures that both panels of the start boxes are made of.</summary>
internal static class GiftBox
{
    public const int Count = 3;
    public const string Idle = "Idle";
    public const string Open = "Open";

    /// <summary>A box that hops now and then, and can throw off its lid.</summary>
    public static Node Build(int index, float size)
    {
        // Shifts the hop with the index so that the boxes take turns: they begin at 0.1, 0.6 and
        // 1.1 seconds. The last one's turn ends at 1.5, well within the loop of 2.4.
        var hop = 0.1f + 0.5f * index;
        var idle = new Clip(Idle, 2.4f, loop: true)
            .Y("Lid", (hop, 0), (hop + 0.15f, size * 0.07f), (hop + 0.35f, 0))
            .Turn("", (hop, 0), (hop + 0.1f, 5), (hop + 0.25f, -5), (hop + 0.4f, 0))
            .Fade("Lid", (0, 1));
        // The lone turn key at zero straightens a box that is picked in the middle of a hop.
        var open = new Clip(Open, 0.5f)
            .Y("Lid", (0, 0), (0.5f, size, Ease.OutQuad))
            .Turn("", (0, 0))
            .Fade("Lid", (0.2f, 1), (0.5f, 0));
        return Kit.Box(
                size,
                size,
                Kit.Picture($"StartBoxes/box{index + 1}", size),
                Kit.Picture($"StartBoxes/lid{index + 1}", size).Named("Lid")
            )
            .With(new ClipPlayer(idle, open));
    }

    public static Node Santa(float size) => GameScene.Swaying(Kit.Picture("StartBoxes/santa", size), 2, 2.6f);

    public static Node Snow() =>
        new Node("Snow")
            .With(
                new ParticleEmitter("Scenery/Snowflake")
                {
                    Loop = true,
                    Rate = 9,
                    Area = Screen.DesignSize,
                    Direction = (255, 285),
                    Speed = (40, 90),
                    Life = (3, 5),
                    Size = (12, 28),
                    Spin = (-60, 60),
                }
            )
            .At(0, 100);
}
