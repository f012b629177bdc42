using Veltrane.Dev.Autoplay;
using Veltrane.Game.Activities;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Dev.Career;

/// <summary>
/// One launch of someone who never buys and watches no video: level after level, then a round of every entrance. It
/// takes what it is given, spends coins on more cards when a level is nearly won and on a booster when its purse is
/// full, and when it cannot pay for a level it waits for the timed coins.
/// </summary>
public sealed partial class CareerPlayer
{
    private const float Pace = 0.4f;

    /// <summary>The longest time in which no level is played and no balance changes.</summary>
    private const float LongestDetour = 240;

    /// <summary>More cards are bought for a field of at most so many, and never with the last few jokers' worth.</summary>
    private const int NearlyWon = 6;
    private const int JokersKept = 6;
    private const int MostRescues = 2;
    private const int JokersOfAFullPurse = 20;

    private readonly Player _player;
    private readonly WindowCounter _windows;
    private readonly Bookkeeper _books;
    private readonly Diary _diary;
    private readonly bool _isThrifty;
    private float _lastProgress;
    private bool _isShortOfCoins;
    private bool _wantsLevels;

    /// <param name="isThrifty">Whether it never pays for help, and so shows how fast a purse can grow.</param>
    public CareerPlayer(Player player, Diary? diary = null, int day = 1, bool isThrifty = false)
    {
        _diary = diary ??= new Diary();
        diary.Days.Add(Today = new DiaryDay { Number = day });
        _isThrifty = isThrifty;
        (_player, _windows, _books) = (player, new WindowCounter(Today), new Bookkeeper(diary, Today));
        _windows.Opened += _books.NoteWindow;

        Player.FollowRota();
        Player.AllowProgressionPopups();
        player.LoadSave();
    }

    public static int Level => MapDataEntity.Current.LevelID;

    public DiaryDay Today { get; }

    /// <summary>The habit of the adventure whose levels are being played, if any.</summary>
    private static AdventureHabit? Adventure =>
        GameDataCenter.ActiveMode.Host is BaseGameActivitySystem host ? GameHabit.Of(host) as AdventureHabit : null;

    private static int JokerPrice => StageInfoC.GetDataById(Math.Min(Level, StageInfoC.GetMapLevelCount()))!.wild;

    /// <summary>Wins so many levels, or tires after half as many attempts again, and then makes the round.</summary>
    public void PlayDay(int levels)
    {
        _player.StartUp();
        _books.Open();
        _player.Host.Stepper = StepAndWatch;
        EventListenerManager.Register(EGameEvet.PlayerItemCheage, (_, _) => _lastProgress = Clock.RealTime);

        var goal = Math.Min(Level + levels, StageInfoC.GetMapLevelCount());
        _lastProgress = Clock.RealTime;
        try
        {
            ActUntil(() => !(_wantsLevels = Level < goal && Today.Attempts < levels * 3 / 2 + 2) && IsAtRest());
            MakeRound();
            _books.Close();
        }
        finally
        {
            (Today.Level, Today.Coins, Today.JokerPrice, Today.Lives) = (
                Level,
                _player.Coins,
                JokerPrice,
                _player.Lives
            );
            Today.Played = TimeSpan.FromSeconds(Clock.RealTime);
            _diary.Meant = MeantToCome.Read();
            _diary.Explained.UnionWith(MeantToCome.FinishedGuides);
        }
    }

    private void StepAndWatch()
    {
        World.Step();
        _windows.Look();
        _books.BookTime(1f / Clock.StepsPerSecond);
    }

    private void ActUntil(Func<bool> isDone)
    {
        while (!isDone())
        {
            if (Clock.RealTime - _lastProgress > LongestDetour)
                throw new StalledException(
                    $"No way on at level {Level} with {_player.Coins} coins, in: "
                        + string.Join(", ", OpenWindows().Select(WindowCounter.NameOf))
                        + $"; {WindowsTaskManager.Instance.GetTackCount()} queued, queue running {WindowsTaskManager.Instance._isOpenTask},"
                        + $" screen masked {UIManager.Instance.IsScreenMasked}, map masked {MapPanel.Instance?.IsMasked}"
                );
            _books.Look();
            Act();
            _player.Wait(Pace);
        }
    }

