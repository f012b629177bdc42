/*
 * Moves the carton and lid with clips and the doll with tweens, kept in step because both take
 * their times from RattleSeconds and PopSeconds. A show calls Reveal first, then FlyTo for a new
 * doll, and Restock at the end. A duplicate is not flown away: it stays up until Restock hides it
 * through Reset.
 */
namespace Veltrane.Game.Activities.BlindBox;

/// <summary>The box on the counter. It rattles, the longer the higher the grade, and then throws off its lid.</summary>
public sealed class CounterBox : Component
{
    private const string Idle = "Idle";
    private const string Restocking = "XiaoShi";
    private const float LidY = 96;
    private const float PopSeconds = 0.4f;
    private const float FlightSeconds = 1;

    private static readonly Vector3 DollPlace = new(0, 165, 0);

    private Node firstbg = null!,
        ownedMark = null!;
    private Node light = null!;

    public Image collect { get; private set; } = null!;

    private ClipPlayer Clips => Node.Require<ClipPlayer>();

    /// <summary>
    /// The fields are filled while the tree is built, and the component joins the node that holds
    /// the ClipPlayer, where Clips looks for it. Clips find their targets by path, so renaming
    /// Carton or Lid here means changing those paths too.
    /// </summary>
    public static Node Build(Action onTap)
    {
        var box = new CounterBox();
        var carton = Kit.Box(
            210,
            176,
            Kit.Picture("BlindBoxPanel/box"),
            Kit.Picture("BlindBoxPanel/lid").At(0, LidY).Named("Lid")
        );
        var idle = new Clip(Idle, 2.6f, loop: true).Turn(
            "Carton",
            (0, 0),
            (1.8f, 0),
            (1.95f, 4),
            (2.1f, -4),
            (2.25f, 3),
            (2.4f, 0)
        );
        var restock = LidOn(new Clip(Restocking, PopSeconds)).Scale("Carton", (0, 0), (PopSeconds, 1, Ease.OutBack));
        return Kit.Box(
                0,
                0,
                Kit.Box(0, 0, Kit.Rays(440), Kit.SparkleBurst(190)).At(0, DollPlace.Y).Hidden().Into(out box.light),
                Kit.Picture("BlindBoxPanel/bear", 200).Named("collect").Set<Image>(doll => box.collect = doll),
                Kit.Tappable(carton, onTap).Named("Carton"),
                Kit.Stamped(Kit.Plate("Kit/Badge", 130, 44).At(-104, 236).Turned(14))
                    .AddChildren(Kit.Text("BLINDBOX_NEW", TextLook.Light).Sized(112, 34))
                    .Into(out box.firstbg),
                Kit.Stamped(Kit.Plate("Kit/Badge", 230, 44).At(0, 282))
                    .AddChildren(Kit.Text("BLINDBOX_OWNED", TextLook.Light).Sized(206, 34))
                    .Into(out box.ownedMark)
            )
            .With(new ClipPlayer([LidOn(idle), restock, .. Enum.GetValues<DollGrade>().Select(Opening)]), box);
    }

    public void Reset()
    {
        // A flight or pop that is still running would go on moving the doll, so it is stopped
        // before the doll is hidden.
        collect.Node.KillTweens();
        collect.Node.Active = firstbg.Active = ownedMark.Active = light.Active = false;
        Clips.Play(Idle);
    }

    public void Restock()
    {
        Reset();
        Clips.PlayThen(Restocking, Idle);
    }

    public IEnumerable<Wait> Reveal(BoxOpening opening)
    {
        // Only a new doll is worth a long rattle.
        var suspense = opening.IsNew ? opening.Grade : DollGrade.Early;
        AudioManager.PlaySound("uiBoxOpen");
        Clips.Play(ClipOf(suspense));
        // Equals the burst time in Opening, so the doll appears just as the lid leaves.
        yield return Wait.Seconds(RattleSeconds(suspense));

        AudioManager.PlaySound("surprise_break_shell");
        collect.Show($"BlindBoxPanel/{opening.Doll.pic}");
        var doll = collect.Node;
        doll.Active = true;
        // The same node serves each box, and an earlier flight leaves it at a shelf with the
        // tile's size, so place and scale are set afresh.
        doll.LocalPosition = Vector3.Zero;
        doll.LocalScale = new(0.5f);
        light.Active = true;
        doll.ScaleTo(1, PopSeconds);
        yield return doll.MoveLocalTo(DollPlace, PopSeconds).Eased(Ease.OutBack).Ended();
        (firstbg.Active, ownedMark.Active) = (opening.IsNew, !opening.IsNew);
    }

    public Tween FlyTo(Node place)
    {
        AudioManager.PlaySound("giftbox_fly");
        firstbg.Active = light.Active = false;
        // Scales by height: a place 100 high and a doll 200 high give 0.5.
        collect.Node.ScaleTo(place.Size.Y / collect.Node.Size.Y, FlightSeconds);
        return collect
            .Node.JumpLocalTo(Node.ToLocal(place.Position), 90, jumps: 1, FlightSeconds)
            .OnComplete(() => collect.Node.Active = false);
    }

    /// <summary>
    /// Grade 1 gives OpenA and grade 3 OpenC; another value would throw. Build makes a clip for
    /// each DollGrade, so a new grade needs a letter here.
    /// </summary>
    private static string ClipOf(DollGrade grade) => $"Open{"ABC"[(int)grade - 1]}";

    /// <summary>
    /// Grade 1 rattles for 0.55 seconds, grade 2 for 0.9 and grade 3 for 1.25.
    /// </summary>
    private static float RattleSeconds(DollGrade grade) => 0.2f + 0.35f * (int)grade;

    /// <summary>
    /// An opening clip ends with the lid raised, turned and shrunk to nothing, so the clips that
    /// follow it must put all three back at time 0.
    /// </summary>
    private static Clip LidOn(Clip clip) =>
        clip.Y("Carton/Face/Lid", (0, LidY)).Turn("Carton/Face/Lid", (0, 0)).Scale("Carton/Face/Lid", (0, 1));

    private static Clip Opening(DollGrade grade)
    {
        var (burst, shakes) = (RattleSeconds(grade), 4 * (int)grade + 2);
        var end = burst + PopSeconds;
        // Grade 1 has 6 shakes and so 5 keys here, with turns of 4, -5, 6, -7 and 8: the side
        // alternates and the swing widens. The last shake is left out because the key at the burst
        // sets the carton upright.
        var rattle = Enumerable
            .Range(1, shakes - 1)
            .Select(shake => (CurveKey)(burst * shake / shakes, (shake % 2 * 2 - 1) * (3f + shake)));
        return new Clip(ClipOf(grade), end)
            .Turn("Carton", [(0, 0), .. rattle, (burst, 0)])
            .Scale("Carton", (0, 1), (burst - 0.1f, 0.9f), (burst, 1.12f), (end, 1))
            .Y("Carton/Face/Lid", (burst, LidY), (end, 400, Ease.OutQuad))
            .Turn("Carton/Face/Lid", (burst, 0), (end, -70))
            .Scale("Carton/Face/Lid", (burst + 0.2f, 1), (end, 0));
    }
}
