namespace Veltrane.Game.Battle;

/// <summary>The place of one leftover card on the grid where they line up to become collect cards.</summary>
public sealed class CollectCardMoveData
{
    private const float RowSpace = 0.5f;
    private const float ColSpace = 0.3f;
    private const int LayerStage1 = 5;
    private const int LayerStage2 = 10;
    private const float Lift = 0.5f;

    private static readonly Vector2 size = new(1, 1.6f);

    public Vector3 pos { get; private set; }

    public bool isEnd { get; private set; }

    /// <summary>Rows fill from the top, and the lower ones take the larger share.</summary>
    public CollectCardMoveData SetPos(int _index, int _Count)
    {
        var rows =
            _Count >= LayerStage2 ? 3
            : _Count >= LayerStage1 ? 2
            : 1;
        var (row, col, left) = (0, _index, _Count);
        var inRow = left / rows;
        while (col >= inRow)
        {
            (row, col, left) = (row + 1, col - inRow, left - inRow);
            inRow = left / (rows - row);
        }

        isEnd = _index == _Count - 1;
        pos = new(
            (col - (inRow - 1) / 2f) * (RowSpace + size.X),
            ((rows - 1) / 2f - row) * (ColSpace + size.Y) + Lift,
            0
        );
        return this;
    }
}
