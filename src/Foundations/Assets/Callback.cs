namespace Veltrane.Game.Assets;

/// <summary>An asset or a bundle that clients hold through a <see cref="Reference"/>.</summary>
public interface IReferenceHost
{
    /// <summary>The line that is logged for each client that is told of a failed load.</summary>
    string LoadError { get; }
}

/// <summary>
/// One client's pending completion call. It runs at most once, and is then let go of, as its reference may be held for
/// as long as the game runs.
/// </summary>
public sealed class Callback(Action<bool>? method)
{
    private Action<bool>? pending = method;

    public bool isCalled { get; private set; }

    public void Call(bool success, IReferenceHost host)
    {
        if (pending is not { } call)
            return;

        (pending, isCalled) = (null, true);
        if (!success)
            Log.Error(host.LoadError);
        call(success);
    }
}
