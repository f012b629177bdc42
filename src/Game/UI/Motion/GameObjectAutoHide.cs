namespace Veltrane.Game.UI;

/// <summary>Switches a short-lived tip off after a delay. A new delay replaces the running one.</summary>
public sealed class GameObjectAutoHide : Component
{
    public void SetDelay(float delay)
    {
        CancelCalls();
        CallAfter(delay, () => Node.Active = false);
    }

    protected override void OnDisable() => CancelCalls();
}
