using System.Globalization;
using Veltrane.Game.Battle;
using Veltrane.Game.Progression.Achievements;

namespace Veltrane.Tests.Game.Saving;

public class PlayerRecordTests : SavedGameTest
{
    private static PlayerDataEntity Record => PlayerDataEntity.Current;

    [Isolated]
    public void The_chosen_stake_is_saved_while_another_mode_plays_at_one()
    {
        Start();
        Record.BattleDouble = 4;
        Assert.Equal(1, Record.BattleDouble);
        Record.BattleDouble = 3;
        GameDataCenter.CurGameMode = new AdvancedChallengeGameMode();
        RunSavePass();

        Assert.Equal(1, Record.BattleDouble);
        Assert.Contains("\"BattleDouble\":3", OnDisk(GameInterface.PlayerData));
    }

    [Isolated]
    public void Easings_lower_the_difficulty_for_a_number_of_levels()
    {
        StartLevelOfDifficulty(7);
        GameDataCenter.OfflineDay = 7;
        Record.SetLogin7DaysCount();
        Record.SetLoginDailyCount();
        Record.SetTodayPayCount();

        Assert.Equal([4, 4, 4, 4, 4, 4, 4, 5, 5, 5, 7], Enumerable.Range(0, 11).Select(_ => Record.FinalDiffculty()));

        Record.SetLoginDailyCount();
        Assert.Equal(7, Record.FinalDiffculty());
        Record.ResetCountNextDay();
        Record.SetLoginDailyCount();
        GameDataCenter.StageInfoData!.hardInitID = 1;
        Assert.Equal(1, Record.FinalDiffculty());
    }

    [Isolated]
    public void The_last_fourteen_levels_above_forty_and_the_coins_correct_the_difficulty()
    {
        StartLevelOfDifficulty(4);
        Finish(40, rescued: true);
        Assert.Equal([0, 0], Record.UseItemCount());
        Finish(41, rescued: true);
        Finish(41, rescued: false);
        Assert.Equal([1, -1], Record.UseItemCount());

        for (var level = 42; level <= 56; level++)
            Finish(level, rescued: true);
        Assert.Equal([14, -14], Record.UseItemCount());
        Assert.Equal(2, Record.CorrectionDiffculty());

        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, 7500);
        Assert.Equal(5, Record.CorrectionDiffculty());
    }

    [Isolated]
    public void Push_topics_follow_the_segment()
    {
        Start();
        (Record.payCount, Record.PayNum) = (2, 5);
        UserDataEntity.Current.Pay_time = $"{TolvikTools.TotalMilliSeconds(Clock.UtcNow.AddDays(-3))}";
        (int Type, int Low, int High, bool? Expected)[] cases =
        [
            (-1, 0, 0, true),
            (1, 0, 1, true),
            (1, 0, 0, false),
            (2, 0, 5, true),
            (2, 5, 9, false),
            (3, 3, 4, true),
            (3, 1, 3, false),
            (4, 2, 2, true),
            (5, 2, 9, false),
            (0, 0, 0, null),
        ];

        Assert.All(
            cases,
            row =>
                Assert.Equal(
                    row.Expected,
                    Record.IsInAudience(
                        new() { msgType = row.Type, Conditions = [new() { c1 = row.Low, c2 = row.High }] }
                    )
                )
        );
    }

    [Isolated]
    public void Achievements_unlock_with_the_map_level_and_hidden_ones_are_dropped()
    {
        AchievementC.SetRows(
            new()
            {
                [1] = new() { id = 1, isHide = 1 },
                [6] = new() { id = 6, openLevel = 30 },
                [7] = new() { id = 7, openLevel = 31 },
            }
        );
        Store(GameInterface.Achievement, """{"achievements":{"1":{"id":1}}}""");
        Start();
        MapDataEntity.Current.LevelID = 30;

        AchievementDataEntity.Current.OpenAchievement();

        var unlocked = Assert.Single(AchievementDataEntity.Current.achievements.Values);
        Assert.Equal((6, 30), (unlocked.id, unlocked.finishNum));
    }

    [Isolated]
    public void The_seventh_sign_in_starts_a_new_cycle()
    {
        Start();
        MapDataEntity.Current.LevelID = 12;
        var cycle = DailySignInDataEntity.Current;
        for (var day = 1; day <= 8; day++)
            cycle.SetSignInData();

        Assert.Equal((1, 1, 12), (cycle.SignInCount, cycle.DailyResetSiginCount, cycle.SignInLevelId));
    }

    /// <summary>The days between each login and the next, by the clock.</summary>
    [Isolated]
    [Case("1.9", 4)]
    [Case("2", 0)]
    [Case("366 -364", 4)]
    [Case("365 1 1 -363", 4)]
    [Case("-9 11", 4)]
    [Case("5 -5 5", 0)]
    [Case("3 -1 1", 0)]
    [Case("-9 20", 0)]
    public void Two_days_away_start_the_sign_in_cycle_over_and_a_wrong_clock_does_not(string daysAway, int expected)
    {
        Start();
        var cycle = DailySignInDataEntity.Current;
        cycle.SignInCount = 4;

        foreach (var days in daysAway.Split(' '))
            cycle.ComeBack(TimeSpan.FromDays(double.Parse(days, CultureInfo.InvariantCulture)));

        Assert.Equal(expected, cycle.SignInCount);
    }

    private static void StartLevelOfDifficulty(int difficulty)
    {
        DifficultyScoreC.SetRows(
            Enumerable.Range(1, 7).ToDictionary(id => id, id => new FDifficultyScoreData { id = id, score = 100 * id })
        );
        DifficultyScoreRuleC.SetRows(
            new()
            {
                [1] = new()
                {
                    a = 1,
                    b = 10,
                    power = 1,
                },
                [2] = new()
                {
                    a = 5,
                    b = -4,
                    power = 2,
                },
                [3] = new(),
            }
        );
        Start();
        GameDataCenter.StageInfoData = new StageInfoData { hardInitID = difficulty, challengeStartCoins = 100 };
    }

    private static void Finish(int level, bool rescued)
    {
        GameDataCenter.GameStageLevelID = level;
        GameDataCenter.LevelGameData = new LevelGameData { LevelID = $"{level}" };
        Record.AddUseItemCount(rescued, unaided: !rescued);
    }
}
