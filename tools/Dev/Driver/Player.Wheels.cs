using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Activities.RankWheel;
using Veltrane.Game.Activities.Wheels;
using Veltrane.Game.Activities.WishingWheel;
using Veltrane.Game.Map;

namespace Veltrane.Dev.Driver;

// The prize wheels.
public sealed partial class Player
{
    /// <summary>The wheel on screen.</summary>
    public static WheelSpinner Wheel => World.FindAll<WheelSpinner>().Last();

    /// <summary>Makes one sector the only one that a draw can take.</summary>
    public static void RigWheel(IEnumerable<WeightedEntry> sectors, int winner)
    {
        foreach (var (index, sector) in sectors.Index())
            sector.Pro = index == winner ? 1 : 0;
        WeightedEntry.AssignBands(sectors);
    }

    /// <summary>Starts the game with the marker on a wheel stop: the first one, or the first that has paid wheels.</summary>
    public void GoToWheelStop(bool withPaidWheels = false, Action? prepare = null)
    {
        LoadSave();
        var from = withPaidWheels ? FunctionOpenC.GetFunOpenLevel((int)FunctionOpenID.PayTurntable) + 1 : 0;
        var level = RewardSettingC
            .GetDataList()
            .First(row => row.type == (int)MapPositionType.MiniGame && row.levelId >= from)
            .levelId;
        GoHome(level, prepare: (() => MapDataEntity.Current.LeverStarCount[level] = 2) + prepare);
    }

    public void TapWheelStop()
    {
        Tap(World.FindAll<MapMiniGame>().Single(stop => stop.State == BoxStateType.StateOpen));
        WaitFor<UITurntablePanel>();
    }

    /// <summary>Starts the game at a stop whose free wheel is spun, and waits until its first paid wheel is ready.</summary>
    public void OpenPaidWheel()
    {
        GoToWheelStop(withPaidWheels: true);
        TurntableData.Current.AddMapIndex(MapDataEntity.Current.MapItemIndex, StopWheel.Free);
        TapWheelStop();
        WaitUntil(() => !PayTurntableSystem.Instance.IsMove);
    }

    /// <summary>Starts the game, opens the wishing wheel's offer and waits until its wheel is ready.</summary>
    public void OpenWishingWheel(Action? prepare = null)
    {
        GoHome(45, prepare: prepare);
        GameActivityController.OpenActivity((int)ItemActivityType.WishingWheel, isOpen: false, isTop: false);
        // A new offer has its guide play again.
        SkipTutorial();
        OpenOffer((int)ItemActivityType.WishingWheel);
        WaitUntil(() => !WishingWheelTurntableSystem.Instance.IsMove);
    }

    public void SpinWishingWheel()
    {
        Tap("ButtonSpin");
        WaitUntil(() => !WishingWheelTurntableSystem.Instance.IsMove);
    }

    /// <summary>Moves the clocks on to the next day of the paid wheels' offer.</summary>
    public void AwaitWheelOffer()
    {
        while (!WheelOffer.IsOnShow)
            PassTime(TimeSpan.FromDays(1));
        DropPopups();
    }

    /// <summary>Starts the game inside the rank wheel, with the day's gift taken.</summary>
    /// <param name="spinsMade">The spins of this run, and of the player's life, that lie behind.</param>
    public TurntableRankActivitySystem OpenRankWheel(int tickets, int spinsMade = 0, Action? prepare = null)
    {
        var wheel = EnterActivity<TurntableRankActivitySystem>(EGameActivityId.TurntableRank, prepare: prepare);
        TakeDailyTokens();
        PlayerItemManager.SetChangeItemCount(wheel.TokenId, tickets, overWrite: true, playSound: false);
        var saved = PlayerDataEntity.Current;
        saved.TurntableActivityPlayCount = saved.TurntableActivityPlayCountTemp = spinsMade;
        return wheel;
    }

    /// <summary>Spins once, and waits until all that it paid has landed.</summary>
    /// <returns>The sector under the pointer.</returns>
    public int SpinRankWheel(TurntableRankActivitySystem wheel)
    {
        Tap("ButtonSpin");
        WaitUntil(() => !wheel.IsMove);
        return Wheel.SlotUnderPointer;
    }

    /// <summary>Keeps a button pressed for a time.</summary>
    public void Hold(Node button, float seconds)
    {
        WaitUntil(() => CanTap(button));
        var point = AimAt(button)!.Value;
        Drag(point, point, seconds);
    }

    public void TakeDailyTokens()
    {
        WaitFor<RewardWindow>();
        Tap("REWARD_CLAIM");
        WaitUntilGone<RewardWindow>();
    }
}
