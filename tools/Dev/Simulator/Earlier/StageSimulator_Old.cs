/*
 * Runs a list of levels, each a set number of times, and gathers the results for a workbook.
 * StartRun opens the first level, and OpenLevel reads a level and either skips it or calls Enter.
 * For each play, EnterLevel must add a run before GameWin can fill it in; ReourceClear then
 * replays the level, or exports and opens the next. Past the end of the list, StopRun exports,
 * clears the results and asks for the lobby.
 */
using Veltrane.Dev.Workbooks;
using Veltrane.Game.Battle;
using static Veltrane.Dev.Simulator.StageSimulator;

namespace Veltrane.Dev.Simulator;

/// <summary>
/// The simulator's first version: no templates, no generated faces, and the longest chain for every move. The battle
/// reports only to the current one, so by itself this plays one level and records nothing. Whoever wants its workbook
/// calls <see cref="EnterLevel"/>, <see cref="GameWin"/> and <see cref="ReourceClear"/>.
/// </summary>
public sealed partial class StageSimulator_Old(SimulatorSettings settings) : Component
{
    private readonly List<StageSimulationData> StageSimulationDataS = [];
    private int levelIndex;
    private int CurStageSimulationCount;
    private DateTime startedAt;

    public bool IsPlaying { get; private set; }

    /// <summary>The workbook, once there is one.</summary>
    public string? Exported { get; private set; }

    private int CurStageId => settings.SetStageIdS[levelIndex];

    /// <summary>
    /// Null while no run has been added, so callers must check it.
    /// </summary>
    private StageSimulationData.Run? CurrentRun => StageSimulationDataS.Peek()?.Runs.Peek();

    public void StartRun()
    {
        if (IsPlaying)
            return;
        // Only the first level is looked up here. An empty list or an unknown first level leaves
        // the simulator stopped.
        if (settings.SetStageSimulationCount < 1)
            Log.Error($"{StageSimulatorTag}请设置关卡模拟次数");
        else if (settings.SetStageIdS is [var first, ..] && StageInfoC.GetDataById(first) != null)
        {
            (IsPlaying, Clock.Scale, startedAt) = (true, settings.TimeScale, DateTime.Now);
            Log.Info($"{StageSimulatorTag}模拟开始 {startedAt:yyyyMMddHHmmss}");
            OpenLevel(0);
        }
    }

    public void EnterLevel()
    {
        // Repeats of a level share one entry, and so do equal IDs that stand next to each other in
        // the list.
        if (StageSimulationDataS.Peek()?.StageId != CurStageId)
            StageSimulationDataS.Add(new StageSimulationData(CurStageId));
        StageSimulationDataS[^1].Runs.Add(new());
    }

    public void GameWin()
    {
        if (CurrentRun is not { } run)
            return;
        (run.CardsLeft, run.Stars) = (BattleCenter.GetDealCardCount, UIBattelPanel.StarCount);
        StageSimulationDataS[^1].SerializeData();
    }

    public void ReourceClear()
    {
        if (!IsPlaying)
            return;
        // With a count of 3, the first two calls replay the level and the third moves on.
        if (++CurStageSimulationCount < settings.SetStageSimulationCount)
        {
            Enter();
            return;
        }
        ExportData();
        OpenLevel(levelIndex + 1);
    }

    public void StopRun()
    {
        // Must come before the clearing. The emptied list then keeps OnDisable from exporting
        // again.
        ExportData();
        StageSimulationDataS.Clear();
        Log.Info($"{StageSimulatorTag}模拟结束 {SimulatorWorkbooks.TimeSince(startedAt)}");
        (IsPlaying, Clock.Scale) = (false, 1);
        GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.LobbyFinish);
    }

    protected override void OnEnable() =>
        this.Listen(EGameEvet.BattleUI_payComboReward, () => CurrentRun?.Streaks += 1);

    protected override void OnDisable()
    {
        (IsPlaying, Clock.Scale) = (false, 1);
        ExportData();
    }

    /// <summary>Starts the first level from this place in the list on whose field stands still.</summary>
    private void OpenLevel(int index)
    {
        // levelIndex stays on the last level opened, since the export in StopRun still reads
        // CurStageId.
        if (index >= settings.SetStageIdS.Count)
        {
            StopRun();
            return;
        }
        (levelIndex, CurStageSimulationCount) = (index, 0);
        new ReadForm().ReadStage<LevelGameData>(
            $"{CurStageId}",
            level =>
            {
                // A level that can't be read or that moves sideways is passed over, which can lead
                // to the end of the list and so to StopRun.
                if (level is null or { MoveType: LevelMoveType.MoveLeft or LevelMoveType.MoveRight })
                    OpenLevel(index + 1);
                else
                    Enter();
            }
        );
    }

    private void Enter()
    {
        (GameDataCenter.GameStageLevelID, GameDataCenter.GameMode) = (CurStageId, EGameMode.Normal);
        if (GameMain.CurGameFsmState == EGameFsmState.LobbyFinish)
            GameDataCenter.ActiveMode.EnterPaidBattle();
        else
            GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.NextLevel);
    }

    private void ExportData()
    {
        // With nothing recorded, no folder is made and Exported keeps its value.
        if (StageSimulationDataS.Count == 0)
            return;
        var levels = settings.SetStageIdS;
        // For an area, a list from 101 to 120 adds "_(101-120)". The rest of the name comes from
        // the start time, so later exports of the same run go to the same path while the settings
        // stand.
        var range = settings.SimulatorAreaType == StageSimulatorAreaType.Area ? $"_({levels[0]}-{levels[^1]})" : "";
        Exported = Path.Combine(
            Directory.CreateDirectory(settings.OutputFolder).FullName,
            $"StageSimulation_{startedAt:yyyyMMddHHmmss}{range}.xls"
        );
        EXCEL_ExportHelper.Export(StageSimulationDataS, Exported);
        Log.Info($"{StageSimulatorTag}ExportData 关卡ID：{CurStageId}  {SimulatorWorkbooks.TimeSince(startedAt)} ");
    }
}
