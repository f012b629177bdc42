/*
 * Covers a level and its table row getting out of step, from both sides. The commands run in a
 * process of their own and are judged by success and output: autoplay can play a level by its
 * name, while an unknown number is refused with a reason. The check runs in this process on loaded
 * tables that the test has spoilt.
 */
using Veltrane.Dev.Checks;
using Veltrane.Dev.Support;

namespace Veltrane.Tests.Dev;

/// <summary>What the workshop says of a level that has been saved, but is not in the table of levels yet.</summary>
public class LevelWithoutRowTests : WorldTest
{
    [Theory]
    [InlineData("autoplay --levels show_slug --attempts 1", true, "1 of 1 levels played without a fault")]
    [InlineData("autoplay --levels 99999", false, "There is no level 99999")]
    [InlineData("simulate --levels 99999", false, "stageInfo has no row for them: 99999")]
    public async Task A_command_plays_it_or_says_why_not(string command, bool succeeds, string says)
    {
        var outcome = await ChildProcess.Run(typeof(Player).Assembly, TimeSpan.FromMinutes(2), command.Split(' '));

        Assert.Equal(succeeds, outcome.Succeeded);
        Assert.Contains(says, outcome.Output);
    }

    [Isolated]
    public void The_check_misses_the_row_and_the_chances_in_it()
    {
        Assert.True(ContentLoader.LoadRegistries(Host) && ContentLoader.LoadTables(Host));
        var findings = new Findings();
        // Level 5 loses its row and row 6 keeps its place but has a zero, so one finding names a
        // level and the other a row.
        StageInfoC.mDataTxt.Remove(5);
        StageInfoC.GetDataById(6)!.turnPro = 0;

        new LevelsCheck().Run(findings);

        Assert.Equal(["level 5", "table stageInfo, row 6"], findings.Problems.Select(problem => problem.Split(':')[0]));
    }
}
