namespace Veltrane.Game.Battle;

/// <summary>The moments at which the running activities take part in a level. Each step calls <c>done</c> exactly once.</summary>
public static class BattleActivities
{
    // Pending: win streak (activity 20: its record's WinCount while it is open)
    public static int WinStreak => 0;

    // Pending: collect cards (activity 42 is open)
    public static bool IsCollectingCards => false;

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
    // Pending: card-game-start boxes (each CardGameStartActivitySystem.StartGame)
    public static bool StartGameActivity(Action done) => false;

    // Pending: win-streak upgrades (activity 41: its box panel for 5.5 s, then BattleFieldStorageTank.Unlock for item 1077)
    public static void ContinuousWinItem(Action done) => done();

    /// <summary>Opens at most one panel that takes the leftover cards; it calls the deal pile's <c>ShowGameWin</c> when it closes.</summary>
    // Pending: open card (activity 30, item 1051), else balloons (39, item 1073): "OpenCardAddCardPanel"
    public static bool OpenLeftoverPanel(int cards) => false;

    // Pending: collect cards (GetNoRepeatRandomCardDatas, GetStateByXY, AddCardCacheDatas)
    public static List<((int X, int Y) Cell, bool IsRepeat)> DrawCollectCards(int count) => [];

    // Pending: collectors (GameWin of the three systems)
    public static void GameWin() { }

    // Pending: collectors (GameFailed of the three systems)
    public static void GameFailed() { }
}
