/*
 * Shows one kind of creature in a collect task as an icon with a number or a tick. Build puts the
 * label, the tick and the wobble clip on one node; after that the owner sets Remaining to the
 * starting number and passes later changes through Count.
 */
namespace Veltrane.Game.Battle;

/// <summary>One kind of creature in a collect task: how many are still hidden, or a tick.</summary>
public sealed class ChallengeActivityCollectItem(ScenePropsType kind, Label count, Node doneMark) : Component
{
    private const string Wobble = "E_TongYong_01_HuangDong_02_B";

    public ScenePropsType Kind => kind;

    /// <summary>
    /// Number and tick exclude each other: 2 shows the label "2", while 0 or less hides the label
    /// and shows the tick.
    /// </summary>
    public int Remaining
    {
        get;
        set
        {
            field = value;
            count.Text = $"{value}";
            count.Node.Active = value > 0;
            doneMark.Active = value <= 0;
        }
    }

    public static Node Build(ScenePropsType kind, float scale)
    {
        var wobble = new Clip(Wobble, 0.5f)
            .Scale("Icon", (0, 1), (0.15f, 1.4f), (0.5f, 1))
            .Turn("Icon", (0, 0), (0.12f, 14), (0.3f, -10), (0.5f, 0));
        return Kit.Box(
                64 * scale,
                50 * scale,
                Kit.Picture($"ActivityChallenge/niao{kind - ScenePropsType.Collect1 + 1}", 50 * scale)
                    .At(-9 * scale, 0)
                    .Named("Icon"),
                Kit.Value("", TextLook.Outlined.Sized(24 * scale)).At(20 * scale, -10 * scale).Into(out Label count),
                Kit.Picture("Kit/Tick", 30 * scale).At(18 * scale, -10 * scale).Named("Image").Into(out Node tick)
            )
            .Named($"{(int)kind}")
            .With(new ClipPlayer(wobble) { AutoPlay = false }, new ChallengeActivityCollectItem(kind, count, tick));
    }

    /// <summary>
    /// The change is signed: with 3 remaining, -1 leaves 2 and +1 gives 4. Setting Remaining
    /// directly updates the display without the wobble.
    /// </summary>
    public void Count(int change)
    {
        Remaining += change;
        Node.Require<ClipPlayer>().Play(Wobble);
    }
}
