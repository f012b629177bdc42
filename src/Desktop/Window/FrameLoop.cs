using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using Veltrane.Engine.Drawing;
using Veltrane.Engine.Hosting;
using Veltrane.Engine.Input;
using Veltrane.Engine.Scenes;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Veltrane.Desktop.Window;

/// <summary>Feeds the window's events to the world, steps it sixty times a second and draws it, until the game ends.</summary>
public sealed unsafe class FrameLoop(GameWindow window, Host host, Speaker? speaker)
{
    /// <summary>After a longer stall the game slows down rather than leaps ahead.</summary>
    private const int MostStepsPerFrame = 6;

    /// <summary>The share of a step by which it may run early, so that a 60 Hz display gets one for each refresh.</summary>
    private const double Leeway = 0.25;

    private long lastTick = Stopwatch.GetTimestamp();
    private double stepsOwed = 1;
    private bool signalled;
    private bool isShown;

    public void Run()
    {
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, CloseWindowInstead);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, CloseWindowInstead);
        // A terminal that closes may hang up twice, once through its shell, so this signal never ends the game itself.
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, CloseWindowInstead);
        while (!host.QuitRequested)
            Turn();
    }

    /// <summary>Waits until a step is due, takes the events, and runs and draws a frame unless the game is paused.</summary>
    public void Turn()
    {
        if (World.IsPaused)
            SDL_WaitEvent(null);
        else
            WaitForNextStep();
        SDL_Event next;
        while (SDL_PollEvent(&next))
            Handle(next);
        if (!World.IsPaused)
            RunFrame();
    }

    /// <summary>Lets the game save on the first signal. A second one still ends a game that hangs.</summary>
    private void CloseWindowInstead(PosixSignalContext signal)
    {
        signal.Cancel = !signalled || signal.Signal == PosixSignal.SIGHUP;
        signalled = true;
        var quit = new SDL_Event { type = (uint)SDL_EVENT_QUIT };
        SDL_PushEvent(&quit);
    }

    private void WaitForNextStep()
    {
        CountTime();
        if (stepsOwed < 1 - Leeway)
            SDL_DelayNS((ulong)((1 - stepsOwed) / Clock.StepsPerSecond * SDL_NS_PER_SECOND));
    }

    private void RunFrame()
    {
        CountTime();
        host.WindowSize = window.Size;
        for (; stepsOwed >= 1 - Leeway && !host.QuitRequested; stepsOwed--)
            World.Step();
        window.DrawFrame();
        if (!isShown && Painter.HasPicture)
        {
            window.Show();
            window.DrawFrame();
            isShown = true;
        }
        host.FramesDrawn++;
    }

    private void CountTime()
    {
        var now = Stopwatch.GetTimestamp();
        stepsOwed += Stopwatch.GetElapsedTime(lastTick, now).TotalSeconds * Clock.StepsPerSecond;
        (stepsOwed, lastTick) = (Math.Min(stepsOwed, MostStepsPerFrame), now);
    }

    private void Handle(SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EVENT_QUIT:
                host.RequestClose(signalled);
                break;
            case SDL_EVENT_WINDOW_MINIMIZED:
                SetPaused(true);
                break;
            case SDL_EVENT_WINDOW_RESTORED or SDL_EVENT_WINDOW_MAXIMIZED when World.IsPaused:
                SetPaused(false);
                break;
            case SDL_EVENT_WINDOW_FOCUS_GAINED:
                if (World.IsPaused)
                    SetPaused(false);
                World.NoteFocus();
                break;
            case SDL_EVENT_MOUSE_MOTION:
                host.Input.Move(window.ToScreen(e.motion.x, e.motion.y));
                break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                host.Input.Press(window.ToScreen(e.button.x, e.button.y));
                break;
            case SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                host.Input.Release(window.ToScreen(e.button.x, e.button.y));
                break;
            case SDL_EVENT_MOUSE_WHEEL:
                host.Input.Scroll(e.wheel.y - e.wheel.x);
                break;
            case SDL_EVENT_KEY_DOWN when KeyMap.ToKey(e.key.key) is not Key.None and var key:
                host.Input.PressKey(key);
                break;
            case SDL_EVENT_KEY_UP:
                host.Input.ReleaseKey(KeyMap.ToKey(e.key.key));
                break;
            case SDL_EVENT_TEXT_INPUT:
                host.Input.Type(e.text.GetText() ?? "");
                break;
        }
    }

    private void SetPaused(bool paused)
    {
        World.SetPaused(paused);
        speaker?.SetPaused(paused);
        (stepsOwed, lastTick) = (1, Stopwatch.GetTimestamp());
    }
}
