using Veltrane.Dev.Career;
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Linlink;
using Veltrane.Game.Activities.MermaidDice;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Activities.OpenCard;
using Veltrane.Game.Activities.RankWheel;
using Veltrane.Game.Activities.RollDice;
using Veltrane.Game.Activities.SlotMachine;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Shop;

namespace Veltrane.Dev.Monkey;

// Going into the activities and offers, and what happens around the player meanwhile: runs end, and the server fails.
public sealed partial class MonkeyPlayer
{
    private const int LongestStay = 70;
    private const int LongestGame = 240;
    private const int MostTokens = 600;
    private const float SecondsToHold = 3.3f;
    private const int WinningPoints = 500_000;
    private const int TicketsBeforeTip = 30;

    /// <summary>How many tokens it goes in with, at most: a few, what a day brings, or more than can be spent.</summary>
    private static readonly int[] Purses = [4, 30, MostTokens, MostTokens, 300_000];

    private static readonly TimeSpan LastDay = TimeSpan.FromHours(20);

    /// <summary>The activity that was entered last, and so the one whose end is worth being at.</summary>
    private BaseGameActivitySystem? _entered;
    private float _staysUntil;

    /// <summary>Whether it also makes the game's own moves during this stay. Random taps never fill a card or end a round.</summary>
    private bool _plays;

    private readonly Dictionary<Node, int> _triedInGame = [];

    /// <summary>For a while after going in somewhere, the ways out come last.</summary>
    private bool IsStaying => Clock.RealTime < _staysUntil;

    private static bool IsWayOut(Node control) => Player.IsCloseButton(control) || control.Name.Contains("Back");

    private static bool IsGame(BaseGameActivitySystem? activity) => activity != null && GameHabit.Of(activity).MustPay;

    /// <summary>Goes into each running activity with some tokens, taps about in it, and finds the way back to the map.</summary>
    public void TourActivities(float secondsInEach)
    {
        foreach (var system in GameActivitySystemManager.Running<BaseGameActivitySystem>())
        {
            if (pkUIHomePanel.ActivityEntrance((EGameActivityId)system.ActivityId) is not { } entrance)
                continue;
            if (system.TokenId != 0)
                PlayerItemManager.SetChangeItemCount(system.TokenId, MostTokens / 10);
            GoIn(entrance);
            _staysUntil = Clock.RealTime + secondsInEach;
            while (IsStaying && !IsOnFreeMap)
            {
                TapControl();
                player.Step(dice.Next(40));
            }
            for (FindWayOn(); !IsOnFreeMap; FindWayOn())
                player.PlayLevel();
        }
    }

    /// <summary>The next launch would give up a run that play has brought into such a state.</summary>
    private static void CheckRecords()
    {
        if (
            GameActivitySystemManager.Running<BaseGameActivitySystem>().Find(system => !system.IsRecordUsable) is
            { } broken
        )
            throw new InvalidOperationException($"The record of {broken.GetType().Name} counts as damaged.");
    }

    /// <summary>Taps the home screen's button that was tapped least, be it scrolled out of view.</summary>
    private void GoInSomewhere()
    {
        var entrances = World
            .FindAll<UIBaseGameActivityEntranceBtn>()
            .Where(entrance => !_prefersGames || IsGame(entrance.ActivitySystem))
            .Select(entrance => entrance.Node)
            .ToList();
        var choices =
            entrances.Count > 0 && dice.Next(3) > 0
                ? entrances
                : Controls().FindAll(control => control.GetInParents<pkUIHomePanel>() != null);
        if (Shuffled(choices).MinBy(control => _taps.GetValueOrDefault(KeyOf(control))) is not { } chosen)
            return;

        _taps[KeyOf(chosen)] = _taps.GetValueOrDefault(KeyOf(chosen)) + 1;
        _entered = GameActivitySystemManager
            .GetSystems<BaseGameActivitySystem>()
            .Find(system => pkUIHomePanel.ActivityEntrance((EGameActivityId)system.ActivityId) == chosen);
        if (_entered is { TokenId: not 0 and var token } && _entered.CheckOpen() && dice.Next(5) > 0)
            PlayerItemManager.SetChangeItemCount(token, dice.Next(dice.GetItems(Purses, 1)[0]), overWrite: true);
        _plays = IsGame(_entered) && _entered!.CheckOpen() && dice.Next(4) > 0;
        if (_plays && dice.Next(2) == 0)
            SkipAhead();
        GoIn(chosen);
        _staysUntil =
            Clock.RealTime
            + dice.Next(
                _entered == null ? LongestStay / 4
                : _plays ? LongestGame
                : LongestStay
            );

        // Most entrances are copies of one template.
        static string KeyOf(Node control) => $"{control.Path}{control.Parent?.Children.ToList().IndexOf(control)}";
    }

