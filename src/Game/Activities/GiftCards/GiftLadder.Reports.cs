/*
 * Sends one analytics event when a climb is given up, cashed out or won to the top. The values are
 * read from the live run, so GiveUp, CashOut and Win report before LeaveGame replaces it with an
 * empty one. A climb ended by a second loss in Lose sends nothing from here.
 */
namespace Veltrane.Game.Activities.GiftCards;

// How a climb has ended, for analytics.
public sealed partial class GiftLadder
{
    private bool IsFree => State == GiftCardGrabStateType.Free;

    /// <summary>
    /// Any state but Free reads as paid, so changeState uses it only after a new climb has been
    /// stored.
    /// </summary>
    private string ReportPrefix => IsFree ? "grabfree" : "grabpay1";

    private string GetRewardInfo() => string.Concat(Run.curGifts.Select(gift => $"{gift.Id}:{gift.Num}; "));

    private void ReportGivingUp() =>
        Report(
            IsFree ? ETGAEvent.grabfree_fail : ETGAEvent.grabpay_fail,
            ("fail_level", Run.curLevel),
            ("fail_pay", GetNeedCoin())
        );

    private void ReportCashOut() =>
        Report(
            IsFree ? ETGAEvent.grabfree_giveup : ETGAEvent.grabpay1_fail,
            ("giveup_level", Run.curLevel),
            ("giveup_reward", GetRewardInfo()),
            ("giveup_costcoin", GetNeedCoin())
        );

    private void ReportSuccess() =>
        Report(
            IsFree ? ETGAEvent.grabfree_success : ETGAEvent.grabpay1_success,
            ("success_reward", GetRewardInfo()),
            ("success_costcoin", GetNeedCoin())
        );

    /// <summary>
    /// In a free climb, fail_level is sent as grabfree_fail_level.
    /// </summary>
    private void Report(ETGAEvent type, params (string Name, object? Value)[] properties) =>
        TGATrackManager.TGATrackEvent(
            type,
            properties.ToDictionary(property => $"{ReportPrefix}_{property.Name}", property => property.Value)
        );
}
