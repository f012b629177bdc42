using System.Text.RegularExpressions;
using Veltrane.Server;

namespace Veltrane.Dev.Kills;

/// <summary>A profile as the game left it, at some time within a step of a flow.</summary>
/// <param name="IsPromised">The player had done or seen what the step pays for, so all of it must be there.</param>
internal sealed record Remains(string Profile, string How, int Step, TimeSpan Uptime, bool IsPromised = false);

/// <param name="Standings">Before the first step, and after each.</param>
internal sealed record Recording(List<Standing> Standings, List<Remains> Remains);

/// <summary>
/// Plays a flow with a save pass in every step, and copies the profile whenever the game or its server has written to
/// it. Those copies are all that a kill could leave, so the flow need not be played again for each.
/// </summary>
internal sealed partial class FlowRecorder(Player player, PayingFlow flow, string folder)
{
    private const int MostKills = 12;
    private const int StepsBeforeQuitting = 6;

    /// <summary>From a tap to the copy of what it has changed: a request and its reply may lie between them.</summary>
    private static readonly TimeSpan TapToCopy = TimeSpan.FromSeconds(0.2);

    private readonly List<Standing> standings = [];
    private readonly List<(Remains Remains, string Showing, string Save)> copies = [];
    private (int Game, long Server, bool IsPromised) written;
    private TimeSpan? promisedFrom;

    private int Step => standings.Count - 1;

    /// <summary>Plays to the end. The profile itself is left for the clean quit.</summary>
    public Recording PlayThrough()
    {
        Play(CopyIfWritten);
        if (PlayerItemDataEntity.Current.Owed is [var owed, ..])
            throw new InvalidOperationException($"The flow has ended, and still owes {string.Join(", ", owed)}.");
        return new(standings, [.. ChooseKills(), Here("quit at the end") with { Step = Step - 1, IsPromised = true }]);
    }

    /// <summary>Plays until just after the first spend or claim.</summary>
    public Recording QuitEarly()
    {
        var stepsSince = 0;
        try
        {
            Play(() =>
            {
                if (!Standing.Now(flow, countsOwed: true).IsSameAs(standings[0]) && ++stepsSince > StepsBeforeQuitting)
                    throw new OperationCanceledException();
            });
            return new(standings, []);
        }
        catch (OperationCanceledException)
        {
            return new(standings, [Here("quit")]);
        }
    }

    private void Play(Action beforeEachStep)
    {
        flow.Prepare();
        SaveDataManager.Instance.SaveAllData();
        SaveDataManager.Instance.UpdateInterval = 0;
        standings.Add(Standing.Now(flow, countsOwed: true));
        player.Host.Stepper = beforeEachStep + player.Host.Stepper;
        player.Tapped += () => promisedFrom ??= player.Host.Uptime + TapToCopy;
        foreach (var step in flow.Steps)
        {
            promisedFrom = null;
            step();
            // For the save pass, and then the copy.
            player.Step(3);
            standings.Add(Standing.Now(flow, countsOwed: true));
            if (standings[^1].IsSameAs(standings[^2]))
                throw new InvalidOperationException($"Step {Step} changed neither a balance nor a mark.");
        }
    }

    private Remains Here(string how) =>
        new(player.Options.Profile, how, Step, player.Host.Uptime, player.Host.Uptime >= promisedFrom);

    private void CopyIfWritten()
    {
        // What is watched or paid for is promised when that is done.
        if (player.IsActive<AdvertCard>() || player.IsActive<LocalStoreDialog>() || PayingFlow.IsLeadingUp)
            promisedFrom = player.Host.Uptime + TapToCopy;
        var profile = player.Options.Profile;
        var serverLog = new FileInfo(Path.Combine(profile, $"{GameServer.DatabaseFile}-wal"));
        var remains = Here("killed");
        var now = (Prefs.Revision, serverLog.Exists ? serverLog.Length : 0, remains.IsPromised);
        if (now == written)
            return;

        written = now;
        var copy = Path.Combine(folder, $"kill-{copies.Count}");
        foreach (
            var file in Directory
                .GetFiles(profile, "*", SearchOption.AllDirectories)
                .Where(file => !file.EndsWith("-shm", StringComparison.Ordinal))
        )
        {
            var target = Path.Combine(copy, Path.GetRelativePath(profile, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }
        var (had, owed) = (Standing.Now(flow, countsOwed: false), Standing.Now(flow, countsOwed: true));
        copies.Add(
            (
                remains with
                {
                    Profile = copy,
                },
                $"{remains.IsPromised} {had.DescribeSince(standings[0])} {owed.DescribeSince(had)}",
                SaveWithoutTimes()
            )
        );
    }

    /// <summary>Every copy that shows something new, then those just before one, then others with a save of their own.</summary>
    private IEnumerable<Remains> ChooseKills()
    {
        var all = Enumerable.Range(0, copies.Count).ToList();
        var news = all.FindAll(index => index == 0 || copies[index].Showing != copies[index - 1].Showing);
        var saves = all.DistinctBy(index => copies[index].Save).ToList();
        var spread = saves.Where((_, turn) => turn % (saves.Count / MostKills + 1) == 0);
        return news.Union(news.Skip(1).Select(index => index - 1))
            .Union(spread)
            .Take(Math.Max(MostKills, news.Count))
            .Order()
            .Select(index => copies[index].Remains);
    }

    /// <summary>Every pass writes new times, and a launch from a save that differs in nothing else shows nothing else.</summary>
    private static string SaveWithoutTimes() =>
        string.Join(
            '\n',
            Enum.GetNames<GameInterface>()
                .Select(key => Times().Replace(TolvikTools.Base64Decoding(Prefs.GetString(key)), ""))
        );

    [GeneratedRegex("""\d{10,}|\d{4}-\d\d-\d\dT[^"]*""")]
    private static partial Regex Times();
}
