/*
 * Looks up a job by name among the SelfTest methods marked MakeButton, runs it on one subject and
 * prints its answer.
 */
using System.Reflection;

namespace Veltrane.Dev.SelfTests;

/// <summary>Runs one of the jobs of <see cref="SelfTest"/>, with the game's content loaded.</summary>
internal static class SelfTestCommand
{
    public static int Run(Arguments arguments)
    {
        var jobs = typeof(SelfTest).GetMethods().Where(job => job.IsDefined(typeof(MakeButtonAttribute))).ToList();
        // Both arguments are checked before the costly player is set up; an unknown name or an
        // empty subject lists the jobs instead.
        if (jobs.Find(job => job.Name == arguments[0]) is not { } chosen || arguments[1] is not { Length: > 0 } subject)
            throw new UsageException($"Name a job and its subject: {string.Join(", ", jobs.Select(job => job.Name))}.");

        using var profile = new TemporaryFolder();
        using var player = new Player(new PlayerOptions(profile.Path) { Offline = true });
        player.LoadSave();
        try
        {
            // A marked method must take one string and return one, or CreateDelegate throws an
            // ArgumentException, which the filter below lets through.
            Console.WriteLine(chosen.CreateDelegate<Func<string, string>>()(subject));
            return 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    }
}
