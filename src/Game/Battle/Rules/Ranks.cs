/*
 * Does rank arithmetic modulo 13 on ranks counted from 1.
 */
namespace Veltrane.Game.Battle;

/// <summary>The ranks form a ring: the King's upper neighbour is the Ace.</summary>
public static class Ranks
{
    public const int Ace = 1;
    public const int King = 13;

    public static IEnumerable<int> All => Enumerable.Range(Ace, King);

    public static bool IsValid(int rank) => rank is >= Ace and <= King;

    /// <summary>
    /// The second modulo handles negative remainders: Shift(1, -1) gives -1, then 12, then 13, the
    /// King.
    /// </summary>
    public static int Shift(int rank, int steps) => ((rank + steps - 1) % King + King) % King + 1;

    public static int Above(int rank) => Shift(rank, 1);

    public static int Below(int rank) => Shift(rank, -1);

    public static bool AreNeighbours(int one, int other) => other == Above(one) || other == Below(one);
}
