using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Bingo;

namespace Veltrane.Dev.Driver;

// Bingo.
public sealed partial class Player
{
    public BingoActivityPanel OpenBingo(int? balls = null)
    {
        EnterActivity<BingoRankActivitySystem>(EGameActivityId.Bingo, balls);
        return WaitFor<BingoActivityPanel>();
    }

    /// <summary>Waits until a number of the card is called, taps it and answers its position.</summary>
    public int Daub(BingoActivityPanel bingo)
    {
        int Called() => bingo.Card?.Cells.FindIndex(cell => cell.isClick) ?? -1;
        WaitUntil(() => Called() >= 0, seconds: 60, what: "a number of the card");
        var position = Called();
        Tap(bingo.Cells[position]);
        return position;
    }

    /// <summary>Takes up a saved game on a plain card, whose last balls have called the given positions.</summary>
    public BingoActivityPanel ResumeBingo(Action<BingoCard> arrange, params int[] called)
    {
        var record = StartActivity<BingoRankActivitySystem>(EGameActivityId.Bingo).Record!;
        var card = BingoCard.Deal(balls: 0, isTutorial: false);
        card.Cells.ForEach(cell => cell.isBomb = cell.isBonus = false);
        card.Shown.AddRange(called.Select(position => card.Cells[position].count));
        arrange(card);
        (record.bingoArchivedData, record.showCount, record.CloseCount) = (card.Data, 10, 1);
        record.SetChange();
        TapEntrance(EGameActivityId.Bingo);
        return WaitFor<BingoActivityPanel>();
    }
}
