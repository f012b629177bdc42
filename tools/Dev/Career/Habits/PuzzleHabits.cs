/*
 * Plays the puzzle and card games, each with a rule for choosing its next move from the open panel
 * or the record. Bingo, the tile pairs and the card table fall back on ButtonHabit's button when
 * they have no better move. A result of true may also mean that a panel is missing or busy, so the
 * caller can't take it as a sign that a move was made.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Bingo;
using Veltrane.Game.Activities.CardTable;
using Veltrane.Game.Activities.Jigsaw;
using Veltrane.Game.Activities.Linlink;
using Veltrane.Game.Activities.OpenCard;

namespace Veltrane.Dev.Career;

internal sealed class BlindBoxHabit() : ButtonHabit(EGameActivityId.BlindBox, "blindboxBtnClick");

internal sealed class BingoHabit() : ButtonHabit(EGameActivityId.Bingo, "PlayBtn")
{
    public override bool Play(Player player, BaseGameActivitySystem activity)
    {
        // Without a card in play the button is pressed; with one, only the first cell marked
        // isClick is tapped, and the button is left alone.
        if (World.Find<BingoActivityPanel>() is not { Card: { } card } bingo)
            return base.Play(player, activity);
        if (card.Cells.FindIndex(cell => cell.isClick) is >= 0 and var called)
            player.TryTap(bingo.Cells[called].Node);
        return true;
    }
}

internal sealed class LinlinkHabit() : ButtonHabit(EGameActivityId.Linlink, "start1")
{
    private const float SecondsToFindAPair = 3;

    public override bool Play(Player player, BaseGameActivitySystem activity)
    {
        // With no puzzle open, the ways on are tried in order, the start button last.
        if (World.Find<LinlinkRankActivityPanel>() is not { Puzzle: { } puzzle } panel)
            return player.TryTap("Next") || player.TryTap("Replay") || base.Play(player, activity);
        // The ends of the path are the two tiles to tap. The pause follows only if both taps
        // succeed, but the answer is true either way.
        if (
            puzzle.FindHint(panel.GuidedTile?.idText) is { } path
            && panel.Tiles.Count > 0
            && player.TryTap(panel.Tiles[path[0].id].Node)
            && player.TryTap(panel.Tiles[path[^1].id].Node)
        )
            player.Wait(SecondsToFindAPair);
        return true;
    }
}

internal sealed class JigsawHabit() : GameHabit(EGameActivityId.NewJigsawPuzzle)
{
    public override bool Play(Player player, BaseGameActivitySystem activity)
    {
        if (World.Find<UIJigsawPuzzleActivityPanel>() is not { IsShowing: false })
            return true;
        var record = ((NewJigsawPuzzleActivitySystem)activity).Record!;
        // A record still at floor 0 is played as floor 1.
        var floor = new JigsawFloor(record, Math.Max(record.curMaxFloor, 1));
        // Any stops at the first piece that opens, so one call opens at most one. Cells count from
        // 0 and the buttons from 1.
        return Enumerable
            .Range(0, JigsawFloor.Cells)
            .Any(cell =>
                floor.CanOpen(cell) && floor.PriceOf(cell) <= activity.Tokens && player.TryTap($"Piece{cell + 1}")
            );
    }
}

/// <summary>Claims the full rows and columns, and turns repeated cards into spins.</summary>
internal sealed class CardTableHabit() : ButtonHabit(EGameActivityId.CollectCard, "Wheel")
{
    private const int Suits = 4;
    private const int Ranks = 13;

    public override bool Play(Player player, BaseGameActivitySystem activity)
    {
        var record = ((CollectCardActivitySystem)activity).Record!;
        // Tries 18 places: suits 0 to 4 at index 13, where 4 is the corner, then ranks 0 to 12 at
        // index 4. The first unclaimed one that can be tapped ends the search, before the wheel is
        // tried.
        return Enumerable
                .Range(0, Suits + 1)
                .Select(suit => new CardPlace(suit, Ranks))
                .Concat(Enumerable.Range(0, Ranks).Select(rank => new CardPlace(Suits, rank)))
                .Where(place => record.IsEarned(place) && !record.GetStateByXY(place.x, place.y))
                .Any(place => player.TryTap($"Reward{CollectCardActivitySystem.GetTableIndex(place)}"))
            || base.Play(player, activity);
    }
}

internal sealed class OpenCardHabit() : GameHabit(EGameActivityId.OpenCard)
{
    private int _turns;

    public override bool Play(Player player, BaseGameActivitySystem activity)
    {
        if (World.Find<OpenCardRewardPanel>() is not { IsTurning: false } table)
            return true;
        // Goes round the cards in turn and wraps at the end; the count goes up even if the tap
        // fails.
        if (activity.Tokens > 0)
            player.TryTap(table.Cards[_turns++ % table.Cards.Count].Node);
        return activity.Tokens > 0;
    }
}
