namespace Veltrane.Server.Features;

/// <summary>
/// The rivals that fill a board. Nothing of them is stored: who they are follows from the board and its run, and their
/// scores from the time. Some runs have a strong field and some a weak one: a steady player mostly comes
/// in between third and eleventh, and one who plays half as much again can win a weak run.
/// </summary>
internal static class Robots
{
    private const int FirstUserId = 1000;
    private const int Faces = 260;
    private const double BestInWeakField = 1.2;
    private const double BestInStrongField = 2.9;
    private const double StrengthOfNext = 0.89;

    /// <summary>What they have played when the run opens, so that the first visitor does not find a board of zeros.</summary>
    private const double HeadStartDays = 0.2;

    /// <summary>A league with this match score has the usual pace. One with ten times as much is faster by 0.3.</summary>
    private const double UsualMatchScore = 20_000;
    private const double FasterWhenTenfold = 0.3;

    /// <summary>Strongest first.</summary>
    public static IEnumerable<Rival> Of(BoardKind kind, Run run, long now, long matchScore)
    {
        var chance = new Random((int)(run.Opens / TimeSpan.MillisecondsPerHour) * 16 + kind.Id);
        var faces = Enumerable.Range(1, Faces).ToArray();
        chance.Shuffle(faces);
        var days = Days(run.Closes - run.Opens);
        var daysGone = Math.Clamp(Days(now - run.Opens), 0, days);
        var par = kind.DailyPar * days * PaceOf(matchScore);
        var best = Between(BestInWeakField, BestInStrongField);

        foreach (var (place, face) in faces.Index())
        {
            var strength = best * Math.Pow(StrengthOfNext, place) * Between(0.94, 1.06);
            // Each plays a few times a day, and some start fast where others finish fast, so they pass each other.
            var (sitting, eagerness) = (Between(0.08, 0.3), Between(0.85, 1.15));
            var played = Math.Floor(daysGone / sitting) * sitting + HeadStartDays;
            var score = par * strength * Math.Pow(played / (days + HeadStartDays), eagerness);
            yield return new Rival(
                FirstUserId + face,
                kind.Entry + (long)Math.Ceiling(score / kind.Unit) * kind.Unit,
                face
            );
        }

        double Between(double least, double most) => double.Lerp(least, most, chance.NextDouble());
    }

    private static double PaceOf(long matchScore) =>
        matchScore > 0 ? Math.Clamp(1 + FasterWhenTenfold * Math.Log10(matchScore / UsualMatchScore), 0.6, 1.5) : 1;

    private static double Days(long milliseconds) => (double)milliseconds / TimeSpan.MillisecondsPerDay;
}

/// <summary>Someone on a board: a player, or a robot with the number of its name and face.</summary>
internal sealed record Rival(long UserId, long Score, int RobotId = 0);
