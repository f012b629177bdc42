using Veltrane.Game.Activities;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;

namespace Veltrane.Dev.Monkey;

/// <summary>How far the monkey's save has come before it starts.</summary>
public enum MonkeyProfile
{
    New,
    Middle,
    Late,
}

/// <summary>
/// Taps, drags and presses keys at random and without waiting for anything. Now and then it stops to prove that it
/// can still get back to the map or to a board that takes moves. It throws when it cannot, or when a balance is negative.
/// </summary>
public sealed partial class MonkeyPlayer(Player player, Random dice)
{
    private const float SecondsBetweenProofs = 45;
    private const float LongestWayOut = 240;
    private const int ActionsBetweenLooks = 3;

    /// <summary>The seconds for which an idle map may owe something.</summary>
    private const float LongestDebt = 20;

    /// <summary>A wheel's spin, which starts anew as soon as its button is tapped again, shuts the way out for nine seconds.</summary>
    private const int TriesOfWayOut = 10;

    /// <summary>How often each control was tapped, by its path, so that the rare ones get their turn.</summary>
    private readonly Dictionary<string, int> _taps = [];

    /// <summary>Whether this launch is spent in the activities rather than in levels.</summary>
    private readonly bool _prefersGames = dice.Next(2) == 0;

    public int Actions { get; private set; }

    internal MonkeyCensus Census { get; } = new();

    private static bool IsInLevel => BattleCenter.CurBattling;

    private bool IsOnFreeBoard => IsInLevel && player.IsBoardAtRest && player.CanTap("Gear");

    private bool IsOnFreeMap =>
        GameMain.CurGameFsmState == EGameFsmState.LobbyFinish && player.IsMapIdle && player.CanTap("Gear");

    /// <summary>Taps about while the game brings its content up to date, often without a connection at first.</summary>
    public void SitThroughUpdate()
    {
        player.Host.IsOnline = dice.Next(2) == 0;
        // The message boxes' way out quits.
        _staysUntil = float.MaxValue;
        while (!SaveDataManager.Instance.IsLoadAllLocalData && !player.Host.QuitRequested)
        {
            player.Host.IsOnline |= dice.Next(20) == 0;
            TapControl();
            player.Step(dice.Next(60));
            Census.Look();
        }
        player.Host.IsOnline = true;
        _staysUntil = 0;
    }

    public void Play(float seconds)
    {
        player.LoadSave();
        new SpendingProof(player).Begin();
        var (end, nextProof) = (Clock.RealTime + seconds, Clock.RealTime + SecondsBetweenProofs);
        while (Clock.RealTime < end && !player.Host.QuitRequested)
        {
            Act();
            if (++Actions % ActionsBetweenLooks == 0)
                Census.Look();
            player.Step(dice.Next(4) == 0 ? dice.Next(90) : dice.Next(15));
            CheckBalances();
            CheckRecords();
            if (Census.HasMet<LevelLoadNotice>())
                throw new InvalidOperationException("A level could not be loaded.");
            if (Clock.RealTime < nextProof || IsStaying)
                continue;
            ProveWayOn();
            nextProof = Clock.RealTime + SecondsBetweenProofs;
        }
        if (player.LoggedErrors.FirstOrDefault(error => error.StartsWith("The local server failed")) is { } failure)
            throw new InvalidOperationException(failure);
    }

    private static void CheckBalances()
    {
        foreach (var (item, count) in PlayerItemDataEntity.Current.ItemDataInfo)
        {
            if (count < 0)
                throw new InvalidOperationException($"The balance of item {item} is {count}.");
        }
    }

    private static List<Node> Controls() =>
        [
            .. World
                .FindAll<Component>()
                .Where(control => control is IClickHandler and not CardGameElementBase)
                .Select(control => control.Node),
        ];

