namespace Veltrane.Game.Battle;

/// <summary>What the face draws know of the board. Tests and tools stand in for the running level through it.</summary>
public interface IBoardView
{
    /// <summary>The ranks of the uncovered playing cards that the player can see.</summary>
    IReadOnlyList<int> ShownRanks { get; }
    int OperationCount { get; }
    int DealCount { get; }

    /// <summary>How often extra cards were bought in this level.</summary>
    int AddCardUses { get; }

    /// <summary>Refills the face pool with all that is not on show.</summary>
    void ResetRepository();
}

/// <summary>The board of the running level.</summary>
public sealed class BoardView : IBoardView
{
    public static IBoardView Current { get; set; } = new BoardView();

    public IReadOnlyList<int> ShownRanks =>
        BattleCenter.FieldOperation.GetShowCardList().Select(card => card.PokerValue).Where(rank => rank > 0).ToList();
    public int OperationCount => BattleCenter.GetOperationCardCount;
    public int DealCount => BattleCenter.GetDealCardCount;
    public int AddCardUses => GameDataCenter.CurUseAddCardCount;

    public void ResetRepository() => BattleCenter.ResetRepository();
}
