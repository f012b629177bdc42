/*
 * Checks the tile-linking board: which pairs may be linked and by what path, how tiles are dealt
 * and shuffled, how a link is drawn, and the time bonus. Boards are sketched from strings of
 * cards, ten to a row, where a dot is a gap. A path found by compareTiles or FindHint lists its
 * two ends and its turns, and DrawLine makes the pieces to show from it. A tile's type flag tells
 * whether it is still on the board.
 */
using Veltrane.Game.Activities.Linlink;

namespace Veltrane.Tests.Game.Activities;

public sealed class LinlinkBoardTests : WorldTest
{
    /// <summary>
    /// Ten tiles fill a whole row, so a link between the rows above and below has to go round the
    /// outside.
    /// </summary>
    private const string Wall = "s2 s2 s2 s2 s2 s2 s2 s2 s2 s2";

    /// <summary>Paths are between the first and the last ace of hearts, as column and row of each cell.</summary>
    [Theory]
    [InlineData("h1 h1", "1,1 2,1")]
    [InlineData("h1 . . h1", "1,1 4,1")]
    [InlineData("h1 . . . . . . . . . . . h1", "1,1 3,1 3,2")]
    [InlineData("h1 s2 . . . . . . . . . . h1", "1,1 1,2 3,2")]
    [InlineData("h1 s2 s2 s2 s2 s2 s2 s2 s2 h1", "1,1 1,0 10,0 10,1")]
    [InlineData($"h1 . . . . . . . . . {Wall} h1", "1,1 0,1 0,3 1,3")]
    [InlineData($"s2 h1 s2 . . . . . . . {Wall} s2 h1", null)]
    public void A_link_takes_the_first_path_with_at_most_two_turns(string cards, string? expected)
    {
        var board = Player.SketchLinlink(cards);
        var aces = board.Tiles.FindAll(tile => tile.idText == LinlinkBoard.CodeOf("h1"));

        var path = board.compareTiles(aces[0], aces[1]);

        Assert.Equal(
            expected,
            path == null ? null : string.Join(' ', path.Select(cell => $"{cell.pos.x},{cell.pos.y}"))
        );
        // Linking also takes tiles off the board, whereas a refused pair stays as it was.
        Assert.Equal(path == null, aces[0].type && aces[1].type);
    }

    [Fact]
    public void A_tile_links_neither_with_itself_nor_with_another_card()
    {
        // The two tiles are neighbours, so nothing but their different cards can prevent a link.
        var board = Player.SketchLinlink("h1 d1");

        Assert.Null(board.FindHint());
    }

    [Fact]
    public void A_shuffle_keeps_the_pairs_and_the_gaps()
    {
        var board = LinlinkBoard.SpawneGnerate(stage: 1);
        var pair = board.FindHint()!;
        // FindHint leaves the pair in place, so it is linked here to make gaps for the shuffle to
        // respect.
        board.compareTiles(pair[0], pair[^1]);
        var (before, gaps) = (Cards(), board.Tiles.ConvertAll(tile => tile.type));

        board.Rearrange();

        Assert.NotEqual(before, Cards());
        // Sorting drops the positions and compares just which cards are left and how many of each.
        Assert.Equal(before.Order(), Cards().Order());
        Assert.Equal(gaps, board.Tiles.Select(tile => tile.type));

        List<int> Cards() => [.. board.Tiles.Where(tile => tile.type).Select(tile => tile.idText)];
    }

    [Fact]
    public void Later_stages_are_dealt_in_pairs()
    {
        var cards = LinlinkBoard.SpawneGnerate(stage: 2).Tiles.FindAll(tile => tile.type);

        Assert.Equal(40, cards.Count);
        Assert.All(cards.CountBy(tile => tile.idText), card => Assert.Equal(0, card.Value % 2));
    }

    [Fact]
    public void A_line_through_the_ring_is_drawn_close_to_the_tiles_with_one_star_on_each_turn()
    {
        // The 2 of spades blocks the straight way, so the link goes up, across two columns and
        // down: three pieces.
        var pieces = DrawLine.SetLine(Player.SketchLinlink("h1 s2 h1").FindHint()!);
        var stars = pieces.SelectMany(piece => piece.integralPos).ToList();

        Assert.Equal([(90, 103), (0, 184), (90, 103)], pieces.Select(piece => (piece.angle, piece.linelength)));
        Assert.Equal(new Vector2(184, 39), pieces[1].linepos);
        // Neighbouring pieces meet at a turn. A star placed by both would make the distinct count
        // smaller than the total of 11.
        Assert.Equal((4 + 4 + 3, stars.Count), (stars.Count, stars.Distinct().Count()));
    }

    /// <summary>
    /// Exactly 60 and exactly 30 seconds already get the lower bonus.
    /// </summary>
    [Theory]
    [InlineData(61, 150)]
    [InlineData(60, 100)]
    [InlineData(31, 100)]
    [InlineData(30, 50)]
    public void The_time_bonus_falls_at_a_minute_and_at_half(int secondsLeft, int bonus) =>
        Assert.Equal(bonus, LinlinkBoard.TimeBonus(secondsLeft));
}
