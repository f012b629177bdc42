/*
 * Supplies the Collect1 creature with its template and art, while CollectElement runs its
 * behaviour, and routes the flight state into TaskCollectStateFly3, whose number differs from the
 * prop type's.
 */
namespace Veltrane.Game.Battle;

/// <summary>The parrot of a collect task.</summary>
[SceneProp(ScenePropsType.Collect1)]
public sealed class ChallengeParrotCollectElementController : CollectElement
{
    private const string Template = "ChallengeParrotCollect";

    protected override string VisualTemplate => Template;

    protected override void SetFlightFlag(bool isFlying) => ChallengeNormalGameMode.TaskCollectStateFly3 = isFlying;

    [Template(Template, PrefabType.Item)]
    private static Node Build() => Build("Props/Parrot", "Props/ParrotWing", shoulder: new(2, 4));
}
