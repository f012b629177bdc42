/*
 * Builds the shark that stands over a chest and plays its moods. Build assembles the figure from
 * named parts and gives four clips to a ClipPlayer, and the SetAnimator methods then pick clips by
 * name. The clips find their nodes by path, so the names given in Build and the paths in the clips
 * have to match. Clips move only the inner Figure, while entering and fleeing place the outer
 * node, so neither overwrites the other.
 */
namespace Veltrane.Game.Activities.PirateChest;

/// <summary>The shark who guards the current chest, flinches at each volley, and runs when the bar is full.</summary>
public sealed class SharkPirate : Component
{
    /// <summary>
    /// Length of both the flinch and the entrance; the cutlass track in Entering also ends on it.
    /// </summary>
    public const float HitSeconds = 1.4f;

    private const string Hit = "default1";
    private const string Idle = "default2";
    private const string Enter = "default3";
    private const string Flee = "default4";
    private const float FleeSeconds = 1;

    /// <summary>
    /// Both points share the height 56, so the flight is level and the hopping comes from the clip
    /// alone.
    /// </summary>
    private static readonly Vector3 Post = new(0, 56, 0),
        Hideout = new(1200, 56, 0);

    private ClipPlayer Clips => Node.Require<ClipPlayer>();

    public static Node Build()
    {
        var arm = Part("cutlass").At(-96, -44);
        arm.Pivot = new(0.82f, 0.14f);
        var figure = Kit.Box(
                0,
                0,
                Part("tail").At(128, -52),
                arm,
                Part("shark"),
                Part("sharkHurt").Hidden(),
                Part("hat").At(4, 104)
            )
            .Named("Figure");
        return Kit.Box(0, 0, figure, Kit.SparkleBurst(170).Named("EFF_UI_ShaYuHaiDao_Hit").At(0, 40).Hidden())
            .At(Post.X, Post.Y)
            .With(new ClipPlayer(Resting(), Entering(), Flinching(), Fleeing()), new SharkPirate());
    }

    public void SetAnimatorStart()
    {
        // A flight still under way would go on pulling the node towards Hideout after it is put
        // back at Post.
        Node.KillTweens();
        Node.LocalPosition = Post;
        Clips.PlayThen(Enter, Idle);
    }

    public void SetAnimatorHited()
    {
        AudioManager.PlaySound("pirate_shot");
        Clips.PlayThen(Hit, Idle);
    }

    public Tween SetAnimatorEnd()
    {
        // The clip loops every 0.3 seconds, so it hops a little over three times in the one-second
        // run, whose tween is returned for the caller to wait on.
        Clips.Play(Flee);
        return Node.MoveLocalTo(Hideout, FleeSeconds).Eased(Ease.InQuad);
    }

    private static Node Part(string name) => Kit.Picture($"PirateTreasureChestActivity/{name}").Named(name);

    /// <summary>
    /// Sets all three switches at time 0, so nothing shown by an interrupted clip stays behind. Hit
    /// gives the hurt picture with the splash, Flee the hurt picture without it.
    /// </summary>
    private static Clip Mood(string name, float seconds, bool isHurt, bool loop = false) =>
        new Clip(name, seconds, loop)
            .Active("Figure/shark", (0, !isHurt))
            .Active("Figure/sharkHurt", (0, isHurt))
            .Active("EFF_UI_ShaYuHaiDao_Hit", (0, name == Hit));

    /// <summary>
    /// First and last keys agree, so the loop has no jump. The single Turn key sets the figure
    /// upright again after a tilt.
    /// </summary>
    private static Clip Resting() =>
        Mood(Idle, 2.6f, isHurt: false, loop: true)
            .Y("Figure", (0, 0), (1.3f, 7), (2.6f, 0))
            .Turn("Figure", (0, 0))
            .Turn("Figure/cutlass", (0, 0), (1.3f, 14), (2.6f, 0))
            .Turn("Figure/tail", (0, 0), (0.65f, 7), (1.95f, -7), (2.6f, 0));

    private static Clip Entering() =>
        Mood(Enter, HitSeconds, isHurt: false)
            .Scale("Figure", (0, 0), (0.5f, 1, Ease.OutBack))
            .Y("Figure", (0, -130), (0.5f, 0, Ease.OutBack))
            .Turn("Figure", (0, 0))
            .Turn("Figure/cutlass", (0.4f, 0), (0.7f, 40), (0.9f, -14), (HitSeconds, 0));

    /// <summary>
    /// The hat rises from 104 to 160 and lands at 104, the height that Build gives it.
    /// </summary>
    private static Clip Flinching() =>
        Mood(Hit, HitSeconds, isHurt: true)
            .Turn("Figure", (0, 0), (0.1f, -12), (0.35f, 8), (0.6f, -5), (0.9f, 0))
            .Y("Figure/hat", (0, 104), (0.25f, 160, Ease.OutQuad), (0.55f, 104, Ease.InQuad));

    private static Clip Fleeing() =>
        Mood(Flee, 0.3f, isHurt: true, loop: true).Y("Figure", (0, 0), (0.15f, 26), (0.3f, 0)).Turn("Figure", (0, -10));
}
