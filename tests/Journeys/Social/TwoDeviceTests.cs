/*
 * Checks that one account played on two devices neither loses nor doubles coins. The test process
 * holds two child games, desk and sofa; Ask sends one of them a line, which Play reads from
 * standard input, hands to Follow and answers with a line of its own. The constructor has desk
 * create the account before sofa joins with its code, and both tests rely on that. Collect
 * measures what an order earned by asking for the coins before and after it.
 */
using Veltrane.Game.Home;
using Veltrane.Game.Shop;
using Veltrane.Game.Social;

namespace Veltrane.Tests.Journeys.Social;

/// <summary>One player's account, open in two whole games at once.</summary>
public sealed class TwoDeviceTests : SharedServerTest
{
    /// <summary>
    /// These names travel as orders to the child and are matched as cases in Follow, so both sides
    /// use the same constant.
    /// </summary>
    private const string Mail = "mail";
    private const string Gift = "gift";
    private const string Feedback = "feedback";
    private const string Purchase = "purchase";
    private const string Level = "level";
    private const string TimedCoins = "timed-coins";
    private const string Coupon = "coupon";
    private const string Night = "night";

    private readonly ListeningProcess desk;
    private readonly ListeningProcess sofa;

    public TwoDeviceTests()
    {
        (desk, sofa) = (Open("desk", Play), Open("sofa", Play));
        var code = desk.Ask("create");
        sofa.Ask($"join {code}");
    }

    [Fact]
    public void Played_in_turns_it_asks_nothing_and_pays_everything_once()
    {
        Operate("feedback", desk.Ask("id"), "1008,2500");
        var total = Coins(desk);
        var (here, there) = (desk, sofa);
        foreach (var kind in (string[])[Level, Mail, Purchase, Feedback, TimedCoins, Gift, Level])
        {
            var gain = Collect(here, kind);
            Assert.True(gain > 0, kind);
            total += gain;
            // The other device must show the new total before it takes its own turn.
            Assert.Equal(total, Coins(there));
            // Once one device has taken these, the other must get 0. Levels and purchases can be
            // repeated, so they are left out.
            if (kind is Mail or Gift or Feedback or TimedCoins)
                Assert.Equal((kind, 0), (kind, Collect(there, kind)));
            (here, there) = (there, here);
        }
        Assert.Equal(["15", "15"], [desk.Ask("level-number"), sofa.Ask("level-number")]);

        // What ends at midnight, ends on every device that is left open.
        var gains = (Collect(desk, Night), Collect(sofa, Night));
        // Both nights must bring the same, yet the desk may hold only one of them on top of the
        // total.
        Assert.Equal((gains.Item2, total + gains.Item1), (gains.Item1, Coins(desk)));
        Assert.True(Collect(sofa, Level) > 0);
    }

    [Theory]
    [InlineData("RightKeepBtn")]
    [InlineData("LeftKeepBtn")]
    public void After_going_on_apart_the_player_chooses_a_progress_and_keeps_every_gift_and_purchase(string choice)
    {
        var start = Coins(sofa);
        // With its uploads lost, the sofa drifts away from the account while the desk's still
        // arrive.
        sofa.Ask($"uploads {Fault.Lost}");
        Operate("feedback", desk.Ask("id"), "1008,2500");
        Operate("coupon", desk.Ask("id"), "2");
        var onSofa = Collect(sofa, Mail) + Collect(sofa, Feedback) + Collect(sofa, Purchase);
        Assert.Equal("True", sofa.Ask(Coupon));
        var onDesk = Collect(desk, Gift) + Collect(desk, Purchase);
        var won = Collect(desk, Level);
        sofa.Ask($"uploads {Fault.None}");

        Assert.Equal("True", sofa.Ask("is-asked"));
        // Until the choice is made, the desk shows none of what the sofa earned.
        Assert.Equal(start + onDesk + won, Coins(desk));
        onDesk += Collect(desk, Purchase);
        sofa.Ask($"choose {choice}");

        // Gifts and purchases of both sides count whatever is chosen; only the desk's level win
        // hangs on the button. With start 1000, onSofa 600, onDesk 700 and won 50, RightKeepBtn
        // would give 2350 and LeftKeepBtn 2300.
        var total = start + onSofa + onDesk + (choice == "RightKeepBtn" ? won : 0);
        Assert.Equal([total, total], [Coins(sofa), Coins(desk)]);
        Assert.Equal(["True", "True"], [sofa.Ask(Coupon), desk.Ask(Coupon)]);
    }

