namespace Veltrane.Game.UI;

/// <summary>Switches a short-lived tip off after a delay. A new delay replaces the running one.</summary>
public sealed class GameObjectAutoHide : Component
{
    public void SetDelay(float delay)
    {
        CancelCalls();
        CallAfter(delay, () => Node.Active = false);
    }

    /// <summary>Its panel may close before the delay is over, and must not reopen with it.</summary>
    protected override void OnDisable()
    {
        CancelCalls();
        Node.Active = false;
    }
}
