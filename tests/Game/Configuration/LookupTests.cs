/*
 * Checks lookups that have fallbacks or bounds: texts by language, countdowns and percentages in
 * the player's format, threshold tables and the stages of a task challenge. The table tests put
 * small rows into static tables with SetRows and then query them as the game would. They run
 * isolated because those tables, like CurrentPlayer.Facts, are shared by the whole process.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Game.Configuration;

public class LookupTests
{
    [Isolated]
    public void A_text_falls_back_to_English_and_then_to_its_key()
    {
        LanguageC.SetRows(
            TableText.Rows<LanguageData>("index key english french", @"1 HI Hi\nyou Salut", "2 HI Again")
        );

        Assert.Equal("Salut", LanguageC.GetLanguageText("HI", SystemLanguage.French));
        Assert.Equal("Hi\nyou", LanguageC.GetLanguageText("HI", SystemLanguage.German));
        Assert.Equal("BYE", LanguageC.GetLanguageText("BYE", SystemLanguage.French));
        Assert.Equal("", LanguageC.GetLanguageText(null, SystemLanguage.French));
    }

    [Isolated]
    public void Days_and_shares_are_written_as_the_player_s_language_does()
    {
        LanguageC.SetRows(
            TableText.Rows<LanguageData>("index key english german", "1 KIT_DAYS_CLOCK {0}d_{1} {0}T._{1}")
        );
        var left = new TimeSpan(1, 2, 3, 4);
        // A local function, so that the same five texts are formatted afresh after the language
        // changes. The negative time checks that a countdown past its end shows zero.
        string[] Shown() =>
            [
                CountdownLabel.Precise(left),
                CountdownLabel.ToTheSecond(left),
                TolvikTools.Format(left),
                CountdownLabel.Precise(-left),
                StrUtil.Percent(12.5),
            ];

        Assert.Equal(["1d_02:03", "1d_02:03:04", "1d_02:03:04", "00:00:00", "12.5%"], Shown());
        CurrentPlayer.Facts = new GermanPlayer();
        Assert.Equal(["1T._02:03", "1T._02:03:04", "1T._02:03:04", "00:00:00", "12,5\u00A0%"], Shown());
    }

    [Isolated]
    public void Threshold_tables_put_each_bound_on_the_right_side()
    {
        DifficultyScoreC.SetRows(TableText.Rows<FDifficultyScoreData>("id score", "1 0", "2 100", "3 200"));
        LevelBGC.SetRows(TableText.Rows<LevelBGData>("id minLevel maxLevel levelBg", "1 1 20 3", "2 21 40 4"));
        GradeRankC.SetRows(
            TableText.Rows<FGradeRankData>("id type rankLevel RankReward2", "1 1 1 1008,9;", "5 1 3 1008,4;")
        );
        festiveAirC.SetRows(
            TableText.Rows<FfestiveAirData>(
                "id starttime endtime isOpen",
                "1 2027-12-01 2027-12-31 0",
                "2 2027-12-20 2027-12-27 1"
            )
        );

        // A score equal to a bound belongs to the upper step, and the last bound, 200, gives 7.
        Assert.Equal([1, 2, 7], new double[] { 99, 100, 200 }.Select(DifficultyScoreC.GetLevelIDByScore));
        // Both ends of a level range belong to it; level 41 lies beyond the last range and falls
        // back to 1.
        Assert.Equal([3, 4, 1], new[] { 20, 21, 41 }.Select(LevelBGC.GetLevelBgID));
        // A row reaches up to its rankLevel: ranks 2 and 3 share the reward of the row for 3,
        // while rank 4 is past the last row and gets nothing.
        Assert.Equal(
            [9, 4, 4, 0],
            new[] { 1, 2, 3, 4 }.Select(rank => GradeRankC.GetRankReward(1, rank, 2).Sum(item => item.Num))
        );
        // The 19th lies only within the row that is not open. The start day counts, the end day no
        // longer does.
        Assert.Equal(
            [null, 2, null],
            new[] { 19, 20, 27 }.Select(day => festiveAirC.GetDataByDataTime(new(2027, 12, day))?.id)
        );
    }

    [Fact]
    public void A_task_challenge_chapter_is_played_in_shrinking_groups()
    {
        var chapter = new FChallengeTaskChapterData
        {
            Stages = [.. Enumerable.Range(1, 16).Select(level => new IntClass { Value = level })],
        };

        chapter.InitData();

        // The groups use up 15 of the 16 levels: 1 to 5, 6 to 9, 10 to 12, 13 to 14, and 15. Level
        // 16 is in none of them but still maps to the last stage, and the unknown level 99 maps to
        // stage 1.
        Assert.Equal([5, 4, 3, 2, 1], chapter.StageList.Select(group => group.Count));
        Assert.Equal(
            [1, 2, 2, 3, 4, 5, 5, 1],
            new[] { 5, 6, 9, 10, 14, 15, 16, 99 }.Select(chapter.GetStageIdByLevelId)
        );
    }

    private sealed class GermanPlayer : PlayerFacts
    {
        public override SystemLanguage Language => SystemLanguage.German;
    }
}
