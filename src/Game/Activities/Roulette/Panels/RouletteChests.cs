/*
 * Draws the score as an upright bar whose full length stands for the last chest's threshold, and
 * sets each chest at its share of that length. Build calls Mark once per chest, and the order of
 * those calls gives marks its meaning: index 0 is chest 1. Show may be called at any score, as it
 * works out the fill, places, numbers and pictures anew from the record and RankStarsC.
 */
namespace Veltrane.Game.Activities.Roulette;

/// <summary>The upright bar of the run's score, with three chests along it.</summary>
public sealed class RouletteChests : Component
{
    private const float Length = 380;
    private const float FillSeconds = 0.1f;

    private readonly List<(Node Place, Image Chest, Label Threshold)> marks = [];
    private ProgressBar chestFill = null!;
    private RewardTipSlot tips = null!;

    /// <summary>Blinks at the head of the fill while bonus balls fall.</summary>
    public Node fillTip { get; private set; } = null!;

    public static Node Build()
    {
        var bar = new RouletteChests();
        var blink = new Clip("Blink", 3, loop: true).Fade("", (0, 1), (1.5f, 0.3f, Ease.InSine), (3, 1, Ease.OutSine));
        bar.fillTip = Kit.Picture("Kit/Sparkle", 84).With(new ClipPlayer(blink)).Hidden();
        return Kit.Box(
                190,
                Length + 110,
                [
                    Kit.Plate("Kit/Dock", 204, Length + 116).At(8, 4),
                    Kit.Progress(Length, Tone.Gold, 38).Turned(90).At(-40, 0).Into(out bar.chestFill),
                    Kit.Picture("Ranking/Jetton_pc", 62).At(-40, -Length / 2 - 6),
                    .. Enumerable.Range(0, RouletteActivityData.Chests).Select(_ => bar.Mark()),
                    bar.fillTip,
                    RewardTipSlot.Build().Into(out bar.tips),
                ]
            )
            .Named("ChestBox")
            .With(bar);
    }

    public void Show(RouletteActivityData record, int score)
    {
        // The floor of 1 keeps the divisions below from dividing by zero when chest 3 has no row.
        float chestMax = Math.Max(ThresholdOf(RouletteActivityData.Chests), 1);
        var filled = Math.Min(score / chestMax, 1);
        chestFill.FillTo(filled, FillSeconds);
        // Places count from the middle of the bar: an empty bar gives -0.5 * 380 = -190, a
        // half-full one 0, a full one 190.
        fillTip.At(-40, (filled - 0.5f) * Length);
        foreach (var (index, (place, chest, threshold)) in marks.Index())
        {
            place.At(-40, (ThresholdOf(index + 1) / chestMax - 0.5f) * Length);
            threshold.Text = Kit.Grouped(ThresholdOf(index + 1));
            chest.Show(record.IsPaid(index + 1) ? "Icons/ChestOpen" : "Icons/ChestClosed");
        }
    }

    private static int ThresholdOf(int chest) => RankStarsC.GetDataByID(chest)?.roulette_Box ?? 0;

    private Node Mark()
    {
        // Read before the Add below, so the first call gives chest 1. The tap handler keeps this
        // number, and the picture grows with it: 76, 84, then 92.
        var row = marks.Count + 1;
        var picture = Kit.Picture("Icons/ChestClosed", 68 + 8 * row).Into(out Image chest);
        var place = Kit.Box(
            0,
            0,
            Kit.Tappable(picture, () => tips.Show(picture, RankStarsC.GetDataByID(row)?.RouletteBoxReward ?? [])),
            Kit.Value("", TextLook.Outlined).Sized(90, 34).At(88, -4).Into(out Label threshold)
        );
        marks.Add((place, chest, threshold));
        return place;
    }
}
