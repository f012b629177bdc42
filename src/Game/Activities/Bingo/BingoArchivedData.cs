namespace Veltrane.Game.Activities.Bingo;

/// <summary>A bingo game as it is saved, to be taken up again.</summary>
public class BingoArchivedData
{
    /// <summary>A guided tap was awaited.</summary>
    public bool isGuide;
    public int guideBingoCell;
    public bool isPlay;

    /// <summary>The cells in the order of their positions.</summary>
    public List<CellData> CellDatas = [];
    public LotteryAreaData LotteryAreaData = new();

    /// <summary>The bombs that have been tapped, and have yet to open a cell.</summary>
    public int LitBombs;

    /// <summary>Which lines have been paid.</summary>
    public Dictionary<int, bool> GetRewardState = [];

    /// <summary>The numbers drawn, in their order.</summary>
    public List<int> HappenedNum = [];

    /// <summary>All that the game has paid so far, points included.</summary>
    public List<GeneralItemData> Won = [];

    public void ClearData()
    {
        (isPlay, LitBombs) = (false, 0);
        CellDatas = [];
        LotteryAreaData = new();
        GetRewardState = [];
        HappenedNum = [];
        Won = [];
    }

    public void NoteWon(IEnumerable<GeneralItemData> items) => Won = GeneralItemData.Merge([.. Won, .. items]);
}

/// <summary>One cell of the saved card.</summary>
public class CellData
{
    /// <summary>Its number.</summary>
    public int count;
    public bool isBonus;
    public bool isBomb;
    public int integral;
    public bool isClick;
    public bool completed;
    public CellState CellState;
}

/// <summary>The balls on show, oldest first, and how many are still to come.</summary>
public class LotteryAreaData
{
    public List<int> shakenOutNumber = [];
    public List<int> shakenOutNumberRow = [];
    public int ResidualBall;
}

/// <summary>Closed, opened with its points on their way, or done.</summary>
public enum CellState
{
    START,
    GETINTEGRAL,
    END,
}
