/*
 * Gives InputBench the same clicks, drag, scroll and typing twice, first through the headless
 * host's input and then with real mouse and keyboard commands on a virtual display, and expects
 * the same Outcome from both. The two lists of steps must stay in step: a change to one needs the
 * same change in the other.
 */
using Veltrane.Dev.Support;

namespace Veltrane.Tests.Desktop;

public sealed class WindowInputTests : WorldTest
{
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    [LinuxFact]
    public async Task Real_input_in_the_window_does_what_the_same_input_does_headless()
    {
        var headless = OperateHeadless();
        // Two runs in which nothing happened would also be equal, so the headless result must
        // first show that each control was reached.
        Assert.Matches(@"clicks 2, slider 0\.7\d, list 0\.[1-8], text Reef", headless);

        using var display = new VirtualDisplay(new(1600, 900), managed: true);
        var window = display.Start(typeof(InputBench).Assembly, InputBench.Argument);
        Assert.Equal("ready", await window.StandardOutput.ReadLineAsync().WaitAsync(Patience));
        display.Operate("search --sync --onlyvisible --name Bench windowactivate --sync");
        InWindow("mousemove 100 100 click 1 click 1");
        InWindow("mousemove 330 100 mousedown 1 mousemove 450 100 mousemove 600 100 mouseup 1");
        InWindow("mousemove 200 400 click 5 click 5");
        InWindow("mousemove 700 400 click 1 type Reef");
        display.Operate("key Escape key Escape");

        Assert.Equal(headless, await window.StandardOutput.ReadLineAsync().WaitAsync(Patience));

        void InWindow(string commands) => display.OperateIn("Bench", commands);
    }

    private string OperateHeadless()
    {
        var bench = InputBench.Spawn();
        var input = Host.Input;
        Run(0.2f);
        input.Tap(At(100, 100));
        input.Tap(At(100, 100));
        input.Press(At(330, 100));
        input.Move(At(450, 100));
        input.Release(At(600, 100));
        input.Move(At(200, 400));
        input.Scroll(-2);
        Run(1);
        input.Tap(At(700, 400));
        input.Type("Reef");
        input.TapKey(Key.Escape);
        input.TapKey(Key.Escape);
        Run(2);
        Assert.True(Host.QuitRequested);
        return bench.Outcome;

        // The window's commands count y from the top and the world's input from the bottom, so 100
        // becomes Screen.Height - 100.
        static Vector2 At(float x, float y) => new(x, Screen.Height - y);
    }
}
