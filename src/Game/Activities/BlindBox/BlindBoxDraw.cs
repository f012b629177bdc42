namespace Veltrane.Game.Activities.BlindBox;

/// <summary>How a doll was drawn, which decides its reveal and the light behind it on the shelf.</summary>
public enum DollGrade
{
    Early = 1,
    Late = 2,
    Pity = 3,
}

/// <summary>The draw of one box.</summary>
public static class BlindBoxDraw
{
    /// <param name="openings">How many boxes the floor has had.</param>
    /// <param name="sincePity">How many of them since the last guarantee.</param>
    /// <param name="missing">The dolls of the floor that the player lacks.</param>
    public static (int DollId, DollGrade Grade) Pick(
        FBlindBoxSpinSerieData series,
        int openings,
        int sincePity,
        IReadOnlyList<int> missing
    )
    {
        var weights =
            openings <= series.changetime ? series.EquityA
            : openings <= series.musttime ? series.EquityB
            : series.EquityC;
        var drawn = RandomData.DrawByRange(series.Dollid, doll => weights[series.Dollid.IndexOf(doll)].Value)!.Value;
        if (sincePity >= series.musttime)
            return (missing.Count > 0 ? Rng.Pick(missing) : drawn, DollGrade.Pity);
        return (drawn, openings <= series.changetime ? DollGrade.Early : DollGrade.Late);
    }
}
