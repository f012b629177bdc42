/*
 * Describes one launch of an isolated test in a form that can cross a process boundary. The runner
 * turns it into words with ToWords; the child process rebuilds it with Parse and calls Execute,
 * whose result tells success, 0, from failure. Execute plays the whole game for a journey and
 * otherwise calls the method in an empty headless world.
 */
using System.Reflection;
using Veltrane.Game.Flow;

namespace Veltrane.Tests.Support;

/// <summary>One launch of one isolated test, as the runner hands it to the child process.</summary>
public sealed record IsolatedRun(MethodInfo Method, int Row, int Launch, string Profile)
{
    private const BindingFlags AnyMethod =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;

    /// <summary>The run that this process was started for; null in the test runner itself.</summary>
    public static IsolatedRun? Current { get; private set; }

    /// <summary>
    /// Reads the words in the order in which ToWords writes them, so the two must change together.
    /// The type name carries no assembly, so the test class must be in this one, and the method is
    /// found by name alone, so overloads would be ambiguous.
    /// </summary>
    public static IsolatedRun Parse(string[] words) =>
        new(
            Type.GetType(words[0], throwOnError: true)!.GetMethod(words[1], AnyMethod)!,
            int.Parse(words[2]),
            int.Parse(words[3]),
            words[4]
        );

    /// <summary>
    /// A method without cases gets one empty row, so it still runs once. Rows are referred to by
    /// their index here.
    /// </summary>
    public static List<object?[]> RowsOf(MethodInfo method) =>
        [.. method.GetCustomAttributes<CaseAttribute>().Select(row => row.Arguments).DefaultIfEmpty([])];

    public string[] ToWords() => [Method.ReflectedType!.FullName!, Method.Name, $"{Row}", $"{Launch}", Profile];

    public int Execute()
    {
        Current = this;
        var arguments = RowsOf(Method)[Row];
        return Method.GetCustomAttribute<JourneyAttribute>() is { } journey
            ? Player.Perform(OptionsOf(journey), Method, arguments)
            : ExecuteWithoutGame(arguments);
    }

    /// <summary>
    /// Lateness grows with the launch: at 30 minutes between launches, the first has 0 and the
    /// third 60.
    /// </summary>
    private PlayerOptions OptionsOf(JourneyAttribute journey) =>
        new(Profile)
        {
            Screen = new Vector2(journey.Width, journey.Height),
            Seed = journey.Seed,
            Offline = journey.Offline,
            Dev = journey.Dev,
            Launch = Launch,
            Lateness = TimeSpan.FromMinutes(journey.MinutesBetweenLaunches * (Launch - 1)),
        };

    private int ExecuteWithoutGame(object?[] arguments)
    {
        try
        {
            // The world must stand before the test class is created, since a constructor may
            // already spawn nodes.
            World.Start(new HeadlessHost { ProfileFolder = Profile });
            CurrentPlayer.Facts = new SavedPlayerFacts();
            var owner = Method.IsStatic ? null : Activator.CreateInstance(Method.ReflectedType!);
            // Without DoNotWrapExceptions a failed assertion would arrive inside a
            // TargetInvocationException.
            var result = Method.Invoke(owner, BindingFlags.DoNotWrapExceptions, null, arguments, null);
            (result as Task)?.GetAwaiter().GetResult();
            (owner as IDisposable)?.Dispose();
            (World.Host as HeadlessHost)?.ThrowIfFaulted();
            return 0;
        }
        catch (Exception failure)
        {
            // The runner sees only the output and the exit code, so the failure has to be written
            // out here.
            Console.Error.WriteLine(failure);
            return 1;
        }
    }
}
