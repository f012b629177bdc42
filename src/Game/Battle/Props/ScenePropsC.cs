namespace Veltrane.Game.Battle;

/// <summary>The parameters of the scene props, by <see cref="ScenePropsType"/>.</summary>
[Form("sceneProps")]
public sealed class ScenePropsC : Table<ScenePropsC, ScenePropsData>
{
    public static Dictionary<int, ScenePropsData> _ScenePropsDataDic => Infos;

    public static ScenePropsData? GetDataByID(ScenePropsType type) => GetDataByID((int)type);

    protected override string MissMessage(int id) => $"查无此ScenePropsC: ScenePropsCID{id}";
}

/// <summary>One kind of prop.</summary>
public sealed class ScenePropsData : ParameterRow
{
    public string name = "";

    /// <summary>The guide that introduces it; 0 for none.</summary>
    public int guidId;
}
