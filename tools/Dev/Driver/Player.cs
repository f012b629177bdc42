using System.Reflection;
using System.Runtime.CompilerServices;
using Veltrane.Desktop;

namespace Veltrane.Dev.Driver;

/// <summary>
/// Someone playing the whole game on the headless host. Everything it does goes through real input and hit-testing,
/// and any exception in the game is thrown from the call that was stepping it. A new player has launched the game
/// but no step has run yet.
/// </summary>
public sealed partial class Player : IDisposable
{
    private const float DefaultPatience = 30;

    public Player(PlayerOptions options)
    {
        Options = options;
        var host = new PlayerHost
        {
            ProfileFolder = options.Profile,
            ScreenSize = options.Screen,
            Seed = options.Seed,
        };
        host.SkipTime(options.Lateness);
        Host = host;
        GameSetting.Instance.EnableActivityRota = GameSetting.Instance.EnableProgressionPopups = false;
        Session = new GameSession(host, new SessionOptions(options.Offline, options.Dev));
    }

    public PlayerOptions Options { get; }

    public PlayerHost Host { get; }

    public GameSession Session { get; }

    /// <summary>Which launch on this profile this is, counted from 1.</summary>
    public int Launch => Options.Launch;

    public IEnumerable<string> LoggedErrors =>
        Host.Logged.Where(line => line.Level >= LogLevel.Error).Select(line => line.Message);

    /// <summary>
    /// Launches the game, runs a script that takes the player and then <paramref name="arguments"/>, and quits. When
    /// it fails, prints why, with what the game logged and a picture of the screen.
    /// </summary>
    /// <returns>The exit code for the process.</returns>
    public static int Perform(PlayerOptions options, MethodInfo script, params object?[] arguments) =>
        Perform(
            options,
            $"{script.DeclaringType!.Name}.{script.Name}",
            player =>
            {
                var owner = script.IsStatic ? null : Activator.CreateInstance(script.ReflectedType!);
                script.Invoke(owner, BindingFlags.DoNotWrapExceptions, null, [player, .. arguments], null);
            }
        );

    /// <inheritdoc cref="Perform(PlayerOptions, MethodInfo, object?[])"/>
    public static int Perform(PlayerOptions options, string name, Action<Player> script)
    {
        using var player = new Player(options);
        try
        {
            script(player);
            player.Quit();
            return 0;
        }
        catch (Exception failure)
        {
            Console.Error.WriteLine($"At {Clock.RealTime:0.00} s of launch {options.Launch}: {failure}");
            player.DescribeSituation(name, Console.Error);
            return 1;
        }
    }

    public void Step(int steps = 1) => Host.Step(steps);

    public void Wait(float seconds) => Host.Run(seconds);

    /// <summary>Steps until the condition holds, and fails when it has not within the game seconds given.</summary>
    public void WaitUntil(
        Func<bool> condition,
        float seconds = DefaultPatience,
        [CallerArgumentExpression(nameof(condition))] string what = ""
    )
    {
        if (!TryWaitUntil(condition, seconds))
            throw new StalledException($"Waited {seconds} s for {what}");
    }

    public bool TryWaitUntil(Func<bool> condition, float seconds = DefaultPatience)
    {
        for (var steps = seconds * Clock.StepsPerSecond; !condition(); steps--)
        {
            if (steps <= 0)
                return false;
            Step();
        }
        return true;
    }

    /// <summary>Waits until a component of this type is active, usually a panel, and returns it.</summary>
    public T WaitFor<T>(float seconds = DefaultPatience)
        where T : Component
    {
        WaitUntil(IsActive<T>, seconds, typeof(T).Name);
        return World.Find<T>()!;
    }

    public void WaitUntilGone<T>(float seconds = DefaultPatience)
        where T : Component => WaitUntil(() => !IsActive<T>(), seconds, $"{typeof(T).Name} to go");

    public bool IsActive<T>()
        where T : Component => World.Find<T>() != null;

    /// <summary>Closes the window.</summary>
    public void Quit()
    {
        World.Quit();
        Host.ThrowIfFaulted();
    }

    public void Dispose()
    {
        Session.Dispose();
        _restartedServer?.Dispose();
    }

    private void DescribeSituation(string name, TextWriter report)
    {
        foreach (var (level, message) in Host.Logged.Where(line => line.Level != LogLevel.Exception).TakeLast(15))
            report.WriteLine($"  {level}: {message}");
        report.WriteLine($"On screen: {string.Join(" | ", Texts)}");
        report.WriteLine($"Picture: {Snap($"failed-{name}-{Environment.ProcessId}")}");
    }
}

/// <summary>How a player launches the game.</summary>
public sealed record PlayerOptions(string Profile)
{
    public Vector2 Screen { get; init; } = Engine.Hosting.Screen.DesignSize;

    public int Seed { get; init; } = 1;

    public bool Offline { get; init; }

    public bool Dev { get; init; }

    public int Launch { get; init; } = 1;

    /// <summary>The language that the player picks as soon as the game has started, such as "German".</summary>
    public string? Language { get; init; }

    /// <summary>Where <see cref="Player.Snap"/> puts its pictures.</summary>
    public string PictureFolder { get; init; } = Path.Combine(Path.GetTempPath(), "veltrane-pictures");

    /// <summary>For a visit: no picture is saved, and the script is broken off where it would take this one.</summary>
    public string? StopsAtPicture { get; init; }

    /// <summary>How long after the host's usual start time this launch happens.</summary>
    public TimeSpan Lateness { get; init; }

    /// <summary>The lateness that makes it mid-November, before the events of autumn and winter.</summary>
    public static TimeSpan UntilSeasons { get; } = TimeSpan.FromDays(256);
}

/// <summary>What the player was waiting for, or trying to reach, never came.</summary>
public sealed class StalledException(string message) : Exception(message);
