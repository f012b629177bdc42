using Veltrane.Game.Activities;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Autoplay;

/// <summary>How an attempt at a level went. The cards are those left when it was decided.</summary>
public sealed record LevelOutcome(bool Won, int Stars, int Taps, int FieldLeft, int PileLeft);

/// <summary>Plays the level on screen to its end as a careful person would: by taps, without undo and without paid help.</summary>
internal sealed class AutoPlayer(Player player)
{
    private const int MostTaps = 1000;

    /// <summary>The seconds that the player waits for the board before looking for something in the way.</summary>
    private const float Hesitation = 1.5f;
    private const float StallTime = 60;

    /// <summary>What has been tapped since the board last changed, and so is not worth another tap.</summary>
    private readonly HashSet<CardGameElementBase> _tried = [];

    private (int Moves, int Field, int Pile, CardTemplate? Top) _board;
    private double _lastChange = Clock.RealTime;
    private int _taps;
    private int _rescues;

    /// <summary>Asked before giving up, with the number of rescues so far; true when it has got help.</summary>
    public Func<int, bool>? Rescue { get; init; }

    private static bool IsPlaying =>
        GameMain.CurGameFsmState
            is not (EGameFsmState.GameWin or EGameFsmState.GameFailed or EGameFsmState.GameResourceClear);

    public LevelOutcome Play()
    {
        player.WaitUntil(() => IsPlaying, what: "a level to start");
        while (IsPlaying)
        {
            var isAtRest = WaitForTurn();
            NoteProgress();
            if (!IsPlaying || PlayHabit.All.Any(habit => habit.Answer(player)))
                continue;
            if (!isAtRest || !Move())
                GetPastWhatIsInTheWay();
        }

        var (won, field, pile) = (
            GameMain.CurGameFsmState == EGameFsmState.GameWin && UIBattelPanel.IsChallengeTaskMet(),
            BattleCenter.GetOperationCardCount,
            player.CardsToDraw
        );
        player.WaitForLevelEnd();
        return new(won, won ? UIBattelPanel.StarCount : 0, _taps, field, pile);
    }

    private bool WaitForTurn()
    {
        const int StillSteps = 4;
        var still = 0;
        return player.TryWaitUntil(
            () => (still = BattleCenter.CurBattling && player.IsBoardAtRest ? still + 1 : 0) > StillSteps || !IsPlaying,
            Hesitation
        );
    }

    private void NoteProgress()
    {
        var board = (
            BattleUndoManager.Instance.UndoStack.Count,
            BattleCenter.GetOperationCardCount,
            player.CardsToDraw,
            (CardTemplate?)BattleFieldRecycle.CurCard
        );
        if (board != _board)
        {
            (_board, _lastChange) = (board, Clock.RealTime);
            _tried.Clear();
        }
        if (Clock.RealTime - _lastChange > StallTime || _taps > MostTaps)
            throw new StalledException(
                $"No progress after {_taps} taps, in state {GameMain.CurGameFsmState}"
                    + $" ({(player.IsBoardAtRest ? "at rest" : "not at rest")}), with {player.TopCard} on the pile,"
                    + $" {player.CardsToDraw} to draw and the field {string.Join(' ', player.FieldCards)}"
            );
    }

    /// <summary>Makes the best move that the pointer can reach; false when something bars the board.</summary>
    private bool Move()
    {
        if (TapFirstOf(Choices()))
            return true;

        // Cards that an effect hands out, or that are about to turn, may still be on their way.
        player.Wait(Hesitation);
        if (!BattleCenter.CurBattling || !player.IsBoardAtRest || TapFirstOf(Choices()))
            return true;
        if (player.CardsToDraw > 0 || !player.CanTap("End"))
            return false;
        if (Choices().FirstOrDefault(choice => !_tried.Contains(choice)) is { } hidden)
            throw new StalledException(
                $"{hidden.Node.Path} at {hidden.Node.Position} would fit, but no tap reaches it"
            );

        if (Rescue?.Invoke(_rescues) == true)
        {
            _rescues++;
            return true;
        }

        player.Tap("End");
        if (!player.TryWaitUntil(() => !BattleCenter.CurBattling, Hesitation))
            ConfirmLeaving();
        return true;
    }

    private void ConfirmLeaving()
    {
        // A lock's stand-off notice or a bomb's end may come up over the questions, and is then answered like any other panel.
        if (World.Find<LeaveWarning>()?.Node.FindDeep("EXIT_LEVEL_LEAVE") is { } giveUp)
        {
            if (!player.TryWaitUntil(() => player.CanTap(giveUp), Hesitation))
                return;
            player.Tap(giveUp);
            player.WaitUntilGone<LeaveWarning>();
            player.Wait(Hesitation);
        }
        if (player.IsActive<pkUIDetainPanel>())
            player.Tap(StrUtil.GetText("STAGE_QUIT_LEVEL_NO"));

        var leave = StrUtil.GetText("EXIT_LEVEL_LEAVE");
        if (!player.TryWaitUntil(() => player.CanTap(leave), Hesitation))
            return;
        player.Tap(leave);
        player.WaitUntil(() => !BattleCenter.CurBattling, what: "the level to be given up");
    }

    private IEnumerable<CardGameElementBase> Choices()
    {
        foreach (var element in PlayHabit.All.SelectMany(habit => habit.FirstTaps()))
            yield return element;
        var runs = new RunFinder();
        var wanted = player.FittingCards.Where(card =>
            card.Node.IsInViewPort() && !PlayHabit.All.Any(habit => habit.Spares(card))
        );
        foreach (var card in wanted.OrderByDescending(runs.WorthOf))
            yield return card;
        foreach (var element in PlayHabit.All.SelectMany(habit => habit.LastTaps()))
            yield return element;
        if (BattleCenter.CurDealCard is { } top)
            yield return top;
    }

    private bool TapFirstOf(IEnumerable<CardGameElementBase> choices)
    {
        if (
            choices.FirstOrDefault(choice => !_tried.Contains(choice) && Player.AimAtElement(choice) != null)
            is not { } best
        )
            return false;

        // The pile stays on offer: a guide may have swallowed the tap.
        if (best != BattleCenter.CurDealCard)
            _tried.Add(best);
        _taps++;
        player.TapNow(best);
        return true;
    }

    /// <summary>Taps what a guide or a panel leaves within reach. While the board is merely busy, that is nothing.</summary>
    private void GetPastWhatIsInTheWay()
    {
        if (!IsPlaying || UIManager.Instance.IsScreenMasked || player.CanTap("Gear"))
            return;

        if (ReachableControl() is { } point)
            player.TapAt(point);
        else if (!TapFirstOf(BattleCenter.GetFieldOperationCards().Concat(Choices())))
            player.TapAt(Screen.Size / 2);
        _tried.Clear();
        player.Wait(Hesitation / 2);
    }

    private static Vector2? ReachableControl() =>
        World
            .FindAll<Component>()
            .Where(component => component is IClickHandler and not CardGameElementBase)
            .OrderByDescending(control => Player.IsCloseButton(control.Node))
            .Select(control => Player.AimAt(control.Node))
            .FirstOrDefault(point => point != null);
}
