/*
 * Builds the flow for a collect card run that ends by date, with a full row and 5 tokens still
 * unclaimed.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.CardTable;

namespace Veltrane.Dev.Kills;

/// <summary>What a run pays as the calendar closes it.</summary>
internal static class RunEndKills
{
    [Kills]
    private static PayingFlow FullRowAndTokens(Player player) =>
        new()
        {
            Prepare = () =>
            {
                var table = player.StartActivity<CollectCardActivitySystem>(EGameActivityId.CollectCard, tokens: 5);
                // Fills row 0 across its whole width: with a ColCount of 4, the places are (0, 0)
                // to (0, 3).
                table.Record!.AddCardCacheDatas([
                    .. Enumerable.Range(0, table.Record.ColCount).Select(rank => new CardPlace(0, rank)),
                ]);
            },
            Steps =
            [
                () =>
                {
                    // Six days take the run past its end. The row's reward is claimed first, and
                    // the token exchange appears after it, so the waits must keep this order.
                    player.PassTime(TimeSpan.FromDays(6));
                    player.ClaimReward();
                    player.WaitFor<UIGeneralExchangProps>();
                    player.WaitUntilGone<UIGeneralExchangProps>();
                },
            ],
            Marks = () => ActivityEntity.Current.CollectCardActivityData?.State == EActivityState.EActivityEnd,
        };
}
