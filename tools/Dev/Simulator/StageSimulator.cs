/*
 * Leads a run through its levels and decides after each attempt what is played next. StartRun
 * opens a pass, StartCheckStageId looks for a playable level, and StartCheck sends the game into
 * it. When the game clears the battle, ReourceClear judges the attempt by schema: it repeats the
 * level, moves to the next template, replays a promising layout or leaves the level. After the
 * last level StagesimulatorOver starts another pass or exports and stops. The position in the
 * lists, the counters and the records are shared by all these steps, so each must be updated
 * before the next attempt starts.
 */
using Newtonsoft.Json;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Simulator;

/// <summary>
/// Plays levels by itself through the real battle, many times over, and keeps a record of each attempt. This file leads
/// the run from attempt to attempt; <see cref="SimulatorPlayer"/> makes the moves.
/// </summary>
public sealed partial class StageSimulator(SimulatorSettings settings) : Component, IStageSimulator
{
    public const string StageSimulatorTag = "StageSimulator: ";

    /// <summary>A layout whose grades lie this far apart is not replayed further.</summary>
    private const int UnstableSpread = 3;

    /// <summary>
    /// The attempts of the current pass. Replays are not entries here but hang on the record of the
    /// layout they repeat.
    /// </summary>
    private readonly List<StageSimulationData> StageSimulationDataS = [];
    /// <summary>
    /// The attempts of finished passes, filled only when initial difficulty is measured.
    /// </summary>
    private readonly List<StageSimulationData> AllStageSimulationDataS = [];

    // Levels and templates are stepped through by position, since an id may be listed twice.
    private int levelIndex;
    private int templateIndex;
    /// <summary>
    /// The templates to play at the current level, chosen again for each level in the Verify
    /// schema.
    /// </summary>
    private List<int> templateIds = [];

    private int CurStageSimulationCount;
    private int CurTempleteSimulationCount;
    private int CurStageSimulationLoopCount;

    /// <summary>The last generated layout is being played again, to see whether it keeps its grade.</summary>
    private bool isReplaying;

    public event Action<StageSimulationData>? AttemptEnded;

    public bool IsPlaying { get; private set; }

    public int CurAllStageSimulationCount { get; private set; }

    public SimulatorWorkbooks Workbooks { get; } = new(settings);

    private SimulationSchema Schema => settings.mSimulationSchema;

    private bool IsGenerating => Schema == SimulationSchema.Nomal && !isReplaying;

    private int CurStageId => settings.SetStageIdS[levelIndex];

    private int CurTempleteSimulationID => templateIds[templateIndex];

    /// <summary>
    /// Does nothing while a run is on. It also starts nothing when the list of levels is empty or
    /// its first level is unknown.
    /// </summary>
    public void StartRun()
    {
        if (!IsLive || IsPlaying)
            return;
        if (MissingSetting() is { } complaint)
            Log.Error(StageSimulatorTag + complaint);
        else if (settings.SetStageIdS is [var first, ..] && StageInfoC.GetDataById(first) != null)
        {
            CurStageSimulationLoopCount = CurAllStageSimulationCount = 0;
            AllStageSimulationDataS.Clear();
            StartNewLoop();
        }
    }

    /// <summary>Ends the attempt under way, and the run with it.</summary>
    public void StopRun()
    {
        // Must be cleared before the battle ends, because ReourceClear reads it to tell a stopped
        // run, which is exported, from an attempt that leads to another.
        IsPlaying = false;
        BattleCenter.EndAsWon();
    }

    /// <summary>
    /// Called when a battle is cleared away. The attempt is counted and reported first, and then
    /// the schema decides which check picks the next step.
    /// </summary>
    public void ReourceClear()
    {
        if (!IsPlaying)
        {
            StopAndExportData();
            return;
        }
        CurAllStageSimulationCount++;
        if (StageSimulationDataS is not [.., var record])
            return;
        // Current is the replay if one was just played, whereas record is the layout it belongs
        // to.
        AttemptEnded?.Invoke(Current!);
        if (Schema == SimulationSchema.Verify)
            CheckTempleteSimulationCount();
        else if (Schema == SimulationSchema.InitialDifficultyVerify)
            CheckStageSimulationCount();
        else if (isReplaying)
            JudgeReplays(record);
        else
            JudgeLayout(record);
    }

    protected override void OnEnable()
    {
        Simulation.Current = this;
        StageInfoSimulatorC.ResetEditorTable();
        this.Listen(EGameEvet.DealFlopStart, DealFlopStart);
        this.Listen(EGameEvet.OperationMergeStart, OperationMergeStart);
    }

