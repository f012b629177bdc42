/*
 * Draws the banner and animates its width. OnLoaded sets the collision box, folds the picture to
 * nothing and loads an icon for each suit; FirstShow then scales the scroll up, unrolls it and
 * pops the icons in. ShowWidth keeps cloth, left roller and left cloud together, and Roll drives
 * it towards the Width that follows from index. The merge, undo and clearing steps in the class's
 * other half reuse Roll, Appear, Disappear and HideSuits.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

// The scroll, its rollers and its suits. The origin is the lower right corner, and the scroll rolls up towards it.
public sealed partial class BannerController
{
    private const string TemplateName = "EFF_UI_YaPai_00";
    private const string IconTemplate = "EFF_UI_YaPai_Card";
    private const string IconShows = "EFF_UI_YaPai_JieChu";
    private const string IconGoes = "EFF_UI_YaPai_JieChu_02";
    private const float Height = 1.46f;
    private const float MiddleY = 0.65f;
    private const float FirstIconInset = 0.7f;
    private const float RollTime = 0.5f;
    private const float FadeTime = 0.3f;
    private const float EntranceTime = 1.4f;
    private const float ShimmerPause = 5;
    private const float ShimmerTime = 2;
    private const float ShimmerReach = 0.05f;

    /// <summary>
    /// Keyed by place in shunxu, so the order in which the load callbacks run does not matter.
    /// </summary>
    private readonly Dictionary<int, Node> _icons = [];

    private Node Scroll => Visual!.Child("point");

    private Node Highlight => Scroll.Child("EFF_UI_YaPai_01");

    private Node LeftCloud => Visual!.FindDeep("yunpoint_L")!;

    private AlphaGroup Clouds => Visual!.Child("Clouds").Require<AlphaGroup>();

    private SpriteRenderer Cloth => Scroll.Child("BG").Require<SpriteRenderer>();

    public override float FirstShow()
    {
        base.FirstShow();
        if (Visual == null)
            return 0;

        var steps = Appear(Steps());
        Roll(steps).Then(ShowNextSuit);
        // Icons appear as the unrolling cloth reaches them, from right to left. With four suits,
        // places 3, 2, 1 and 0 start at 0.625, 0.75, 0.875 and 1 second.
        foreach (var (place, icon) in _icons)
            steps.At(
                RollTime + RollTime * (1 - (float)place / shunxu.Count),
                () => icon.Require<ClipPlayer>().Play(IconShows)
            );
        Shimmer();
        // The leftmost icon starts at 1 second and pops in for 0.3, so the entrance is over within
        // this time.
        return EntranceTime;
    }

    protected override void OnLoaded(Node visual)
    {
        // The box takes its full size at once, although the picture starts with no width.
        FitBox();
        ShowWidth(0);
        (Scroll.LocalScale, Clouds.Alpha, Highlight.Active) = (Vector3.Zero, 0, false);
        foreach (var (place, suit) in shunxu.Index())
        {
            LoadPart(
                IconTemplate,
                Scroll,
                icon =>
                {
                    _icons[place] = icon;
                    icon.LocalPosition = IconPlace(place);
                    icon.Child("Card").LocalScale = Vector3.Zero;
                    TolvikTools.SetSprite(icon.Child("Card").Require<SpriteRenderer>(), "YaPai", $"{suit}");
                }
            );
        }
    }

    /// <summary>
    /// Keeps the next suit 0.7 inside the left edge. At width 4.3 with four suits the icons stand
    /// at -3.6, -2.6, -1.6 and -0.6; after one merge the edge is at -3.3 and the next icon at -2.6.
    /// </summary>
    private Vector3 IconPlace(int place) => new(FirstIconInset - _fullWidth + place * Spacing, 0, 0);

    private void ShowWidth(float width)
    {
        // The left cloud hangs under Clouds, not under the scroll, but both groups share an
        // origin, so one offset fits both.
        Cloth.Size = new(width, Height);
        Scroll.Child("GunZhou_L").LocalPosition = LeftCloud.LocalPosition = new(-width, 0, 0);
    }

    private void ShowNextSuit()
    {
        // On a complete banner index is one past the last place; the position is still computed,
        // but the ring stays hidden.
        Highlight.Active = !IsComplete;
        Highlight.LocalPosition = IconPlace(index);
    }

    private void HideSuits()
    {
        Highlight.Active = false;
        // Icons before index have already gone, each in its own merge.
        foreach (var icon in _icons.Where(icon => icon.Key >= index))
            icon.Value.Require<ClipPlayer>().Play(IconGoes);
    }

    /// <summary>
    /// Width is read when the step is added, not when it plays, so callers must change index first.
    /// </summary>
    private Sequence Roll(Sequence steps) => Roll(steps, Width, RollTime);

    private Sequence Roll(Sequence steps, float width, float seconds) =>
        steps.Then(Tween.To(() => Cloth.Size.X, ShowWidth, width, seconds));

    private Sequence Appear(Sequence steps) =>
        steps.Then(Scroll.ScaleTo(1, RollTime).Eased(Ease.OutBack)).With(FadeClouds(1));

    /// <summary>
    /// The clouds need their own fade, since they lie outside the scroll and do not shrink with it.
    /// </summary>
    private Sequence Disappear(Sequence steps) =>
        steps
            .Then(Scroll.ScaleTo(1.15f, RollTime))
            .Then(Scroll.ScaleTo(0, RollTime).Eased(Ease.InQuad))
            .Then(FadeClouds(0));

    private Tween FadeClouds(float to) => Tween.To(() => Clouds.Alpha, alpha => Clouds.Alpha = alpha, to, FadeTime);

    /// <summary>Now and then the left roller tugs, to show which way it goes.</summary>
    private void Shimmer()
    {
        // Tugs the inner Roller, because ShowWidth sets the position of its parent and would
        // overwrite the tug.
        var roller = Scroll.Child("GunZhou_L").Child("Roller");
        var tug = new Curve(CardTweenConfig.Instance.BannerFlyConfig.shakeEase);
        Steps()
            .Wait(ShimmerPause)
            .Then(
                Tween
                    .Progress(ShimmerTime, time => roller.LocalPosition = new(ShimmerReach * tug.At(time), 0, 0))
                    .Eased(Ease.Linear)
            )
            .Loop();
    }

    [Template(TemplateName, PrefabType.Item)]
    private static Node Build()
    {
        const float Middle = MiddleY * Sprite.PixelsPerUnit;
        // The pivot at the right edge makes the cloth grow to the left, and tiling repeats its
        // pattern instead of stretching it.
        var cloth = Piece("BG", "YaPai/Cloth", 0, 0, 2, new(1, 0.5f));
        cloth.Require<SpriteRenderer>().Mode = SpriteMode.Tiled;
        return new Node(
            "",
            Group("Clouds", 0, Middle, Cloud("yunpoint_L"), Cloud("yunpoint_R")).With(new AlphaGroup()),
            Group(
                "point",
                0,
                Middle,
                cloth,
                Group("EFF_UI_YaPai_01", 0, 0, Piece("Ring", "YaPai/Halo", 0, 0, 3))
                    .With(new ClipPlayer(new Clip("Glow", 1.4f, loop: true).Pulse("Ring", 1.14f))),
                Group("GunZhou_L", 0, 0, Piece("Roller", "YaPai/Roller", 0, 0, 8)),
                Piece("GunZhou_R", "YaPai/Roller", 0, 0, 7)
            )
        ).With(BoxOf(Vector2.One));

        static Node Cloud(string name) => Group(name, 0, 0, Piece("yun", "YaPai/Cloud", 0, -84, 9));
    }

    /// <summary>
    /// AutoPlay is off because the entrance and the undo choose when an icon pops in; until then
    /// OnLoaded holds it at scale zero.
    /// </summary>
    [Template(IconTemplate, PrefabType.Item)]
    private static Node BuildIcon() =>
        new Node("", Piece("Card", "YaPai/HeiTao", 0, 0, 4)).With(
            new ClipPlayer(new Clip(IconShows, FadeTime).PopIn("Card"), new Clip(IconGoes, 0.2f).PopOut("Card"))
            {
                AutoPlay = false,
            }
        );
}
