/*
 * Drives a download that runs during play through its steps and interrupts it when the network or
 * the app does. A subclass sets the work going in StartUpdate and StartDownload; network changes
 * and app pauses then suspend the downloader and go on through Resume. Both events are ignored
 * while the step is Wait or Complete.
 */
namespace Veltrane.Game.Updates;

/// <summary>What the updaters that run during play share: their steps, and stopping and going on with the app and the network.</summary>
public abstract class BundleUpdater<TSelf> : HolmarSingleton<TSelf>, INetworkMonitorListener
    where TSelf : BundleUpdater<TSelf>, new()
{
    /// <summary>
    /// Set by a network change and cleared by Resume or StopDownLoad. While it is set OnPause does
    /// nothing, so coming back to the app does not resume a download that waits for the network.
    /// </summary>
    private bool _reachabilityChanged;

    protected enum Step
    {
        Wait,
        CheckNet,
        Prepared,
        Download,
        Complete,
    }

    protected Step _step { get; set; }

    protected Downloader _downloader => Node.GetOrAdd<Downloader>();

    private bool IsUnderWay => _step is not (Step.Wait or Step.Complete);

    /// <summary>Goes on from the step that it is in.</summary>
    public abstract void StartUpdate();

    public virtual void StopDownLoad()
    {
        Suspend();
        (_step, _reachabilityChanged) = (Step.Wait, false);
    }

    public void OnReachablityChanged(NetworkReachability reachability)
    {
        if (!IsUnderWay)
            return;
        _reachabilityChanged = true;
        Suspend();
        if (reachability == NetworkReachability.NotReachable)
            OnConnectionLost();
        else
            Resume();
    }

    protected abstract void OnConnectionLost();

    protected virtual void Resume()
    {
        _reachabilityChanged = false;
        // Only a download that has begun can be restarted; an earlier step runs StartUpdate again.
        if (_step == Step.Download)
            _downloader.Restart();
        else
            StartUpdate();
    }

    protected override void OnPause(bool paused)
    {
        if (_reachabilityChanged || !IsUnderWay)
            return;
        if (paused)
            Suspend();
        else
            Resume();
    }

    protected void StartDownload()
    {
        _step = Step.Download;
        _downloader.StartDownload();
    }

    private void Suspend()
    {
        if (_step == Step.Download)
            _downloader.Stop();
    }
}
