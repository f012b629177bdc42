using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Activities.Wheels;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Shop;

namespace Veltrane.Dev.Career;

/// <summary>
/// Plays the map level after level as someone who never buys and uses no paid help. It takes the chests and gifts
/// that it is offered, and when it cannot pay for a level it waits for the timed coins.
/// </summary>
public sealed class CareerPlayer(Player player)
{
    private const float LongestDetour = 600;

    /// <summary>A star box invites the player back to earlier levels for more stars.</summary>
    private static readonly string[] ReplayButtons = ["STAR_BOX_REPLAY", "PlayAgain"];

    /// <summary>How often each control was tapped since the last level, so that a pop-up is not answered in circles.</summary>
    private readonly Dictionary<Node, int> _taps = [];
    private float _lastLevelEnd;
    private bool _isShortOfCoins;

    public static int Level => MapDataEntity.Current.LevelID;

    public int Attempts { get; private set; }

    /// <summary>The time spent waiting for coins.</summary>
    public TimeSpan Waited { get; private set; }

    /// <summary>An offer, or else the shop, opens by itself when the player cannot pay.</summary>
    private static UiWindow? ShortageWindow =>
        World.Find<BaseActivityPanel>() is { activityid: (int)ItemActivityType.PACK_OF_TIKETS } offer
            ? offer
            : World.Find<ShopPanel>();

    /// <summary>Every button of a paid wheel sells a spin, but the one that closes it.</summary>
    private static WheelView? PaidWheel =>
        World.FindAll<WheelView>().FirstOrDefault(view => view is not UINormalTurntable);

    public void PlayUpTo(int level)
    {
        Player.FollowRota();
        Player.AllowProgressionPopups();
        player.StartUp();
        _lastLevelEnd = Clock.RealTime;
        while (Level < level)
        {
            if (Clock.RealTime - _lastLevelEnd > LongestDetour)
                throw new StalledException($"Found no way into level {Level} with {player.Coins} coins.");
            Act();
            player.Wait(0.4f);
        }
    }

    private void Act()
    {
        if (BattleCenter.CurBattling)
            PlayLevel();
        else if (player.IsGuided)
            player.FollowGuideStep();
        else if (ShortageWindow is { } shop)
            LeaveShop(shop);
        else if (PaidWheel is { } wheel)
            TapIfReachable((World.Find<UIPayTurntableBuy>()?.Node ?? wheel.Node).FindDeep("Close"));
        else if (World.Find<pkUIBattleResultPanel>() is { } result && player.CanTap(Player.WayOutOf(result)))
            player.Tap(Player.WayOutOf(result));
        else if (!AnswerStartPanel() && !AnswerPopup() && player.IsMapIdle)
            ChooseOnMap();
    }

    private void PlayLevel()
    {
        Attempts++;
        player.PlayLevel();
        // An activity may show a panel, with a guide, between the level and its result.
        player.WaitUntil(() => player.IsGuided || player.IsActive<pkUIBattleResultPanel>(), seconds: 60);
        player.FollowGuide();
        player.WaitForResult();
        _taps.Clear();
        _lastLevelEnd = Clock.RealTime;
    }

    private void LeaveShop(UiWindow shop)
    {
        _isShortOfCoins = true;
        TapIfReachable(shop.Node.FindDeep("Close"));
    }

    private void ChooseOnMap()
    {
        // Once the star slider has filled, the marker walks on and opens the next level by itself.
        if (player.TryWaitUntil(() => !player.IsMapIdle, seconds: 8))
            return;

        if (_isShortOfCoins && !TimingCoinSystem.IsDue)
        {
            Waited += TimingCoinSystem.TimeLeft;
            player.Host.SkipTime(TimingCoinSystem.TimeLeft);
            player.Wait(2);
        }
        _isShortOfCoins = false;

        if (TimingCoinSystem.IsDue && TapIfReachable(World.Find<UITimingCoin>()?.Node))
            return;
        if (PlayerStarManager.Stars >= PlayerStarManager.Required && TapIfReachable(World.Find<pkUIBtnHomeBox>()?.Node))
            return;
        TapIfReachable(World.Find<pkUIBtnNextLevel>()?.Node);
    }

    private bool AnswerStartPanel() =>
        World.Find<LevelStartPanel>()?.Node is { } panel
        && TapIfReachable(
            _isShortOfCoins
                ? panel.FindDeep("Close")
                : panel.FindDeep("Footer")!.Children.First(button => button.Active)
        );

    /// <summary>Accepts whatever is free, and closes a pop-up that has nothing more to give.</summary>
    private bool AnswerPopup()
    {
        var choice = World
            .FindAll<IClickHandler>()
            .Select(control => ((Component)control).Node)
            .Where(IsInPopup)
            .Where(control =>
                control.GetInChildren<PriceTag>() == null && control.Get<GrayBtn>() == null && player.CanTap(control)
            )
            .OrderBy(control => _taps.GetValueOrDefault(control))
            .ThenBy(control => control.Name.Contains("Close") || ReplayButtons.Contains(control.Name))
            .FirstOrDefault();
        if (choice != null)
            _taps[choice] = _taps.GetValueOrDefault(choice) + 1;
        return TapIfReachable(choice);
    }

    private static bool IsInPopup(Node? node) =>
        node != null
        && (
            node.Get<UiObject>() is { mUiType: UiType.Top or UiType.SecondTop or UiType.FullTop } panel
                ? panel.Get<LevelStartPanel>() == null && panel.Get<pkUIBattleResultPanel>() == null
                : IsInPopup(node.Parent)
        );

    private bool TapIfReachable(Node? control)
    {
        if (control == null || Player.AimAt(control) is not { } point)
            return false;
        player.TapAt(point);
        return true;
    }
}
