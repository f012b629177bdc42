using System.Diagnostics;
using System.Reflection;

namespace Veltrane.Dev.Support;

/// <summary>An X server without a monitor, on which a real window can be opened and operated with xdotool.</summary>
public sealed class VirtualDisplay : IDisposable
{
    private readonly List<Process> programs = [];
    private readonly Process server;

    /// <param name="managed">With a window manager, as on a player's desktop.</param>
    public VirtualDisplay(Vector2 size, bool managed = false)
    {
        // The server picks a free display number, and prints it once it takes connections.
        var start = new ProcessStartInfo(
            "Xvfb",
            ["-displayfd", "1", "-screen", "0", $"{size.X}x{size.Y}x24", "-nolisten", "tcp", "-noreset"]
        )
        {
            RedirectStandardOutput = true,
        };
        server = Process.Start(start)!;
        Name = $":{server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("Xvfb did not start.")}";
        if (!managed)
            return;
        var manager = Start("openbox", ["--sm-disable", "--startup", "echo ready"]);
        programs.Add(manager);
        while (manager.StandardOutput.ReadLine() != "ready")
        {
            if (manager.HasExited)
                throw new InvalidOperationException($"openbox did not start: {manager.StandardError.ReadToEnd()}");
        }
    }

    public string Name { get; }

    /// <summary>Starts one of our programs on this display, with its output redirected.</summary>
    public Process Start(Assembly program, params IEnumerable<string> arguments)
    {
        // Under nohup, the program would inherit that hang-ups are ignored.
        var process = Start("env", ["--default-signal=HUP", "dotnet", program.Location, .. arguments]);
        programs.Add(process);
        return process;
    }

    /// <summary>Runs a chain of xdotool commands. Its points are counted from the upper left corner.</summary>
    /// <returns>What they printed.</returns>
    public string Operate(string commands)
    {
        // A command that waits for a window would otherwise do so for ever.
        using var tool = Start("timeout", ["120", "xdotool", .. commands.Split(' ')]);
        var answer = tool.StandardOutput.ReadToEnd();
        var complaint = tool.StandardError.ReadToEnd();
        tool.WaitForExit();
        if (tool.ExitCode != 0)
            throw new InvalidOperationException($"xdotool {commands}: {complaint}");
        return answer;
    }

    /// <summary>The same with points counted from the corner of the window that has this title, for which WINDOW stands.</summary>
    public void OperateIn(string title, string commands)
    {
        var window = Operate($"search --sync --onlyvisible --limit 1 --name {title}").Trim();
        Operate(commands.Replace("mousemove", "mousemove --window WINDOW").Replace("WINDOW", window));
    }

    public void Dispose()
    {
        programs.ForEach(program => program.Kill());
        // Asked politely, the server removes its socket and lock file.
        ChildProcess.AskToEnd(server);
        server.WaitForExit();
    }

    private Process Start(string file, IEnumerable<string> arguments)
    {
        var start = new ProcessStartInfo(file, arguments)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        start.Environment["DISPLAY"] = Name;
        start.Environment["SDL_VIDEO_DRIVER"] = "x11";
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        return Process.Start(start)!;
    }
}
