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
            if (!ScenePropsC.Infos.ContainsKey((int)prop.ScenePropsId))
                yield return $"there is no prop {prop.ScenePropsId}";
            else if (!IsOnBoard(prop.Pos))
                yield return $"the prop {prop.ScenePropsId} is off the board";
        }
    }

    private static string? FaultOf(StageCardDataBase card) =>
        card switch
        {
            _ when !CardInfoC.Infos.ContainsKey((int)card.CardID) => $"there is no card {card.CardID}",
            _ when !CardBackC.Infos.ContainsKey((int)card.CardBackId) => $"there is no card back {card.CardBackId}",
            // A move-up board's element is a mere mark, which has no row.
            { AdditionalEffectID: not (AdditionalEffectID.Non or AdditionalEffectID.MoveUpBoardElement) and var effect }
                when !AdditionalEffectC.Infos.ContainsKey((int)effect) => $"there is no effect {effect}",
            { PokerData.Suit: var suit } when !Enum.IsDefined(suit) => $"there is no suit {suit}",
            { PokerData.Order: not PokerData.RandomOrder and var rank } when !Ranks.IsValid(rank) =>
                $"there is no rank {rank}",
            OCardData { CurTransform._position: var at } when !IsOnBoard(at) =>
                $"card {card.CardIndexID} is off the board",
            _ => null,
        };

    private static bool IsOnBoard(Vector3 position) => position.Length() < Farthest;
}
