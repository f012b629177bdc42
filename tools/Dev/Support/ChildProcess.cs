using System.Diagnostics;
using System.Reflection;

namespace Veltrane.Dev.Support;

/// <summary>Runs one of our programs again as a child. The game is full of statics, so each run of it needs a process.</summary>
public static class ChildProcess
{
    public static Process Start(Assembly program, params IEnumerable<string> arguments)
    {
        var start = new ProcessStartInfo("dotnet", [program.Location, .. arguments])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        // These runs are short and many share the cores: skip the collector's extra thread, and the second mapping
        // of compiled code, which guards nothing here and slows every start.
        start.Environment["DOTNET_EnableWriteXorExecute"] = "0";
        start.Environment["DOTNET_gcConcurrent"] = "0";
        return Process.Start(start) ?? throw new InvalidOperationException("dotnet could not be started.");
    }

    public static async Task<Outcome> Run(Assembly program, TimeSpan limit, params IEnumerable<string> arguments)
    {
        using var process = Start(program, arguments);
        var output = process.StandardOutput.ReadToEndAsync();
        var errors = process.StandardError.ReadToEndAsync();
        var exit = process.WaitForExitAsync();
        if (await Task.WhenAny(exit, Task.Delay(limit)) == exit)
            return new Outcome(process.ExitCode == 0, await output + await errors);

        process.Kill(entireProcessTree: true);
        return new Outcome(false, $"{await output}{await errors}Still running after {limit.TotalSeconds} s.");
    }

    /// <summary>Sends the termination signal, which unlike a kill lets the process tidy up.</summary>
    public static void AskToEnd(Process process, string signal = "TERM") =>
        Process.Start("sh", ["-c", $"kill -s {signal} {process.Id}"]).WaitForExit();

    /// <summary>Runs this tool once for each job, a core each, and reports each outcome as it comes.</summary>
    /// <returns>How many failed.</returns>
    public static int RunEach<T>(
        IEnumerable<T> jobs,
        TimeSpan limit,
        Func<T, IEnumerable<string>> argumentsOf,
        Action<T, Outcome> report
    )
    {
        var failures = 0;
        var reporting = new Lock();
        Parallel
            .ForEachAsync(
                jobs,
                async (job, _) =>
                {
                    var outcome = await Run(typeof(ChildProcess).Assembly, limit, argumentsOf(job));
                    lock (reporting)
                    {
                        failures += outcome.Succeeded ? 0 : 1;
                        report(job, outcome);
                    }
                }
            )
            .GetAwaiter()
            .GetResult();
        return failures;
    }

    /// <summary>How a child ended, and all that it printed.</summary>
    public sealed record Outcome(bool Succeeded, string Output);
}