    private void Act()
    {
        // A game that opened by itself between two levels has been left.
        if (_wantsLevels && GameDataCenter.ActiveMode.Host == null && UIManager.Instance.CurTopUICount == 0)
            _books.Visited = null;

        if (BattleCenter.CurBattling)
            PlayLevel();
        else if (_player.IsGuided)
        {
            _player.FollowGuideStep();
            _windows.NoteRequest();
        }
        else if (!OpenWindows().Any(Answer) && _wantsLevels && IsAtRest())
            ChooseOnMap();
    }

    /// <summary>Whether the map is free and stays so: after a win the marker walks on and opens the next level by itself.</summary>
    private bool IsAtRest()
    {
        bool IsBusy() => !_player.IsMapIdle || _player.IsGuided || BattleCenter.CurBattling;
        if (IsBusy() || _player.TryWaitUntil(IsBusy, _isBackFromLevel ? 8 : 1.5f) || OpenWindows().Count > 0)
            return false;
        (_books.Visited, _books.Place, _isBackFromLevel) = (null, "map", false);
        _windows.NoteBreak();
        _taps.Clear();
        return true;
    }

    private void PlayLevel()
    {
        Adventure?.CountLevel();
        (_books.Visited, _books.Place) = (null, "levels");
        Today.Attempts++;
        new AutoPlayer(_player) { Rescue = BuyMoreCards }.Play();
        _windows.NoteBreak();
        _taps.Clear();
        (_lastProgress, _isBackFromLevel) = (Clock.RealTime, true);
    }

    private bool BuyMoreCards(int rescues)
    {
        var (coins, price) = (_player.Coins, UIBattelPanel.GetItemPrice(commonRewardType.addCardItem, rescues));
        var isAffordable =
            PlayerItemManager.GetItemCount(commonRewardType.addCardItem) > 0
            || (!_isThrifty && coins - price >= JokersKept * JokerPrice);
        if (
            rescues >= MostRescues
            || BattleCenter.GetOperationCardCount > NearlyWon
            || !isAffordable
            || !_player.TryTap("AddCards")
        )
            return false;
        _player.Wait(2);
        Today.SpentOnHelp += Math.Max(coins - _player.Coins, 0);
        return true;
    }

    private void ChooseOnMap()
    {
        if (_isShortOfCoins && !TimingCoinSystem.IsDue)
        {
            Today.Waited += TimingCoinSystem.TimeLeft;
            _player.Host.SkipTime(TimingCoinSystem.TimeLeft);
            _player.Wait(2);
        }
        _isShortOfCoins = false;
        if (!CollectOnMap())
            Ask(World.Find<pkUIBtnNextLevel>()?.Node);
    }

    private bool CollectOnMap() =>
        (TimingCoinSystem.IsDue && Ask(World.Find<UITimingCoin>()?.Node))
        || (PlayerStarManager.Stars >= PlayerStarManager.Required && Ask(World.Find<pkUIBtnHomeBox>()?.Node));

    /// <summary>Enters every activity and every other entrance of the home screen, and comes back.</summary>
    private void MakeRound()
    {
        for (var left = 3; left > 0 && CollectOnMap(); left--)
            ActUntil(IsAtRest);
        foreach (var activity in GameActivitySystemManager.GetSystems<BaseGameActivitySystem>())
        {
            if (activity.CheckActivityBtnShow())
                Enter(pkUIHomePanel.ActivityEntrance((EGameActivityId)activity.ActivityId), activity);
        }
        _isBrowsing = true;
        foreach (var entrance in World.FindAll<HomeEntrance>().Where(it => it.Node.ActiveInTree))
            Enter(entrance.Node, activity: null);
    }

    private void Enter(Node? entrance, BaseGameActivitySystem? activity)
    {
        if (entrance == null)
            throw new StalledException($"{activity} is on show without an entrance.");
        // The offers make way for the sign at a chapter's start.
        var column = entrance.GetInParents<EntranceColumn>();
        if (!entrance.ActiveInTree || (activity == null && column is { Alpha: < 1 }))
            return;
        // The activities do so at its end, and return when the map is scrolled back.
        if (column is { Alpha: < 1 })
        {
            _player.Scroll(Screen.Size / 2, notches: 10);
            _player.Wait(1);
        }
        column?.BringIntoView(entrance);
        _books.Visited = activity;
        _player.Tap(entrance);
        _windows.NoteRequest();
        _lastProgress = _lastMove = Clock.RealTime;
        ActUntil(IsAtRest);
    }

    /// <summary>Taps a control that may open a window, if it is within reach.</summary>
    private bool Ask(Node? control)
    {
        if (!_player.TryTap(control))
            return false;
        _windows.NoteRequest();
        return true;
    }
}
