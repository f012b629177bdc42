using System.Runtime.InteropServices;
using Veltrane.Engine.Hosting;
using Veltrane.Engine.Storage;
using static SDL.SDL3;

namespace Veltrane.Desktop.Window;

/// <summary>The host of a game that is played in a window: the real clock, clipboard and browser.</summary>
public sealed class WindowHost : Host
{
    public const string LogFile = "game.log";

    private const int LargestLog = 256 * 1024;

    private readonly Lock logging = new();

    public unsafe WindowHost()
    {
        var preferred = SDL_GetPreferredLocales(null);
        if (preferred != null && preferred[0] != null)
            Locale = Marshal.PtrToStringUTF8((nint)preferred[0]->language) ?? Locale;
        SDL_free(preferred);
    }

    /// <summary>The log goes to a file in the profile, and only its errors to the terminal.</summary>
    public bool LogsToFile { get; init; }

    public override DateTime UtcNow => DateTime.UtcNow;

    public override TimeZoneInfo TimeZone => TimeZoneInfo.Local;

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set
        {
            if (!SDL_SetClipboardText(value))
                Log.Warning($"Could not copy to the clipboard: {SDL_GetError()}");
        }
    }

    public override void WriteLog(LogLevel level, string message)
    {
        if (!LogsToFile || level >= LogLevel.Error)
            TryWrite(() => base.WriteLog(level, message));
        if (!LogsToFile)
            return;
        lock (logging)
            TryWrite(() =>
                BoundedFile.Append(Path.Combine(ProfileFolder, LogFile), $"{UtcNow:u} {level}: {message}\n", LargestLog)
            );

        static void TryWrite(Action write)
        {
            try
            {
                write();
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // The terminal has closed or the disk is full. There is nowhere left to say so, and the game must go on.
            }
        }
    }

    public override void OpenLink(string address)
    {
        // Links can come from the server, and the desktop would as readily start a local program as a browser.
        if (
            !Uri.TryCreate(address, UriKind.Absolute, out var link)
            || link.Scheme is not ("http" or "https" or "mailto")
        )
            Log.Warning($"Not opening \"{address}\": it is neither a web nor a mail address.");
        else if (!SDL_OpenURL(link.AbsoluteUri))
            Log.Warning($"Could not open {link.AbsoluteUri}: {SDL_GetError()}");
    }
}
