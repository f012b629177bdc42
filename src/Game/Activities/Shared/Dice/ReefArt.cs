namespace Veltrane.Game.Activities;

/// <summary>The pieces from which the tracks under water are laid.</summary>
public static class ReefArt
{
    private static readonly string[] Plants = ["Fan", "Kelp", "Branch", "Sponge", "Anemone", "Kelp", "Brain"];

    /// <summary>A string of pearls between each two points.</summary>
    public static IEnumerable<Node> Links(IReadOnlyList<Vector3> track) =>
        track.Zip(
            track.Skip(1),
            (from, to) =>
                Kit.Picture("Reef/Pearls")
                    .At((from.X + to.X) / 2, (from.Y + to.Y) / 2)
                    .Turned(Geometry.AngleOf((to - from).XY()))
        );

    /// <summary>Something that grows, with its foot on a point. Each number gives another kind.</summary>
    public static Node Plant(int number, float x, float y, float scale = 1)
    {
        var plant = Kit.Picture($"Reef/{Plants[number % Plants.Length]}");
        plant.Pivot = Edge.Bottom;
        return plant.At(x, y).Scaled(scale);
    }

    /// <summary>Bubbles that rise through the whole screen.</summary>
    public static Node Bubbles() =>
        new Node("Bubbles")
            .At(Edge.Bottom)
            .With(
                new ParticleEmitter("Reef/Bubble")
                {
                    Rate = 1.6f,
                    Loop = true,
                    Area = new Vector2(Screen.DesignSize.X, 300),
                    Direction = (84, 96),
                    Speed = (70, 130),
                    Life = (4, 7),
                    Size = (10, 30),
                }
            );

    /// <summary>A jellyfish that drifts up and down on the spot.</summary>
    public static Node Jellyfish(float x, float y) =>
        new Node("Jellyfish", Kit.Picture("Reef/Jellyfish").Named("Bell"))
            .At(x, y)
            .With(
                new ClipPlayer(
                    new Clip("Drift", 3, loop: true)
                        .Y("Bell", (0, -10), (1, 12, Ease.OutSine), (3, -10, Ease.InOutSine))
                        .ScaleX("Bell", (0, 1.06f), (0.6f, 0.9f, Ease.OutSine), (3, 1.06f, Ease.InOutSine))
                )
            );
}
