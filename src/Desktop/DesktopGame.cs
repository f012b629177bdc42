/*
 * Takes a run from its options to an exit code. The profile is locked before anything else, then
 * slow first uses run on other threads while the window opens, and the session starts only after
 * both. The frame loop runs through the caller's delegate, the session is disposed, and the
 * outcome of its save decides the exit code. A profile that cannot be taken leads instead to a
 * window that shows only the reason.
 */
using Veltrane.Desktop.Window;
using Veltrane.Engine.Drawing;
using Veltrane.Engine.Hosting;
using Veltrane.Engine.Scenes;
using Veltrane.Engine.Storage;
using Veltrane.Game.Home;

namespace Veltrane.Desktop;

/// <summary>The game in its window: takes the profile, opens the devices and launches a session on them.</summary>
public static class DesktopGame
{
    private const string Title = "Veltrane Solitaire";

    /// <param name="play">Runs the frames. The game quits when it returns.</param>
    /// <returns>The exit code. What went wrong has been said on the terminal and, where there is one, in a window.</returns>
    public static int Run(LaunchOptions options, Action<FrameLoop> play)
    {
        using var profileLock = TakeProfile(options.ProfileFolder, out var refusal);
        if (profileLock == null)
            return Refuse(refusal);

        var headStart = HeadStart.Begin();
        var size = options.Size ?? Screen.DesignSize;
        using var window = GameWindow.TryOpen(Title, size, fitDisplay: options.Size == null, out var problem);
        if (window == null)
            return Fail($"Cannot open a window, as there is no usable display: {problem}");

        var host = new WindowHost
        {
            ScreenSize = size,
            ProfileFolder = options.ProfileFolder,
            Seed = Random.Shared.Next(),
            LogsToFile = !options.Session.Dev,
        };
        using var speaker = Speaker.TryOpen();
        // The session starts the world, so the other threads must be done with the engine by here.
        headStart.Wait();
        var session = new GameSession(host, options.Session);
        // IsSaved is set only in Dispose, so the session must end before the return below reads
        // it. The speaker, the window and the profile lock go afterwards, in that order, which
        // keeps the profile locked during the save.
        using (session)
        {
            window.SetIcon(Sprite.Named("App/Icon"));
            play(new FrameLoop(window, host, speaker));
        }
        return session.IsSaved ? 0 : Fail($"The latest progress could not be saved in {options.ProfileFolder}.");
    }

    private static ProfileLock? TakeProfile(string folder, out Refusal refusal)
    {
        ProfileLock? profileLock = null;
        // Set before the attempt, so a null from TryAcquire carries this text; only an exception
        // replaces it.
        refusal = new("The game is already running on this profile.", folder);
        try
        {
            ProfileFolder.MakePrivate(folder);
            profileLock = ProfileLock.TryAcquire(folder);
            if (profileLock != null)
                ProfileFolder.EnsureWritable(folder);
            return profileLock;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The lock may already be held when EnsureWritable throws, and the caller gets null
            // and could not release it.
            profileLock?.Dispose();
            refusal = new(
                "The game cannot save, so it has not started. The disk may be full or the folder read-only. Your progress is untouched.",
                error.Message
            );
            return null;
        }
    }

    /// <summary>Someone who starts the game from an icon has no terminal to read.</summary>
    private static int Refuse(Refusal refusal)
    {
        // Reported first, so the terminal has the message even if no window opens.
        var exitCode = Fail($"{refusal.Reason}\n{refusal.Detail}");
        using var window = GameWindow.TryOpen(Title, Screen.DesignSize, fitDisplay: true, out _);
        if (window == null)
            return exitCode;

        // LogsToFile stays false, so nothing is logged into a profile that this process does not
        // hold.
        var host = new WindowHost();
        World.Start(host);
        StartupProblem.ShowAlone(refusal.Reason, refusal.Detail);
        window.SetIcon(Sprite.Named("App/Icon"));
        new FrameLoop(window, host, speaker: null).Run();
        return exitCode;
    }

    private static int Fail(string message)
    {
        Console.Error.WriteLine(message);
        return 1;
    }

    private sealed record Refusal(string Reason, string Detail);
}
