using System.Diagnostics;
using Veltrane.Dev.Support;

namespace Veltrane.Tests.Support;

/// <summary>
/// Runs a method of a test class in a child process, which reads orders from its standard input and answers each with a
/// line. So a test can keep several games open at once.
/// </summary>
public sealed class ListeningProcess(Action work, string profile) : IDisposable
{
    private readonly Process child = ChildProcess.Start(
        typeof(ListeningProcess).Assembly,
        new IsolatedRun(work.Method, Row: 0, Launch: 1, profile).ToWords()
    );

    public string Ask(string order)
    {
        child.StandardInput.WriteLine(order);
        return child.StandardOutput.ReadLine()
            ?? throw new InvalidOperationException($"{order}: {child.StandardError.ReadToEnd()}");
    }

    /// <summary>Ends the orders, and waits until the child has finished.</summary>
    public void Dispose()
    {
        child.StandardInput.Close();
        child.WaitForExit();
        child.Dispose();
    }
}
