/*
 * Builds the editor record in two passes: LayersOf first gives each depth of the field cards a
 * layer number, then cards and props are converted with that table. Field cards look up their
 * layer by exact depth, while props, which may lie between cards, get a new depth from DepthAmong.
 * Deal cards need only their place in the pile. FieldCard and DealCard choose the record class
 * through CardRecords and share Filled for the common values. Losses is separate: it changes
 * nothing and only describes what saving would drop.
 */
namespace Veltrane.Editor;

/// <summary>
/// Turns a level file, generated or written by hand, into an editor record that plays the same. The editor has its
/// bottom layer at depth 0 and each further one a unit nearer, so all depths move, and keep their order.
/// </summary>
public static class LevelImport
{
    public static StageLevelEditorData ToEditorRecord(LevelGameData level)
    {
        var layers = LayersOf(level);
        // Without field cards the table is empty, and DefaultIfEmpty makes LayerTargetCount 0
        // where Max alone would throw.
        var record = new StageLevelEditorData
        {
            LevelID = level.LevelID ?? "",
            LayerTargetCount = layers.Values.DefaultIfEmpty().Max(),
            LayerIdelCount = level.DealCardDatas.Count,
            MoveType = level.MoveType,
            AreaLockWholeData = level.AreaLockWholeData,
            RelationData = level.RelationData,
            ScenePropsData = level.ScenePropsData.ConvertAll(prop => new StageScenePropsData
            {
                ScenePropsId = prop.ScenePropsId,
                ScenePropsParams = prop.ScenePropsParams,
                Pos = prop.Pos with { Z = DepthAmong(layers, prop.Pos.Z) },
            }),
        };
        record.AddCards(level.OpreationCardDatas.Select(card => FieldCard(card, layers[DepthOf(card)])));
        record.AddCards(level.DealCardDatas.Select(DealCard));
        return record;
    }

    /// <summary>What a level written by hand may have, and the editor's files cannot hold.</summary>
    public static IEnumerable<string> Losses(LevelGameData level)
    {
        // One card can give both messages, for instance a special card that is big and has a rope.
        foreach (var card in level.OpreationCardDatas)
        {
            if (card.CardID != ECardType.Empty && card.connectCardIds.Count > 0)
                yield return $"Card {card.CardIndexID} has a face, so saving drops its rope.";
            if (
                card.CardID is not (ECardType.Empty or ECardType.Poker)
                && (card.AdditionalEffectID != AdditionalEffectID.Non || card.IsBig)
            )
                yield return $"Card {card.CardIndexID} is a special card, so saving drops its effect and its size.";
        }
        if (level.DealCardDatas.Exists(card => card.AdditionalEffectID != AdditionalEffectID.Non))
            yield return "Saving drops the effects of the deal pile.";
    }

    private static float DepthOf(OCardData card) => card.CurTransform._position.Z;

    /// <summary>The layer of each depth: the one that the cards' numbers name, as long as those rise towards the viewer.</summary>
    private static Dictionary<float, int> LayersOf(LevelGameData level)
    {
        var (layers, layer) = (new Dictionary<float, int>(), 0);
        // Goes from the farthest depth (largest Z) to the nearest. Each layer is at least one
        // above the last, so no two depths share one. If the lowest numbers at depths 5, 3 and 1
        // are 100, 300 and 200, with 100 numbers to a layer, the layers are 1, 3 and 4: the last
        // number names 2, which would break the order.
        foreach (var cards in level.OpreationCardDatas.GroupBy(DepthOf).OrderByDescending(cards => cards.Key))
            layers[cards.Key] = layer = Math.Max(
                layer + 1,
                cards.Min(card => card.CardIndexID) / StageCardDataBase.IdsPerLayer
            );
        return layers;
    }

    private static float DepthAmong(Dictionary<float, int> layers, float depth)
    {
        // The cast to a nullable float makes Min and Max give null, not throw, when no card lies
        // on that side.
        var below = layers.Keys.Where(other => other >= depth).Cast<float?>().Min();
        var above = layers.Keys.Where(other => other < depth).Cast<float?>().Max();
        // Keeps the prop's share of the way between its two neighbours. With depths 5 and 3 on
        // layers 1 and 3, which move to 0 and -2, a prop at 4 goes to -1.
        if (below is { } far && above is { } near)
            return float.Lerp(Moved(far), Moved(near), (far - depth) / (far - near));
        // Outside the cards the distance to the nearest one is kept: with the farthest moved from
        // 5 to 0, a prop at 7 goes to 2. Without cards the depth stays.
        return (below ?? above) is { } nearest ? Moved(nearest) + depth - nearest : depth;

        float Moved(float old) => 1 - layers[old];
    }

    private static CreateCardDataBase FieldCard(OCardData card, int layer)
    {
        // The level's transform replaces the one that ForField made, default scale included.
        var record = CardRecords.ForField(card.CardID, layer, card.IsOpen);
        (record.CurTransform, record.CardIndexID) = (card.CurTransform, card.CardIndexID);
        return Filled(record, card);
    }

    private static CreateCardDataBase DealCard(DCardData card, int index)
    {
        // ForDeal counts from 1 and the indices from 0: the third card gets layerID 3, and
        // PosIndex and DataIndex 2.
        var record = CardRecords.ForDeal(card.CardID, index + 1, card.IsOpen);
        record.DataIndex = index;
        return Filled(record, card);
    }

    private static CreateCardDataBase Filled(CreateCardDataBase record, StageCardDataBase card)
    {
        (record.TagID, record.IsBig, record.CardBackId) = (card.TagID, card.IsBig, card.CardBackId);
        (record.additionalEffectID, record.additionalEffectParams) = (
            card.AdditionalEffectID,
            card.additionalEffectParams
        );
        // A new list, so that later changes to the record's ropes do not reach the level.
        record.connectCardIds = [.. card.connectCardIds];
        // A card without a face leaves the record's default, which for a deal card is the ace of
        // diamonds.
        if (record is IFacedRecord faced && card.PokerData != null)
            faced.PokerData = card.PokerData;
        return record;
    }
}
