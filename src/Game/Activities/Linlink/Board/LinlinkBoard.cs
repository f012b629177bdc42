namespace Veltrane.Game.Activities.Linlink;

/// <summary>
/// The rules of the board, played on its saved cells. Two tiles of one card link when a path with at most two turns joins
/// them through empty cells; an empty ring round the tiles lets a path run outside. Rows count upwards.
/// </summary>
public sealed class LinlinkBoard(List<TileData> tiles)
{
    public const int Columns = 12;
    public const int Rows = 6;
    public const int CellCount = Columns * Rows;

    public static readonly Vector2 Pitch = new(92, 142);

    private const string Suits = "cdhs";
    private const int Pairs = (Columns - 2) * (Rows - 2) / 2;

    /// <summary>The order in which a path with two turns is looked for.</summary>
    private static readonly Vector2[] Directions = [-Vector2.UnitY, Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX];

    public List<TileData> Tiles => tiles;

    /// <summary>Every link has been made, though stars may still fly.</summary>
    public bool IsEmpty => tiles.TrueForAll(tile => !tile.type);

    private List<TileData> Remaining => tiles.FindAll(tile => tile.type);

    /// <summary>The code of a card such as "h12".</summary>
    public static int CodeOf(string face) => int.Parse(face[1..]) * 10 + Suits.IndexOf(face[0]);

    public static bool HasFace(int code) => code >= 0 && code % 10 < Suits.Length;

    public static string FaceOf(int code) => $"{Suits[code % 10]}{code / 10}";

    public static int TimeBonus(int secondsLeft) =>
        secondsLeft switch
        {
            > 60 => 150,
            > 30 => 100,
            _ => 50,
        };

    public static LinlinkBoard SpawneGnerate(int stage) =>
        createTiles(stage == 1 ? FirstStageData.Cards : RandomPairs());

    /// <summary>Lays cards out inside the ring, row by row. The code 0 leaves a cell empty.</summary>
    public static LinlinkBoard createTiles(IEnumerable<int> cards)
    {
        var pile = new Queue<int>(cards);
        return new([.. Enumerable.Range(0, CellCount).Select(Cell)]);

        TileData Cell(int id)
        {
            var pos = new Vector2(id % Columns, id / Columns);
            var isInside = pos is { X: > 0 and < Columns - 1, Y: > 0 and < Rows - 1 };
            var card = isInside ? pile.Dequeue() : 0;
            return new()
            {
                id = id,
                idText = card,
                pos = pos,
                position = (pos * Pitch).WithZ(),
                isshow = isInside,
                type = card != 0,
                iscomplte = card != 0,
                State = card != 0 ? TileState.Start : TileState.End,
            };
        }
    }

    /// <summary>The two tiles with the turning cells between them; null when they cannot be linked.</summary>
    public List<TileData>? FindPath(TileData first, TileData second)
    {
        if (first == second || !first.type || !second.type || first.idText != second.idText)
            return null;
        if (IsClear(first, second))
            return [first, second];
        if (TurnBetween(first, second) is { } turn)
            return [first, turn, second];
        foreach (var lastTurn in Directions.SelectMany(direction => EmptyRun(second, direction)))
        {
            if (TurnBetween(first, lastTurn) is { } firstTurn)
                return [first, firstTurn, lastTurn, second];
        }

        return null;
    }

    /// <summary>Takes two tiles off the board if a path joins them, and answers that path.</summary>
    public List<TileData>? compareTiles(TileData first, TileData second)
    {
        var path = FindPath(first, second);
        if (path == null)
            return null;
        first.type = false;
        second.type = false;
        first.State = TileState.Move;
        second.State = TileState.Move;
        return path;
    }

    /// <summary>Counts linked tiles as gone.</summary>
    public static void Finish(IEnumerable<TileData> linked)
    {
        foreach (var tile in linked.Where(tile => !tile.type))
            (tile.iscomplte, tile.State) = (false, TileState.End);
    }

    /// <summary>The first path that can be made, if any; only between tiles of one card, if that is given.</summary>
    public List<TileData>? FindHint(int? card = null)
    {
        var candidates = Remaining.FindAll(tile => card == null || tile.idText == card);
        return candidates
            .SelectMany(first => candidates.Select(second => FindPath(first, second)))
            .FirstOrDefault(path => path != null);
    }

    public bool AlreadyConnected(int card) => !Remaining.Exists(tile => tile.idText == card);

    /// <summary>Shuffles the cards among the cells that hold one. The result need not have a link.</summary>
    public void Rearrange()
    {
        var cards = Remaining.ConvertAll(tile => tile.idText);
        Rng.Shuffle(cards);
        foreach (var (tile, card) in Remaining.Zip(cards))
            tile.idText = card;
    }

    private static List<int> RandomPairs()
    {
        var cards = Enumerable.Range(0, Pairs).Select(_ => Rng.Range(1, 14) * 10 + Rng.Range(0, Suits.Length)).ToList();
        cards.AddRange([.. cards]);
        Rng.Shuffle(cards);
        return cards;
    }

    private TileData? At(Vector2 pos) =>
        pos is { X: >= 0 and < Columns, Y: >= 0 and < Rows } ? tiles[(int)pos.Y * Columns + (int)pos.X] : null;

    private IEnumerable<TileData> EmptyRun(TileData from, Vector2 direction)
    {
        for (var pos = from.pos + direction; At(pos) is { type: false } cell; pos += direction)
            yield return cell;
    }

    /// <summary>Whether two cells share a row or a column, with nothing between them.</summary>
    private bool IsClear(TileData from, TileData to)
    {
        var way = (Vector2)to.pos - from.pos;
        return way is { X: 0 } or { Y: 0 } && EmptyRun(from, Vector2.Normalize(way)).Count() >= way.Length() - 1;
    }

    /// <summary>The corner in the first cell's row is preferred.</summary>
    private TileData? TurnBetween(TileData from, TileData to)
    {
        if (from.pos.x == to.pos.x || from.pos.y == to.pos.y)
            return null;
        TileData[] corners = [At(new(to.pos.x, from.pos.y))!, At(new(from.pos.x, to.pos.y))!];
        return Array.Find(corners, corner => !corner.type && IsClear(from, corner) && IsClear(corner, to));
    }
}
