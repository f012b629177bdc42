/*
 * Checks what a purchase gives and when, from the tap in the shop to the coins in the player's
 * record. A journey with several launches runs the same method body once per launch, so the body
 * branches on player.Launch and a later launch builds on what an earlier one stored. Some journeys
 * pay through the store's dialog; others take a sale from Player.Store.Sell and hand it to
 * PurchaseManager.OnPurchaseDelivered without a dialog. Either way the coins come after
 * verification, so the assertions follow a claim or a wait.
 */
using Veltrane.Game.Activities.PiggyBank;
using Veltrane.Game.Shop;

namespace Veltrane.Tests.Journeys.Shop;

public class PurchaseJourneys
{
    private const string Pack = "coins_5000";

    /// <summary>
    /// Reads Current again at each use, so an assertion sees the entity that is in force at that
    /// moment.
    /// </summary>
    private static PlayerDataEntity Record => PlayerDataEntity.Current;

    [Journey(Launches = 2)]
    public void A_purchase_waits_for_the_network_and_for_the_server(Player player)
    {
        if (player.Launch == 1)
        {
            player.GoHome(coins: 0);
            player.OpenShop();
            player.Tap("$1.99");
            player.Host.IsOnline = false;
            player.WaitUntil(() => HttpNetController.CurHttpNetState == EHttpNetState.NoNetwork);
            player.Tap("STORE_PAY");
            player.Wait(10);
            Assert.Equal(0, player.Coins);
            player.Host.IsOnline = true;
            player.WaitUntil(() => player.Coins == 5000, seconds: 60);
            player.ClaimReward();

            // With the server gone, the store still takes the money but no verdict comes. The
            // coupon is used up at once, while the coins stay at 5000 until the next launch.
            player.Session.Server!.Dispose();
            // Listening starts after the first purchase is settled, which keeps its attempts out
            // of the count below.
            var journal = Journal.Listen();
            GiveCoupon(2);
            player.OpenShop();
            player.Buy("$0.99");
            player.Wait(12);
            Assert.Null(GameCouponMangr.Instance.ShopCouponRow);
            Assert.InRange(journal.Count(entry => entry.Name == "start_pay_inapp"), 2, 3);
            Assert.Equal(5000, player.Coins);
            return;
        }
        // Coupon 1 is set before the waiting purchase is settled, to show that the purchase
        // neither takes its bonus nor uses it up.
        player.GoHome(prepare: () => GiveCoupon(1));
        player.ClaimReward();
        player.Wait(6);
        // 7400 is 5000 + 2400, and 2400 is 2000 raised by the fifth that coupon 2 gave when the
        // pack was bought.
        Assert.Equal((7400, 2), (player.Coins, Record.payCount));
        Assert.NotNull(GameCouponMangr.Instance.ShopCouponRow);

        static void GiveCoupon(int id) => GameCouponMangr.Instance.SetCouponCoinfig(id, ECouponType.ShopCoupon);
    }

    [Journey(Dev = true)]
    public void Forged_altered_and_repeated_receipts_credit_nothing(Player player)
    {
        player.GoHome(coins: 0);
        var manager = PurchaseManager.Instance;
        var genuine = Player.Store.Sell(Pack);
        var receipt = StoreReceipt.Decode(genuine.Receipt)!;

        // A receipt that cannot be decoded is turned away before it is queued, so no verification
        // is left pending.
        manager.OnPurchaseDelivered(genuine with { Receipt = "not a receipt" });
        Assert.Empty(Record.VerificationInfos);
        // The same sale arrives twice, once from the store and once by hand, and must be credited
        // once.
        Player.Store.DeliverAgain();
        manager.OnPurchaseDelivered(genuine);
        player.ClaimReward();
        Assert.Equal(5000, player.Coins);

        (string Product, StoreReceipt Receipt)[] frauds =
        [
            (Pack, new(receipt.Json.Replace("LocalStore", "Forger"), "c2lnbmVk")),
            ("coins_400000", receipt with { Json = receipt.Json.Replace(Pack, "coins_400000") }),
            ("coins_400000", StoreReceipt.Decode(Player.Store.Sell(Pack).Receipt)!),
            (Pack, receipt),
        ];
        // The index serves as a fresh transaction id, so a repeat can't be told by its id. In
        // order: changed JSON with another signature, the genuine signature over a dearer pack, a
        // genuine receipt for a cheaper pack than the one claimed, and the receipt already used.
        foreach (var (index, fraud) in frauds.Index())
            manager.OnPurchaseDelivered(
                genuine with
                {
                    Id = fraud.Product,
                    TransactionId = $"{index}",
                    Receipt = fraud.Receipt.Encode(""),
                }
            );
        // An empty queue means that all four have had their verdict; before that, unchanged coins
        // would prove nothing.
        player.WaitUntil(() => Record.VerificationInfos.Count == 0);

        Assert.Equal((5000, frauds.Length), (player.Coins, Record.VerificationFailureInfo.Count));
        Assert.DoesNotContain(player.Host.Logged, line => line.Message.Contains(receipt.Signature));
    }

    [Journey(Launches = 3)]
    public void A_subscription_gives_its_perks_for_as_long_as_the_store_reports_it(Player player)
    {
        player.GoHome();
        if (player.Launch == 1)
        {
            List<int> answers = [];
            // The three requests follow each other without a pause. 123456 and 101 are refused
            // while the dialog of 921 is still open, so 921 is the last answer although it was
            // asked for second.
            foreach (var offer in (int[])[123456, 921, 101])
                PurchaseManager.Instance.Buy(offer, answers.Add, "");
            player.Tap("STORE_PAY");
            player.WaitUntil(() => Record.payCount == 1);
            Assert.Equal([PurchaseManager.NotBought, PurchaseManager.NotBought, 921], answers);
        }
        Assert.Equal(player.Launch < 3, TalentController.Instance.CheckSubscriptionTalent());
        Assert.Equal(1, Record.payCount);
        // The subscription ends after this launch has made its checks, so the third launch is the
        // first to find the perk gone. The payment count stays at 1 throughout.
        if (player.Launch == 2)
            Player.Store.EndSubscription("subscription_weekly");
    }

    [Journey]
    public void A_piggy_bank_pays_its_savings_wherever_its_coins_are_listed(Player player)
    {
        player.GoHome(coins: 0);
        var offer = GameActivityItemInfoC.GetDataByID(102)!;
        offer.purchaseType = (int)PurchaseType.STORAGE_PIG;
        // Moves the coins to another place in the list, so a payout that relied on their position
        // would fail.
        offer.Items.Reverse();
        StorageCoinDataEntity.Current.StorageCoinCount = 4321;

        PurchaseManager.Instance.OnPurchaseDelivered(Player.Store.Sell(Pack));
        player.Tap("REWARD_CLAIM");
        player.WaitUntilGone<BrokenPiggyPanel>();

        // The savings of 4321 are paid in place of a fixed number of coins, and the bank is
        // emptied.
        Assert.Equal((4321, 0), (player.Coins, StorageCoinDataEntity.Current.StorageCoinCount));
    }
}
