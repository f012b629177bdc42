using Veltrane.Game.Battle;

namespace Veltrane.Dev.Simulator;

/// <summary>A chain of faces: the first goes to the deal pile, and the others to cards of the field.</summary>
public sealed class SegmentData
{
    /// <summary>Sets its share of the area's cards.</summary>
    public int Weight;

    public int OperationCardNum;
    public List<PokerData> OperationCardDatas = [];
    public PokerData? DealCardData;

    /// <summary>The ranks between which the first face was drawn; both 0 for any.</summary>
    public int DealCardMin,
        DealCardMax;

    /// <summary>The rank for an area lock that the chain must hold; 0 for none.</summary>
    public int AreaLockOrder;
}

/// <summary>Makes the segments of one area from a deck, which is used up before any face comes again.</summary>
public sealed class ChainMaker(int cardCount, List<AreaUnlockType> demands, GeneratorParameters parameters)
{
    private const int Suits = 4;
    private const int LockChance = 50;
    private const int HeadSpread = 2;

    private readonly List<int> AreaUnlockOrder = [.. demands.Select(demand => (int)demand).Where(Ranks.IsValid)];

    private readonly List<EPokerSuit> AreaUnlockSuit =
    [
        .. demands.Select(SceneAreaLockController.GetPokerSuit).Where(suit => suit != EPokerSuit.Non),
    ];

    private readonly List<(int First, int Last)> m_ContinuousRange = ContinuousRanges(cardCount, parameters.RunRatios);
    private readonly List<PokerData> CurPokerDatas = [];

    /// <summary>The field's faces in the finished segments, and those made in all.</summary>
    private int m_CompleteSegmentDataCardNum,
        facesMade;

    private List<PokerData> Pool
    {
        get
        {
            if (CurPokerDatas.Count == 0)
                CurPokerDatas.AddRange(
                    Enumerable
                        .Range(1, Suits)
                        .SelectMany(_ => Ranks.All, (suit, rank) => new PokerData((EPokerSuit)suit, rank))
                );
            return CurPokerDatas;
        }
    }

    /// <summary>The stretches of an area's faces in which each must fit the one before.</summary>
    public static List<(int First, int Last)> ContinuousRanges(int cardCount, List<int> ratios)
    {
        var runs = Split(cardCount, ratios.ConvertAll(ratio => ratio / 100f)).Where(length => length > 0);
        var slack = cardCount - (int)MathF.Round(cardCount * ratios.Sum() / 100f);
        var gaps = new Queue<int>(
            SplitByWeights(slack, RollWeights(Math.Max(ratios.Count - 1, 1))).Where(gap => gap > 0)
        );
        List<(int, int)> ranges = [];
        var position = 0;
        foreach (var length in runs)
        {
            if (ranges.Count > 0 && gaps.TryDequeue(out var gap))
                position += gap;
            ranges.Add((position, position + length - 1));
            position += length;
        }
        return ranges;
    }

    public List<SegmentData> MakeSegments(int count)
    {
        var weights = RollWeights(Math.Max(count, 0));
        List<SegmentData> segments = [];
        foreach (var (weight, size) in weights.Zip(SplitByWeights(cardCount, weights)))
        {
            var segment = new SegmentData
            {
                Weight = weight,
                OperationCardNum = size,
                AreaLockOrder = TakeLockRank(segmentsLeft: count - segments.Count),
            };
            if (size > 0)
                Fill(segment, segments);
            segments.Add(segment);
        }
        return segments;
    }

    internal static bool Roll(int percent) => Rng.Range(0, 100) < percent;

    internal static PokerData NewFace(int rank) => new((EPokerSuit)Rng.Range(1, Suits + 1), rank);

    internal static PokerData NewFace(PokerData neighbour, bool merges) =>
        NewFace(Rng.Pick([.. Ranks.All.Where(rank => Ranks.AreNeighbours(rank, neighbour.Order) == merges)]));

    private static List<int> RollWeights(int count) =>
        [.. Enumerable.Range(0, count).Select(_ => Rng.Range(400, 1200))];

    private static List<int> SplitByWeights(int whole, List<int> weights) =>
        Split(whole, weights.ConvertAll(weight => (float)weight / weights.Sum()));

