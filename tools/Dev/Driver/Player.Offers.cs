using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Dev.Driver;

// The limited-time offers.
public sealed partial class Player
{
    /// <summary>The offers that have a home button, from the top.</summary>
    public int[] OfferButtons =>
        [.. World.Find<ActivityNode>()!.Node.GetAllInChildren<BtnActivity>().Select(button => button.GetActivityId())];

    /// <summary>Has every map level scale the coins of offers by two.</summary>
    public static void DoubleOfferCoins() =>
        ActivityCoinRewardbetC.SetRows(
            new()
            {
                [1] = new() { id = 1, coinRewardbet = 20_000 },
            }
        );

    /// <summary>Starts the game on the map as <see cref="GoHome"/> does, but leaves the arrival's pop-ups to come.</summary>
    public void Arrive(int level, Action? prepare = null)
    {
        GivePast(level);
        prepare?.Invoke();
        StartUp();
    }

    /// <summary>Before the login: has the last one lie some days back.</summary>
    public static void StayAway(int days) =>
        PlayerDataEntity.Current.LastLoginTime =
            $"{TolvikTools.TotalMilliSeconds(Clock.UtcNow.AddDays(-days).AddHours(-1))}";

    /// <summary>On the map: starts an offer, and opens its panel by its home button.</summary>
    public BaseActivityPanel OpenOffer(int id)
    {
        GameActivityController.OpenActivity(id, isOpen: false, isTop: false);
        WaitUntil(() => OfferButtons.Contains(id));
        Tap(World.FindAll<BtnActivity>().First(button => button.GetActivityId() == id));
        return WaitFor<BaseActivityPanel>();
    }
}