    /// <summary>Makes a move in the game, or gets whatever has opened over it out of the way.</summary>
    private void PlayGame(BaseGameActivitySystem game)
    {
        if (IsOnFreeBoard)
            player.PlayLevel();
        else if (
            UIManager.Instance.CurTopActiveUI is { } top
            && WindowCounter.NameOf(top) != game.FGameActivityData.activityPanelName
        )
            TapLeastTried(_triedInGame);
        else if (
            dice.Next(15) == 0
            && World.Find<HoldToSpinButton>() is { keepRotate: false } spin
            && Player.AimAt(spin.Node) is { } point
        )
            player.Drag(point, point, SecondsToHold);
        else if (!game.CheckOpen() || !GameHabit.Of(game).Play(player, game))
            TapControl();
    }

    /// <summary>Takes the game that is being entered close to what otherwise comes after days of play.</summary>
    private void SkipAhead()
    {
        switch (_entered)
        {
            case MermaidDiceActivitySystem { Record: { } dive } system:
                dive.curMaxFloor = MermaidDiceActivitySystem.MaxFloor;
                dive.curWeight = system.Floor.MapID.Count - 1;
                break;
            case LinlinkRankActivitySystem { Record: { } tiles }:
                tiles.GetIntegral = LinkSpinC.GetDataByID(1)!.chipNum;
                break;
        }
        var league = _entered switch
        {
            TurntableRankActivitySystem wheel => wheel.League,
            SlotMachineRankActivitySystem slots => slots.League,
            RollDiceActivitySystem race => race.League,
            _ => null,
        };
        if (league == null)
            return;
        league.AddPoints(WinningPoints);
        SleepUntilRunEnds();
    }

    private void GoIn(Node entrance)
    {
        if (entrance.GetInParents<EntranceColumn>() is { } column && entrance.Parent == column.Content)
        {
            column.BringIntoView(entrance);
            player.Wait(0.5f);
        }
        TapIfInReach(entrance);
        player.Wait(0.5f);
    }

    /// <summary>
    /// Most offers wait for a day, a level or a purse that a short run never has. Many share one panel, which counts once.
    /// </summary>
    private void StartSomeOffer()
    {
        var offer = Shuffled(Shuffled(GameFestivalActivityC.GetDataList()).DistinctBy(row => row.uiFileName))[0];
        if (GameActivityController.IsSoldInActivity(offer) || !GameActivityController.CheckOpenActivity(offer.id))
            return;
        GameActivityController.OpenActivity(offer.id, isOpen: false, isTop: false);
        if (dice.Next(2) == 0)
            Minimise(GameActivityController.GetTimeLeft(offer.id) * dice.NextSingle());
        GameActivityController.OpenActivity(offer.id, isOpen: true, isTop: false);
    }

    /// <summary>
    /// Sleeps until a few seconds before a run ends, so that the end comes in the middle of things, or into its last day.
    /// </summary>
    private void SleepUntilRunEnds()
    {
        var early = dice.Next(3) == 0 ? LastDay : TimeSpan.FromSeconds(dice.Next(15));
        var running = GameActivitySystemManager.Running<BaseGameActivitySystem>();
        var ending = running.Find(system => system == _entered) ?? running.MinBy(system => system.GetCountDownTime());
        if (ending?.GetCountDownTime() - early is { Ticks: > 0, Days: < 28 } left)
            Minimise(left);
    }

    /// <summary>Some offers wait until ten levels have been won since the last, and others until those have run out.</summary>
    private void WinManyLevelsAtOnce()
    {
        for (var wins = ConstConfig.mData.checkFinishLevelCount; wins > 0; wins--)
            PlayerBuyMangr.AddOpenLevelCount();
        var adverts = AdDataEntity.Current;
        (adverts.OpenMainAd, adverts.OpenLevelCount) = (dice.Next(2), ConstConfig.mData.ad_window_cd);
        EActivityType[] introductions =
        [
            EActivityType.kFirstPurchasePack,
            EActivityType.kFirstRecharge,
            EActivityType.kBuyCoin,
        ];
        SomeOf(introductions, oneIn: 2).ForEach(PlayerBuyMangr.buyData.SetOpenBuyCoinOnce);
        foreach (
            var offer in GameFestivalActivityC.GetDataList().Where(row => !GameActivityController.IsSoldInActivity(row))
        )
        {
            GameActivityController.Withdraw(offer.id);
            GameActivityController.CloseItemActivity(offer.id, CloseType.TimeOver);
        }
    }

    /// <summary>Random taps never win many levels in a row, nor save up the cards that those leave.</summary>
    private void GiveStreaks()
    {
        foreach (var table in GameActivitySystemManager.Running<OpenCardActivitySystem>())
            PlayerItemManager.ResetItemCount(table.TokenId, TicketsBeforeTip);
        foreach (var streak in GameActivitySystemManager.Running<IWinCounter>())
        {
            for (var wins = dice.Next(4); wins > 0; wins--)
                streak.CountFirstAttempt(true);
        }
    }

    private void ToggleServer()
    {
        if (player.IsServerStopped)
            player.RestartServer();
        else if (!player.Options.Offline && dice.Next(3) == 0)
            player.StopServer();
    }

    /// <summary>The adventures' levels are as hard for random taps as the map's. A challenge's task needs its own level.</summary>
    private void MakeAdventureEasy()
    {
        if (GameDataCenter.ActiveMode.Host != null && GameDataCenter.GameMode != EGameMode.ChallengeNormal)
            Player.DealAdventureSketch(EasyField, EasyPile);
    }
}
