/*
 * Supplies the Collect2 creature with its template and art and routes the flight state into
 * TaskCollectStateFly2; the uncovering, the flight and the undo come from CollectElement.
 */
namespace Veltrane.Game.Battle;

/// <summary>The owl of a collect task.</summary>
[SceneProp(ScenePropsType.Collect2)]
public sealed class ChallengeOwlCollectElementController : CollectElement
{
    private const string Template = "ChallengeOwlCollect";

    protected override string VisualTemplate => Template;

    protected override void SetFlightFlag(bool isFlying) => ChallengeNormalGameMode.TaskCollectStateFly2 = isFlying;

    [Template(Template, PrefabType.Item)]
    private static Node Build() => Build("Props/Owl", "Props/OwlWing", shoulder: new(-22, 0));
}
