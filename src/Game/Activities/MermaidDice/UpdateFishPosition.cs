/*
 * Keeps an arrow under the fish by copying the fish's position at each late update.
 */
namespace Veltrane.Game.Activities.MermaidDice;

/// <summary>The arrow that keeps pointing at the fish from below.</summary>
public sealed class UpdateFishPosition(Node realFish) : Component
{
    private const float Below = 40;

    public static Node Build(Node realFish) =>
        new Node("pkUiDiceFish", Kit.Picture("Kit/GlyphUp", 40).Tinted(Palette.Gold).At(0, -18).Pulsing(0.15f)).With(
            new UpdateFishPosition(realFish)
        );

    protected override void OnLateUpdate()
    {
        // Set afresh each time, so the shift below never adds up.
        Node.Position = realFish.Position;
        Node.LocalPosition -= Vector3.UnitY * Below;
    }
}