    private void Act()
    {
        ChangeCircumstances();
        switch (dice.Next(100))
        {
            case < 50 when MayVisitShowcase && IsOnFreeMap:
                SetOffFromMap();
                break;
            case < 30 when player.IsGuided && !IsInLevel:
                Tap(pkUIUserGuide.Instance?.Hole?.screenPos.XY() ?? Anywhere());
                break;
            case < 60 when player.IsActive<AdvertCard>():
                player.TryWaitUntil(() => !AdsLogic.IsBusy);
                break;
            case < 60 when _plays && IsStaying:
                PlayGame(_entered!);
                break;
            case < 30 when TextField.Focused != null:
                Write();
                break;
            case < 1 when IsOnFreeBoard:
                DrawAllAndEnd();
                break;
            case < 3 when IsOnFreeBoard && !ChallengeNormalGameMode.ForbidsUndo:
                new UndoTrial(player, dice).Run();
                break;
            case < 55 when IsInLevel && UIManager.Instance.CurTopUICount == 0:
                TapOneOf(player.FittingCards is { Count: > 0 } fitting ? fitting : [BattleCenter.CurDealCard]);
                break;
            case < 70 when IsInLevel:
                TapOneOf(World.FindAll<CardGameElementBase>());
                break;
            case < 3:
                Hold();
                break;
            case < 20 when IsStaying:
                Tap(Anywhere());
                break;
            case < 86:
                TapControl();
                break;
            case < 92:
                Tap(Anywhere());
                break;
            case < 95 when !IsStaying:
                player.PressEscape();
                break;
            case < 97:
                player.Drag(Anywhere(), Anywhere(), dice.NextSingle() / 2);
                break;
            case < 99:
                player.Scroll(Anywhere(), dice.Next(-6, 7));
                break;
            default:
                Minimise(TimeSpan.FromMinutes(dice.Next(20)));
                break;
        }
    }

    private void ChangeCircumstances()
    {
        switch (dice.Next(1000))
        {
            case < 2:
                SleepUntilRunEnds();
                break;
            case < 17:
                ToggleServer();
                break;
            case < 300 when !IsInLevel && player.IsActive<LevelStartPanel>():
                MakeAdventureEasy();
                break;
        }
    }

    private void SetOffFromMap()
    {
        // Pop-ups, and the next level, open by themselves on the way into a game.
        if (
            _plays
            && IsStaying
            && pkUIHomePanel.ActivityEntrance((EGameActivityId)_entered!.ActivityId) is { } entrance
        )
        {
            GoIn(entrance);
            return;
        }
        Action errand = dice.Next(20) switch
        {
            _ when _prefersGames && dice.Next(3) > 0 => GoInSomewhere,
            < 1 => VisitShowcase,
            < 3 => StartSomeOffer,
            < 4 => GiveStreaks,
            < 5 => HearFromOthers,
            < 6 => WinManyLevelsAtOnce,
            < 7 => UseAccount,
            < 12 => MakeNextLevelEasy,
            _ => GoInSomewhere,
        };
        errand();
    }

    /// <summary>The warnings and offers for those who give up come only after the last card.</summary>
    private void DrawAllAndEnd()
    {
        for (var left = player.CardsToDraw; left > 0 && IsInLevel; left--)
        {
            TapOneOf([BattleCenter.CurDealCard]);
            player.Wait(0.4f);
        }
        if (player.TryWaitUntil(() => player.CanTap("End"), seconds: 2))
            TapIfInReach(Controls().Find(control => control.Name == "End"));
    }

    private void Hold()
    {
        var point = Shuffled(Controls()).Select(Player.AimAt).FirstOrDefault(aim => aim != null) ?? Anywhere();
        player.Drag(point, point, seconds: 2 * dice.NextSingle());
    }

