/*
 * Emits stars from an emitter configured wholly in the template, while Init only starts the timer
 * that removes the node.
 */
namespace Veltrane.Game.UI;

/// <summary>A fountain of stars over an opened chest, which removes itself.</summary>
public sealed class RewardBoxEffect : Component
{
    /// <summary>
    /// Outlasts the emitter: 3 seconds of emission and a longest life of 1.6 make 4.6, so the last
    /// stars have faded before the node goes.
    /// </summary>
    private const float ShownSeconds = 5;

    public void Init() => CallAfter(ShownSeconds, RemvoeEff);

    public void RemvoeEff() => UIManager.Instance.RemoveUI(Node);

    /// <summary>
    /// Drops a removal that is still pending, so that it can't cut short a later showing of the
    /// same node.
    /// </summary>
    protected override void OnDisable() => CancelCalls();

    [Template(nameof(RewardBoxEffect), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() =>
        Kit.Panel<RewardBoxEffect>(
            _ =>
                [
                    new Node("starSystem").With(
                        new ParticleEmitter("Icons/Star", "Kit/Sparkle")
                        {
                            Burst = 16,
                            Rate = 18,
                            Duration = 3,
                            Direction = (55, 125),
                            Speed = (380, 640),
                            Gravity = 700,
                            Life = (1, 1.6f),
                            Size = (24, 52),
                            Spin = (-200, 200),
                        }
                    ),
                ],
            PanelMotion.None
        );
}
