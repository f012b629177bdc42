namespace Veltrane.Game.Assets;

/// <summary>Runs deferred actions once a frame, so that no request is answered inside the call that made it.</summary>
public sealed class Executor : HolmarSingleton<Executor>
{
    private readonly List<Action> _actionQueue = [];
    private bool _isQuitting;

    public static void Run(Action action)
    {
        if (Instance is { _isQuitting: false } executor)
            executor._actionQueue.Add(action);
    }

    public static void Remove(Action action)
    {
        if (Instance is { _isQuitting: false } executor)
            executor._actionQueue.Remove(action);
    }

    protected override void OnUpdate()
    {
        while (_actionQueue is [var action, ..])
        {
            _actionQueue.RemoveAt(0);
            Guard.Run(action);
        }
    }

    protected override void OnQuit() => _isQuitting = true;
}
