namespace Veltrane.Game.Activities.CoinPusher;

/// <summary>The bar that slides to and fro. Its stroke is counted in steps, not in seconds.</summary>
public sealed class Pusher(Vector3 stroke) : Component
{
    private const float TrackPerStep = 0.01f;

    public float moveSpeed = 0.25f;
    public bool paused;

    private Vector3 originalPosition;
    private float timeTracker;

    public void Pause(bool isPause) => paused = isPause;

    protected override void OnCreate() => originalPosition = Node.LocalPosition;

    protected override void OnUpdate()
    {
        if (paused)
            return;
        Node.LocalPosition = originalPosition + stroke * (1 - Math.Abs(timeTracker * moveSpeed - 1));
        timeTracker = (timeTracker + TrackPerStep) % (2 / moveSpeed);
    }
}
