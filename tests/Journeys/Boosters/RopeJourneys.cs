/*
 * Plays small sketched levels in which cards with the same rope letter, such as ~a, go to the pile
 * as a pair. The journeys deal a field and a pile, drive them with taps or merges, and then read
 * the pile's top card, the board picture or the remaining ropes. Between them they cover taps and
 * undos during the flight, pairs with a covered partner, and a win made of pairs alone.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Boosters;

public class RopeJourneys
{
    [Journey]
    public void The_partner_follows_and_one_undo_returns_both_whatever_is_tapped_meanwhile(Player player)
    {
        player.StartLevel("8H~a/? KS~a/? 9D 6C", "7C 2D");
        PlayerItemManager.SetChangeItemCount(commonRewardType.goBackItem, 5);
        var (start, undos) = (BoardPicture.Of(player), PlayerItemManager.GetItemCount(commonRewardType.goBackItem));
        var (nine, partner) = (Player.AimAtElement(Card("9D").Find()!)!.Value, Card("KS").Find()!);

        player.TapNow(Card("8H").Find()!);
        var tappedAt = Clock.RealTime;
        // The nine would fit on the eight, so these taps could slip 9D in before the partner
        // lands. The one-second limit ends the loop if the king never comes, and the range check
        // then fails.
        while (player.TopCard != "KS" && Clock.RealTime < tappedAt + 1)
            player.TapAt(nine);
        Assert.InRange(Clock.RealTime - tappedAt, 0.36, 0.46);
        Assert.Equal(["7C", "8H", "KS"], BattleFieldRecycle.Cards.Select(LevelSketch.NameOf));
        Player.Hud.BtBackStep();
        player.WaitForRest();
        Assert.Equal("KS", player.TopCard);

        player.Tap("Undo");
        player.WaitUntil(() => partner.CurFieldType == EBattleFieldType.Operation);
        player.TapAt(nine);
        Player.Hud.BtBackStep();

        Assert.Equal(start, BoardPicture.Of(player));
        // Undo is pressed three times, but the presses made while cards are in flight must cost
        // nothing, so five items become four.
        Assert.Equal(undos - 1, PlayerItemManager.GetItemCount(commonRewardType.goBackItem));
        player.Merge("8H");
        Assert.Equal("KS", player.TopCard);
    }

    [Journey]
    public void A_pair_waits_for_both_cards_and_a_clearing_item_cuts_only_ready_ropes(Player player)
    {
        player.StartLevel("8H~a 6C/KS~a 5D~b QD~b", "7C 2D");
        var eight = Card("8H").Find()!;
        player.Merge("8H");
        // KS still lies under 6C, so the eight may not leave without it: the pile keeps 7C and the
        // eight stays half transparent.
        Assert.Equal(("7C", 0.5f), (player.TopCard, eight.SortOrder.AlphaScale));

        SkillManager.OperationAddBuff((int)commonRewardType.removeObstacles);
        player.Merge("6C 5D");

        // With 5D on top and not QD, rope b was cut and the five went alone. Rope a outlives the
        // item because KS was covered when it acted; merging 6C then frees the king and the eight
        // turns opaque.
        Assert.Equal(("5D", 1f), (player.TopCard, eight.SortOrder.AlphaScale));
        Assert.NotNull(ConnectRopeManager.Instance.GetRope(eight));
    }

    [Journey]
    public void Two_pairs_in_a_row_win_and_leave_no_mask(Player player)
    {
        player.StartLevel("8H~a KS~a QD~b 3C~b", "7C 2D");

        // Two taps clear four cards: 8H on 7C brings KS, and QD on that king brings 3C.
        Assert.True(player.PlayLevel() is { Won: true, Taps: 2 });
        player.WaitForResult();
        Assert.False(player.IsActive<ConnectRope>());
    }
}
