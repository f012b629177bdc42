namespace Veltrane.Game.Battle;

/// <summary>What makes a well-formed level file impossible to deal. The finer rules are those of the content check.</summary>
public static class LevelFaults
{
    /// <summary>No moving level reaches this far from the middle of the screen, and no pile is this deep.</summary>
    private const float Farthest = 200;

    public static IEnumerable<string> Of(LevelGameData level)
    {
        if (level.OpreationCardDatas.Count == 0 || level.DealCardDatas.Count == 0)
            yield return "the field or the deal pile is empty";
        if (!Enum.IsDefined(level.MoveType))
            yield return $"there is no move type {level.MoveType}";
        foreach (var card in level.OpreationCardDatas.Concat<StageCardDataBase>(level.DealCardDatas))
        {
            if (FaultOf(card) is { } fault)
                yield return fault;
        }
        foreach (var prop in level.ScenePropsData)
        {
            if (FaultOf(prop.ScenePropsId) is { } fault)
                yield return fault;
            else if (!IsOnBoard(prop.Pos))
                yield return $"the prop {prop.ScenePropsId} is off the board";
        }
    }

    /// <summary>Why the effect can't be made from its row; null if it can.</summary>
    public static string? FaultOf(AdditionalEffectID kind) =>
        // A move-up board's element is a mere mark, which has no row.
        kind is AdditionalEffectID.Non or AdditionalEffectID.MoveUpBoardElement
            ? null
        : !AdditionalEffectC.Infos.TryGetValue((int)kind, out var row) ? $"there is no effect {kind}"
        : FaultOf(() => Kinds<AdditionalEffectContollerBasic, AdditionalEffectID>.Create(kind)?.ReadRow(row));

    /// <summary>Why the prop can't be made from its row; null if it can.</summary>
    public static string? FaultOf(ScenePropsType kind) =>
        !ScenePropsC.Infos.TryGetValue((int)kind, out var row)
            ? $"there is no prop {kind}"
            : FaultOf(() => (Kinds<ScenePropsBasic, ScenePropsType>.Create(kind) as VisibleProp)?.ReadRow(row));

    private static string? FaultOf(Action readRow)
    {
        try
        {
            readRow();
            return null;
        }
        catch (FormatException fault)
        {
            return fault.Message;
        }
    }

    private static string? FaultOf(StageCardDataBase card) =>
        card switch
        {
            _ when !CardInfoC.Infos.ContainsKey((int)card.CardID) => $"there is no card {card.CardID}",
            _ when !CardBackC.Infos.ContainsKey((int)card.CardBackId) => $"there is no card back {card.CardBackId}",
            { AdditionalEffectID: var effect } when FaultOf(effect) is { } fault => fault,
            { PokerData.Suit: var suit } when !Enum.IsDefined(suit) => $"there is no suit {suit}",
            { PokerData.Order: not PokerData.RandomOrder and var rank } when !Ranks.IsValid(rank) =>
                $"there is no rank {rank}",
            OCardData { CurTransform._position: var at } when !IsOnBoard(at) =>
                $"card {card.CardIndexID} is off the board",
            _ => null,
        };

    private static bool IsOnBoard(Vector3 position) => position.Length() < Farthest;
}