    private void TapControl()
    {
        var prefersNew = dice.Next(2) == 0;
        var (path, point) = Shuffled(Controls())
            .OrderBy(node => IsStaying && IsWayOut(node) && dice.Next(8) > 0)
            .ThenBy(node => prefersNew ? _taps.GetValueOrDefault(node.Path) : 0)
            .Select(node => (node.Path, Point: Player.AimAt(node)))
            .FirstOrDefault(choice => choice.Point != null);
        if (path != null)
            _taps[path] = _taps.GetValueOrDefault(path) + 1;
        Tap(point ?? Anywhere());
    }

    private void Minimise(TimeSpan span)
    {
        World.SetPaused(true);
        player.Host.SkipTime(span);
        World.SetPaused(false);
    }

    private void TapOneOf(IEnumerable<CardGameElementBase?> elements) =>
        Tap(
            Shuffled(elements.OfType<CardGameElementBase>())
                .Select(Player.AimAtElement)
                .FirstOrDefault(point => point != null)
                ?? Anywhere()
        );

    /// <summary>One tap in five is a double tap, half of which slip to the next control.</summary>
    private void Tap(Vector2 point)
    {
        player.TapAt(point);
        if (dice.Next(5) != 0)
            return;
        player.Step(dice.Next(12));
        player.TapAt(dice.Next(2) == 0 ? NextTo(point) : point);
    }

    private Vector2 NextTo(Vector2 point) =>
        Controls()
            .Select(Player.AimAt)
            .OfType<Vector2>()
            .Where(aim => aim != point)
            .DefaultIfEmpty(point)
            .MinBy(aim => Vector2.DistanceSquared(aim, point));

    /// <summary>Gets back to the map or the board, and half the time plays the level out, which proves that it can end.</summary>
    private void ProveWayOn()
    {
        FindWayOn();
        if (!player.TryWaitUntil(() => !IsOnFreeMap || PlayerItemDataEntity.Current.Owed.Count == 0, LongestDebt))
            throw new InvalidOperationException(
                $"Nothing hands over {string.Join(" and ", PlayerItemDataEntity.Current.Owed.Select(entry => string.Join(", ", entry)))}."
            );
        if (IsOnFreeBoard && dice.Next(2) == 0)
            player.PlayLevel();
        else if (MayVisitShowcase && IsOnFreeMap)
            SetOffFromMap();
    }

    private void FindWayOn()
    {
        var deadline = Clock.RealTime + LongestWayOut;
        var tries = new Dictionary<Node, int>();
        while (!player.TryWaitUntil(() => IsOnFreeBoard || IsOnFreeMap || player.Host.QuitRequested, seconds: 1))
        {
            if (Clock.RealTime > deadline)
                throw new StalledException($"This screen cannot be left (state {GameMain.CurGameFsmState}).");
            TapLeastTried(tries);
        }
    }

    /// <summary>
    /// It buys nothing: no way out may cost money, and a paid wheel would keep it spinning. Many ways out are shut while
    /// a show runs, and are tried more often than what starts the next show.
    /// </summary>
    private void TapLeastTried(Dictionary<Node, int> tries)
    {
        var (target, point) = Controls()
            .Where(node => node.Name != "STORE_PAY")
            .Select(node => (Node: node, Point: Player.AimAt(node)))
            .Concat(
                World
                    .FindAll<CardGameElementBase>()
                    .Select(element => (element.Node, Point: Player.AimAtElement(element)))
            )
            .Where(choice => choice.Point != null)
            .OrderBy(choice => tries.GetValueOrDefault(choice.Node) / (IsWayOut(choice.Node) ? TriesOfWayOut : 1))
            .ThenByDescending(choice => IsWayOut(choice.Node))
            .FirstOrDefault();
        if (target != null)
            tries[target] = tries.GetValueOrDefault(target) + 1;
        player.TapAt(point ?? Screen.Size / 2);
    }

    private Vector2 Anywhere() => Screen.Size * new Vector2(dice.NextSingle(), dice.NextSingle());

    private T[] Shuffled<T>(IEnumerable<T> items)
    {
        var shuffled = items.ToArray();
        dice.Shuffle(shuffled);
        return shuffled;
    }
}
