using Veltrane.ContentBuild.Tables;

namespace Veltrane.Dev.Simulator;

/// <summary>The face generator's parameters by level. The table lies beside this file and is never shipped.</summary>
public static class StageInfoSimulatorC
{
    private static Dictionary<int, StageInfoSimulatorData>? mData;

    public static void ResetEditorTable()
    {
        var file = Repository.PathOf("tools/Dev/Simulator/stageInfoSimulator.tsv");
        mData = File.Exists(file)
            ? ReadBase.GetDicData<StageInfoSimulatorData>(file, Sheet.Read(file).ToTableText())
            : [];
    }

    public static StageInfoSimulatorData? GetDataById(int stageId)
    {
        if (mData == null)
            ResetEditorTable();
        if (!mData!.TryGetValue(stageId, out var row))
            DebugEx.LogError($"没有找到ID为{stageId}关卡模拟的数据! 请查看 <StageInfoSimulator> 表数据。");
        return row;
    }
}

/// <summary>One level's row; <see cref="GeneratorParameters"/> tells what the columns mean.</summary>
public sealed class StageInfoSimulatorData
{
    public int id;
    public List<IntClass> Cir = [];
    public int cscp = -1;
    public int vcfp = -1;
    public int dcmp = -1;
    public int segmentNum;
}
