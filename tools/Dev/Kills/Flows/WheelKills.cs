/*
 * Builds one flow for each kind of wheel, and one for the tokens of the day. Prepare opens the
 * wheel, and the steps run in order on the same screen, each as a payment that must survive a kill
 * by itself. All but LevelWheel also give Marks, so there only the item counts tell whether the
 * prize has arrived.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Activities.RankWheel;

namespace Veltrane.Dev.Kills;

/// <summary>What the wheels pay.</summary>
internal static class WheelKills
{
    private static TurntableData Saved => TurntableData.Current;

    /// <summary>
    /// The video is a step of its own because what it earns must outlast a kill that comes before
    /// the spin is used.
    /// </summary>
    [Kills]
    private static PayingFlow FreeWheel(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoToWheelStop();
                player.TapWheelStop();
            },
            Steps = [() => player.WatchVideo("WHEEL_VIDEO"), () => player.TapEach("ButtonSpin", "REWARD_CLAIM")],
            Marks = () => (Saved.RaisedStop, Saved.UseTurnableCount, MapDataEntity.Current.OpenMiniGame.Count),
        };

    [Kills]
    private static PayingFlow PaidWheel(Player player) =>
        new()
        {
            Prepare = player.OpenPaidWheel,
            Steps =
            [
                () => player.TapEach("ButtonPay", "STORE_PAY", "REWARD_CLAIM"),
                () => player.TapEach("ButtonSpin", "REWARD_CLAIM"),
            ],
            Marks = () => (Saved.PayTurnableSurplusCount, Saved.UsePayTurnableCount, Saved.MapPayTurnable.Count),
        };

    [Kills]
    private static PayingFlow WishingWheel(Player player) =>
        new()
        {
            Prepare = () => player.OpenWishingWheel(),
            Steps = [player.SpinWishingWheel, () => player.TapEach("$2.99", "STORE_PAY", "REWARD_CLAIM")],
            Marks = () => GameActivityController.GetActivityInfo((int)ItemActivityType.WishingWheel)?.mdiscount,
        };

    /// <summary>The spin that a video has earned is not saved; its prize is, from the moment that it starts.</summary>
    [Kills]
    private static PayingFlow LevelWheel(Player player) =>
        new()
        {
            Prepare = () =>
            {
                // The window is opened directly over a level of two field cards and one pile card,
                // so no play has to lead up to it.
                player.StartLevel(field: "8H 9S", pile: "7C");
                OpenPanelMangr.OpenUIWindow("UIInstallTurntablePanel", 1, false);
            },
            Steps =
            [
                () =>
                {
                    // This tap is not wrapped in LeadUp, since the prize is promised as soon as
                    // the wheel turns.
                    player.Tap("ButtonSpin");
                    player.ClaimReward();
                },
            ],
        };

    /// <summary>Every game hands out its tokens of the day in this way.</summary>
    [Kills]
    private static PayingFlow DailyTokens(Player player) =>
        new()
        {
            Prepare = () => player.EnterActivity<TurntableRankActivitySystem>(EGameActivityId.TurntableRank),
            Steps =
            [
                () =>
                {
                    player.TakeDailyTokens();
                    // The last step must go on until all is credited, and no reward window follows
                    // here that could be waited for, so a fixed time has to do.
                    player.Wait(3);
                },
            ],
            Marks = () => PlayerDataEntity.Current.ActivityDailyReward.Count,
        };

    [Kills]
    private static PayingFlow RankWheel(Player player)
    {
        // Prepare fills this variable and both steps read it, so Prepare must run first. A
        // relaunch calls neither; Marks therefore reads only the saved entities and must not touch
        // the wheel, which would still be null there.
        TurntableRankActivitySystem wheel = null!;
        return new()
        {
            Prepare = () => wheel = player.OpenRankWheel(tickets: 60),
            Steps = [() => player.SpinRankWheel(wheel), () => player.SpinRankWheel(wheel)],
            Marks = () =>
                (
                    ActivityEntity.Current.TurntableRankActivityData?.activityIntegral,
                    PlayerDataEntity.Current.TurntableActivityPlayCount
                ),
        };
    }
}
