/*
 * Holds a card's position, angles and scale for a level file, and rounds all three to two decimals
 * when built from vectors or a scene node. Values assigned to the fields directly, as on loading,
 * are not rounded.
 */
using Newtonsoft.Json;

namespace Veltrane.Game.Battle;

/// <summary>Where a card lies. A larger z is further below.</summary>
public class PokerTransformData
{
    [JsonConverter(typeof(VectorJsonConverter))]
    public Vector3 _position;

    [JsonConverter(typeof(VectorJsonConverter))]
    public Vector3 _eulerAngle;

    [JsonConverter(typeof(VectorJsonConverter))]
    public Vector3 _localScale = Vector3.One;

    public PokerTransformData() { }

    public PokerTransformData(Vector3 position, Vector3 eulerAngle, Vector3 localScale)
    {
        _position = Round(position);
        _eulerAngle = Round(eulerAngle);
        _localScale = Round(localScale);
    }

    public PokerTransformData(Node node)
        : this(node.Position, node.Angles, node.LocalScale) { }

    private static Vector3 Round(Vector3 value) => new(Round(value.X), Round(value.Y), Round(value.Z));

    /// <summary>
    /// Ties go to the even digit: 0.125 becomes 0.12 and 0.375 becomes 0.38.
    /// </summary>
    private static float Round(float value) => (float)Math.Round(value, 2, MidpointRounding.ToEven);
}
