namespace Veltrane.Game.Activities.Bingo;

/// <summary>
/// The rules of one game, played on its saved form. Positions run through the five cells of the first block of numbers,
/// then those of the second, and so on.
/// </summary>
public sealed class BingoCard(BingoArchivedData data)
{
    public const int Side = 5;
    public const int CellCount = Side * Side;
    public const int ShownBalls = 4;

    /// <summary>More draws could run out of numbers that are off the card.</summary>
    public const int MostBalls = Side * BlockSize - CellCount;

    private const int BlockSize = 15;
    private const int BonusPoints = 50;
    private const int MarkersOfEachKind = 4;
    private const int TutorialBonus = 0;
    private const int TutorialBomb = 6;

    /// <summary>The first draws of a run, which make a diagonal, and whether each waits for its tap.</summary>
    private static readonly (int Position, bool IsGuided)[] Script =
    [
        (12, true),
        (TutorialBonus, true),
        (24, false),
        (TutorialBomb, true),
        (18, false),
    ];

    private static readonly int[] LineIds = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 11, 12];

    public BingoArchivedData Data => data;

    public List<CellData> Cells => data.CellDatas;

    /// <summary>The numbers that may be tapped, oldest first.</summary>
    public List<int> Shown => data.LotteryAreaData.shakenOutNumber;

    /// <summary>The balls that are still to be drawn.</summary>
    public int allball => data.LotteryAreaData.ResidualBall;

    public static int BlockOf(int number) => (number - 1) / BlockSize;

    public static IEnumerable<int> PositionsOf(int line) =>
        Enumerable
            .Range(0, Side)
            .Select(step =>
                line switch
                {
                    < Side => line * Side + step,
                    < 2 * Side => step * Side + line - Side,
                    11 => step * (Side + 1),
                    _ => (step + 1) * (Side - 1),
                }
            );

    /// <param name="isTutorial">Puts a bonus and a bomb on the scripted diagonal, and keeps the rest of it plain.</param>
    public static BingoCard Deal(int balls, bool isTutorial)
    {
        var card = new BingoCard(new() { isPlay = true, GetRewardState = LineIds.ToDictionary(id => id, _ => false) });
        card.Data.LotteryAreaData.ResidualBall = balls;
        foreach (var block in Enumerable.Range(0, Side))
        {
            var numbers = Shuffled(Enumerable.Range(block * BlockSize + 1, BlockSize)).Take(Side).Order();
            card.Cells.AddRange(
                numbers.Select(number => new CellData { count = number, integral = Rng.Range(20, 51) })
            );
        }

        card.PlaceMarkers(isTutorial);
        return card;
    }

    public CellData? CellOf(int number) => Cells.Find(cell => cell.count == number);

    /// <summary>Draws a ball, which pushes the oldest of four off the show.</summary>
    /// <param name="showCount">The draws that this run has seen.</param>
    /// <param name="pro">The chance, in percent, that a free draw is a number of the card.</param>
    public int RandomRangeBall(int showCount, int pro)
    {
        var isScripted = showCount < Script.Length;
        var number = isScripted ? Cells[Script[showCount].Position].count : DrawFreely(pro);
        if (isScripted && Script[showCount].IsGuided && !CellOf(number)!.completed)
            (data.isGuide, data.guideBingoCell) = (true, number);
        if (!data.HappenedNum.Contains(number))
            data.HappenedNum.Add(number);

        var area = data.LotteryAreaData;
        area.ResidualBall--;
        area.shakenOutNumber = [.. Shown.Append(number).TakeLast(ShownBalls)];
        area.shakenOutNumberRow = Shown.ConvertAll(BlockOf);
        return number;
    }

    /// <summary>Makes just the closed cells of the shown balls tappable.</summary>
    public void MarkTappable() => Cells.ForEach(cell => cell.isClick = !cell.completed && Shown.Contains(cell.count));

    public void Open(CellData cell)
    {
        (cell.isClick, cell.completed, cell.CellState) = (false, true, CellState.GETINTEGRAL);
        if (cell.count == data.guideBingoCell)
            (data.isGuide, data.guideBingoCell) = (false, 0);
    }

    /// <summary>The cell that a bomb will open; null when only bombs are closed.</summary>
    public CellData? PickBombTarget() =>
        Cells.FindAll(cell => !cell.completed && !cell.isBomb) is [_, ..] targets ? Rng.Pick(targets) : null;

    /// <summary>The complete lines that have not paid yet. From now on they have.</summary>
    public List<int> TakeNewLines()
    {
        var lines = LineIds
            .Where(line => !data.GetRewardState.GetValueOrDefault(line, true))
            .Where(line => PositionsOf(line).All(position => Cells[position].completed))
            .ToList();
        lines.ForEach(line => data.GetRewardState[line] = true);
        return lines;
    }

    private static List<int> Shuffled(IEnumerable<int> values)
    {
        var list = values.ToList();
        Rng.Shuffle(list);
        return list;
    }

    private void PlaceMarkers(bool isTutorial)
    {
        var free = Enumerable.Range(0, CellCount).Except(isTutorial ? Script.Select(draw => draw.Position) : []);
        var places = new Queue<int>(Shuffled(free));
        for (var marker = 0; marker < MarkersOfEachKind; marker++)
        {
            var isScripted = isTutorial && marker == 0;
            var bonus = Cells[isScripted ? TutorialBonus : places.Dequeue()];
            (bonus.isBonus, bonus.integral) = (true, bonus.integral + BonusPoints);
            Cells[isScripted ? TutorialBomb : places.Dequeue()].isBomb = true;
        }
    }

    private int DrawFreely(int pro)
    {
        var undrawn = Enumerable.Range(1, Side * BlockSize).Except(data.HappenedNum).ToList();
        var candidates =
            pro >= Rng.Range(1, 101)
                ? undrawn.FindAll(number => CellOf(number) is { completed: false })
                : undrawn.FindAll(number => CellOf(number) == null);
        return Rng.Pick(candidates.Count > 0 ? candidates : undrawn);
    }
}
