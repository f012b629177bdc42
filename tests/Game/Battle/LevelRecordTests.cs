/*
 * Checks how a level record is read from JSON, how its cards get their sort layers and which
 * misplaced cards the level rules report. The layer and rule tests build levels in memory, using
 * At for cards that differ only in depth. Layers exist only after InitData has run, and adding a
 * card later has to number them again.
 */
using Newtonsoft.Json;
using Veltrane.Dev.Checks;
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Game.Battle;

public class LevelRecordTests
{
    [Fact]
    public void A_sparse_file_takes_the_defaults_and_survives_being_written()
    {
        // The text leaves out y, the scale, the back and the deal cards, and names one member the
        // record lacks. It is read, written and read again, so the defaults must also survive in
        // the written form.
        const string Text = """
            {"LevelID":"7","Unknown":1,"CurOpreationCardCount":9,"OpreationCardDatas":[
            {"CardID":2000,"PokerData":{"Suit":3,"Order":-1},"CurTransform":{"_position":{"x":1.5,"z":2}}}]}
            """;
        var written = JsonConvert.SerializeObject(JsonConvert.DeserializeObject<LevelGameData>(Text));
        var level = JsonConvert.DeserializeObject<LevelGameData>(written)!;

        var card = Assert.Single(level.OpreationCardDatas);
        Assert.Contains("""{"x":1.5,"y":0.0,"z":2.0}""", written);
        Assert.Equal(
            (new Vector3(1.5f, 0, 2), Vector3.One),
            (card.CurTransform._position, card.CurTransform._localScale)
        );
        Assert.Equal((ECardBackID.Nomal, EPokerSuit.Hearts), (card.CardBackId, card.PokerData!.Suit));
        Assert.Empty(level.DealCardDatas);
        Assert.Empty(level.FixedFaces(big: false));
    }

    [Fact]
    public void Layers_follow_depth_and_are_renumbered_for_a_card_that_joins()
    {
        var level = new LevelGameData { ScenePropsData = [new() { Pos = new(0, 0, 3) }] };
        level.OpreationCardDatas.AddRange([At(5), At(1), At(5), At(3)]);
        level.DealCardDatas.AddRange([new() { CardIndexID = 1203 }, new() { CardIndexID = 7 }]);

        // Equal depths share a layer and the greatest z comes first: among 5, 3 and 1 the layers
        // are 1, 2 and 3, with the prop at 3 counted in. Deal cards take theirs from CardIndexID
        // instead, 1203 giving 12 and 7 giving 0.
        level.InitData();
        Assert.Equal([1, 3, 1, 2], level.OpreationCardDatas.Select(card => card.SortLayer));
        Assert.Equal(2, level.ScenePropsData[0].SortLayer);
        Assert.Equal([12, 0], level.DealCardDatas.Select(card => card.SortLayer));

        // Depth 4 slips in as layer 2, which pushes depth 3 to layer 3 and depth 1 to layer 4.
        level.AddDynamicOperationCardDatas(At(4));
        Assert.Equal([1, 4, 1, 3], level.OpreationCardDatas.Select(card => card.SortLayer));
    }

    /// <summary>
    /// Upright cards barely touch at 1.07, yet a card turned by 90 degrees still overlaps at 1.2
    /// because it reaches further along x.
    /// </summary>
    [Isolated]
    [Case(0.5f, 0f, "overlap at the same depth")]
    [Case(1.07f, 0f, "barely touch")]
    [Case(1.2f, 90f, "overlap at the same depth")]
    [Case(6.5f, 0f, "leaves the free area")]
    [Case(3f, 170f, "lies upside down")]
    [Case(3f, -95f, "lies upside down")]
    public void The_level_rules_find_a_misplaced_card(float x, float degrees, string problem)
    {
        var level = new LevelGameData();
        level.OpreationCardDatas.AddRange([
            At(0),
            new() { CurTransform = new(new(x, 0, 0), new(0, 0, degrees), Vector3.One) },
        ]);

        // Other problems may be reported too; one with this ending is enough.
        Assert.Contains(LevelRules.ProblemsOf("1", level), found => found.EndsWith(problem));
    }

    private static OCardData At(float z) => new() { CurTransform = new() { _position = new(0, 0, z) } };
}
