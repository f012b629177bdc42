/*
 * Polls the host's connection from the frame loop and passes changes on to registered listeners.
 * OnStart records the first state without reporting it; after that OnUpdate compares a fresh
 * reading with the recorded one at each interval. A change that reverts between two readings goes
 * unnoticed.
 */
namespace Veltrane.Game.Assets;

public enum NetworkReachability
{
    NotReachable = 0,
    ReachableViaCarrierDataNetwork = 1,
    ReachableViaLocalAreaNetwork = 2,
}

/// <summary>Hears that the device has lost, found or changed its connection.</summary>
public interface INetworkMonitorListener
{
    void OnReachablityChanged(NetworkReachability reachability);
}

/// <summary>Looks at the device's connection twice a second, and tells the updaters when it has changed.</summary>
public sealed class NetworkMonitor : HolmarSingleton<NetworkMonitor>
{
    private const float sampleTime = 0.5f;

    private readonly List<INetworkMonitorListener> _listenerList = [];
    private NetworkReachability _reachability;
    private float _time;
    private bool _started;

    /// <summary>
    /// Yields one of two values, as the host only tells online from offline; the carrier value does
    /// not come from here.
    /// </summary>
    public static NetworkReachability Reachability =>
        World.Host.IsOnline ? NetworkReachability.ReachableViaLocalAreaNetwork : NetworkReachability.NotReachable;

    public static bool IsReachable => Reachability != NetworkReachability.NotReachable;

    public void AddListener(INetworkMonitorListener listener)
    {
        if (!_listenerList.Contains(listener))
            _listenerList.Add(listener);
    }

    public void RemoveListener(INetworkMonitorListener listener) => _listenerList.Remove(listener);

    /// <summary>
    /// Leaves the recorded state alone, so a change that happened while stopped is reported after
    /// the first interval.
    /// </summary>
    public void Restart() => (_time, _started) = (Clock.RealTime, true);

    public void Stop() => _started = false;

    protected override void OnStart()
    {
        _reachability = Reachability;
        Restart();
    }

    protected override void OnUpdate()
    {
        if (!_started || Clock.RealTime - _time < sampleTime)
            return;

        _time = Clock.RealTime;
        var now = Reachability;
        if (now == _reachability)
            return;
        // The copy lets a listener add or remove listeners while it is being told.
        foreach (var listener in _listenerList.ToArray())
            listener.OnReachablityChanged(now);
        _reachability = now;
    }
}
