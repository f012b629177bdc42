using Veltrane.Game.Activities;
using static Veltrane.Game.Activities.GameActivitySystemManager;

namespace Veltrane.Game.Battle;

/// <summary>The moments at which the running activities take part in a level. Each step calls <c>done</c> exactly once.</summary>
public static class BattleActivities
{
    public static int WinStreak => First<IStreakCardGiver>()?.WinStreak ?? 0;

    public static bool IsCollectingCards => First<ILeftoverRevealer>() != null;

    public static void InitCardElementCollect(Action done) => CardElementCollectSystem.Instance.StartLevel(done);

    public static void InitWinsElementCollect(Action done) => WinsElementCollectSystem.Instance.StartLevel(done);

    public static void InitSceneElementCollect(Action done) => SceneElementCollectSystem.Instance.StartLevel(done);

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

    public static bool IsGranted(int itemId) => First<ILevelGiftGiver>()?.Grants(itemId) == true;

    /// <summary>Fills the place that a start panel or the result screen keeps for a streak's widget; null if it stays empty.</summary>
    public static Node? ShowWinTip(Node place, bool isResult)
    {
        foreach (var tip in place.Children)
            tip.Active = false;
        return First<ILevelGiftGiver>()?.ShowTip(place, isResult);
    }

    public static void ShowStreakProgress(Action done)
    {
        if (First<IStreakCardGiver>() is { } streak)
            streak.ShowProgress(done);
        else
            done();
    }

    /// <summary>Opens at most one panel that takes the leftover cards; it calls the deal pile's <c>ShowGameWin</c> when it closes.</summary>
    public static bool OpenLeftoverPanel(int cards) => OpenCardAddCardPanel.TryOpen(cards);

    public static List<((int X, int Y) Cell, bool IsRepeat)> DrawCollectCards(int count) =>
        First<ILeftoverRevealer>()?.DrawCollectCards(count) ?? [];

    /// <summary>True when an activity has opened a warning, which calls <paramref name="leave"/> if the player insists.</summary>
    public static bool WarnOfExit(Action leave) =>
        Running<IExitWarner>().Exists(activity => activity.WarnOfExit(leave))
        || (GameDataCenter.GameMode == EGameMode.Normal && ContinuousWinActivityExit.TryOpen(leave));

    /// <summary>An effect has taken a card out of the field, and that counts as a merge.</summary>
    public static void CollectFrom(CardTemplate card) =>
        card.Get<CardCollectActivityControllerBasic>()?.OperationMerge();

    public static void UndoCollectFrom(CardTemplate card) =>
        card.Get<CardCollectActivityControllerBasic>()?.UndoOperationField();

    public static void ReplaceCard(CardTemplate oldCard, CardTemplate newCard) =>
        CardElementCollectSystem.Instance.PassMark(oldCard, newCard);

    public static void GameWin()
    {
        CardElementCollectSystem.Instance.GameWin();
        WinsElementCollectSystem.Instance.GameWin();
        SceneElementCollectSystem.Instance.GameWin();
    }

    public static void GameFailed()
    {
        CardElementCollectSystem.Instance.GameFailed();
        WinsElementCollectSystem.Instance.GameFailed();
        SceneElementCollectSystem.Instance.GameFailed();
    }

    /// <summary>Forgets the last level's collections, which were kept for its result screen.</summary>
    public static void ResetCollections()
    {
        CardElementCollectSystem.Instance.ResetData();
        WinsElementCollectSystem.Instance.ResetData();
        SceneElementCollectSystem.Instance.ResetData();
    }

    private static T? First<T>()
        where T : class => Running<T>().FirstOrDefault();
}