    /// <summary>Rounded shares, of which the last takes whatever is left.</summary>
    private static List<int> Split(int whole, List<float> shares)
    {
        List<int> parts = [];
        foreach (var share in shares)
        {
            var left = whole - parts.Sum();
            parts.Add(parts.Count == shares.Count - 1 ? left : Math.Min((int)MathF.Round(share * whole), left));
        }
        return parts;
    }

    private int TakeLockRank(int segmentsLeft)
    {
        if (AreaUnlockOrder.Count == 0 || (AreaUnlockOrder.Count < segmentsLeft && !Roll(LockChance)))
            return 0;
        var rank = Rng.Pick(AreaUnlockOrder);
        AreaUnlockOrder.Remove(rank);
        return rank;
    }

    private void Fill(SegmentData segment, List<SegmentData> earlier)
    {
        if (earlier.FindLast(other => other.OperationCardNum > 0) is { } previous)
        {
            var lowest = previous.OperationCardDatas.Min(face => face.Order);
            var (below, above) = (Ranks.Shift(lowest, -HeadSpread), Ranks.Shift(lowest, HeadSpread));
            (segment.DealCardMin, segment.DealCardMax) = (Math.Min(below, above), Math.Max(below, above));
        }
        var chain = segment.AreaLockOrder > 0 ? StartAtLock(segment, earlier.Peek()) : [DrawHead(segment)];
        // Beside a lock the runs are looked up one place further on.
        var offset = segment.AreaLockOrder > 0 ? 0 : -1;
        while (chain.Count <= segment.OperationCardNum)
            chain.Add(ForField(DrawNeighbour(chain[^1], chain.Count + offset, segment)));

        (segment.DealCardData, segment.OperationCardDatas) = (chain[0], chain[1..]);
        m_CompleteSegmentDataCardNum += segment.OperationCardNum;
    }

    private PokerData DrawHead(SegmentData segment) =>
        Draw(face => face.Order >= segment.DealCardMin && face.Order <= segment.DealCardMax) ?? Draw(_ => true)!;

    /// <summary>The chain up to its lock face, which comes a place later if the chain before ended on that rank.</summary>
    private List<PokerData> StartAtLock(SegmentData segment, SegmentData? previous)
    {
        var rank = segment.AreaLockOrder;
        var place = Math.Min(segment.OperationCardNum, previous?.OperationCardDatas.Peek()?.Order == rank ? 2 : 1);
        List<PokerData> chain = [ForField(Draw(face => face.Order == rank) ?? NewFace(rank))];
        for (var cursor = place; cursor > 0; cursor--)
        {
            var face = DrawNeighbour(chain[0], cursor, segment);
            chain.Insert(0, cursor > 1 ? ForField(face) : face);
        }
        return chain;
    }

    /// <summary>A face from the deck that goes on the chain or breaks it, and a new one when the deck has none such.</summary>
    private PokerData DrawNeighbour(PokerData neighbour, int place, SegmentData segment)
    {
        var merges = MustMerge();
        return Draw(face => Ranks.AreNeighbours(face.Order, neighbour.Order) == merges)
            ?? NewFace(neighbour, MustMerge());

        bool MustMerge() =>
            IsInContinuousRange(m_CompleteSegmentDataCardNum + place)
            || Roll(parameters.Cscp(segment.AreaLockOrder > 0));
    }

    private bool IsInContinuousRange(int position) =>
        m_ContinuousRange.Exists(range => position >= range.First && position <= range.Last);

    private PokerData? Draw(Predicate<PokerData> suits)
    {
        if (Pool.FindAll(suits) is not [_, ..] candidates)
            return null;
        var face = Rng.Pick(candidates);
        CurPokerDatas.Remove(face);
        return face;
    }

    /// <summary>Counts a face for the field. The last ones take the suits that the locks still lack.</summary>
    private PokerData ForField(PokerData face)
    {
        if (!AreaUnlockSuit.Contains(face.Suit) && AreaUnlockSuit.Count >= cardCount - facesMade)
            face.Suit = Rng.Pick(AreaUnlockSuit);
        AreaUnlockSuit.Remove(face.Suit);
        facesMade++;
        return face;
    }
}
