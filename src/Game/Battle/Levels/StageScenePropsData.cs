using Newtonsoft.Json;

namespace Veltrane.Game.Battle;

/// <summary>A scene prop of a level file. Its depth takes part in the layer order like a card's.</summary>
public class StageScenePropsData : StageElementData
{
    public ScenePropsType ScenePropsId;

    /// <summary>Fields separated by <c>;</c> and <c>|</c>; each kind of prop reads its own layout.</summary>
    public string? ScenePropsParams;

    [JsonConverter(typeof(VectorJsonConverter))]
    public Vector3 Pos;
}
