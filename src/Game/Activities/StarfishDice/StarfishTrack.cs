namespace Veltrane.Game.Activities.StarfishDice;

/// <summary>What a cell of the track holds.</summary>
public enum EDiceRewardType
{
    Clear = 1,
    Collection = 2,
    Item1 = 3,
    Coin = 4,
    Non = 5,
    Item2 = 6,
}

/// <summary>One roll, as it has been decided and saved.</summary>
/// <param name="Prize">Null on an empty cell.</param>
public sealed record StarfishRoll(int From, int Steps, OwedRewards? Prize)
{
    public int To => From + Steps;
}

/// <summary>The rule of the track: the landing cell is drawn first, and the die shows how far away it is.</summary>
public static class StarfishTrack
{
    /// <summary>Point 0 is the start, and this one holds the big prize.</summary>
    public const int LastCell = 96;
    public const int NoRoll = -1;

    /// <summary>These stand in for the draw in a run's first rolls, so that the table decides where they land.</summary>
    private static readonly int[] FirstThresholds = [64, 36];

    /// <param name="weights">Of the cells, from cell 1.</param>
    /// <param name="beginIndex">The fish's cell.</param>
    /// <param name="rollsMade">In this run.</param>
    /// <returns>The steps, or <see cref="NoRoll"/> when the cells within reach weigh too little.</returns>
    public static int GetDiceNumber(IEnumerable<int> weights, int beginIndex, int rollsMade)
    {
        var reach = weights.Skip(beginIndex).Take(Die.Faces).ToList();
        var threshold = rollsMade < FirstThresholds.Length ? FirstThresholds[rollsMade] : Rng.Range(1, reach.Sum() + 1);
        var steps = RandomData.IndexReaching(reach, threshold) + 1;
        if (steps > 0)
            return steps;
        DebugEx.LogError("骰子 概率出错！");
        return NoRoll;
    }
}
