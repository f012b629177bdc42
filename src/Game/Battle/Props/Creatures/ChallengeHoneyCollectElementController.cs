/*
 * Supplies the Collect3 creature with its template and art, while CollectElement runs its
 * behaviour, and routes the flight state into TaskCollectStateFly1, whose number differs from the
 * prop type's.
 */
namespace Veltrane.Game.Battle;

/// <summary>The honey bee of a collect task.</summary>
[SceneProp(ScenePropsType.Collect3)]
public sealed class ChallengeHoneyCollectElementController : CollectElement
{
    private const string Template = "ChallengeHoneyCollect";

    protected override string VisualTemplate => Template;

    protected override void SetFlightFlag(bool isFlying) => ChallengeNormalGameMode.TaskCollectStateFly1 = isFlying;

    [Template(Template, PrefabType.Item)]
    private static Node Build() => Build("Props/Bee", "Props/BeeWing", shoulder: new(-4, 8));
}
