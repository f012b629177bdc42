using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities;

// The moments at which shared code turns to the activities. A system that implements one of these is asked while it
// runs, and systems are asked in the order of their ids.

/// <summary>Takes over as a level opens, in place of the scene collection and the streak's cards.</summary>
public interface ILevelOpener
{
    /// <summary>True when it takes over, and will call <paramref name="done"/> after its panel.</summary>
    bool StartGame(Action done);
}

/// <summary>Adds cards to the deal pile for a streak of won levels.</summary>
public interface IStreakCardGiver
{
    int WinStreak { get; }

    /// <summary>A new level has been won and counted; shows that.</summary>
    void ShowProgress(Action done);
}

/// <summary>Hands something over once the first card of a level has been drawn. Only the first is asked.</summary>
public interface ILevelGiftGiver
{
    void GiveAtLevelStart(Action done);

    /// <summary>Whether a start booster, or one undo, is free in the chosen level.</summary>
    bool Grants(int itemId);

    /// <summary>Shows its widget beside a start panel or the result, and returns it; null when the level has none.</summary>
    Node? ShowTip(Node place, bool isResult);
}

/// <summary>Warns a player who is about to leave a level of what that would cost.</summary>
public interface IExitWarner
{
    /// <summary>True when it has opened a warning, which calls <paramref name="leave"/> if the player insists.</summary>
    bool WarnOfExit(Action leave);
}

/// <summary>Turns the leftover cards face up as cards of its collection.</summary>
public interface ILeftoverRevealer
{
    /// <summary>Draws and keeps that many cards, and tells of each whether the player had it already.</summary>
    List<((int X, int Y) Cell, bool IsRepeat)> DrawCollectCards(int count);
}

/// <summary>Shows a panel of its own between a level and its result screen.</summary>
public interface IResultPrelude
{
    /// <summary>True when it has opened one, which opens the result screen as it closes.</summary>
    bool ShowBeforeResult();
}

/// <summary>Keeps a streak of first wins on the map. Replays of levels that have a star are not reported.</summary>
public interface IWinCounter
{
    void CountFirstAttempt(bool isWin);
}

/// <summary>Hears of every level's result, in any mode, before it is recorded; also when its run has just ended.</summary>
public interface ILevelResultListener
{
    void OnLevelResult(LevelResult result);
}

/// <param name="HadStars">The level had been won before.</param>
/// <param name="Coins">The coins earned in it, before bonuses.</param>
public readonly record struct LevelResult(EGameMode Mode, int Level, bool IsWin, int Stars, bool HadStars, int Coins);

/// <summary>Has levels of its own. While they are played it is the game mode's <see cref="GameModeBase.Host"/>.</summary>
public interface ILevelHost
{
    /// <summary>The template behind its levels.</summary>
    string LevelBackground { get; }

    /// <summary>The number under which the chosen level is shown, from 1.</summary>
    int StageNumber { get; }

    /// <summary>The number on its start panel.</summary>
    int LevelNumber { get; }

    /// <summary>The stars that the chosen level has earned in this run.</summary>
    int StageStars { get; }

    /// <summary>How many more losses it allows; null where they are not counted.</summary>
    int? LivesLeft { get; }

    /// <summary>Whether the level that has just ended may be played again from its result screen.</summary>
    bool AllowsRetry { get; }
}

/// <summary>Adds to the report of a map level's end, also after its run.</summary>
public interface ILevelEndReporter
{
    void StageEndTga(Dictionary<string, object?> stageEnd);
}

/// <summary>Counts what the player does around the game, as an activity of tasks does.</summary>
public interface IDeedCounter
{
    /// <param name="value">The item's id for <see cref="PlayerDeed.ItemGained"/>, else 0.</param>
    void CountDeed(PlayerDeed deed, int value, int count);
}

/// <summary>What <see cref="GameActivitySystemManager.Report"/> is told of.</summary>
public enum PlayerDeed
{
    LevelWon,
    ThreeStars,

    /// <summary>Once for each daily task that is collected.</summary>
    DailyTaskRewarded,
    TimedCoinsTaken,
    ItemGained,
    StarBoxFinished,
}

/// <summary>Hears of the stars by which a map level's best has risen; also when its run has ended.</summary>
public interface INewStarsListener
{
    void OnNewStars(int stars);
}

// These are asked of the saved records, because they can come before the calendar has run.

/// <summary>A record that knows which of its tokens are spent and still on their way. A killed game gives them back.</summary>
public interface IThrowRecord
{
    /// <summary>Owes the tokens that an earlier run left under way.</summary>
    void ReturnThrown();
}

/// <summary>A record, in whatever state, with something to renew when the UTC day changes.</summary>
public interface IUtcDayRecord
{
    void CrossDayUtc();
}

/// <summary>A record that, while open, gives something at the first login of a day.</summary>
public interface ILoginDayRecord
{
    void OnLoginDay();
}

/// <summary>A record that, while open, hears of every purchase: when the store delivers it and when it is credited.</summary>
public interface IPurchaseRecord
{
    void OnPurchase(BuyVerificationInfo purchase);
}
