/*
 * Checks levels whose field slides sideways when outer cards are taken, bringing cards from
 * outside within reach. The journeys compare node positions and board pictures before a merge,
 * during the slide and after undo. One shared field serves the exact measurements, and two level
 * files serve a longer run of moves that is undone completely.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Boosters;

public class SlidingJourneys
{
    /// <summary>
    /// 7D and KS lie too far to the right to be played at first; taking 8H at the left edge lets
    /// the field slide towards them.
    /// </summary>
    private const string Field = "8H@-6,0 9S@-5,2 10C@0,0 7D@7.4,0 KS@9.6,0";

    [Journey]
    [Case(LevelMoveType.MoveLeft, 1)]
    [Case(LevelMoveType.MoveRight, -1)]
    public void Outside_cards_wait_until_the_field_slides_and_undo_slides_it_back(
        Player player,
        LevelMoveType move,
        int side
    )
    {
        player.StartLevel(
            Field,
            "7C 2D 3D",
            level =>
            {
                level.MoveType = move;
                // Mirrors the field for the level that moves right. Multiplying by side again when
                // reading positions lets both cases share the same expected numbers.
                level.OpreationCardDatas.ForEach(card => card.CurTransform._position.X *= side);
            }
        );
        player.Wait(1);
        var (start, outside, nine) = (BoardPicture.Of(player), Card("7D").Find()!, Card("9S").Find()!);
        Assert.Equal((0.5f, false), (outside.SortOrder.AlphaScale, outside.IsOperation));

        player.TapNow(Card("8H").Find()!);
        player.Wait(0.4f);
        // The nine starts at -5 and comes to rest at -6.6, so this range shows it on its way after
        // 0.4 seconds.
        Assert.InRange(nine.Node.Position.X * side, -6.4f, -5.2f);
        // The nine fits on the eight, yet neither this tap nor the undo may count during the
        // slide: the eight is still on top when the field rests.
        player.TapNow(nine);
        BattleCenter.UndoStep();
        player.Wait(0.5f);
        Assert.Equal(-6.6f, nine.Node.Position.X * side, 0.001f);
        player.Wait(1);
        Assert.Equal(("8H", 1f, true), (player.TopCard, outside.SortOrder.AlphaScale, outside.IsOperation));

        player.UndoForFree();
        player.Wait(1);
        Assert.Equal(start, BoardPicture.Of(player));
        Assert.Equal((0.5f, false), (outside.SortOrder.AlphaScale, outside.IsOperation));
    }

    [Journey]
    public void Only_the_undo_of_the_merge_slides_back_and_a_newcomer_goes_along(Player player)
    {
        player.StartLevel(Field, "7C 2D 3D", level => level.MoveType = LevelMoveType.MoveLeft);
        player.UnlockTank();
        Card("10C").Find()!.StageCardDataBase!.TagID = ECardTagID.KigCardGuide;
        new Bullet(BulletInfoC.GetDataByID(4)!, Vector3.Zero).TriggerBullet();
        player.Wait(1);
        var (newcomer, ten) = (BattleCenter.GetFieldOperationCards()[^1], Card("10C").Find()!);
        // The gap is measured before the slide. If the newcomer were left out of the slide, or
        // moved by another distance, the gap would change.
        var gap = newcomer.Node.Position.X - ten.Node.Position.X;

        player.Merge("8H");
        var slid = ten.Node.Position.X;
        Assert.True(slid < 0);
        Assert.Equal(gap, newcomer.Node.Position.X - slid, 0.001f);
        player.TapTank();
        player.Draw();
        player.TapTank();
        // Parking, drawing and fetching came after the merge, so three undos take back just those
        // and the field must not move. The fourth takes back the merge and brings the ten home to
        // 0.
        for (var i = 0; i < 3; i++)
            player.UndoForFree();
        Assert.Equal(slid, ten.Node.Position.X);

        player.UndoForFree();
        Assert.Equal(0, ten.Node.Position.X, 0.001f);
    }

    [Journey]
    [Case("show_move_left")]
    [Case("show_move_right")]
    public void Any_run_of_moves_and_its_undos_restores_a_moving_level(Player player, string file)
    {
        player.EnterLevel(file);
        player.WaitForPlay();
        PlayerItemManager.SetChangeItemCount(commonRewardType.goBackItem, 99);
        var (start, watched) = (BoardPicture.Of(player), BattleCenter.GetFieldOperationCards()[0]);

        while (player.CardsToDraw > 0 && player.FieldCards.Length > 6)
        {
            // A fitting card with no point at which it can be tapped is passed over, and if none
            // is left a card is drawn.
            if (player.FittingCards.Find(card => Player.AimAtElement(card) != null) is { } card)
                player.Tap(card);
            else
                player.Draw();
        }
        // Makes sure that the field has slid at least once; without that, the undos below would
        // prove nothing about sliding.
        Assert.NotEqual(watched.InitStagePos, watched.StagePos);
        while (BattleUndoManager.Instance.UndoStack.Count > 0)
            player.Use("Undo");

        Assert.Equal(start, BoardPicture.Of(player));
    }
}
