using System.Diagnostics;
using System.Reflection;

namespace Veltrane.Dev.Support;

/// <summary>An X server without a monitor, on which a real window can be opened and operated with xdotool.</summary>
public sealed class VirtualDisplay : IDisposable
{
    private readonly List<Process> programs = [];
    private readonly Process server;

    public VirtualDisplay(Vector2 size)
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
    }

    public string Name { get; }

    /// <summary>Starts one of our programs on this display, with its output redirected.</summary>
    public Process Start(Assembly program, params IEnumerable<string> arguments)
    {
        var process = Start("dotnet", [program.Location, .. arguments]);
        programs.Add(process);
        return process;
    }

    /// <summary>Runs a chain of xdotool commands. Its points are counted from the upper left corner.</summary>
    public void Operate(string commands)
    {
        using var tool = Start("xdotool", commands.Split(' '));
        var complaint = tool.StandardError.ReadToEnd();
        tool.WaitForExit();
        if (tool.ExitCode != 0)
            throw new InvalidOperationException($"xdotool {commands}: {complaint}");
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
