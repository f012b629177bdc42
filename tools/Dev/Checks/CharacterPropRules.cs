/*
 * Tests the props whose working depends on where the cards of a level lie, and yields a text for
 * each need that is not met. ProblemsOf sends a prop to the method for its kind, but judges
 * pumpkins and mermaids as groups, since props of one kind draw on the same cards. A larger Z lies
 * deeper, so a card covers a prop only if its own Z is smaller. BoardOf and OutlineInPlay also
 * serve other level rules, which need a card's board or its final place.
 */
using System.Globalization;
using Veltrane.Editor;
using Veltrane.Game.Battle;
using static Veltrane.Dev.Checks.LevelGeometry;

namespace Veltrane.Dev.Checks;

/// <summary>What butterflies, carts, mermaids, tortoises, move-up boards and hidden creatures need of their levels.</summary>
public static class CharacterPropRules
{
    /// <summary>
    /// The prop's name is put in front here, so the methods in the switch yield only the rest of
    /// the sentence, while Gathering yields whole ones. Kinds that the switch does not list have no
    /// needs here.
    /// </summary>
    public static IEnumerable<string> ProblemsOf(LevelGameData level) =>
        [
            .. level.ScenePropsData.SelectMany(prop =>
                (
                    prop.ScenePropsId switch
                    {
                        ScenePropsType.Butterfly => Butterfly(level),
                        ScenePropsType.GoHome => Tortoise(level, prop),
                        ScenePropsType.MoveUpBoard => Boards(level, prop),
                        >= ScenePropsType.Collect1 and <= ScenePropsType.Collect3 => Creature(level, prop),
                        _ => [],
                    }
                ).Select(problem => $"the {Choices.NameOf(prop.ScenePropsId)} {problem}")
            ),
            .. Gathering(level, ScenePropsType.Pumpkin, AdditionalEffectID.Pumpkin, PumpkinCarController.Size),
            .. Gathering(level, ScenePropsType.Mermaid, AdditionalEffectID.MedicinalLiquid, MermaidController.Size),
        ];

    /// <summary>Where a card lies once its board has come down.</summary>
    public static CardOutline OutlineInPlay(LevelGameData level, OCardData card)
    {
        // A card on board 2 is stored two spacings too high, so its centre is lowered by 2 ×
        // Spacing. Board 0 stays where it is, as does a level without a move-up board.
        var outline = CardOutline.Of(card);
        return level.ScenePropsData.Exists(prop => prop.ScenePropsId == ScenePropsType.MoveUpBoard)
            ? outline with
            {
                Centre = outline.Centre - Vector2.UnitY * BoardOf(card) * BoardLayouts.Spacing,
            }
            : outline;
    }

    private static IEnumerable<string> Butterfly(LevelGameData level)
    {
        var flowers = Carrying(level, AdditionalEffectID.Butterfly);
        if (level.MoveType != LevelMoveType.Fixed)
            yield return "can't follow a moving field";
        if (flowers.Count < 2)
            yield return "needs two flowers";
    }

    private static IEnumerable<string> Gathering(
        LevelGameData level,
        ScenePropsType kind,
        AdditionalEffectID thing,
        Vector2 size
    )
    {
        var props = level.ScenePropsData.FindAll(prop => prop.ScenePropsId == kind);
        // A count that is missing or no number becomes 0, so the test below reports it with the
        // counts that are really 0 or less.
        var counts = props.ConvertAll(prop =>
            int.TryParse(FirstField(prop), CultureInfo.InvariantCulture, out var count) ? count : 0
        );
        var things = Carrying(level, thing);
        if (counts.Exists(count => count < 1))
            yield return $"a {Choices.NameOf(kind)} has no count";

        // The last prop is served first, so it and those after it must be satisfied from outside the rest.
        for (var i = 0; i < props.Count; i++)
        {
            // With counts 3 and 2, the first round asks for 5 things outside what the first prop
            // covers, and the second for 2 outside what both cover. Beneath also finds cards
            // blocked through other cards, so a thing counts as free only if no prop of the group
            // holds it back.
            var covered = props
                .Take(i + 1)
                .SelectMany(prop => Beneath(level, new CardOutline(prop.Pos.XY(), 0, size), prop.Pos.Z));
            if (things.Except(covered).Count() < counts.Skip(i).Sum())
                yield return $"too few cards with a {Choices.NameOf(thing)} lie outside what the props cover";
        }
    }

