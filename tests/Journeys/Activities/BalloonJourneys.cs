/*
 * Plays the balloon booth, where cards are thrown at balloons for prizes and ranking points. Cards
 * are the activity's tokens: OpenBalloons hands them out, ThrowCardAt spends them, and IsThrowing
 * tells when a throw is over. LineUpBalloons sets up balloons and returns the point to aim at, so
 * it has to come before the throw. Points are read from the ranking board, prizes from the
 * player's coins and items.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Balloons;

namespace Veltrane.Tests.Journeys.Activities;

public class BalloonJourneys
{
    private const int Undo = 1002;
    private const int UndoReward = 6;

    private static int Score => RankingController.RankData[ERankingType.Balloon].self_rankinglist.num;

    [Journey(Width = 800, Height = 600)]
    public void A_throw_flies_at_the_pointer_in_a_small_window_and_the_first_two_bursts_are_fixed(Player player)
    {
        var booth = player.OpenBalloons(cards: 3);
        // The first two bursts have fixed prizes, so the rigged reward can show only from the
        // third balloon on.
        Player.Rig(BalloonActivity_CoinC.Infos[1], UndoReward);
        var (coins, undos) = (player.Coins, PlayerItemManager.GetItemCount(Undo));
        var aim = Player.LineUpBalloons(3, new Vector2(-150, 220));

        player.ThrowCardAt(aim);
        player.Wait(0.8f);
        // This throw comes while the first is still under way and costs nothing: of 3 cards 2 are
        // left, and the three rewards come from the first card.
        player.ThrowCardAt(aim);
        player.WaitUntil(() => !booth.IsThrowing);

        Assert.Equal((2, 3), (booth.Activity.Tokens, booth.Activity.Record!.RewardCount));
        Assert.Equal((coins + 200, 50, undos + 1), (player.Coins, Score, PlayerItemManager.GetItemCount(Undo)));
        // Points go to the ranking and must not also stay behind as an item.
        Assert.Equal(0, PlayerItemManager.GetItemCount(commonRewardType.BalloonScore));
    }

    [Journey]
    public void A_card_thrown_down_ends_its_flight_and_only_the_open_booth_takes_cards(Player player)
    {
        var booth = player.OpenBalloons(cards: 2);
        var hand = World.Find<CardStack>()!.Node;

        player.ThrowCardAt(hand.ToWorld(new Vector3(-560, 200, 0)));
        player.Tap("Help");
        player.WaitFor<UIBalloonTip>();
        player.Wait(0.5f);
        // With the tip open, this press closes the tip and throws no card, so both cards are still
        // there.
        player.ThrowCardAt(Player.Sky.Node.Position);
        player.WaitUntilGone<UIBalloonTip>();
        Assert.Equal(2, booth.Activity.Tokens);

        // No balloons are left to hit, so the next two throws have to end by themselves, within a
        // second, and still cost a card each.
        Player.LineUpBalloons(0, default);
        for (var press = 0; press < 2; press++)
        {
            player.ThrowCardAt(hand.ToWorld(new Vector3(0, -30, 0)));
            player.WaitUntil(() => !booth.IsThrowing, seconds: 1);
        }
        // With no cards left, a press must not start a throw.
        player.ThrowCardAt(Player.Sky.Node.Position);
        Assert.Equal((0, false), (booth.Activity.Tokens, booth.IsThrowing));

        player.TapEach("BALLOON_GET_CARDS", "Backdrop");
        player.WaitUntilGone<UIBalloonPanel>();
    }

    [Journey]
    public void Closing_over_hanging_prizes_pays_them(Player player)
    {
        var booth = player.OpenBalloons(cards: 1);
        var coins = player.Coins;

        player.ThrowCardAt(Player.LineUpBalloons(2, new Vector2(0, 200)));
        // Closed straight after the throw, before the prizes have been collected; the two fixed
        // bursts must still pay their 200 coins and 50 points.
        player.Tap("Close");

        Assert.Equal((coins + 200, 50, true), (player.Coins, Score, booth.Activity.Record!.firstGuide));
    }

    [Journey]
    public void Leftover_cards_become_throws_and_the_end_pays_the_rank_and_exchanges_them(Player player)
    {
        var balloons = player.StartActivity<BalloonActivitySystem>(EGameActivityId.Balloon, level: 55);
        player.WinNextLevel();
        player.LeaveResult();
        player.DropPopups();
        Assert.Equal((2, false), (balloons.Tokens, PlayerItemManager.OpenCardStart));

        player.TapEntrance(EGameActivityId.Balloon);
        player.WaitFor<UIBalloonPanel>();
        // The board is fetched before the score is added, so that there is a ranking for the end
        // of the run to pay for.
        player.FetchBoard(ERankingType.Balloon);
        RankingController.AddScore(ERankingType.Balloon, 500_000);
        var coins = player.Coins;
        player.PassTime(balloons.GetCountDownTime());
        player.WaitForGuide(EGuideID.RouletteEnd);
        player.FollowGuide();
        player.TapEach("bgContinueButton", "ClaimBtn");

        player.WaitUntilGone<UIBalloonPanel>();
        // 8000 is for the rank, and the two leftover cards are exchanged at 20 coins each, which
        // brings the tokens to 0.
        Assert.Equal(
            (EActivityState.EActivityEnd, 0, coins + 8000 + 2 * 20),
            (balloons.State, balloons.Tokens, player.Coins)
        );
    }
}
