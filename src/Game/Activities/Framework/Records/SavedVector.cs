/*
 * Converts implicitly between the engine's vectors and records whose lower-case x, y and z are the
 * names a save uses, so code can assign either to the other, component by component.
 */
namespace Veltrane.Game.Activities;

/// <summary>A point as a save spells it.</summary>
public record struct SavedVector2(float x, float y)
{
    public static implicit operator Vector2(SavedVector2 saved) => new(saved.x, saved.y);

    public static implicit operator SavedVector2(Vector2 point) => new(point.X, point.Y);
}

/// <inheritdoc cref="SavedVector2"/>
public record struct SavedVector3(float x, float y, float z)
{
    public static implicit operator Vector3(SavedVector3 saved) => new(saved.x, saved.y, saved.z);

    public static implicit operator SavedVector3(Vector3 point) => new(point.X, point.Y, point.Z);
}
