/*
 * Decides what the simulated player does about an open window. Act hands the windows, uppermost
 * first, to Answer until one returns true, which means that the step is used up, by a tap or by
 * watching. Results, start panels, claim buttons and activity panels have their own handling;
 * other windows are closed or get their least tapped control. The tap counts and the time of the
 * last move carry over between steps, and the counts are cleared after a level and when the map is
 * at rest.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Map;
using Veltrane.Game.Shop;

namespace Veltrane.Dev.Career;

// Answering whatever window is open.
public sealed partial class CareerPlayer
{
    /// <summary>The seconds for which a game is watched after the last move, while its coins roll and its prizes come.</summary>
    private const float Lingering = 6;

    /// <summary>
    /// Compared with the whole name, whereas LastResorts matches parts of names in any case.
    /// </summary>
    private static readonly string[] ClaimButtons = ["ClaimBtn", "REWARD_CLAIM", "DAILY_TASK_COLLECT"];

    /// <summary>Parts of the names of controls that lead out of a window, back to an old level, or into a video.</summary>
    private static readonly string[] LastResorts = ["Close", "Replay", "PlayAgain", "Video", "Watch"];

    /// <summary>How often each control was tapped since the last level, so that a pop-up is not answered in circles.</summary>
    private readonly Dictionary<Node, int> _taps = [];
    private float _lastMove;
    /// <summary>
    /// The value of Today.Attempts at the last purchase. It changes only when a level is played,
    /// which limits buying to one booster per attempt.
    /// </summary>
    private int? _boughtForAttempt;
    /// <summary>
    /// Set after a level. It lengthens the wait in IsAtRest and makes PlayGame start its watching
    /// time afresh.
    /// </summary>
    private bool _isBackFromLevel;

    /// <summary>In the windows of the round that are no games, the player only claims.</summary>
    private bool _isBrowsing;

    /// <summary>The uppermost first.</summary>
    private static List<UiObject> OpenWindows() =>
        [
            .. UIManager
                .Instance.Node.GetAllInChildren<UiObject>()
                .Where(window => window is { Scene: not null, mUiType: UiType.Full or UiType.FullTop })
                .Where(window => window.Get<UiWindow>() is not null && !IsBackground(window)),
            .. UIManager.Instance.CurrentScene.TopPanels.Reverse(),
        ];

    /// <summary>
    /// These stand beneath the rest; counted as open windows, they would keep IsAtRest from coming
    /// true.
    /// </summary>
    private static bool IsBackground(UiObject window) =>
        window.Get<pkUIHomePanel>() != null || window.Get<MapPanel>() != null || window.Get<UIBattelPanel>() != null;

    /// <summary>
    /// Activities may share a panel name. False sorts before true, so an open one is preferred to
    /// one that is merely on show; null means that the window belongs to none.
    /// </summary>
    private static BaseGameActivitySystem? OwnerOf(UiObject window) =>
        GameActivitySystemManager
            .GetSystems<BaseGameActivitySystem>()
            .Where(activity =>
                activity.IsOnShow && activity.FGameActivityData.activityPanelName == WindowCounter.NameOf(window)
            )
            .MinBy(activity => activity.State != EActivityState.EActivityOpen);

    private static Node? CloseButtonOf(UiObject window) =>
        ControlsOf(window).Where(Player.IsCloseButton).LastOrDefault(control => Player.AimAt(control) != null);

    /// <summary>The player watches every show to its end.</summary>
    private static IEnumerable<Node> ControlsOf(UiObject window) =>
        window
            .Node.GetAllInChildren<IClickHandler>()
            .Where(control => control is not TapToSkip)
            .Select(control => ((Component)control).Node);

    private bool Answer(UiObject window)
    {
        // Until the result is settled this returns false and taps nothing here.
        if (window.Get<pkUIBattleResultPanel>() is { } result)
        {
            _books.Place = "levels";
            return result.IsSettled && (_player.TryTap(Player.WayOutOf(result)) || TapLeastTried(window));
        }
        if (window.Get<LevelStartPanel>() != null)
            return AnswerStartPanel(window);
        // Coins gained in a window outside activities and battles are booked under that window's
        // name.
        if (_books.Visited == null && !BattleCenter.CurBattling)
            _books.Place = WindowCounter.NameOf(window);
        if (Claim(window))
            return true;
        if (OwnerOf(window) is { } activity)
            return PlayGame(window, activity);

        // Being shown the shop or this pack with less than a joker's price counts as being short
        // of coins. The flag sticks until ChooseOnMap clears it, after waiting for the timed coins
        // if they are not due.
        _isShortOfCoins |=
            _wantsLevels
            && _player.Coins < JokerPrice
            && window.Get<UiWindow>()
                is ShopPanel
                    or BaseActivityPanel { activityid: (int)ItemActivityType.PACK_OF_TIKETS };
        var isUnwanted = _isBrowsing || window.Get<LocalStoreDialog>() != null || WindowCounter.IsOffer(window);
        return (isUnwanted && _player.TryTap(CloseButtonOf(window))) || TapLeastTried(window);
    }

    private bool AnswerStartPanel(UiObject panel)
    {
        // While an adventure hosts the levels, its habit decides whether another is wanted, not
        // the day's goal.
        var isWanted = Adventure is { } adventure ? adventure.WantsALevel : _wantsLevels;
        if (!isWanted || _isShortOfCoins)
            return _player.TryTap(CloseButtonOf(panel));
        // One booster per step: the start button is asked only once no slot is left to take.
        return TakeBooster(panel) || Ask(panel.Node.FindDeep("Footer")!.Children.First(button => button.Active));
    }

    /// <summary>Takes along what is in stock, and buys one more while the purse is full.</summary>
    private bool TakeBooster(UiObject panel)
    {
        // A slot already tapped is left out, so that it is not tapped again before the counts are
        // cleared.
        var slots = panel
            .Node.GetAllInChildren<pkUIBtnSkillCardChoose>()
            .FindAll(slot => !_taps.ContainsKey(slot.Node));
        // At a joker price of 700, the purse must hold 20 × 700 = 14,000 coins.
        var mayBuy =
            !_isThrifty && _boughtForAttempt != Today.Attempts && _player.Coins >= JokersOfAFullPurse * JokerPrice;
        var stocked = slots.Find(slot => slot.mShowState == pkUIBtnSkillCardChoose.showState.HaveAndCanUseState);
        var choice =
            stocked ?? slots.Find(slot => mayBuy && slot.mShowState == pkUIBtnSkillCardChoose.showState.BuyState);
        if (choice == null || !_player.TryTap(choice.Node))
            return false;
        _taps[choice.Node] = 1;
        if (stocked == null)
        {
            _boughtForAttempt = Today.Attempts;
            Today.SpentOnHelp += BoosterOffer.PriceOf(choice.itemID);
        }
        return true;
    }

    private bool Claim(UiObject window)
    {
        // A button still there after eight taps is passed over, so that Answer can try something
        // else.
        const int MostTries = 8;
        var button = ControlsOf(window)
            .FirstOrDefault(control =>
                ClaimButtons.Contains(control.Name)
                && _taps.GetValueOrDefault(control) < MostTries
                && _player.CanTap(control)
            );
        if (button == null)
            return false;
        _taps[button] = _taps.GetValueOrDefault(button) + 1;
        _lastMove = Clock.RealTime;
        return Ask(button);
    }

    private bool PlayGame(UiObject panel, BaseGameActivitySystem activity)
    {
        // On entering, or coming back from a level, the clock restarts; otherwise an old _lastMove
        // would have the panel closed at once.
        if (_books.Visited != activity || _isBackFromLevel)
            (_books.Visited, _lastMove, _isBackFromLevel) = (activity, Clock.RealTime, false);
        // Another window lies on top and has to be answered first.
        if (UIManager.Instance.CurTopActiveUI is { } top && top != panel)
            return false;
        if (_player.TryTap(panel.Node.FindDeep("HowToPlayClose")))
            return true;
        if (activity.CheckOpen() && GameHabit.Of(activity).Play(_player, activity))
        {
            _windows.NoteRequest();
            _lastMove = Clock.RealTime;
        }
        // With the last move at second 100, the panel is just watched until 106, and true is
        // returned without a tap. Only then is it closed, or, if that fails, its least tried
        // control tapped.
        return Clock.RealTime - _lastMove < Lingering || _player.TryTap(CloseButtonOf(panel)) || TapLeastTried(panel);
    }

    /// <summary>Accepts whatever is free, and closes a pop-up that has nothing more to give.</summary>
    private bool TapLeastTried(UiObject window)
    {
        // Controls with a price tag, greyed ones and the store's pay button are left out. The tap
        // count sorts first, then the place in LastResorts, where ordinary names get -1 and so
        // precede "Close" at 0. An untouched close button still goes before an ordinary one tapped
        // once.
        var choice = ControlsOf(window)
            .Where(control => control.GetInChildren<PriceTag>() == null && control.Get<GrayBtn>() == null)
            .Where(control => control.Name != "STORE_PAY")
            .OrderBy(control => _taps.GetValueOrDefault(control))
            .ThenBy(control =>
                Array.FindIndex(LastResorts, part => control.Name.Contains(part, StringComparison.OrdinalIgnoreCase))
            )
            .FirstOrDefault(_player.CanTap);
        if (choice == null)
            return false;
        _taps[choice] = _taps.GetValueOrDefault(choice) + 1;
        _lastMove = Clock.RealTime;
        // Ask also notes that a window was requested, which does not apply to closing one.
        return Player.IsCloseButton(choice) ? _player.TryTap(choice) : Ask(choice);
    }
}
