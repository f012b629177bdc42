/*
 * Starts the game as a process of its own on a virtual display and judges it from outside, by its
 * output, exit code and the files in its profile. Launch starts it on the test's temporary
 * profile, Until polls for a condition, and CloseWindow asks it to close and waits for the exit.
 * The save is opened only after the process has ended.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.Versioning;
using Veltrane.Desktop;
using Veltrane.Desktop.Window;
using Veltrane.Dev.Support;

namespace Veltrane.Tests.Desktop;

/// <summary>The shipped program itself, in its window under a window manager, operated with the mouse.</summary>
[SupportedOSPlatform("linux")]
public sealed class WindowVisitTests : IDisposable
{
    private const string Title = "Veltrane";

    /// <summary>The 9 of hearts that the first guide asks for, in a window of 1024x768 that has a bar above and below.</summary>
    private const string FirstCard = "345 289";

    private readonly TemporaryFolder profile = new();
    /// <summary>
    /// Lazy, so a display starts only when a test first uses it.
    /// </summary>
    private readonly Lazy<VirtualDisplay> display = new(() => new VirtualDisplay(new(1600, 900), managed: true));
    /// <summary>
    /// One limit for the waits of a test together, not three minutes for each.
    /// </summary>
    private readonly CancellationTokenSource patience = new(TimeSpan.FromMinutes(3));

    private string SaveFile => Path.Combine(profile.Path, Prefs.FileName);

    [LinuxFact]
    public async Task A_new_player_resizes_and_minimises_the_window_plays_a_card_and_closes_it_with_a_save()
    {
        var game = Launch("--dev");
        var log = new ConcurrentQueue<string>();
        // The log is filled on another thread than the one that polls it, hence the concurrent
        // queue.
        game.OutputDataReceived += (_, line) => log.Enqueue(line.Data ?? "");
        game.BeginOutputReadLine();
        // Read while the game runs, since a child that fills an unread pipe would stop at its next
        // write. The task completes when the game closes the stream.
        var errors = game.StandardError.ReadToEndAsync();

        await Until(game, () => HasLogged(EGameFsmState.Login));
        display.Value.OperateIn(
            Title,
            "windowsize --sync WINDOW 1024 768 windowminimize --sync WINDOW sleep 1 windowactivate --sync WINDOW"
        );
        // The guide takes the first clicks, and the card the one after.
        await Until(game, () => HasLogged(EGameFsmState.BattleMerge), meanwhile: $"mousemove {FirstCard} click 1");
        await CloseWindow(game);

        Assert.DoesNotContain("Exception", await errors);
        Assert.Equal(0, game.ExitCode);
        using var save = new KeyValueStore(SaveFile);
        Assert.Contains(nameof(GameInterface.PlayerItemData), save.Keys);

        // The state must be the end of a line, so a line that merely mentions it further in
        // doesn't count.
        bool HasLogged(EGameFsmState state) => log.Any(line => line.EndsWith($"{state}", StringComparison.Ordinal));
    }

    [LinuxFact]
    public async Task A_plain_run_keeps_the_terminal_quiet_and_the_profile_private_and_saves_when_the_terminal_closes()
    {
        // Opens the profile to others beforehand, so that the check below proves that the game
        // itself takes this right away.
        File.SetUnixFileMode(profile.Path, File.GetUnixFileMode(profile.Path) | UnixFileMode.OtherRead);
        var game = Launch();

        await Until(game, () => File.Exists(Path.Combine(profile.Path, WindowHost.LogFile)));
        // HUP is the signal that a process gets when its terminal closes.
        ChildProcess.AskToEnd(game, "HUP");
        await game.WaitForExitAsync(patience.Token);

        Assert.Equal((0, ""), (game.ExitCode, await game.StandardOutput.ReadToEndAsync()));
        Assert.False(File.GetUnixFileMode(profile.Path).HasFlag(UnixFileMode.OtherRead));
        using var save = new KeyValueStore(SaveFile);
        Assert.Contains(nameof(GameInterface.MapData), save.Keys);
    }

    [LinuxFact]
    public async Task A_second_copy_and_an_unwritable_save_each_get_a_window_that_says_so()
    {
        // Holding the lock here plays the part of the first copy. It is released before the next
        // case, which would otherwise be refused for the same reason.
        using (ProfileLock.TryAcquire(profile.Path))
            await ExpectRefusal("already running");
        // A folder in the place of the save file can't be opened as a file, whatever rights the
        // user has.
        Directory.CreateDirectory(SaveFile);
        await ExpectRefusal("cannot save");
        Assert.Empty(Directory.GetFiles(profile.Path, "*.db*"));

        async Task ExpectRefusal(string reason)
        {
            var game = Launch();
            await CloseWindow(game);
            var said = await game.StandardError.ReadToEndAsync();
            Assert.Contains(reason, said);
            Assert.DoesNotContain("Exception", said);
            Assert.Equal(1, game.ExitCode);
        }
    }

    public void Dispose()
    {
        // Asking for Value unchecked would start a display just to dispose of it.
        if (display.IsValueCreated)
            display.Value.Dispose();
        patience.Dispose();
        profile.Dispose();
    }

    private Process Launch(params string[] options) =>
        display.Value.Start(
            typeof(GameSession).Assembly,
            ["--profile", profile.Path, "--size", "1366x768", .. options]
        );

    /// <summary>
    /// Looks twice a second and fails at once if the game has ended, rather than waiting for the
    /// time limit. The commands in meanwhile are repeated on each round, so they must do no harm
    /// when given more than once.
    /// </summary>
    private async Task Until(Process game, Func<bool> condition, string? meanwhile = null)
    {
        while (!condition())
        {
            Assert.False(game.HasExited, "The game has ended.");
            if (meanwhile != null)
                display.Value.OperateIn(Title, meanwhile);
            await Task.Delay(500, patience.Token);
        }
    }

    /// <summary>In a level the first time only asks.</summary>
    private Task CloseWindow(Process game)
    {
        display.Value.OperateIn(Title, "windowactivate --sync WINDOW key alt+F4 sleep 1 key alt+F4");
        return game.WaitForExitAsync(patience.Token);
    }
}
