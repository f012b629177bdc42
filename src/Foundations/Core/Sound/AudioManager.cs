namespace Veltrane.Game.Core;

/// <summary>Plays sound effects and the one music track, by the names of their recipes in content/sounds.</summary>
public sealed class AudioManager : Component
{
    /// <summary>Steps within which a second start of the same short sound is only louder, not heard as another.</summary>
    private const int StepsOfOneSound = 3;

    /// <summary>Steps within which a repeated sound still rings with the last, so that equal waves would add up.</summary>
    private const int StepsOfSeries = 18;
    private const float SeriesSoftening = 0.6f;
    private const float SeriesSoftest = 0.25f;

    private readonly Dictionary<string, (long Step, float Volume)> lastStarts = [];
    private readonly Dictionary<string, LSoundClip> SoundClips = [];
    private readonly HashSet<string> loadingTracks = [];
    private string _curBgName = "";

    public static AudioManager? _inst
    {
        get => field.IsAlive() ? field : null;
        private set;
    }

    internal static bool IsSoundOn => CurrentPlayer.IsSoundOn;
    internal static bool IsMusicOn => CurrentPlayer.IsMusicOn;

    /// <summary>
    /// Plays an effect. A looping one plays until its <see cref="LSoundClip"/> is stopped. Many things that happen at
    /// once sound as one, and quick repeats grow softer, unless the caller takes hold of the sound.
    /// </summary>
    public static void PlaySound(string? name, bool isLoop = false, Action<Node>? callback = null)
    {
        if (_inst is not { } manager || !IsSoundOn)
            return;
        var volume = isLoop || callback != null || name == null ? 1 : manager.VolumeInSeries(name);
        if (volume == 0)
            return;

        PoolManager.Instance.GetPrefab<LSoundClip>(
            name,
            manager.Node,
            PrefabType.Sound,
            sound =>
            {
                sound.Init(LSoundClip.ESoundType.Clip, isLoop, volume);
                callback?.Invoke(sound.Node);
            }
        );
    }

    /// <summary>Switches the music. A track that played before goes on from where it was.</summary>
    public static void PlayBGAudio(string bgName) => _inst?.SwitchTo(bgName);

    public void StopBGAudio()
    {
        if (!SoundClips.TryGetValue(_curBgName, out var track))
            return;

        track.PauseSound();
        _curBgName = "";
    }

    public void SetAudioBG(bool value)
    {
        foreach (var track in SoundClips.Values)
            track.mAudio.Volume = value ? 1 : 0;
    }

    protected override void OnCreate() => _inst = this;

    /// <summary>How loud a sound starts that may follow itself quickly; 0 when it would only make the last one louder.</summary>
    private float VolumeInSeries(string name)
    {
        var (step, volume) = lastStarts.GetValueOrDefault(name, (-StepsOfSeries, 1));
        var pause = Clock.Frame - step;
        if (pause < StepsOfOneSound)
            return 0;
        volume = pause < StepsOfSeries ? Math.Max(volume * SeriesSoftening, SeriesSoftest) : 1;
        lastStarts[name] = (Clock.Frame, volume);
        return volume;
    }

    private void SwitchTo(string bgName)
    {
        if (bgName == _curBgName)
            return;

        StopBGAudio();
        _curBgName = bgName;
        if (SoundClips.TryGetValue(bgName, out var track))
            track.UnPause();
        else if (loadingTracks.Add(bgName))
            PoolManager.Instance.GetPrefab<LSoundClip>(
                bgName,
                Node,
                PrefabType.Sound,
                loaded => AddTrack(bgName, loaded),
                () => loadingTracks.Remove(bgName)
            );
    }

    private void AddTrack(string bgName, LSoundClip track)
    {
        loadingTracks.Remove(bgName);
        SoundClips[bgName] = track;
        track.Init(LSoundClip.ESoundType.BG, isLoop: true);
        if (bgName != _curBgName)
            track.PauseSound();
    }
}
