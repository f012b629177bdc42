using Veltrane.Dev.Autoplay;
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Effects;

/// <summary>What every effect and prop has to stand. Each family's journeys give these their rows.</summary>
public static class EffectTrials
{
    private const int Seeds = 3;
    private const int MostMoves = 24;
    private const int MostAttempts = 12;

    private static readonly int[] StepsIntoTheAnimation = [0, 6, 16, 28, 40, 55, 75];

    private static int Moves => BattleUndoManager.Instance.UndoStack.Count;

    /// <summary>
    /// Taps the field's first card and, at several moments of what follows, every prop and card and the deal pile, or undo.
    /// Whatever of that was accepted, undoing it all must restore the board. Give the field a card that never fits.
    /// </summary>
    /// <param name="lasting">Matches the lines of the <see cref="BoardPicture"/> that an undo does not restore.</param>
    /// <param name="opening">Names a prop to tap in place of the first card.</param>
    public static void SurvivesInterruptions(
        Player player,
        string field,
        string pile,
        Action<LevelGameData>? edit = null,
        Func<string, bool>? lasting = null,
        Func<CardGameElementBase?>? opening = null
    )
    {
        player.StartLevel(field, pile, edit);
        var first =
            opening?.Invoke()
            ?? BattleCenter.GetFieldOperationCards().MinBy(card => card.StageCardDataBase!.CardIndexID)!;
        var start = Picture(player, lasting);
        foreach (var steps in StepsIntoTheAnimation)
        foreach (var interrupt in new Action[] { TapEverything, () => BattleCenter.UndoStep() })
        {
            player.TapNow(first);
            player.Step(steps);
            Assert.True(Moves > 0 || !player.IsBoardAtRest, "The first card must answer a tap.");
            interrupt();
            UndoEverything(player);
            Assert.Equal(start, Picture(player, lasting));
        }
        Assert.Empty(player.LoggedErrors);

        void TapEverything()
        {
            foreach (
                var card in (CardGameElementBase?[])
                    [.. PropsOf<ScenePropsBasic>(), .. BattleCenter.GetFieldOperationCards(), BattleCenter.CurDealCard]
            )
            {
                if (card != null && Player.AimAtElement(card) is { } point)
                    player.TapAt(point);
            }
        }
    }

    /// <summary>Plays a showcase level at random and undoes it all, for several seeds; then the automatic player must win it.</summary>
    /// <param name="isLastChance">Says that one more move could end the level.</param>
    public static void ShowcaseUndoesAndIsWon(
        Player player,
        string level,
        Func<string, bool>? lasting = null,
        Func<bool>? isLastChance = null
    )
    {
        for (var seed = 1; seed <= Seeds; seed++)
        {
            Rng.Seed(seed);
            player.EnterLevel(level);
            player.WaitForPlay();
            var start = Picture(player, lasting);

            PlayAtRandom(player, new Random(seed), isLastChance);
            Assert.NotEqual(0, Moves);
            UndoEverything(player);

            Assert.Equal(start, Picture(player, lasting));
        }

        Assert.Contains(Enumerable.Range(0, MostAttempts), _ => IsWon());
        Assert.Empty(player.LoggedErrors);

        bool IsWon()
        {
            player.EnterLevel(level);
            return player.PlayLevel().Won;
        }
    }

    public static void UndoEverything(Player player)
    {
        player.WaitForRest();
        while (Moves > 0)
            player.UndoForFree();
    }

    private static void PlayAtRandom(Player player, Random choice, Func<bool>? isLastChance)
    {
        for (var move = 0; move < MostMoves && player.FieldCards.Length > 2 && isLastChance?.Invoke() != true; move++)
        {
            if (PropHabit.Hungry.FirstOrDefault() is { } prop)
                player.Tap(prop);
            else if (player.FittingCards is [_, ..] fitting && choice.Next(8) > 0)
                player.Tap(fitting[choice.Next(fitting.Count)]);
            else if (player.CardsToDraw > 0)
                player.Draw();
        }
    }

    private static string[] Picture(Player player, Func<string, bool>? lasting) =>
        [.. BoardPicture.Of(player).Where(line => lasting?.Invoke(line) != true)];
}
