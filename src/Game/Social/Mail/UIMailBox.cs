namespace Veltrane.Game.Social;

/// <summary>The list of the player's mail.</summary>
// Pending: mail box
public sealed class UIMailBox : Component
{
    public static Node Build(float width, float height) => Kit.Box(width, height).With(new UIMailBox());

    public void InitWindow() { }
}
