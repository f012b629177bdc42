/*
 * Checks each scene prop of a level and yields one sentence per problem, prefixed with the prop's
 * name and position. ProblemsOf runs three passes over a prop: Depth for clashes in space, Demands
 * for what a banner or area lock asks for, and Contents for card boxes. OutlineOf gives the shape
 * that these passes compare, and Supply counts the cards left within reach. Holds stands apart and
 * tells whether one given card is blocked by one prop. A smaller Z lies nearer the top throughout.
 */
using Veltrane.Editor;
using Veltrane.Game.Battle;
using static Veltrane.Dev.Checks.LevelGeometry;

namespace Veltrane.Dev.Checks;

/// <summary>What treasure boxes, number locks, banners, area locks and card boxes ask of their level.</summary>
public static class LockPropRules
{
    /// <summary>The playing cards that a lock must leave within reach for each rank or suit that it asks for.</summary>
    private const int CardsPerDemand = 4;

    /// <summary>
    /// Supply reports each reachable card that bears one of these effects, so an effect added here
    /// makes levels that combine it with a banner or an area lock fail.
    /// </summary>
    private static readonly AdditionalEffectID[] FaceChangers =
    [
        AdditionalEffectID.ChangeBig,
        AdditionalEffectID.ChangeSmall,
        AdditionalEffectID.MirrorCard,
        AdditionalEffectID.BlackHoleCard,
        AdditionalEffectID.KeyCard,
        AdditionalEffectID.LockCard,
    ];

    public static IEnumerable<string> ProblemsOf(LevelGameData level) =>
        from prop in level.ScenePropsData
        from problem in Depth(level, prop).Concat(Demands(level, prop)).Concat(Contents(level, prop))
        select $"the {Choices.NameOf(prop.ScenePropsId)} at {prop.Pos.X}, {prop.Pos.Y} {problem}";

    /// <summary>Whether a card can't be played while the prop stands, as it lies beneath it or in its area.</summary>
    public static bool Holds(StageScenePropsData prop, OCardData card)
    {
        // An area lock blocks by side and ignores depth, and holds nothing if its fields can't be
        // parsed. The pumpkin and the mermaid get their outline here and not in OutlineOf, so
        // Depth doesn't judge them.
        return prop.ScenePropsId switch
        {
            ScenePropsType.AreaLock => SceneAreaLockController.Parse(FieldsOf(prop)) is var (side, _)
                && IsHeld(prop, side, card),
            ScenePropsType.Pumpkin => LiesOn(new CardOutline(prop.Pos.XY(), 0, PumpkinCarController.Size)),
            ScenePropsType.Mermaid => LiesOn(new CardOutline(prop.Pos.XY(), 0, MermaidController.Size)),
            _ => LiesOn(OutlineOf(prop)),
        };

        bool LiesOn(CardOutline? outline) => prop.Pos.Z < DepthOf(card) && Touches(outline, card);
    }

    /// <summary>
    /// Missing parameters give an empty array, and empty parts are dropped, so "0;3;;5" gives the
    /// three fields 0, 3 and 5.
    /// </summary>
    private static string[] FieldsOf(StageScenePropsData prop) =>
        prop.ScenePropsParams?.Split(';', StringSplitOptions.RemoveEmptyEntries) ?? [];

    /// <summary>
    /// Null means that the prop has no outline to compare, as for an area lock or for a banner
    /// whose fields can't be parsed. Callers rely on this to pass over such props.
    /// </summary>
    private static CardOutline? OutlineOf(StageScenePropsData prop)
    {
        (Vector2 Centre, Vector2 Size)? area = prop.ScenePropsId switch
        {
            ScenePropsType.GameBox => (default, SceneGameBoxController.Size),
            ScenePropsType.ShuZiSuo => (default, SceneShuZiSuoController.Size),
            ScenePropsType.PaiHe => (default, ScenePaiHeController.Size),
            ScenePropsType.ColorBanner when BannerController.Parse(FieldsOf(prop)) is { } banner =>
                BannerController.AreaOf(banner.Width),
            _ => null,
        };
        return area is var (centre, size) ? new(prop.Pos.AsVector2() + centre, 0, size) : null;
    }

    private static IEnumerable<string> Depth(LevelGameData level, StageScenePropsData prop)
    {
        if (OutlineOf(prop) is not { } outline)
            yield break;
        // Only a level whose cards stay put is held to the free area, and a single corner outside
        // it is enough to fail.
        if (level.MoveType == LevelMoveType.Fixed && !outline.Corners.All(CardOutline.FreeArea.Contains))
            yield return "leaves the free area";
        foreach (
            var card in level.OpreationCardDatas.Where(card => DepthOf(card) == prop.Pos.Z && Touches(outline, card))
        )
            yield return $"overlaps card {card.CardIndexID} at the same depth";
        // A prop without an outline makes the comparison null > 0, which is false, so it never
        // counts as an overlap.
        if (
            level.ScenePropsData.Exists(other =>
                other != prop && other.Pos.Z == prop.Pos.Z && OutlineOf(other)?.Overlap(outline) > 0
            )
        )
            yield return "overlaps another prop at the same depth";
    }

