namespace Veltrane.Game.Map;

/// <summary>
/// The lie of one kind of island, measured from its middle: how the road winds and where things may stand. Each plan
/// belongs to a drawing of the ground, content/art/Map/Island<paramref name="Shape"/>.svg.
/// </summary>
/// <param name="RoadHeights">The road's heights at even steps from bridge to bridge.</param>
public sealed record IslandPlan(
    string Shape,
    float[] RoadHeights,
    Vector2 Landmark,
    Vector2[] Sights,
    Vector2[] Trees,
    Vector2[] Plants,
    Vector2[] Shore
)
{
    public const int Positions = 11;
    public const float Width = 1500;

    /// <summary>How far a bridge or a ship reaches beyond its island's share of the strip.</summary>
    public const float Overhang = 180;

    /// <summary>Where the road meets the bridges.</summary>
    public const float RoadEnd = 620;

    // csharpier-ignore
    public static readonly IslandPlan[] All =
    [
        new("Bend", [0, -70, -100, -10, 85, 65, 0],
            Landmark: new(-270, 20),
            Sights: [new(290, -160)],
            Trees: [new(-490, 50), new(-420, 115), new(-105, 100), new(-40, 140), new(470, -135), new(125, -170), new(380, 160)],
            Plants: [new(-545, 45), new(-410, 20), new(-140, 15), new(60, 140), new(170, 165), new(280, 165), new(470, 115),
                new(180, -45), new(400, -50), new(535, -85), new(40, -125), new(-130, -175), new(-300, -185), new(-450, -150)],
            Shore: [new(-330, -252), new(30, -222), new(400, -252), new(-570, -150)]),
        new("Vale", [0, 55, -45, -120, -65, 45, 0],
            Landmark: new(0, 15),
            Sights: [new(-415, -150), new(430, -160)],
            Trees: [new(-175, 75), new(-250, 135), new(175, 60), new(255, 120), new(120, 160), new(-110, 165)],
            Plants: [new(-340, 130), new(-450, 130), new(350, 125), new(460, 120), new(-125, 0), new(125, -10), new(-270, -160),
                new(-170, -185), new(190, -190), new(290, -140), new(-535, -80), new(545, -80)],
            Shore: [new(-150, -262), new(120, -268), new(470, -238), new(-500, -218)]),
        new("Hill", [0, -65, 35, 100, 25, -80, 0],
            Landmark: new(410, 30),
            Sights: [new(0, -140), new(-410, 55)],
            Trees: [new(-175, -165), new(170, -175), new(270, 130), new(535, 55), new(-275, 135), new(-530, 60)],
            Plants: [new(-170, 150), new(165, 150), new(-70, 185), new(80, 185), new(-90, -10), new(85, -15), new(-270, -135),
                new(-380, -155), new(-500, -125), new(275, -150), new(400, -170), new(60, -195), new(-75, -195)],
            Shore: [new(-290, -232), new(20, -272), new(330, -240), new(560, -175)]),
    ];
}
