/*
 * Does the bookkeeping for a finished level in one pass that starts at Settle: SetBattleInfo
 * prepares the result, RecordResult passes it to activities, tasks, the pass, achievements and
 * analytics, and Credit pays coins and stars. The class keeps no state between calls; what it
 * reads and changes lives in GameDataCenter and the progress managers. The order matters, since
 * later steps read what earlier ones stored, such as the level's win count. Some steps are limited
 * to the map or to the challenge by the game mode.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Map;
using Veltrane.Game.Progression.Achievements;
using Veltrane.Game.Progression.Collections;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Progression.Pass;
using Veltrane.Game.Progression.SignIn;
using Veltrane.Game.Shop;
using static Veltrane.Game.Battle.UIForceOpenQueueManager;
using static Veltrane.Game.Progression.Achievements.EAchievementType;
using static Veltrane.Game.Progression.DailyTasks.TaskTonditionTyte;

namespace Veltrane.Game.Battle;

/// <summary>
/// Settles a level at the moment it ends: tells everything that counts levels, wins, stars and cards, and credits what
/// was earned. The panels that follow only show that, so a game that is closed in front of one of them loses nothing.
/// </summary>
internal static class LevelSettlement
{
    private const EPassTaskType WinsPassTask = EPassTaskType.EPTaskType1;
    private const EPassTaskType StarsPassTask = EPassTaskType.EPTaskType2;
    private const EPassTaskType StreakPassTask = EPassTaskType.EPTaskType3;
    /// <summary>
    /// Stands where an amount would and goes to the streak tasks on a loss: as the count for daily
    /// tasks, as the value for the pass.
    /// </summary>
    private const int ResetTask = -1;
    private const int SignInLevel = 18;
    private const int AllStars = 3;
    private const int Jack = 11;
    private const int King = 13;

    private static readonly int[] MilestoneLevels = [5, 10, 15, 21, 26, 31, 36];

    private static BattleResultInfo Result => GameDataCenter.ResultInfo!;

    private static int Level => GameDataCenter.GameStageLevelID;

    private static bool IsOnMap => GameDataCenter.GameMode == EGameMode.Normal;

    /// <summary>
    /// Call this once for each finished level: nothing here remembers that it has run, so a second
    /// call would count and pay again.
    /// </summary>
    public static void Settle(ForceType resultType)
    {
        // Comes first because the later steps read the outcome through Result, which they take to
        // be non-null.
        GameDataCenter.SetBattleInfo(resultType);
        RecordResult();
        Credit();
    }

    /// <summary>
    /// The value carries a detail, such as a card's suit or rank, while the count carries the
    /// amount.
    /// </summary>
    private static void CountTask(TaskTonditionTyte condition, int value = 0, int count = 1) =>
        DailyTasksMangr.SetTasksData(condition, value, count);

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

    private static void RecordCard(MergePokerData card)
    {
        var suit = (int)card.CardSuit;
        CountTask(TonditionTyte5, suit);
        // Red and black are told apart only by the suit's number, odd for red and even for black,
        // so renumbering EPokerSuit would change what is counted.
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
        // A name without a matching enum member is skipped silently, so renaming a member stops
        // its event without any error.
        if (Enum.TryParse<EAfDottingType>(name, out var type))
            GameDotting.SetAfDotting(type);
    }

    private static void RecordResult()
    {
        AdDataEntity.Current.OpenLevelCount++;
        var result = new LevelResult(
            GameDataCenter.GameMode,
            Level,
            Result.IsWin,
            Result.stars,
            Result.HadStars,
            Result.maxCoin
        );
        // Activities hear of the result before RecordWin stores the level's win count and stars.
        GameActivitySystemManager
            .GetSystems<ILevelResultListener>()
            .ForEach(activity => activity.OnLevelResult(result));
        if (IsOnMap)
            GameActivitySystemManager.ChageWinCount(Result.IsWin);
        // Level 10, for example, sends the level event's name with 10 appended, provided that the
        // level had no stars before.
        if (IsOnMap && !Result.HadStars && MilestoneLevels.Contains(Level))
            FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent($"{FirebaseAnalyticsEvent.level}{Level}");

        if (Result.IsWin)
            RecordWin();
        else
            RecordLoss();
        // Cards count after a loss as well as after a win.
        foreach (var card in BattleFieldRecycle.RecyclePokerData)
            RecordCard(card);
        DailyTasksMangr.tasksData.SaveTasksData();

        // Must follow RecordWin, because the report reads the win count that AddLevelWinCount
        // updates there.
        if (IsOnMap)
            ReportStageEnd();
        GameDotting.SetAfDotting(EAfDottingType.game_over);
        AttributeIfNamed($"level_over{Level}");
        AttributeIfNamed($"level_end_star{Result.stars}");
    }

    private static void RecordWin()
    {
        GameActivitySystemManager.Report(PlayerDeed.LevelWon);
        if (GameDataCenter.GameMode == EGameMode.ChallengeTask && !Result.HadStars)
            CountTask(TonditionTyte24);
        // Winning the level is not enough to move the chapter on; the challenge's own result must
        // be a win too.
        if (
            GameDataCenter.GameMode == EGameMode.ChallengeTask
            && Result.challengeResultType == EChallengeResultType.Win
        )
            TaskChallengeChapterSystem.Instance.NextStage(Result.stars);
        MapLevelController.Instance.AddLevelWinCount(Level);
        if (Result.stars == AllStars)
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
        // A level that already had stars is passed over, so replaying level 18 does not bring the
        // offer back.
        if (!Result.HadStars && Level == SignInLevel && DailySignInDataEntity.Current.DailyResetSiginCount == 0)
            DailySignInMangr.Instance.OfferToday();

        MapLevelController.Instance.SetLevelStarCount(Result.stars, Level);
        AchievementDataEntity.Current.OpenAchievement();
    }

    private static void ReportStageEnd()
    {
        Dictionary<string, object?> report = new()
        {
            ["stage_result"] = Result.IsWin ? 1 : 2,
            ["stage_star"] = Result.stars,
            ["stage_account"] = MapLevelController.Instance.GetLevelWinCount(Level),
        };
        // The activities get the same dictionary to write into. The entry for the first pass is
        // set after them, so it replaces anything they put under that key.
        GameActivitySystemManager.GetSystems<ILevelEndReporter>().ForEach(activity => activity.StageEndTga(report));
        report["stage_firstpass"] = Result.HadStars ? 2 : 1;
        TGATrackManager.TGAStage_end(ETGAEvent.stage_end, report);
    }

    private static void Credit()
    {
        PlayerStageManager.ChangeItem(commonRewardType.coin, Result.addCoin, Item_position.Stage_End);
        // The coins land on the result screen, so the HUD behind it must not run ahead.
        BattleCenter.uiBattelPanel?.pkUIBtnCoin.HoldBack(Result.addCoin);
        TGATrackManager.AddCoinEvent("inlevel", Result.maxCoin);
        // These calls only report the bonus; the coin change above is made with addCoin alone.
        if (Result.stars > 0 && Result.vipAddCoin > 0)
        {
            TGATrackManager.AddCoinEvent("vip", Result.vipAddCoin);
            TGATrackManager.AddKeyEvent("level_vip", "vip_coin", Result.vipAddCoin);
        }

        // Has to come before the return below: once IsAllWon holds, a replay with 3 stars over an
        // earlier 3 is still paid, although newStars is 0.
        PayStars();
        // Only the improvement counts for the pass and the achievement: 3 stars after 1 give 2,
        // and an equal or lower result ends here.
        var newStars = Result.stars - Result.starsBefore;
        if (newStars <= 0)
            return;

        PassCheckMangr.passData.SetPassTaskInfo(StarsPassTask, newStars);
        if (IsOnMap)
            AchievementMangr.SetAchievementData(EAchievement14, newStars);
    }

    /// <summary>They go to the star chest and the boards.</summary>
    private static void PayStars()
    {
        // Until everything is won only the improvement is paid, so 3 stars after 2 pay 1; from
        // then on the same result pays the full 3.
        var stars = Result.stars - (MapLevelController.Instance.IsAllWon ? 0 : Result.starsBefore);
        if (!IsOnMap || stars <= 0)
            return;
        PlayerStageManager.ChangeItem(commonRewardType.star, stars, Item_position.Stage_End);
        foreach (var board in GameActivitySystemManager.GetSystems<INewStarsListener>())
        {
            // The task advances once for each listening board, so with two boards it is counted
            // twice, and with none not at all.
            board.OnNewStars(stars);
            CountTask(TonditionTyte7);
        }
    }
}