    private static IEnumerable<string> Demands(LevelGameData level, StageScenePropsData prop)
    {
        var (fields, cards) = (FieldsOf(prop), level.OpreationCardDatas);
        // Cards beneath the banner are taken out before the count, as they can't be reached while
        // it stands. A banner of three suits thus needs 3 * 4 = 12 playing cards elsewhere. Fields
        // that can't be parsed fail the pattern and give the message about the format.
        return prop.ScenePropsId switch
        {
            ScenePropsType.ColorBanner => BannerController.Parse(fields)
                is { Width: >= BannerController.LeastWidth } banner
                ? Supply([.. cards.Except(Beneath(level, OutlineOf(prop), prop.Pos.Z))], banner.Suits.Count)
                : [$"needs a width of at least {BannerController.LeastWidth} and suits from 14 to 17"],
            ScenePropsType.AreaLock => SceneAreaLockController.Parse(fields) is var (side, items)
                ? Area(level, prop, side, items.Count)
                : ["needs a side, 0 or 1, and items from 1 to 17"],
            _ => [],
        };
    }

    private static IEnumerable<string> Area(
        LevelGameData level,
        StageScenePropsData prop,
        AreaDirection side,
        int items
    )
    {
        var held = level.OpreationCardDatas.FindAll(card => IsHeld(prop, side, card));
        // The free cards must be enough to open the lock, and none of them may wait for a held
        // card, whether by lying under it or by being tied to it. Otherwise the lock could depend
        // on what it blocks.
        var free = level.OpreationCardDatas.Except(held).ToList();
        return Supply(free, items)
            .Concat(
                from card in free
                where held.Exists(above => Covers(above, card) || card.connectCardIds.Contains(above.CardIndexID))
                select $"holds a card that lies on card {card.CardIndexID}, or is tied to it"
            );
    }

    /// <summary>
    /// The sign turns the left side into the positive one. With the lock at X 2 and side Left, a
    /// card at X -1 gives -3 * -1 = 3 and is held, while one at X 5 gives -3 and is free. A card
    /// exactly on the line is held on either side.
    /// </summary>
    private static bool IsHeld(StageScenePropsData prop, AreaDirection side, OCardData card) =>
        (card.CurTransform._position.X - prop.Pos.X) * (side == AreaDirection.Left ? -1 : 1) >= 0;

    /// <summary>A stand-off is judged by the faces on show, so none of them may be missing or about to change.</summary>
    private static IEnumerable<string> Supply(List<OCardData> free, int demands)
    {
        if (free.Count(card => card.CardID is ECardType.Poker or ECardType.Empty) < demands * CardsPerDemand)
            yield return $"needs {demands * CardsPerDemand} playing cards within reach";
        foreach (var card in free.Where(card => FaceChangers.Contains(card.AdditionalEffectID)))
            yield return $"can't judge card {card.CardIndexID}, whose face changes or is missing";
    }

    private static IEnumerable<string> Contents(LevelGameData level, StageScenePropsData prop)
    {
        if (prop.ScenePropsId != ScenePropsType.PaiHe)
            yield break;
        var (tag, outline) = (ScenePaiHeController.TagOf(prop), OutlineOf(prop));
        var contents = level.OpreationCardDatas.FindAll(card => card.TagID == tag);
        // Without a real tag and at least one card that carries it there is nothing further to
        // judge, so the pass ends here.
        if (tag == ECardTagID.Non || contents.Count == 0)
        {
            yield return "needs a tag that some cards carry";
            yield break;
        }

        var others = level.OpreationCardDatas.Except(contents).ToList();
        // Cards with a smaller Z that touch the box are the ones on top of it. Cards of the box
        // itself are left out, so they can't count as its cover.
        var covers = others.FindAll(card => DepthOf(card) < prop.Pos.Z && Touches(outline, card));

        // What leaves without an undo record would let an undo close the box for good.
        if (covers.Count == 0 || covers.Exists(card => card.CardID is not (ECardType.Poker or ECardType.Empty)))
            yield return "must lie under playing cards only";
        if (
            level.ScenePropsData.Exists(other =>
                other.Pos.Z < prop.Pos.Z && OutlineOf(other)?.Overlap(outline!.Value) > 0
            )
        )
            yield return "lies under another prop";
        // The cards in the box must form a closed group: a rope on one of them, or an outside card
        // beneath one, would link the box to the rest of the level.
        foreach (var card in contents)
        {
            if (card.connectCardIds.Count > 0 || others.Exists(below => Covers(card, below)))
                yield return $"holds card {card.CardIndexID}, which is on a rope or lies on a card outside the box";
        }
    }
}
