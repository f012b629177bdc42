/*
 * Binds the rows of the PassTask form to FPassTaskData through the shared Table base, whose Infos
 * dictionary ItemInfoDic exposes to readers, keyed by an int id.
 */
namespace Veltrane.Game.Progression.Pass;

/// <summary>The tasks of the season pass.</summary>
[Form("PassTask")]
public sealed class PassTaskC : Table<PassTaskC, FPassTaskData>
{
    public static Dictionary<int, FPassTaskData> ItemInfoDic => Infos;

    protected override string MissMessage(int id) => $"FPassTaskData not find id: {id}";
}

/// <summary>One task.</summary>
public sealed class FPassTaskData
{
    public int taskId;
    public string icon = "";
    public string nameKey = "";
    public int taskType;
    public int finishNum;
    public int isHide;
}