    public override void Dispose()
    {
        desk.Dispose();
        sofa.Dispose();
        base.Dispose();
    }

    private static int Coins(ListeningProcess game) => int.Parse(game.Ask("coins"));

    /// <returns>What it has brought in coins.</returns>
    private static int Collect(ListeningProcess game, string kind)
    {
        var before = Coins(game);
        game.Ask(kind);
        return Coins(game) - before;
    }

    /// <summary>The child's side.</summary>
    private static void Play()
    {
        using var player = new Player(new PlayerOptions(World.Host.ProfileFolder));
        using var link = new FaultyLink { Decide = LoseConfirmation };
        player.GoHome(coins: 1000);
        // The first word is the order and the second, if given, its detail. At the end of input
        // ReadLine returns null, the pattern fails and the game quits.
        while (Console.ReadLine()?.Split(' ') is [var order, .. var details])
        {
            // The player turns to this window.
            World.NoteFocus();
            player.Wait(2);
            var answer = Follow(player, link, order, details.FirstOrDefault() ?? "");
            // The answer is held back until a save interval has passed, so that the parent cannot
            // turn to the other device before this one has had time to save.
            player.Wait(SaveDataManager.Instance.UpdateInterval + 1);
            Console.WriteLine(answer);
        }
        player.Quit();
    }

    /// <summary>The server then goes on offering a gift that has been taken.</summary>
    private static Fault LoseConfirmation(string line) => line.Contains("saved=") ? Fault.Lost : Fault.None;

    private static object Follow(Player player, FaultyLink link, string order, string detail)
    {
        switch (order)
        {
            case "coins":
                return player.Coins;
            case "id":
                return Player.UserId;
            case "level-number":
                return MapDataEntity.Current.LevelID;
            case "create":
                var code = player.CreateAccount(LoginPlatformType.FaceBook, "Marina");
                player.Tap("Continue");
                player.ClaimReward();
                return code;
            case "join":
                player.SignIn(LoginPlatformType.FaceBook, detail);
                player.Tap("RightKeepBtn");
                player.WaitUntil(() => player.IsMapIdle);
                break;
            case "uploads":
                // This replaces the link's whole rule, so lines other than uploads are passed on
                // to LoseConfirmation to keep confirmations lost.
                link.Decide = line =>
                    line.StartsWith("POST /st/user/data") ? Enum.Parse<Fault>(detail) : LoseConfirmation(line);
                break;
            case "is-asked":
                return player.IsActive<FBChooseGameDataPanel>();
            case "choose":
                player.Tap(detail);
                player.Wait(3);
                // More than one award may follow the choice, so claim until none is shown.
                while (player.IsActive<UIGeneralAward>())
                    player.ClaimReward();
                break;
            case Level:
                player.OpenStartPanel(MapDataEntity.Current.LevelID);
                player.PressPlay();
                player.PlayLevel();
                player.LeaveResult();
                player.DropPopups();
                break;
            case Purchase:
                PurchaseManager.Instance.OnPurchaseDelivered(Player.Store.Sell("coins_5000"));
                player.ClaimReward();
                break;
            case TimedCoins:
                player.Tap(nameof(UITimingCoin));
                player.Wait(1);
                // Without a chest the order just ends, so coins already taken on the other device
                // show up as a gain of 0 and not as a failure.
                if (World.Find<UICollectCoin>() is { } chest)
                    player.Tap(chest.UI["Collect"]);
                player.Wait(4);
                player.DropPopups();
                break;
            case Coupon:
                LoginManager.Instance.GetUserCoupon();
                player.Wait(1);
                return GameCouponDataEntiy.Current.Holds(ECouponType.ShopCoupon);
            case Night:
                player.Wait(180);
                PlayerItemManager.SetChangeItemCount(commonRewardType.coin, 200);
                break;
            case Mail:
                Claim("Mail", "MAIL_COLLECT");
                break;
            case Gift:
                Claim("HOME_FRIENDS", "Refresh", "FRIEND_TAB_GIFTS", "MAIL_COLLECT");
                break;
            case Feedback:
                player.FetchFeedbackReward();
                Claim("REWARD_CLAIM");
                break;
        }
        return "";

        // Taps its way to the last button, which is only tried: with nothing left to take, Collect
        // then sees 0 instead of a failed tap. Feedback passes a single button, so nothing is
        // tapped on the way.
        void Claim(params string[] way)
        {
            player.TapEach(way[..^1]);
            player.Wait(1);
            if (player.TryTap(way[^1]))
                player.ClaimReward();
            player.DropPopups();
        }
    }
}
