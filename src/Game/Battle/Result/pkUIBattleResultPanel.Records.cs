/*
 * Passes one finished level on to the activities, tasks, pass, achievements, collections and
 * analytics. RecordResult is the way in: it tells the activities first, then takes the win or the
 * loss path, then counts the recycled cards, saves the tasks and sends the closing events. The
 * small Count helpers give tasks and achievements one short form of call. The argument hadStars
 * carries the level's state from before this play through all of it, because RecordWin writes the
 * new star count on the way.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Map;
using Veltrane.Game.Progression.Achievements;
using Veltrane.Game.Progression.Collections;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Progression.Pass;
using Veltrane.Game.Progression.SignIn;
using Veltrane.Game.Shop;
using static Veltrane.Game.Progression.Achievements.EAchievementType;
using static Veltrane.Game.Progression.DailyTasks.TaskTonditionTyte;

namespace Veltrane.Game.Battle;

// Tells everything that counts levels, wins, stars and cards about the result, once, before any animation.
public sealed partial class pkUIBattleResultPanel
{
    private const EPassTaskType WinsPassTask = EPassTaskType.EPTaskType1;
    private const EPassTaskType StreakPassTask = EPassTaskType.EPTaskType3;
    /// <summary>
    /// Goes in place of a count on a loss, to the same two streak entries that a win advances by 1.
    /// </summary>
    private const int ResetTask = -1;
    /// <summary>
    /// The first win on this level opens the daily sign-in, provided that DailyResetSiginCount is
    /// still 0.
    /// </summary>
    private const int SignInLevel = 18;
    private const int AllStars = 3;
    private const int Jack = 11;
    private const int King = 13;

    /// <summary>
    /// Each has an event of its own, named by appending the number. It is sent in Normal mode while
    /// the level has no earlier stars, whether the play was won or lost.
    /// </summary>
    private static readonly int[] MilestoneLevels = [5, 10, 15, 21, 26, 31, 36];

    private static void CountTask(TaskTonditionTyte condition, int value = 0, int count = 1) =>
        DailyTasksMangr.SetTasksData(condition, value, count);

    /// <summary>
    /// The flag lets a caller put its condition in the call; when it is false nothing is counted.
    /// </summary>
    private static void CountAchievement(EAchievementType achievement, bool when = true)
    {
        if (when)
            AchievementMangr.SetAchievementData(achievement, 1);
    }

    private static void RecordLoss()
    {
        CountTask(TonditionTyteCWin, count: ResetTask);
        PassCheckMangr.passData.SetPassTaskInfo(StreakPassTask, ResetTask);
        GameDotting.SetAfDotting(EAfDottingType.level_end_fail);
    }

    /// <summary>
    /// One card can advance several tasks and achievements at once: a Jack of Spades counts for its
    /// suit, its colour, its value and three achievements.
    /// </summary>
    private static void RecordCard(MergePokerData card)
    {
        var suit = (int)card.CardSuit;
        CountTask(TonditionTyte5, suit);
        // The parity of the suit's number decides the colour, odd for red and even for black, so
        // renumbering EPokerSuit would move cards to the wrong task.
        CountTask(int.IsOddInteger(suit) ? TonditionTyteAddRedCard : TonditionTyteAddBlackCard);
        CountTask(TonditionTyte2);
        CountTask(TonditionTyte16, card.CardValue);
        CountAchievement(EAchievement1);
        CountAchievement(EAchievement2, card.CardSuit == EPokerSuit.Spade);
        CountAchievement(EAchievement3, card.CardSuit == EPokerSuit.Hearts);
        MasterCollectionMargr.Instance.ChageAddCollectionCount(card.CardSuit, 1);
        CountAchievement(EAchievement4, card.CardValue == Jack);
        CountAchievement(EAchievement5, card.CardValue == King);
    }

    /// <summary>Only some levels and star counts have an attribution event.</summary>
    private static void AttributeIfNamed(string name)
    {
        // A name without a matching enum member fails to parse and is dropped silently, so
        // renaming a member of EAfDottingType stops its event without any error.
        if (Enum.TryParse<EAfDottingType>(name, out var type))
            GameDotting.SetAfDotting(type);
    }

    private void RecordResult(bool hadStars)
    {
        var onMap = GameDataCenter.GameMode == EGameMode.Normal;
        AdDataEntity.Current.OpenLevelCount++;
        var result = new LevelResult(GameDataCenter.GameMode, Level, IsWin, starNUm, hadStars);
        GameActivitySystemManager
            .GetSystems<ILevelResultListener>()
            .ForEach(activity => activity.OnLevelResult(result));
        if (onMap)
            GameActivitySystemManager.ChageWinCount(IsWin);
        if (onMap && !hadStars && MilestoneLevels.Contains(Level))
            FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent($"{FirebaseAnalyticsEvent.level}{Level}");

        // IsWin holds for ForceType.winEffect alone, so GameWinAndChallengeFailed is recorded as a
        // loss.
        if (IsWin)
            RecordWin(hadStars);
        else
            RecordLoss();
        // Cards count after a loss as well as after a win.
        foreach (var card in BattleFieldRecycle.RecyclePokerData)
            RecordCard(card);
        // Comes after the last CountTask call, so that the progress from the result and from the
        // cards is in what gets saved.
        DailyTasksMangr.tasksData.SaveTasksData();

        if (onMap)
            ReportStageEnd(isFirstPass: !hadStars);
        GameDotting.SetAfDotting(EAfDottingType.game_over);
        // Level 12 with three stars tries level_over12 and level_end_star3.
        AttributeIfNamed($"level_over{Level}");
        AttributeIfNamed($"level_end_star{starNUm}");
    }

    private void RecordWin(bool hadStars)
    {
        GameActivitySystemManager.Report(PlayerDeed.LevelWon);
        if (GameDataCenter.GameMode == EGameMode.ChallengeTask && !hadStars)
            CountTask(TonditionTyte24);
        if (GameDataCenter.GameMode == EGameMode.ChallengeTask && Coins.challengeResultType == EChallengeResultType.Win)
            TaskChallengeChapterSystem.Instance.NextStage(starNUm);
        // Must come before ReportStageEnd, which reads this count back as stage_account.
        MapLevelController.Instance.AddLevelWinCount(Level);
        if (starNUm == AllStars)
        {
            GameActivitySystemManager.Report(PlayerDeed.ThreeStars);
            TGATrackManager.TGATrackEvent(ETGAEvent.get_3star_times, new() { ["levelID"] = Level });
            NoviceDotManager.Instance.FirstDayGet3Star();
        }
        NoviceDotManager.Instance.FirstDayPassSatge();
        GameDotting.SetAfDotting(EAfDottingType.level_end_success);
        TGATrackManager.TGATrackEvent(ETGAEvent.end_type, new() { ["endType"] = "3" });

        PassCheckMangr.passData.SetPassTaskInfo(WinsPassTask, 1);
        PassCheckMangr.passData.SetPassTaskInfo(StreakPassTask, 1);
        CountTask(TonditionTyteWin);
        CountTask(TonditionTyteCWin);
        PlayerBuyMangr.AddOpenLevelCount();
        if (!hadStars && Level == SignInLevel && DailySignInDataEntity.Current.DailyResetSiginCount == 0)
            DailySignInMangr.Instance.isOpenSignIn = true;

        // Overwriting the stars here does not disturb the first-pass checks, since they use
        // hadStars and not the stored count.
        MapLevelController.Instance.SetLevelStarCount(starNUm, Level);
        AchievementDataEntity.Current.OpenAchievement();
    }

    private void ReportStageEnd(bool isFirstPass)
    {
        Dictionary<string, object?> report = new()
        {
            ["stage_result"] = IsWin ? 1 : 2,
            ["stage_star"] = starNUm,
            ["stage_account"] = MapLevelController.Instance.GetLevelWinCount(Level),
        };
        // The activities get the dictionary itself and can add their own entries; stage_firstpass
        // is set after them, so they do not see it and cannot override it.
        GameActivitySystemManager.GetSystems<ILevelEndReporter>().ForEach(activity => activity.StageEndTga(report));
        report["stage_firstpass"] = isFirstPass ? 1 : 2;
        TGATrackManager.TGAStage_end(ETGAEvent.stage_end, report);
    }
}
