using Xunit.Sdk;

namespace Veltrane.Tests.Support;

/// <summary>
/// A test that runs in a process of its own, because it changes the game's statics. It gets an empty headless world
/// on a temporary profile, and the game is not launched. Its class may derive from <see cref="WorldTest"/>.
/// </summary>
[XunitTestCaseDiscoverer("Veltrane.Tests.Support.IsolatedDiscoverer", "Veltrane.Tests")]
public class IsolatedAttribute : FactAttribute
{
    /// <summary>How many times the test runs, one process after another, on the same profile.</summary>
    public int Launches { get; set; } = 1;
}

/// <summary>A test that plays the whole game in a process of its own. Its first parameter is the player.</summary>
[XunitTestCaseDiscoverer("Veltrane.Tests.Support.IsolatedDiscoverer", "Veltrane.Tests")]
public sealed class JourneyAttribute : IsolatedAttribute
{
    public bool Offline { get; set; }

    /// <summary>Logging and GM mode.</summary>
    public bool Dev { get; set; }

    public int Width { get; set; } = 1366;

    public int Height { get; set; } = 768;

    public int Seed { get; set; } = 1;

    public int MinutesBetweenLaunches { get; set; } = 30;
}

/// <summary>One row of arguments for an isolated test or a journey. Each row gets its own process.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class CaseAttribute(params object?[] arguments) : Attribute
{
    public object?[] Arguments { get; } = arguments ?? [null];
}
