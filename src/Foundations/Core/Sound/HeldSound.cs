namespace Veltrane.Game.Core;

/// <summary>A sound that its owner can cut off, even before it has loaded.</summary>
public sealed class HeldSound(string name, bool isLoop = false)
{
    private Node? playing;

    public bool IsOn { get; private set; }

    /// <summary>Does nothing until the last playing has been stopped.</summary>
    public void Play()
    {
        if (IsOn)
            return;
        IsOn = true;
        AudioManager.PlaySound(name, isLoop, Take);
    }

    public void Stop()
    {
        if (playing.IsAlive() && playing.ActiveInTree)
            PoolManager.Instance.RetrunPrefab(playing);
        (playing, IsOn) = (null, false);
    }

    private void Take(Node sound)
    {
        if (IsOn && playing == null)
            playing = sound;
        else
            PoolManager.Instance.RetrunPrefab(sound);
    }
}
