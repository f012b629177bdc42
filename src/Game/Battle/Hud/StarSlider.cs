/*
 * Draws the star score as three bar segments with a star at the end of each. Build creates the
 * segments and attaches the component. Draw takes the whole fill each time, so the bar and its
 * stars can go back as well as forward. The stars' Active flags are the only record of what is
 * lit: Draw compares against them to play a sound, and LitStars counts them.
 */
namespace Veltrane.Game.Battle;

/// <summary>The bar of the star score: three segments, each of which lights its star when it is full.</summary>
public sealed class StarSlider : Component
{
    private const float SegmentWidth = 104;
    private const string LightUp = "EFF_UI_DianLiangXingXing_01";

    private readonly List<Segment> segments = [];

    private static ConstConfigData Rules => ConstConfig.mData;

    /// <summary>The stars that are lit now.</summary>
    public int LitStars => segments.Count(segment => segment.Star.Active);

    /// <summary>
    /// Tested from the highest mark down, so the configured marks must rise from one to three.
    /// </summary>
    public static int StarsAt(float fill) =>
        fill >= Rules.starStageThree ? 3
        : fill >= Rules.starStageTwo ? 2
        : fill >= Rules.starStageOne ? 1
        : 0;

    public static Node Build()
    {
        var slider = new StarSlider();
        var root = Kit.Box(SegmentWidth * 3, 32, Kit.Plate("Kit/Track").Stretch(-5, 0, -5, 0));
        root.AddChildren([.. Enumerable.Range(1, 3).Select(slider.BuildSegment)]);
        // The line above has already run BuildSegment for 1 to 3 and filled segments, so the star
        // holders exist and follow all the bars as children.
        return root.AddChildren(slider.segments.Select(segment => segment.Star.Parent!))
            .With(slider)
            .Named("starSlider");
    }

    /// <param name="fill">From 0 to 1.</param>
    /// <param name="glowing">Whether the tip of the bar sparkles.</param>
    public void Draw(float fill, bool glowing)
    {
        // Neighbouring marks bound one segment and must differ, because their difference is the
        // divisor below.
        ReadOnlySpan<float> marks = [0, Rules.starStageOne, Rules.starStageTwo, Rules.starStageThree];
        // The third star waits for a full bar even if its mark is lower: with that mark at 0.9, a
        // fill of 0.95 gives 2 stars.
        var stars = Math.Min(StarsAt(fill), fill >= 1 ? 3 : 2);
        for (var i = 0; i < segments.Count; i++)
        {
            var (bar, glow, star) = segments[i];
            // Between marks 0.2 and 0.6 a fill of 0.4 gives 0.5, which puts the glow in the middle
            // of the segment.
            bar.FillAmount = (fill - marks[i]) / (marks[i + 1] - marks[i]);
            // With 3 stars no index matches, so a full bar has no glowing tip.
            glow.Active = glowing && i == stars;
            glow.AnchoredPosition = new Vector2(bar.Node.Size.X * (bar.FillAmount - 0.5f), 0);
            // Compared before Active is overwritten, so the sound marks the change and does not
            // repeat on later draws.
            if (i < stars && !star.Active)
                AudioManager.PlaySound("effect_star");
            star.Active = i < stars;
        }
    }

    private static Clip Lighting() =>
        new Clip(LightUp, 0.8f)
            .Scale("Star", (0, 0.2f), (0.2f, 1.75f, Ease.OutQuad), (0.55f, 1, Ease.OutBack))
            .Turn("Star", (0, -70), (0.45f, 0, Ease.OutBack))
            .Scale("Glow", (0, 0.4f), (0.25f, 1.6f), (0.8f, 0.7f));

    private Node BuildSegment(int number)
    {
        // Measured from the middle of the 312 wide bar: the ends lie at -52, 52 and 156, and the
        // segments' centres at -104, 0 and 104.
        var end = (number - 1.5f) * SegmentWidth;
        var glow = Kit.Box(0, 0, Kit.Glow(84), Kit.Twinkles(26, 26), Kit.Picture("Kit/Sparkle", 40));
        var bar = Kit.Plate("Kit/FillGold", SegmentWidth, 24)
            .At(end - SegmentWidth / 2, 0)
            .Named($"starSlider{number}");
        var star = Kit.Box(0, 0, Kit.Glow(110), Kit.SparkleBurst(40), Kit.Picture("Icons/Star", 56))
            .With(new ClipPlayer(Lighting()))
            .Named($"starnode{number}")
            .Hidden();
        Kit.Picture("Icons/StarEmpty", 48).At(end, 2).AddChildren(star);
        segments.Add(new Segment(bar.Require<Image>(), glow, star));
        return bar.AddChildren(glow.Named("EFF_UI_JinDuTiao").Hidden());
    }

    private sealed record Segment(Image Bar, Node Glow, Node Star);
}
