using Veltrane.Dev.Autoplay;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Monkey;

/// <summary>
/// Lets a <see cref="RandomHand"/> spoil the level on screen, and then has it played in earnest, with all the cards that can
/// be bought. It throws unless the level is won or says in time that it can't be, and at a count in the HUD that is wrong.
/// </summary>
internal sealed class GoalTrial(Player player, Random dice)
{
    private const int MostMoves = 40;
    private const int MostPurchases = 150;
    private const float Patience = 6;
    private const float Settling = 0.04f;

    /// <summary>After so many purchases in a row the player also takes the cards that it would rather keep for a task.</summary>
    private const int Reserve = 3;

    private RandomHand _hand = null!;

    /// <summary>What the level said of itself when a card last came to rest, and the field at that moment.</summary>
    private bool _isLost;
    private string _field = "";

    /// <summary>The task's cards that count as played.</summary>
    private static int Matched =>
        GameDataCenter.GameMode == EGameMode.ChallengeTask
            ? ChallengeTaskGameMode.ComboCount.FirstOrDefault()
            : ChallengeNormalGameMode.ComboCount.FirstOrDefault();

    private static bool IsBlownUp => BattleCenter.StageEnd.end_type == $"{(int)EEnd_type.stepBombExit}";

    private static IReadOnlyList<UiChallengeTaskItem>? ShownTask =>
        World.Find<UiChallengeTask>()?.TaskItems ?? World.Find<UIActivityChallengeTask>()?.TaskItems;

    /// <returns>How the level ended.</returns>
    public string Run()
    {
        using var hand = _hand = new RandomHand(player, dice);
        EventListenerManager.Register(EGameEvet.CardRunFinish, Follow);
        try
        {
            if (LevelOutlook.IsLost)
                throw Fault("can't be won from the start");
            Spoil();
            if (!BattleCenter.CurBattling)
                return "ended early";
            if (
                new AutoPlayer(player) { Rescue = Buy }
                    .Play()
                    .Won
            )
                return _isLost ? throw Fault("was won after it had said that it couldn't be") : "won";
            return _isLost || IsBlownUp ? "lost, and said so" : throw Fault("is lost, and never said so");
        }
        finally
        {
            EventListenerManager.Remove(EGameEvet.CardRunFinish, Follow);
        }
    }

    private void Follow(object? sender, EventArgs? args) =>
        BattleCenter.Delay(
            Settling,
            () =>
            {
                if (BattleCenter.IsOperation())
                    (_isLost, _field) = (LevelOutlook.IsLost, string.Join(' ', player.FieldCards));
            }
        );

    private void Spoil()
    {
        for (var left = dice.Next(MostMoves); left > 0 && player.FieldCards.Length > 2 && _hand.Move(); left--)
        {
            player.WaitForRest();
            CheckCounts();
        }
    }

    private void CheckCounts()
    {
        if (BattleCenter.CheckGameOver() && !player.TryWaitUntil(() => !BattleCenter.CurBattling, Patience))
            throw Fault("has met its goal, and goes on");
        if (!BattleCenter.CurBattling)
            return;
        if (ShownTask is { } task && !player.TryWaitUntil(() => task.Count(item => item.IsMet) == Matched, Patience))
            throw Fault($"shows {task.Count(item => item.IsMet)} cards as played, of {Matched}");
    }

    private bool Buy(int purchases)
    {
        if (
            purchases % Reserve == Reserve - 1
            && player.FittingCards.Find(card => Player.AimAtElement(card) != null) is { } kept
        )
        {
            player.TapNow(kept);
            return true;
        }
        PlayerItemManager.SetChangeItemCount(commonRewardType.addCardItem, 1);
        return purchases < MostPurchases
            && player.TryWaitUntil(() => player.CanTap("AddCards"), seconds: 2)
            && player.TryTap("AddCards");
    }

    private InvalidOperationException Fault(string what) =>
        new($"The level {what} after {_hand.Diary}, with {_field} left and {Matched} cards of the task played");
}