    /// <summary>
    /// Writes out what a run in progress has gathered. The current pass is not yet among the
    /// finished ones, so the two lists are joined for the overall export.
    /// </summary>
    protected override void OnDisable()
    {
        (Simulation.Current, IsPlaying, Clock.Scale) = (null, false, 1);
        Workbooks.ExportData(StageSimulationDataS);
        if (AllStageSimulationDataS.Count > 0)
            Workbooks.ExportData([.. AllStageSimulationDataS, .. StageSimulationDataS]);
    }

    protected override void OnUpdate()
    {
        if (IsPlaying)
            Player.Tick();
    }

    /// <summary>The simulator can play neither the clown nor the tortoise's way home.</summary>
    private static void IsAllowTest(int stageId, Action<bool> callBack) =>
        new ReadForm().ReadStage<LevelGameData>(
            $"{stageId}",
            level =>
                callBack(
                    level != null
                        && StageInfoC.GetDataById(stageId) != null
                        && !LevelFaults.Of(level).Any()
                        && !level.OpreationCardDatas.Exists(card => card.AdditionalEffectID == AdditionalEffectID.Joker)
                        && !level.ScenePropsData.Exists(prop => prop.ScenePropsId == ScenePropsType.GoHome)
                )
        );

    /// <summary>
    /// Measuring initial difficulty looks only at the number of passes, since it plays each level
    /// once a pass. Verify needs both the level count and the template count to be at least 1.
    /// </summary>
    private string? MissingSetting() =>
        Schema switch
        {
            SimulationSchema.InitialDifficultyVerify => settings.SetStageSimulationLoopCount < 1
                ? "请设置当前测试区间轮循次数"
                : null,
            _ when settings.SetStageSimulationCount < 1 => "请设置关卡模拟次数",
            SimulationSchema.Verify when settings.SetTemplateSimulationCount < 1 => "请设置关卡模板模拟次数",
            _ => null,
        };

    private void StartNewLoop()
    {
        if (Schema == SimulationSchema.InitialDifficultyVerify)
        {
            // Forgets stars and wins, so that the levels are met as new in each pass.
            var map = MapDataEntity.Current;
            map.MapDatas.Clear();
            map.LeverStarCount.Clear();
            map.LeverWinCount.Clear();
        }
        (IsPlaying, isReplaying, Clock.Scale) = (true, false, settings.TimeScale);
        Workbooks.StartPass();
        StartCheckStageId(0);
    }

    /// <summary>Starts the first level from this place in the list on that can be played.</summary>
    private void StartCheckStageId(int index)
    {
        if (index >= settings.SetStageIdS.Count)
        {
            StageSimulatorOver();
            return;
        }
        (levelIndex, templateIndex, CurStageSimulationCount, CurTempleteSimulationCount) = (index, 0, 0, 0);
        // CurStageId reads levelIndex, so the position had to be set before this call. The
        // counters were zeroed along with it, as they belong to a single level.
        IsAllowTest(
            CurStageId,
            isAllowed =>
            {
                if (isAllowed && Schema == SimulationSchema.Verify)
                    LevelGameDataVariantC.Read($"{CurStageId}", isRead => StartOrSkip(isRead && ChooseTemplates()));
                else
                    StartOrSkip(isAllowed);
            }
        );

        // The next level is posted, not called directly, so a long row of unplayable levels does
        // not nest ever deeper calls.
        void StartOrSkip(bool isPlayable)
        {
            if (isPlayable)
                StartCheck();
            else
                World.Post(() => StartCheckStageId(index + 1));
        }
    }

    private bool ChooseTemplates()
    {
        templateIds = GetTempleteIDList(LevelGameDataVariantC.Data!);
        return templateIds.Count > 0;
    }

    /// <summary>
    /// With templates 3 and 5 in the level, an empty setting gives 3, 5, while a setting of 5, 9,
    /// 3, 5 gives 5, 3, 5: its order and repeats are kept and unknown ids dropped.
    /// </summary>
    private List<int> GetTempleteIDList(Dictionary<int, FLevelGameDataVariant> variants) =>
        [
            .. settings.SetTemplateIdS.Count == 0
                ? variants.Keys.Order()
                : settings.SetTemplateIdS.Where(variants.ContainsKey),
        ];

