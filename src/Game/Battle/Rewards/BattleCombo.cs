/*
 * Keeps a level's merges and draws in one static list, newest last, and derives the streak from
 * it. TriggerCombo adds a merge one longer than the entry before it, DealCombo adds a draw with
 * count 0, and both go through Push, which books the flags. Undo pops the newest entry and books
 * it back. Init empties the list and the maximum, which otherwise carry over into the next level.
 */
namespace Veltrane.Game.Battle;

/// <summary>Counts the streak, that is the merges since the last draw, and the level's statistics about streaks.</summary>
public static class BattleCombo
{
    private const int LongStreak = 5;

    private static readonly List<BattleCobmInfo> ComboCount = [];

    public static int CurComboCount => ComboCount.Peek()?.count ?? 0;

    /// <summary>The level's longest streak.</summary>
    public static int CurMaxComboCount { get; set; }

    public static void Init()
    {
        CurMaxComboCount = 0;
        ComboCount.Clear();
    }

    /// <summary>
    /// Push comes last, so Peek still gives the previous move here, whose card this merge landed
    /// on.
    /// </summary>
    public static void TriggerCombo(CardTemplate card)
    {
        var count = CurComboCount + 1;
        CurMaxComboCount = Math.Max(CurMaxComboCount, count);
        Push(
            new()
            {
                card = card,
                count = count,
                IsDealCardMergeNum = IsBought(ComboCount.Peek()?.card),
            }
        );
    }

    public static void DealCombo(CardTemplate card)
    {
        // The streak's merges are the newest entries, as many as its count: after counts 0, 1, 2,
        // 3 the last three are read. Cards without a layer drop out.
        var layers = ComboCount
            .TakeLast(CurComboCount)
            .Select(move => move.card?.StageCardDataBase?.SortLayer)
            .OfType<int>();
        var isLong = CurComboCount >= LongStreak;
        Push(
            new()
            {
                card = card,
                IsAddSegment = CurComboCount > 0,
                IsDealAddUseCardNum = IsBought(card),
                MoreThan5Combos = isLong,
                MoreThan5CombosInDiffLayer = isLong && layers.Distinct().Count() > 1,
            }
        );
    }

    public static void Undo()
    {
        ComboCount.Pop()?.Book(-1);
        CurMaxComboCount = ComboCount.Peek()?.MaxComboNum ?? CurMaxComboCount;
    }

    private static bool IsBought(CardTemplate? card) => card?.CreateType == EPokerCreateType.EAddCard;

    private static void Push(BattleCobmInfo move)
    {
        // Undo restores the maximum from this copy, so callers raise it before they push.
        move.MaxComboNum = CurMaxComboCount;
        move.Book(1);
        ComboCount.Add(move);
    }
}
