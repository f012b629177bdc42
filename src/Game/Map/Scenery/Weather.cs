/*
 * Holds the settings for each kind of drifting speck and builds the layer that shows them. A
 * ChapterScenery names one Kind, and Of turns it into a looping emitter that covers the
 * design-size screen and starts whenever it is enabled.
 */
namespace Veltrane.Game.Map;

/// <summary>The few specks that drift over the whole view.</summary>
public static class Weather
{
    public static readonly Kind Petals = new("Scenery/Petal", 1.2f, 215),
        Fireflies = new("Kit/Sparkle", 3, 80),
        Snow = new("Scenery/Snowflake", 7, 255),
        Sand = new("Kit/Sparkle", 2, 185),
        Blossoms = new("Scenery/Petal", 5, 235),
        Toffees = new("Scenery/Toffee", 1.5f, 270),
        Stardust = new("Kit/Sparkle", 6, 240);

    /// <summary>
    /// Directions spread 15 degrees to either side, so Petals at 215 drift between 200 and 230. The
    /// fade starts and ends at 0, which keeps specks from popping in or out.
    /// </summary>
    public static Node Of(Kind kind) =>
        Kit.Layer("Weather")
            .With(
                MapOrder.Canvas(MapOrder.StarSlider),
                new ParticleEmitter(kind.Art)
                {
                    Rate = kind.Rate,
                    Loop = true,
                    PlayOnEnable = true,
                    Area = Screen.DesignSize,
                    Direction = (kind.Direction - 15, kind.Direction + 15),
                    Speed = (25, 60),
                    Life = (4, 6),
                    Size = (12, 22),
                    Spin = (-70, 70),
                    Fade = new Curve((0, 0), (0.15f, 0.9f), (0.8f, 0.9f), (1, 0)),
                }
            );

    /// <summary>What drifts, how many a second, and towards which angle.</summary>
    public sealed record Kind(string Art, float Rate, float Direction);
}
