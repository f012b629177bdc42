/*
 * Opens each shipped level in the editor, saves it and compares the saved copy with the shipped
 * one as play would read it. One Designer serves the whole loop, so each level also has to load
 * cleanly over the one before. AsPlayed turns a level into lines of text and evens out the
 * differences that do not matter to play.
 */
using Newtonsoft.Json;
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Editor;

public class ShippedLevelTests
{
    [Isolated]
    public void Every_shipped_level_opens_and_is_saved_as_it_was()
    {
        var designer = new Designer();
        var folder = Path.GetDirectoryName(AssetPaths.Level("1"));
        foreach (
            var id in ShippedAssets
                .Paths.Where(path => Path.GetDirectoryName(path) == folder)
                .Select(path => Path.GetFileNameWithoutExtension(path))
        )
        {
            designer.Desk.Open(id);
            Assert.True(designer.Desk.Save(), $"{id}: {designer.LastMessage}");

            Assert.Equal(AsPlayed(Player.ReadLevel(id)), AsPlayed(Designer.Saved(id)));
            Assert.Empty(designer.Desk.Problems.Select(problem => $"{id}: {problem}"));
            Assert.DoesNotContain(designer.Host.Logged, line => line.Level >= LogLevel.Error);
            // The log is shared by the whole loop, so it is emptied to keep one level's lines out
            // of the next check.
            designer.Host.Logged.Clear();
        }
        Assert.Empty(Sprite.MissingNames);
    }

    /// <summary>All that play reads. Of the depths only the order counts, and of the field's order nothing.</summary>
    private static List<string> AsPlayed(LevelGameData level)
    {
        level.InitData();
        foreach (var card in level.OpreationCardDatas)
        {
            var (place, angle) = (
                card.CurTransform._position with
                {
                    Z = 0,
                },
                Geometry.WrapAngle(card.CurTransform._eulerAngle.Z)
            );
            // Adding zero turns a negative zero into a plain one; the two are equal as numbers but
            // differ as JSON text. Scale is set to one and so left out of the comparison.
            card.CurTransform = new(place + Vector3.Zero, new(0, 0, angle), Vector3.One);
            card.additionalEffectParams ??= "";
        }
        level.ScenePropsData.ForEach(prop => prop.Pos = (prop.Pos with { Z = 0 }) + Vector3.Zero);
        // Field cards are sorted by number, so their order in the file does not count, while deal
        // cards and props keep theirs.
        object[] parts =
        [
            level.MoveType,
            .. level.OpreationCardDatas.OrderBy(card => card.CardIndexID),
            .. level.DealCardDatas,
            .. level.ScenePropsData,
        ];
        return [.. parts.Select(part => $"{level.LevelID} {JsonConvert.SerializeObject(part)}")];
    }
}
