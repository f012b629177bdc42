/*
 * Settles the purchase of the piggy bank: ScaleCoins replaces the coin amount with the savings,
 * Pay adds the extras of the bound activity and resets the bank, and OnDelivered hides the run.
 * ScaleCoins reads the same saved bank that Pay resets, so the amount has to be taken before Pay
 * runs.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.PiggyBank;

/// <summary>Buying the bank: it pays the coins inside and the extras of the activity that it is bound to, and ends the run.</summary>
[PurchaseRule(PurchaseType.STORAGE_PIG)]
public sealed class PiggyBankPurchase : PurchaseRule
{
    public override string RewardWindow => nameof(BrokenPiggyPanel);

    public override void OnDelivered(BuyVerificationInfo purchase)
    {
        if (ActivityEntity.Current.StorageCoinData is not { IsInRun: true } record)
            return;
        // Sizes count from 0, so the four sizes are stored as 1 to 4.
        PlayerDataEntity.Current.StorageCoinBuyCount = record.StorageCoinLevel + 1;
        // Without a system to hide the activity, the state is set on the record itself.
        if (GameActivitySystemManager.GetSystem(record.ActivityId) is { } system)
            system.HideActivity();
        else
            record.State = EActivityState.EActivityHide;
    }

    /// <summary>
    /// The package's own coin amount is ignored.
    /// </summary>
    public override int? ScaleCoins(int coins) => StorageCoinDataEntity.Current.StorageCoinCount;

    public override List<GeneralItemData> Pay(BuyVerificationInfo purchase, List<GeneralItemData> items)
    {
        var bank = StorageCoinDataEntity.Current;
        // Read before the reset, so that the extras don't depend on what the reset leaves. An id
        // of 0 means that no activity is bound.
        var bound = bank.StorageBingingActivityId;
        var extras = bound > 0 ? StorageCoinBindingActivityRewardC.GetDataByID(bound)?.Rewards : null;
        bank.RestData();
        return [.. extras ?? [], .. items];
    }
}
