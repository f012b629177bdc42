using Veltrane.Game.Battle;

namespace Veltrane.Dev.Simulator;

/// <summary>One part of the field, with its slice of the deal pile: hands the faces of its chains to the cards.</summary>
/// <param name="demands">The ranks and suits that its area locks need.</param>
public sealed class SimulatorPokerGenerateArea(List<PokerTemplate> cards, List<AreaUnlockType> demands)
{
    public int OperationCardNum { get; } = cards.Count;

    public int SegmentNum { get; private set; }

    public List<SegmentData> SegmentDatas { get; private set; } = [];

    public void Start(
        int segmentNum,
        List<CardTemplate> dealSlice,
        GeneratorParameters parameters,
        SimulatorPokerGenerateManager field
    )
    {
        SegmentNum = segmentNum;
        var lockRanks = demands.Count(demand => Ranks.IsValid((int)demand));
        if (lockRanks > 0 && segmentNum < lockRanks)
        {
            DebugEx.LogError(
                $"区域锁段数：{segmentNum} 小于区域锁的点数：{lockRanks} 关卡id：{GameDataCenter.LevelGameData?.LevelID} Tamsel请注意！"
            );
            return;
        }

        SegmentDatas = new ChainMaker(OperationCardNum, demands, parameters).MakeSegments(segmentNum);
        var filled = SegmentDatas.FindAll(segment => segment.OperationCardNum > 0);
        var movesMade = 0;
        foreach (var segment in filled)
            AllocationCardData(segment, movesMade += segment.OperationCardNum, field);
        var leftover = PlaceHeads(dealSlice, new(filled.Select(segment => segment.DealCardData!)), parameters.Vcfp);
        FillLeftovers(leftover, [.. filled.SelectMany(segment => segment.OperationCardDatas)], parameters.Dcmp);
    }

    public BattlePokerRepositoryLogData GetOutPutLogData() => new(SegmentNum, OperationCardNum, SegmentDatas);

    /// <returns>The cards of the slice that start no segment.</returns>
    private static List<CardTemplate> PlaceHeads(List<CardTemplate> slice, Queue<PokerData> heads, int vcfp)
    {
        List<CardTemplate> leftover = [];
        foreach (var (place, card) in slice.Index())
        {
            if (heads.Count == 0 || (heads.Count < slice.Count - place && !ChainMaker.Roll(vcfp)))
                leftover.Add(card);
            else if (card is PokerTemplate poker)
                poker.CardData = new PokerData(heads.Dequeue());
        }
        return leftover;
    }

    /// <summary>Pairs the leftover cards with the field's faces from the end, and lets each fit its partner or not.</summary>
    private static void FillLeftovers(List<CardTemplate> leftover, List<PokerData> faces, int dcmp)
    {
        var partner = faces.Count;
        foreach (var card in Enumerable.Reverse(leftover))
        {
            (card as PokerTemplate)?.CardData =
                partner > 1
                    ? ChainMaker.NewFace(faces[partner - 1], merges: Rng.Range(0, 101) <= dcmp)
                    : ChainMaker.NewFace(Rng.Range(Ranks.Ace, Ranks.King + 1));
            partner--;
        }
    }

    /// <summary>Hands the faces out in an order in which the cards can be taken.</summary>
    private void AllocationCardData(SegmentData segment, int movesMade, SimulatorPokerGenerateManager field)
    {
        foreach (var (place, face) in segment.OperationCardDatas.Take(cards.Count).Index())
        {
            if (cards.FindAll(card => field.ObstacleTo(card) == null) is not [_, ..] eligible)
            {
                var reason = field.ObstacleTo(cards[^1]);
                if (GameDataCenter.LevelGameData!.MoveType == LevelMoveType.MoveLeft)
                    Log.Error($"推移出问题了 {reason}");
                Log.Info($"cardTemplates0 tempOperationCards:{cards.Count}  {reason}");
                return;
            }
            var chosen = Rng.Pick(eligible);
            // A rank that changes with every move starts as far off as it will have gone.
            var drift = chosen.StageCardDataBase!.AdditionalEffectID switch
            {
                AdditionalEffectID.ChangeSmall => movesMade + place,
                AdditionalEffectID.ChangeBig => -(movesMade + place),
                _ => 0,
            };
            chosen.CardData = new PokerData(face.Suit, Ranks.Shift(face.Order, drift));
            cards.Remove(chosen);
            field.Remove(chosen);
        }
    }
}
