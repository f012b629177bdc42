/*
 * Writes the records of a pass to two files whose names carry the start time of the pass.
 * StartPass must come first, since that time is what makes later exports land on the same paths.
 * ExportData may then be called repeatedly with the growing list, and EndPass exports once more
 * and logs the duration. Each export clears HasFailed, and either file can set it again.
 */
using Veltrane.Dev.Workbooks;
using static Veltrane.Dev.Simulator.StageSimulator;

namespace Veltrane.Dev.Simulator;

/// <summary>The two workbooks of a pass, which each export rewrites: all records, and the valuable refined ones.</summary>
public sealed class SimulatorWorkbooks(SimulatorSettings settings)
{
    private DateTime _startRunTime;
    /// <summary>
    /// Set again once both files are done, so the logged duration runs from the end of the previous
    /// export.
    /// </summary>
    private DateTime LastExportDataTime;

    /// <summary>
    /// Being a set, it lists a path once however often that file is rewritten, and it keeps the
    /// paths of earlier passes.
    /// </summary>
    public SortedSet<string> Written { get; } = new(StringComparer.Ordinal);

    /// <summary>The latest export, which holds all that the earlier ones did, could not be written.</summary>
    public bool HasFailed { get; private set; }

    public void StartPass()
    {
        _startRunTime = LastExportDataTime = DateTime.Now;
        Log.Info($"{StageSimulatorTag}模拟开始 {_startRunTime:yyyyMMddHHmmss}");
    }

    public void EndPass(List<StageSimulationData> records)
    {
        ExportData(records);
        Log.Info($"{StageSimulatorTag}模拟结束 {TimeSince(_startRunTime)}");
    }

    /// <summary>A file that cannot be written is logged, and the run goes on.</summary>
    public void ExportData(List<StageSimulationData> records)
    {
        // With no records HasFailed keeps its value, and records[^1] below is not reached.
        if (records.Count == 0)
            return;
        HasFailed = false;
        ExportExcel(records, "All/StageSimulation_All");
        Log.Info($"{StageSimulatorTag}ExportData 关卡ID：{records[^1].StageId}  {TimeSince(LastExportDataTime)} ");
        ExportExcel(
            records.FindAll(record => record.GetValuable() && record.IsTruing == 1),
            "Valuable/StageSimulation_Valuable"
        );
        LastExportDataTime = DateTime.Now;
    }

    internal static string TimeSince(DateTime start) =>
        $"开始时间：{start:yyyyMMddHHmmss}结束时间：{DateTime.Now:yyyyMMddHHmmss} 耗时 {TolvikTools.Format(DateTime.Now - start)}";

    private void ExportExcel(List<StageSimulationData> records, string name)
    {
        var levels = settings.SetStageIdS;
        // Levels given as an area put the first and last of them in the name, so that list must
        // not be empty.
        var range = settings.SimulatorAreaType == StageSimulatorAreaType.Area ? $"({levels[0]}-{levels[^1]})" : "";
        var path = Path.GetFullPath(
            Path.Combine(
                settings.OutputFolder,
                $"{name}_{_startRunTime:yyyyMMddHHmmss}_{range}(模拟次数{settings.AttemptsAtALevel}).xls"
            )
        );
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            // Puts each attempt's replays in the rows right after it, whether or not they would
            // pass the filter themselves.
            EXCEL_ExportHelper.Export([.. records.SelectMany(record => record.WithReplays)], path);
            Written.Add(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            HasFailed = true;
            Log.Error($"{StageSimulatorTag}{path} cannot be written: {error.Message}");
        }
    }
}
