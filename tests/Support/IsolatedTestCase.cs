/*
 * Connects isolated tests to xUnit. The discoverer creates one test case for each row of
 * arguments; when xUnit runs it, RunLaunches starts a child process for each launch, and RunAsync
 * reports their joint outcome as a single test.
 */
using System.Reflection;
using Veltrane.Dev.Support;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace Veltrane.Tests.Support;

/// <summary>Makes a test case of each row of an isolated test.</summary>
public sealed class IsolatedDiscoverer(IMessageSink diagnostics) : IXunitTestCaseDiscoverer
{
    /// <summary>
    /// Only the row's index goes into the test case, so the arguments themselves need not be
    /// serializable by xUnit; the child looks them up again.
    /// </summary>
    public IEnumerable<IXunitTestCase> Discover(
        ITestFrameworkDiscoveryOptions options,
        ITestMethod method,
        IAttributeInfo fact
    ) =>
        IsolatedRun
            .RowsOf(method.Method.ToRuntimeMethod())
            .Select((_, row) => new IsolatedTestCase(diagnostics, method, row));
}

/// <summary>A test case whose body runs in child processes. Its one argument is the number of its row.</summary>
public sealed class IsolatedTestCase : XunitTestCase
{
    /// <summary>
    /// Holds for each launch, not for all of them together.
    /// </summary>
    private static readonly TimeSpan TimeLimit = TimeSpan.FromMinutes(8);

    [Obsolete("Only for the runner's deserializer.")]
    public IsolatedTestCase() { }

    public IsolatedTestCase(IMessageSink diagnostics, ITestMethod method, int row)
        : base(diagnostics, TestMethodDisplay.ClassAndMethod, TestMethodDisplayOptions.None, method, [row]) { }

    private int Row => (int)TestMethodArguments[0];

    /// <summary>
    /// Replaces xUnit's own execution, so it has to send the starting, result and finished messages
    /// itself, in this order.
    /// </summary>
    public override async Task<RunSummary> RunAsync(
        IMessageSink diagnostics,
        IMessageBus bus,
        object[] constructorArguments,
        ExceptionAggregator failures,
        CancellationTokenSource cancellation
    )
    {
        var test = new XunitTest(this, DisplayName);
        var timer = new ExecutionTimer();
        bus.QueueMessage(new TestCaseStarting(this));
        bus.QueueMessage(new TestStarting(test));

        // The value is assigned inside a lambda, which the compiler does not count as assignment,
        // so it needs a start value; this one counts as failure.
        var outcome = new ChildProcess.Outcome(false, "");
        await timer.AggregateAsync(async () => outcome = await RunLaunches());

        var failed = outcome.Succeeded ? 0 : 1;
        bus.QueueMessage(
            outcome.Succeeded
                ? new TestPassed(test, timer.Total, outcome.Output)
                : new TestFailed(test, timer.Total, "", new XunitException(outcome.Output))
        );
        bus.QueueMessage(new TestFinished(test, timer.Total, ""));
        bus.QueueMessage(new TestCaseFinished(this, timer.Total, 1, failed, 0));
        return new RunSummary
        {
            Total = 1,
            Failed = failed,
            Time = timer.Total,
        };
    }

    /// <summary>
    /// Shows the row's values in place of its index: a row of 1 and "a" gives name(1, a).
    /// </summary>
    protected override string GetDisplayName(IAttributeInfo fact, string name) =>
        IsolatedRun.RowsOf(Method.ToRuntimeMethod())[Row] is { Length: > 0 } row
            ? $"{name}({string.Join(", ", row)})"
            : name;

    private async Task<ChildProcess.Outcome> RunLaunches()
    {
        // The launches share this profile, so a later one finds what an earlier one saved.
        using var profile = new TemporaryFolder();
        // Looked up on the test class itself, so that ReflectedType, which ToWords writes, is that
        // class even for an inherited method.
        var method = TestMethod.TestClass.Class.ToRuntimeType().GetMethod(Method.Name)!;
        var launches = method.GetCustomAttribute<IsolatedAttribute>()!.Launches;
        for (var launch = 1; ; launch++)
        {
            var words = new IsolatedRun(method, Row, launch, profile.Path).ToWords();
            var outcome = await ChildProcess.Run(typeof(IsolatedTestCase).Assembly, TimeLimit, words);
            // The first failure ends the series, and the outcome returned is that of the last
            // launch made. With 3 launches, success returns after the third.
            if (!outcome.Succeeded || launch >= launches)
                return outcome;
        }
    }
}
