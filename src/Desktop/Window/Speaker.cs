/*
 * Plays the engine's sound through an SDL audio stream. TryOpen sets the format, installs the
 * shared mixer and starts the device; from then on SDL calls Feed whenever the stream needs data,
 * and Feed copies samples from the mixer into it. Mixer.Device is the state shared between the
 * game and that callback, so it is set before playback starts and cleared after the stream is
 * gone.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Veltrane.Engine.Audio;
using static SDL.SDL3;

namespace Veltrane.Desktop.Window;

/// <summary>The default sound device, which pulls from the engine's mixer on a thread of its own.</summary>
public sealed unsafe class Speaker : IDisposable
{
    /// <summary>
    /// Counts single samples, not frames, so a chunk holds 1024 frames however many channels there
    /// are.
    /// </summary>
    private const int ChunkSamples = 1024 * Mixer.Channels;

    private readonly SDL_AudioStream* stream;

    private Speaker(SDL_AudioStream* stream) => this.stream = stream;

    /// <summary>Null when there is no device, which leaves the game silent.</summary>
    public static Speaker? TryOpen()
    {
        // On a machine without a sound card ALSA would fill the terminal with complaints.
        if (OperatingSystem.IsLinux() && !Directory.Exists("/dev/snd"))
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return null;
        var format = new SDL_AudioSpec
        {
            format = SDL_AUDIO_F32,
            channels = Mixer.Channels,
            freq = Mixer.SampleRate,
        };
        var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0);
        if (stream == null)
            return null;
        // The stream opens paused, so the mixer is in place before Feed can first ask for it.
        Mixer.Device = new Mixer();
        SDL_ResumeAudioStreamDevice(stream);
        return new Speaker(stream);
    }

    public void SetPaused(bool paused) =>
        _ = paused ? SDL_PauseAudioStreamDevice(stream) : SDL_ResumeAudioStreamDevice(stream);

    public void Dispose()
    {
        // Destroying the stream also closes its device and ends the calls to Feed, so the mixer is
        // removed only afterwards.
        SDL_DestroyAudioStream(stream);
        Mixer.Device = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(nint userData, SDL_AudioStream* stream, int bytesNeeded, int bytesAsked)
    {
        // The request is rounded up to whole frames, so channels never get out of step. With two
        // channels a frame is 8 bytes, and 4100 bytes become 513 frames, or 1026 samples.
        const int bytesPerFrame = sizeof(float) * Mixer.Channels;
        var chunk = stackalloc float[ChunkSamples];
        for (
            var left = (bytesNeeded + bytesPerFrame - 1) / bytesPerFrame * Mixer.Channels;
            left > 0;
            left -= ChunkSamples
        )
        {
            // The last chunk may be shorter: 2500 frames go out as 1024, 1024 and 452.
            var count = Math.Min(left, ChunkSamples);
            Mixer.Device?.Read(new Span<float>(chunk, count));
            SDL_PutAudioStreamData(stream, (nint)chunk, count * sizeof(float));
        }
    }
}
