namespace Veltrane.Game.Guides;

/// <summary>Lets taps through a round part of the mask on its node, once the highlight has had time to settle.</summary>
public sealed class EventPenetrate : Component, IPointerFilter
{
    private Vector2 _screenPos;
    private float radius;
    private bool _isOpen;

    public void Clear() => (_screenPos, radius) = (Vector2.Zero, 0);

    /// <param name="dailyTime">The seconds for which every tap is still swallowed.</param>
    public void SetTarget(Vector3 screenPos, Vector2 sizeDelta, float dailyTime)
    {
        (_screenPos, radius) = (screenPos.XY(), Math.Max(sizeDelta.X, sizeDelta.Y) / 2);
        CancelCalls();
        _isOpen = dailyTime <= 0;
        if (!_isOpen)
            CallAfter(dailyTime, () => _isOpen = true);
    }

    /// <summary>True where the mask takes the tap.</summary>
    public bool IsRaycastLocationValid(Vector2 sp) =>
        !_isOpen || radius == 0 || Vector2.DistanceSquared(sp, _screenPos) > radius * radius;

    bool IPointerFilter.TakesPointerAt(Vector2 screenPoint, Camera camera) => IsRaycastLocationValid(screenPoint);
}
