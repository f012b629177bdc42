namespace Veltrane.Server.Features;

/// <summary>
/// The rivals that fill a board. Nothing of them is stored: who they are follows from the board and its run, and their
/// scores from the time. About eight of them outplay a steady player, the best more than twice over.
/// </summary>
internal static class Robots
{
    private const int FirstUserId = 1000;
    private const int Faces = 260;
    private const double BestStrength = 2.3;
    private const double StrengthOfNext = 0.89;

    /// <summary>What they have played when the run opens, so that the first visitor does not find a board of zeros.</summary>
    private const double HeadStartDays = 0.2;

    /// <summary>Strongest first.</summary>
    public static IEnumerable<Rival> Of(BoardKind kind, Run run, long now, long matchScore)
    {
        var chance = new Random((int)(run.Opens / TimeSpan.MillisecondsPerHour) * 16 + kind.Id);
        var faces = Enumerable.Range(1, Faces).ToArray();
        chance.Shuffle(faces);
        var days = Days(run.Closes - run.Opens);
        var daysGone = Math.Min(Days(now - run.Opens), days);
        var par = Par(kind.DailyPar * days, matchScore);

        foreach (var (place, face) in faces.Index())
        {
            var strength = BestStrength * Math.Pow(StrengthOfNext, place) * Between(0.94, 1.06);
            // Each plays a few times a day, and some start fast where others finish fast, so they pass each other.
            var (sitting, eagerness) = (Between(0.08, 0.3), Between(0.85, 1.15));
            var played = Math.Floor(daysGone / sitting) * sitting + HeadStartDays;
            var score = par * strength * Math.Pow(played / (days + HeadStartDays), eagerness);
            yield return new Rival(FirstUserId + face, (long)Math.Ceiling(score), face);
        }

        double Between(double least, double most) => double.Lerp(least, most, chance.NextDouble());
    }

    /// <summary>A match score moves the par of a run, but not so far that a rich player's league is out of reach.</summary>
    private static double Par(double usual, long matchScore) =>
        matchScore > 0 ? Math.Clamp(matchScore, usual * 0.6, usual * 1.5) : usual;

    private static double Days(long milliseconds) => (double)milliseconds / TimeSpan.MillisecondsPerDay;
}

/// <summary>Someone on a board: a player, or a robot with the number of its name and face.</summary>
internal sealed record Rival(long UserId, long Score, int RobotId = 0);
