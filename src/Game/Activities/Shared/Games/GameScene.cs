namespace Veltrane.Game.Activities;

/// <summary>Pieces for the template of a game that fills the screen.</summary>
public static class GameScene
{
    /// <summary>From a side of the screen to the middle of its column of buttons.</summary>
    public const float Column = 112;

    /// <summary>A panel that fades in over a picture, and stays in view behind its pop-ups.</summary>
    public static Node Build<T>(string background, Func<T, IEnumerable<Node>> content)
        where T : Component, new() =>
        Kit.Panel<T>(
            panel => [Kit.Layer("Screen", [Kit.Scenery(background), .. content(panel)]).FadingIn()],
            PanelMotion.None
        );

    /// <summary>
    /// What stands on the ground of a scene. It is placed as on a screen of the design's shape, and keeps to the ground where
    /// the screen is taller.
    /// </summary>
    public static Node Standing(params IEnumerable<Node> content) =>
        Kit.Box(Screen.DesignSize.X, Screen.DesignSize.Y, content).Named("Standing").Pin(Edge.Bottom);

    /// <summary>A round picture with a caption, for the sides of the screen.</summary>
    public static Node SideButton(string key, string picture, Tone tone, Action onClick) =>
        Kit.Tappable(
                Kit.Box(
                    120,
                    130,
                    Kit.Picture($"Kit/Round{tone}", 104).At(0, 10),
                    Kit.Picture(picture, 84).At(0, 14),
                    Kit.Text(key, TextLook.Outlined.Sized(24)).Sized(180, 34).At(0, -50)
                ),
                onClick
            )
            .Named(key);

    /// <summary>A hand that taps the point at which it stands.</summary>
    public static Node Hand() =>
        Kit.Box(0, 0, Kit.Picture("Kit/Hand", 104).At(28, -44).Named("Finger"))
            .Named("hand")
            .With(
                new ClipPlayer(
                    new Clip("Tap", 0.9f, loop: true)
                        .Y("Finger", (0, -66), (0.35f, -44), (0.9f, -66))
                        .Scale("Finger", (0, 1.1f), (0.35f, 0.92f), (0.9f, 1.1f))
                )
            )
            .Floating();

    /// <summary>Rocks a node for as long as it is shown.</summary>
    public static Node Swaying(Node node, float degrees, float seconds) =>
        node.With(
            new ClipPlayer(
                new Clip("Sway", seconds, loop: true).Turn(
                    "",
                    (0, -degrees),
                    (seconds / 2, degrees, Ease.InOutSine),
                    (seconds, -degrees, Ease.InOutSine)
                )
            )
        );

    /// <summary>Puts a passing effect under a holder, at a point of the world.</summary>
    public static Node Place(Node effect, Node holder, Vector3 at)
    {
        holder.AddChildren(effect);
        effect.SetLayerDeep(holder.Layer);
        effect.Position = at;
        return effect;
    }

    /// <summary>A picture that leaves sparkles behind as it flies.</summary>
    public static Node Comet(string sprite, float size) =>
        Kit.Box(
            0,
            0,
            new Node("Trail").With(
                new ParticleEmitter("Kit/Sparkle")
                {
                    Loop = true,
                    Rate = 45,
                    LeaveBehind = true,
                    Speed = (0, 40),
                    Life = (0.25f, 0.5f),
                    Colors = [Color.White, Palette.PaleGold],
                }
            ),
            Kit.Picture(sprite, size)
        );

    /// <summary>Throws a ring of sparkles at a point of the world.</summary>
    public static void Burst(Node holder, Vector3 at, float radius)
    {
        var burst = Place(Kit.SparkleBurst(radius), holder, at);
        burst.Require<ParticleEmitter>().Finished += burst.Destroy;
    }
}
