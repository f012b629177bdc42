/*
 * Checks that effects, props and ropes undo cleanly when they are combined on one field. Both
 * journeys loop over field sketches, take a BoardPicture before the move and compare it with the
 * board after the undo. The first also repeats the move, the second also checks that no undo
 * record is left.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Effects;

/// <summary>Effects and props in company that their showcase levels do not give them.</summary>
public class MixedJourneys
{
    /// <summary>
    /// Cards to the right of the tested one. QD at 7.6 must have come into play once the field has
    /// slid.
    /// </summary>
    private const string Beyond = "KC@0,-1 QD@7.6,0 3S@9.6,0";

    [Journey]
    public void Whatever_takes_the_outermost_card_slides_the_field_and_its_undo_slides_it_back(Player player)
    {
        string[] fields =
        [
            "?+BlackHoleCard@-6,0",
            "8H+StepsBomb@-6,0",
            "8H+BowAndArrow@-6,0 4D@-4,2",
            "8H@-5,0/?+AddCardPackage:3@-5.6,0.5",
            "8H+KangarooGiftCard@-6,0",
        ];
        Assert.All(fields, TakeAndUndoTwice);

        void TakeAndUndoTwice(string field)
        {
            player.StartLevel($"{field} {Beyond}", "7C 2D 3D", level => level.MoveType = LevelMoveType.MoveLeft);
            player.Wait(1);
            var (start, outside) = (BoardPicture.Of(player), Card("QD").Find()!);
            for (var round = 0; round < 2; round++)
            {
                // Index 101 is the first card of the sketch. The second round makes the same move
                // on the restored field, so an undo that only looks right on the board is caught
                // too.
                player.Tap(BattleCenter.FieldOperation.GetCardByIndex(101)!);
                player.Wait(1);
                Assert.True(outside.IsOperation);
                Assert.NotNull(player.TopCard);

                EffectTrials.UndoEverything(player);
                player.Wait(1);
                Assert.Equal(start, BoardPicture.Of(player));
            }
        }
    }

    [Journey]
    public void A_rope_pair_frees_a_prop_and_one_undo_puts_everything_back(Player player)
    {
        string[] fields =
        [
            "8H~a/[Collect1] KS~a/[GameBox:2;1] 3C",
            "8H~a@-4,0 KS~a@-2,0 3D@-6,0/3H 2C@0,2 [ColorBanner:4;16|15]@2,1.4,-1",
            "8H~a@-4,0 KS~a@-2,0 3D@-6,0/3H 2C@5,0 [AreaLock:1;16|14]@3,0,0",
            "8H~a@-4,0 KS~a@-2,0 3D@-6,0/3H 2C@5,0 [AreaLock:1;14]@3,0,0",
            "8H~a@-4,0 KS~a@-2,0 3D@-6,0/3H 2C@5,0 [AreaLock:1;15]@3,0,0",
            "8H~a@-3,-1.2 KS~a@0,0.5 3C@3,2.2 [GoHome:PathStep]@0,0,9",
            "8H~a@-2,0 KS~a@2,0 3C@0,9 [MoveUpBoard:Boards2]@0,0,9",
            "8H~a/?+AddCardPackage:3 KS~a/4C+ChangeBig 3C+Joker 3D+ShurikenBlock",
        ];
        Assert.All(
            fields,
            field =>
            {
                player.StartLevel(field, "7C 2D 3D");
                // One undo item is granted, and the empty stack below shows that 8H, its rope
                // partner KS and whatever they freed were a single move.
                PlayerItemManager.SetChangeItemCount(commonRewardType.goBackItem, 1);
                player.Wait(1);
                var start = BoardPicture.Of(player);

                player.Merge("8H");
                Assert.Equal("KS", player.TopCard);
                player.Use("Undo");
                player.Wait(2);

                Assert.Equal(start, BoardPicture.Of(player));
                Assert.Empty(BattleUndoManager.Instance.UndoStack);
            }
        );
    }
}
