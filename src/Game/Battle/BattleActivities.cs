using Veltrane.Game.Activities;
using static Veltrane.Game.Activities.GameActivitySystemManager;

namespace Veltrane.Game.Battle;

/// <summary>The moments at which the running activities take part in a level. Each step calls <c>done</c> exactly once.</summary>
public static class BattleActivities
{
    public static int WinStreak => First<IStreakCardGiver>()?.WinStreak ?? 0;

    public static bool IsCollectingCards => First<ILeftoverRevealer>() != null;

    // Pending: collectors (CardElementCollectSystem.GetActivityIdCount)
    public static int CollectingActivities => 0;

    // Pending: collectors (CardElementCollectSystem.GetFlyPosition)
    public static Vector3 CollectCounterPosition => Vector3.Zero;

    // Pending: collectors (CardElementCollectSystem.ResetData, then EnterLevel for each open ICardElementCollect until one accepts)
    public static void InitCardElementCollect(Action done) => done();

    // Pending: collectors (the same with WinsElementCollectSystem)
    public static void InitWinsElementCollect(Action done) => done();

    // Pending: collectors (the same with SceneElementCollectSystem)
    public static void InitSceneElementCollect(Action done) => done();

    /// <summary>True when an activity takes over, and will call <paramref name="done"/> after its panel.</summary>
    public static bool StartGameActivity(Action done) =>
        Running<ILevelOpener>().Exists(activity => activity.StartGame(done));

    public static void ContinuousWinItem(Action done)
    {
        if (First<ILevelGiftGiver>() is { } giver)
            giver.GiveAtLevelStart(done);
        else
            done();
    }

    /// <summary>Opens at most one panel that takes the leftover cards; it calls the deal pile's <c>ShowGameWin</c> when it closes.</summary>
    public static bool OpenLeftoverPanel(int cards) =>
        Running<ILeftoverTaker>().Exists(activity => activity.TakeLeftovers(cards));

    public static List<((int X, int Y) Cell, bool IsRepeat)> DrawCollectCards(int count) =>
        First<ILeftoverRevealer>()?.DrawCollectCards(count) ?? [];

    // Pending: collectors (GameWin of the three systems)
    public static void GameWin() { }

    // Pending: collectors (GameFailed of the three systems)
    public static void GameFailed() { }

    private static T? First<T>()
        where T : class => Running<T>().FirstOrDefault();
}
