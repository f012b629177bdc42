namespace Veltrane.Engine.Input;

/// <summary>Lets the pointer reach collision boxes, as a camera sees them, wherever no graphic is in the way.</summary>
public sealed class BoxPicker(Camera camera, int layerMask) : Component
{
    private static BoxPicker? current;

    internal static CollisionBox? At(Vector2 screenPoint) => current.Alive()?.Pick(screenPoint);

    protected override void OnEnable() => current = this;

    protected override void OnDisable() => current = current == this ? null : current;

    private CollisionBox? Pick(Vector2 screenPoint) => Queries.Pick(camera.ScreenToWorld(screenPoint).XY(), layerMask);
}
