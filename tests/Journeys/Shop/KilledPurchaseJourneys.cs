/*
 * Checks that a purchase survives the death of the process. The test starts BuyAndStandStill in a
 * process of its own, again and again on one profile; each run prints what it finds, buys up to
 * its stop and then waits to be killed.
 */
using Veltrane.Dev.Support;
using Veltrane.Game.Shop;

namespace Veltrane.Tests.Journeys.Shop;

public class KilledPurchaseJourneys
{
    /// <summary>Each launch buys a pack and is killed at another point of its way; the next one finds it credited once.</summary>
    [Fact]
    public void A_purchase_is_credited_once_wherever_the_game_is_killed()
    {
        using var profile = new TemporaryFolder();
        // One launch more than there are stops, so that the last purchase is checked too. With
        // five stops the final line reads 5 and 25000.
        for (var bought = 0; bought <= Stops.Length; bought++)
        {
            var found = KilledProcess.Run(BuyAndStandStill, profile.Path, millisecondsLater: 0)[0];
            Assert.Equal($"{bought} {bought * 5000}", found);
        }
    }

    private static PlayerDataEntity Record => PlayerDataEntity.Current;

    private static Action<Player>[] Stops =>
        [
            _ => Player.Store.Sell("coins_5000"),
            player => BuyUntil(player, () => Record.VerificationInfos.Count > 0),
            player => BuyUntil(player, () => BuyVerificationMangr.Instance.info != null),
            player => BuyUntil(player, player.IsActive<UIGeneralAward>),
            player => BuyUntil(player, () => player.IsActive<UIGeneralAward>() && !Record.IsChange),
        ];

    private static void BuyUntil(Player player, Func<bool> stop)
    {
        player.OpenShop();
        player.Tap("$1.99");
        player.Tap("STORE_PAY");
        player.WaitUntil(stop);
    }

    private static void BuyAndStandStill()
    {
        var player = new Player(new PlayerOptions(World.Host.ProfileFolder));
        player.LoadSave();
        GameActivityItemInfoC.GetDataByID(102)!.Items.RemoveAt(1);
        player.GoHome();
        player.Wait(3);
        // A reward window left by the killed launch is claimed before the coins are counted.
        if (player.IsActive<UIGeneralAward>())
            player.ClaimReward();
        Console.WriteLine($"{Record.payCount} {player.Coins - ConstConfig.mData.initialCoins}");
        // payCount picks the next stop. Past the last one the result is null and nothing is
        // bought.
        Stops.ElementAtOrDefault(Record.payCount)?.Invoke(player);
        Console.WriteLine("Stopped.");
        Thread.Sleep(Timeout.Infinite);
    }
}
