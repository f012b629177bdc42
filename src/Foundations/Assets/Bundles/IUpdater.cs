namespace Veltrane.Game.Assets;

/// <summary>Hears how a download of bundles is getting on. A listener overrides what it shows.</summary>
public interface IUpdater
{
    void OnStart() { }

    void OnMessage(string msg) { }

    /// <param name="progress">From 0 to 1.</param>
    void OnProgress(float progress) { }

    void OnUpdateComplete(int completeNum, int allNum) { }

    void OnVersion(string ver) { }

    void OnClear() { }
}
