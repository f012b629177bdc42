namespace Veltrane.Game.Core;

/// <summary>The component of a pooled sound. An effect gives itself back once it is silent; music stays.</summary>
public sealed class LSoundClip : Component
{
    public enum ESoundType
    {
        Clip = 0,
        BG = 1,
    }

    // One tune gives way to the next within a bar, and not in the middle of a note.
    private const float MusicFadeSeconds = 0.5f;

    public AudioClip? mAudioClip { get; init; }
    public AudioSource mAudio => field ??= Node.GetOrAdd<AudioSource>();
    public ESoundType cliptype { get; private set; }

    /// <summary>The template that every sound recipe gets.</summary>
    public static Node Build(AudioClip clip)
    {
        var node = new Node(clip.Name);
        node.Add(new LSoundClip { mAudioClip = clip });
        return node;
    }

    public void Init(ESoundType type, bool isLoop, float volume = 1, float pitch = 1)
    {
        var isOn = type == ESoundType.BG ? AudioManager.IsMusicOn : AudioManager.IsSoundOn;
        cliptype = type;
        mAudio.Volume = isOn ? volume : 0;
        mAudio.Loop = isLoop;
        mAudio.Pitch = pitch;
        mAudio.FadeSeconds = type == ESoundType.BG ? MusicFadeSeconds : 0;
    }

    public void PlaySound() => mAudio.Play();

    public void StopSound() => mAudio.Stop();

    public void PauseSound() => mAudio.Pause();

    public void UnPause() => mAudio.Resume();

    protected override void OnCreate()
    {
        if (mAudioClip is null)
            DebugEx.Log("音效预制体上没有声音片段！" + Node.Name);
        mAudio.Clip = mAudioClip;
    }

    protected override void OnUpdate()
    {
        if (!mAudio.IsPlaying && cliptype != ESoundType.BG)
            PoolManager.Instance.RetrunPrefab(Node);
    }
}
