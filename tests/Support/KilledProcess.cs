using Veltrane.Dev.Support;

namespace Veltrane.Tests.Support;

/// <summary>Runs a method of a test class in a child process and kills that without warning.</summary>
public static class KilledProcess
{
    /// <summary>
    /// Kills the child a while after its second line, so that it has got somewhere however busy the machine is, and
    /// answers all that it printed.
    /// </summary>
    public static List<string> Run(Action work, string profile, int millisecondsLater)
    {
        var words = new IsolatedRun(work.Method, Row: 0, Launch: 1, profile).ToWords();
        using var child = ChildProcess.Start(typeof(KilledProcess).Assembly, words);
        string[] opening = [NextLine(), NextLine()];
        var rest = child.StandardOutput.ReadToEndAsync();
        if (child.WaitForExit(millisecondsLater))
            throw new InvalidOperationException($"The child ended by itself: {child.StandardError.ReadToEnd()}");
        child.Kill();
        child.WaitForExit();
        return [.. opening, .. rest.GetAwaiter().GetResult().Split('\n')[..^1]];

        string NextLine() =>
            child.StandardOutput.ReadLine() ?? throw new InvalidOperationException(child.StandardError.ReadToEnd());
    }
}
