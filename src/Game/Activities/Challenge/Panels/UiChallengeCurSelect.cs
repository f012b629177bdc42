/*
 * Provides two markers for the challenge map, the player's pin and a short notice over a locked
 * stage. Both are placed by local position, so they must share a parent with the points they mark.
 * The pin is set down by Init and leaps by MovePos, whose tween is returned so that the caller can
 * follow it.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities.Challenge;

/// <summary>The pin with the player's picture, which bobs over a point of the challenge map and leaps to the next.</summary>
public sealed class UiChallengeCurSelect : Component
{
    private const float JumpHeight = 100;
    private const float JumpSeconds = 1;

    public static Node Build()
    {
        var pin = Kit.Picture("ActivityChallenge/pin")
            .Named("root")
            .AddChildren(
                Kit.Box(54, 54, Kit.Picture(HeadPicture.Fallback, 54).With(new HeadPicture()))
                    .At(0, 9)
                    .With(new ClipMask { CornerRadius = 27 })
            );
        // Bobs the inner picture between 76 and 90, while Init and MovePos move the outer box, so
        // the two motions do not overwrite each other.
        var bob = new Clip("Idle", 2, loop: true).Y("root", (0, 76), (1, 90), (2, 76));
        return Kit.Box(0, 0, pin).Named("Cursor").With(new ClipPlayer(bob), new UiChallengeCurSelect());
    }

    public void Init(Vector3 localPosition) => Node.LocalPosition = localPosition;

    public Tween MovePos(Vector3 localPosition) => Node.JumpLocalTo(localPosition, JumpHeight, jumps: 1, JumpSeconds);

    /// <summary>
    /// Ends a leap that is still under way, so no tween goes on moving a disabled pin.
    /// </summary>
    protected override void OnDisable() => Node.KillTweens();
}

/// <summary>Says for a moment that a stage is not open yet.</summary>
public sealed class UiChallengeLevelItemTip : Component
{
    private const float ShownSeconds = 1;

    public static Node Build() =>
        Kit.Box(0, 0, Kit.Bubble("CHALLENGE_STAGE_LOCKED", maxWidth: 240).Pin(Edge.Bottom, 0, 52))
            .Hidden()
            .With(new UiChallengeLevelItemTip());

    public void Init(Vector3 localPosition)
    {
        (Node.Active, Node.LocalPosition) = (true, localPosition);
        // Repeated taps reuse one hiding component and set its delay again.
        Node.GetOrAdd<GameObjectAutoHide>().SetDelay(ShownSeconds);
    }
}
