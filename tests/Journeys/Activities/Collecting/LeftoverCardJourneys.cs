/*
 * Checks that cards left in the hand after a win are paid to one activity and that the win settles
 * once, with or without a card table that also draws for them.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Battle;
using static Veltrane.Tests.Journeys.Activities.Collecting.SampleActivity;

namespace Veltrane.Tests.Journeys.Activities.Collecting;

public class LeftoverCardJourneys
{
    [Journey]
    [Case(false)]
    [Case(true)]
    public void However_many_activities_want_the_leftover_cards_they_pay_once_and_the_win_settles_once(
        Player player,
        bool withCardTable
    )
    {
        const int tickets = 1051;
        player.GoHome(Player.SketchLevel);
        // The activity with the higher id is opened first, so the result shows that id 901 is paid
        // before 902 whatever the order of opening.
        var second = Open<Leftovers>(902, Spins);
        var first = Open<Leftovers>(901, tickets);
        var table = withCardTable ? Open<CardTable>() : null;
        PlayerItemManager.SetChangeItemCount(tickets, 29);
        var settlements = 0;
        EventListenerManager.Register(EGameEvet.GameWinSettlement, (_, _) => settlements++);
        player.StartLevel("8H", "7C 2D 3D 4D");

        player.Merge("8H");
        player.WaitFor<OpenCardAddCardPanel>();
        // The 8H goes on the 7C and three cards are left: 29 + 3 = 32. The tokens are booked when
        // the panel opens, before the settlement.
        Assert.Equal((32, 0, true), (first.Tokens, second.Tokens, PlayerItemManager.OpenCardStart));
        player.WaitToSee("29");
        player.WaitToSee("32");
        Assert.Equal(0, settlements);

        player.WaitForResult();
        // Without a table the fallback of 3 keeps this part of the comparison neutral.
        Assert.Equal((1, 32, 3), (settlements, first.Tokens, table?.Drawn ?? 3));
        Assert.True(GameDataCenter.WinDealCoin > 0);
    }
}
