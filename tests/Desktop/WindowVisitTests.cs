using System.Collections.Concurrent;
using Veltrane.Desktop;
using Veltrane.Dev.Support;
using Veltrane.Game.Flow;

namespace Veltrane.Tests.Desktop;

/// <summary>The shipped program itself, in its window, operated with the mouse.</summary>
public sealed class WindowVisitTests
{
    /// <summary>The 9 of hearts that the first guide asks for, from the window's upper left corner.</summary>
    private const string FirstCard = "460 257";

    [LinuxFact]
    public async Task A_new_player_reaches_the_first_level_plays_a_card_and_leaves_a_save()
    {
        using var profile = new TemporaryFolder();
        using var display = new VirtualDisplay(Screen.DesignSize);
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(3));
        var game = display.Start(
            typeof(GameSession).Assembly,
            "--profile",
            profile.Path,
            "--size",
            "1366x768",
            "--dev"
        );
        var log = new ConcurrentQueue<string>();
        game.OutputDataReceived += (_, line) => log.Enqueue(line.Data ?? "");
        game.BeginOutputReadLine();
        var errors = game.StandardError.ReadToEndAsync();

        // The guide takes the first clicks, and the card the one after.
        while (!game.HasExited && !log.Any(line => line.EndsWith(nameof(EGameFsmState.BattleMerge))))
        {
            display.Operate($"mousemove {FirstCard} click 1");
            await Task.Delay(500, patience.Token);
        }
        ChildProcess.AskToEnd(game);
        await game.WaitForExitAsync(patience.Token);

        Assert.DoesNotContain("Exception", await errors);
        Assert.Equal(0, game.ExitCode);
        Assert.Contains(log, line => line.EndsWith(nameof(EGameFsmState.BattleMerge)));
        using var save = new KeyValueStore(Path.Combine(profile.Path, Prefs.FileName));
        Assert.Contains(nameof(GameInterface.PlayerItemData), save.Keys);
    }
}