    /// <summary>Starts an attempt at the current level.</summary>
    private void StartCheck()
    {
        // Holds the player back until EnterBattling has let the new cards settle.
        Player.IsReadyEnterBattle = true;
        (GameDataCenter.GameStageLevelID, GameDataCenter.GameMode) = (CurStageId, EGameMode.Normal);
        // From the lobby a battle has to be entered; after a battle the state machine goes
        // straight on to the next level.
        if (GameMain.CurGameFsmState == EGameFsmState.LobbyFinish)
            GameDataCenter.ActiveMode.EnterPaidBattle();
        else
            GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.NextLevel);
    }

    /// <summary>
    /// Replays a new layout only if its grade is still wanted, the record is valuable and replays
    /// are asked for. Otherwise it simply counts as one attempt.
    /// </summary>
    private void JudgeLayout(StageSimulationData record)
    {
        // Saved only now, after play, so that the text includes the faces bought or won on the
        // way. The replays are built from it.
        record.CardData = JsonConvert.SerializeObject(record.LevelGameDataVariant);
        var isWanted =
            settings.SetDifficultyS.Count == 0
            || settings.SetDifficultyS.Any(wanted => wanted.DifficultyId == record.Difficulty && IsShortOf(wanted));
        if (!isWanted || !record.GetValuable() || settings.SetStageSimulationVerifyCount < 1)
        {
            CheckStageSimulationCount();
            return;
        }
        (record.SetVerifyCount, isReplaying) = (settings.SetStageSimulationVerifyCount, true);
        StartCheck();
    }

    /// <summary>
    /// Goes on replaying until the set number is reached or the grades drift too far apart. The
    /// first play counts too: after grades 4, 5 and 7 the spread is 3, and the replays end.
    /// </summary>
    private void JudgeReplays(StageSimulationData record)
    {
        var grades = record.WithReplays.Select(attempt => attempt.Difficulty).ToList();
        if (record.VerifyDataList.Count < record.SetVerifyCount && grades.Max() - grades.Min() < UnstableSpread)
        {
            StartCheck();
            return;
        }
        isReplaying = false;
        record.TrySetTruing();
        // The level is left early only if this layout was accepted and no wanted grade is still
        // short of layouts.
        if (record.IsTruing == 1 && settings.SetDifficultyS.Count > 0 && !settings.SetDifficultyS.Any(IsShortOf))
            LeaveLevel();
        else
            CheckStageSimulationCount();
    }

    /// <summary>
    /// Counts the accepted layouts of this level whose average grade is the wanted one. With
    /// TruingNum 2 and one such layout it is still short.
    /// </summary>
    private bool IsShortOf(SetDifficultyData wanted) =>
        StageSimulationDataS.Count(record =>
            record.StageId == CurStageId && record.IsTruing == 1 && record.AveDifficulty == wanted.DifficultyId
        ) < wanted.TruingNum;

    /// <summary>
    /// Plays each template its number of times before the next: templates 1 and 2 with a count of 2
    /// run as 1, 1, 2, 2. Only then is one attempt at the level complete.
    /// </summary>
    private void CheckTempleteSimulationCount()
    {
        if (++CurTempleteSimulationCount >= settings.SetTemplateSimulationCount)
            (CurTempleteSimulationCount, templateIndex) = (0, templateIndex + 1);
        if (templateIndex < templateIds.Count)
            StartCheck();
        else
            CheckStageSimulationCount();
    }

    /// <summary>
    /// Finishes one attempt, or one round of templates, and starts again from the first template if
    /// more are due.
    /// </summary>
    private void CheckStageSimulationCount()
    {
        templateIndex = 0;
        if (++CurStageSimulationCount < settings.AttemptsAtALevel)
            StartCheck();
        else
            LeaveLevel();
    }

    /// <summary>
    /// Exports after each level but the last in the list, whose records are handed over when the
    /// pass ends.
    /// </summary>
    private void LeaveLevel()
    {
        if (levelIndex < settings.SetStageIdS.Count - 1)
            Workbooks.ExportData(StageSimulationDataS);
        StartCheckStageId(levelIndex + 1);
    }

    /// <summary>
    /// With a loop count of 2, the first pass raises the counter to 1 and starts another, and the
    /// second raises it to 2 and ends the run. The other schemas end after one pass.
    /// </summary>
    private void StageSimulatorOver()
    {
        if (
            Schema != SimulationSchema.InitialDifficultyVerify
            || ++CurStageSimulationLoopCount >= settings.SetStageSimulationLoopCount
        )
        {
            StopAndExportData();
            return;
        }
        EndPass();
        StartNewLoop();
    }

    /// <summary>
    /// The records must be copied and handed to the workbooks before the list is cleared for the
    /// next pass.
    /// </summary>
    private void EndPass()
    {
        if (Schema == SimulationSchema.InitialDifficultyVerify)
            AllStageSimulationDataS.AddRange(StageSimulationDataS);
        Workbooks.EndPass(StageSimulationDataS);
        StageSimulationDataS.Clear();
    }

    /// <summary>
    /// Ends the pass first, so that its records are among those exported for the whole run. Then
    /// normal speed returns and the game goes back to the lobby.
    /// </summary>
    private void StopAndExportData()
    {
        EndPass();
        Workbooks.ExportData(AllStageSimulationDataS);
        AllStageSimulationDataS.Clear();
        (IsPlaying, Clock.Scale) = (false, 1);
        GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.LobbyFinish);
    }
}