    private static IEnumerable<string> Tortoise(LevelGameData level, StageScenePropsData prop)
    {
        // The path's points are relative to the prop, so its position is added before they are cut
        // into segments. One segment with a card clearly over it is enough.
        if (!TortoisePaths.All.TryGetValue(FirstField(prop), out var points))
            yield return "names no known path";
        else if (
            !TortoisePaths
                .Segments([.. points.Select(at => at + prop.Pos.XY())])
                .Any(stretch => IsCovered(level, stretch, prop))
        )
            yield return "needs a card on its path";
        if (!IsDeepest(level, prop))
            yield return "must lie beneath every card";
    }

    private static IEnumerable<string> Boards(LevelGameData level, StageScenePropsData prop)
    {
        // A layout of 3 boards needs the set 0, 1, 2: an empty board, or a card that rounds to
        // board 3 or -1, is reported.
        if (!BoardLayouts.All.TryGetValue(FirstField(prop), out var count))
            yield return "names no known layout";
        else if (!level.OpreationCardDatas.Select(BoardOf).ToHashSet().SetEquals(Enumerable.Range(0, count)))
            yield return $"needs cards on each of its {count} boards, and on no other";
        if (prop.Pos.XY() != Vector2.Zero || !IsDeepest(level, prop))
            yield return "must lie in the middle, beneath every card";
        if (level.MoveType != LevelMoveType.Fixed || level.ScenePropsData.Count > 1)
            yield return "takes neither a moving field nor other props along";
    }

    private static IEnumerable<string> Creature(LevelGameData level, StageScenePropsData prop)
    {
        if (!IsCovered(level, new(prop.Pos.XY(), 0, CollectElement.Size), prop))
            yield return "needs a card on it";
        // Only a level whose id is a number is held to its stageInfo row, and a missing row counts
        // as a wrong task. Levels with other names pass.
        if (
            int.TryParse(level.LevelID, CultureInfo.InvariantCulture, out var id)
            && (
                !StageInfoC.mDataTxt.ContainsKey(id)
                || StageInfoC.GetDataById(id)?.challengeTaskId != ChallengeNormalGameMode.CollectTask
            )
        )
            yield return "belongs in a level with the collect task";
    }

    /// <summary>
    /// An overlap of up to ClearOverlap does not count, so a card that merely grazes the outline is
    /// no cover.
    /// </summary>
    private static bool IsCovered(LevelGameData level, CardOutline outline, StageScenePropsData prop) =>
        level.OpreationCardDatas.Exists(card =>
            DepthOf(card) < prop.Pos.Z && CardOutline.Of(card).Overlap(outline) > LevelRules.ClearOverlap
        );

    // A booster slips its cards in up to one layer deeper.
    private static bool IsDeepest(LevelGameData level, StageScenePropsData prop) =>
        level.OpreationCardDatas.TrueForAll(card => DepthOf(card) + 1 < prop.Pos.Z);

    private static List<OCardData> Carrying(LevelGameData level, AdditionalEffectID effect) =>
        level.OpreationCardDatas.FindAll(card => card.AdditionalEffectID == effect);

    /// <summary>
    /// Rounds to the nearest board, so a card may stand up to about half a spacing off its board's
    /// middle and still belong to it.
    /// </summary>
    public static int BoardOf(OCardData card) => (int)MathF.Round(card.CurTransform._position.Y / BoardLayouts.Spacing);

    private static string FirstField(StageScenePropsData prop) => prop.ScenePropsParams?.Split(';')[0] ?? "";
}
