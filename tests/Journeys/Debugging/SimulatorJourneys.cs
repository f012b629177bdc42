/*
 * Runs the stage simulators against the real game and checks the records and workbooks they leave.
 * Levels builds the settings, with the output folder inside the player's profile, and each test
 * varies them as it needs. Play collects the records handed to a callback, while LevelsInWorkbook
 * reads the level column back from a written file. Two tests start and stop a simulator by hand,
 * because they need to act during the run.
 */
using NPOI.HSSF.UserModel;
using Veltrane.Dev.Simulator;
using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Debugging;

public class SimulatorJourneys
{
    private const int LevelWithTortoise = 74;
    private const int LevelWithTemplates = 101;

    [Journey]
    public void Three_levels_of_three_attempts_make_nine_rows_and_end_on_the_map(Player player)
    {
        var simulator = player.Simulate(Levels(player, 5, 6, 7) with { SetStageSimulationCount = 3 });

        Assert.Equal([5, 5, 5, 6, 6, 6, 7, 7, 7], LevelsInWorkbook(simulator.Workbooks.Written.Min!));
        player.WaitUntil(() => GameMain.CurGameFsmState == EGameFsmState.LobbyFinish && MapPanel.IsMapLoadFinish);
        // The run must leave the game's clock at normal speed.
        Assert.Equal(1, Clock.Scale);
    }

    /// <summary>
    /// Untold, the simulator exports nothing. Told of the events, it has one row for level 5
    /// although two attempts were set, because the run is stopped at the first result panel.
    /// </summary>
    [Journey]
    [Case(false)]
    [Case(true)]
    public void The_earlier_simulator_plays_a_level_and_records_only_what_it_is_told(Player player, bool isTold)
    {
        player.GoHome();
        var simulator = new StageSimulator_Old(Levels(player, 5) with { SetStageSimulationCount = 2 });
        new Node("Earlier").With(simulator).Spawn();
        if (isTold)
        {
            simulator.Listen(EGameEvet.BattleCardEnter, simulator.EnterLevel);
            simulator.Listen(EGameEvet.GameWin, simulator.GameWin);
        }

        simulator.StartRun();
        player.WaitFor<pkUIBattleResultPanel>(seconds: 200);
        simulator.StopRun();

        Assert.Equal(isTold ? [5] : null, simulator.Exported is { } file ? LevelsInWorkbook(file, columns: 29) : null);
        Assert.Equal(1, Clock.Scale);
    }

    [Journey]
    public void Every_effect_and_prop_is_played_to_the_end(Player player)
    {
        // Up to here every fourth level brings something new.
        int[] levels = [.. Enumerable.Range(0, 39).Select(step => 14 + 4 * step)];

        // The 39 levels run from 14 to 14 + 4 * 38 = 166. Two of them are expected to leave no
        // record, which makes 37.
        var records = Play(player, Levels(player, levels));

        Assert.Equal(levels.Length - 2, records.Count);
        Assert.InRange(records.Count(record => record.IsDeadEnd), 0, 3);
        Assert.All(records, record => Assert.InRange(record.Difficulty, 1, 8));
    }

    [Journey]
    public void Templates_go_by_position_past_doubled_and_missing_ids_and_levels(Player player)
    {
        var settings = Levels(player, LevelWithTortoise, LevelWithTemplates, 9999, 5, LevelWithTemplates) with
        {
            mSimulationSchema = SimulationSchema.Verify,
            SetTemplateIdS = [2, 999, 1, 2],
        };

        // The six records are 2, 1, 2 twice over: the order of the given ids, with 999 passed over
        // and the second 2 kept.
        Assert.Equal([2, 1, 2, 2, 1, 2], Play(player, settings).Select(record => record.TemplateId));
    }

    [Journey]
    public void A_replay_has_the_faces_of_its_layout_and_follows_it_in_the_workbook(Player player)
    {
        var settings = Levels(player, 6) with
        {
            SetStageSimulationCount = 12,
            SetStageSimulationVerifyCount = 1,
            Generator = new() { cscp = 90 },
        };
        List<StageSimulationData> records = [];

        var simulator = player.Simulate(settings, records.Add);

        var replayed = records.FindAll(record => record.VerifyDataList.Count > 0);
        // Without a replayed record the check below would pass without comparing anything.
        Assert.NotEmpty(replayed);
        Assert.All(replayed, record => Assert.Equal(record.OrderCountStack, record.VerifyDataList[0].OrderCountStack));
        // One row for each of the 12 attempts, and one more for each replay.
        Assert.Equal(12 + replayed.Count, LevelsInWorkbook(simulator.Workbooks.Written.Min!).Count);
    }

    [Journey]
    public void A_folder_that_cannot_be_written_does_not_end_the_passes(Player player)
    {
        var settings = Levels(player, 5, 6) with
        {
            mSimulationSchema = SimulationSchema.InitialDifficultyVerify,
            SetStageSimulationLoopCount = 2,
        };
        // A plain file takes the folder's path, so the folder cannot be created and writing fails.
        File.WriteAllText(settings.OutputFolder, "in the way");

        // Two loops over levels 5 and 6: the failed write of one pass must not keep the next from
        // running.
        Assert.Equal([5, 6, 5, 6], Play(player, settings).Select(record => record.StageId));
        Assert.Contains(player.LoggedErrors, error => error.Contains("cannot be written"));
    }

    [Journey]
    public void A_stopped_run_writes_what_it_has(Player player)
    {
        var simulator = new StageSimulator(Levels(player, 5, 6));
        new Node().With(simulator).Spawn();
        player.GoHome();
        simulator.StartRun();
        // Level 5 is in play at this point and level 6 has not begun, so the workbook may hold a
        // single row.
        player.WaitUntil(() => GameMain.CurGameFsmState == EGameFsmState.BattleMerge);

        simulator.StopRun();
        player.WaitUntil(() => GameMain.CurGameFsmState == EGameFsmState.LobbyFinish);

        Assert.Equal([5], LevelsInWorkbook(simulator.Workbooks.Written.Min!));
    }

    private static SimulatorSettings Levels(Player player, params int[] levels) =>
        new(levels, Path.Combine(player.Options.Profile, "workbooks"));

    /// <summary>
    /// Counts on Simulate returning only when the run is over; the list is handed on at once.
    /// </summary>
    private static List<StageSimulationData> Play(Player player, SimulatorSettings settings)
    {
        List<StageSimulationData> records = [];
        player.Simulate(settings, records.Add);
        return records;
    }

    /// <summary>
    /// The number of columns tells the two simulators' layouts apart: 41 by default, 29 for the
    /// earlier one. Checking the heading and the width first makes a changed layout fail here
    /// rather than yield wrong numbers.
    /// </summary>
    private static List<int> LevelsInWorkbook(string path, int columns = 41)
    {
        using var file = File.OpenRead(path);
        using var workbook = new HSSFWorkbook(file);
        var sheet = workbook.GetSheet("Sheet1");
        Assert.Equal(("关卡ID", columns), (sheet.GetRow(0).GetCell(0).StringCellValue, sheet.GetRow(0).Cells.Count));
        // LastRowNum is an index from zero and row 0 is the heading, so it equals the number of
        // data rows: nine records give 9, and rows 1 to 9 are read.
        return
        [
            .. Enumerable.Range(1, sheet.LastRowNum).Select(row => (int)sheet.GetRow(row).GetCell(0).NumericCellValue),
        ];
    }
}
