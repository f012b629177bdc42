/*
 * Shows the drawn balls: a turning cage, a clipped chute and a label with the balls left. Show
 * fills the chute at once from the card, while a draw during the game calls Drop, after MakeRoom
 * and a wait of ExitSeconds if IsFull. Both ways add balls through Add and place them by PlaceOf,
 * and the index of a ball in the list is its slot in the chute.
 */
namespace Veltrane.Game.Activities.Bingo;

/// <summary>The cage, and the chute under it that holds the last four balls, the oldest lowest.</summary>
public sealed class BingoCallingArea : Component
{
    /// <summary>How long the oldest ball takes to make room.</summary>
    public const float ExitSeconds = 1;

    private const float BallSize = 92;
    private const float RollSeconds = 0.8f;
    private const float ShortDropSeconds = 0.4f;

    /// <summary>
    /// Oldest first, so index 0 is the lowest ball.
    /// </summary>
    private readonly List<Node> balls = [];
    private Image LotteryBg = null!;
    private Node ballPoint = null!;
    private Label left = null!;

    public bool IsFull => balls.Count == BingoCard.ShownBalls;

    /// <summary>The ball of a number, with the number on it.</summary>
    public static Node Ball(int number, float size) =>
        Kit.Picture($"BingoPanel/ball{BingoCard.BlockOf(number)}", size)
            .AddChildren(Kit.Value($"{number}", TextLook.Heading.Sized(size * 0.4f).Colored(Palette.Navy)).At(0, 0));

    /// <summary>
    /// The balls sway between the back and the wires, and the wires make one full turn in 6
    /// seconds.
    /// </summary>
    public static Node Cage(float size)
    {
        var turn = new Clip("Turn", 6, loop: true).Turn("", (0, 0), (6, -360, Ease.Linear));
        return Kit.Box(
            size,
            size,
            Kit.Picture("BingoPanel/cageBack", size),
            GameScene.Swaying(Kit.Picture("BingoPanel/cageBalls", size), 14, 1.5f),
            Kit.Picture("BingoPanel/cageWires", size).With(new ClipPlayer(turn))
        );
    }

    /// <summary>
    /// The mask on ballPoint hides what lies outside its 150 by 440 box, so balls can enter and
    /// leave without being seen beyond the chute.
    /// </summary>
    public static Node Build()
    {
        var area = new BingoCallingArea();
        return Kit.Box(
                0,
                0,
                Kit.Picture("BingoPanel/lotterybg1").At(0, -68).Into(out area.LotteryBg),
                Kit.Box(150, 440).At(0, -72).With(new ClipMask()).Into(out area.ballPoint),
                Kit.Picture("BingoPanel/glass").At(0, -68),
                Cage(220).At(0, 232),
                Kit.Plate("Kit/RibbonGold", 230, 64, scale: 0.55f)
                    .At(0, -308)
                    .AddChildren(
                        Kit.Value("", TextLook.Title.On(Tone.Gold).Sized(26))
                            .Sized(140, 36)
                            .At(0, 7)
                            .Into(out area.left)
                    )
            )
            .Named("LotteryArea")
            .With(area);
    }

    /// <summary>
    /// Puts the balls straight into their slots, without a roll. Add runs before the slot is worked
    /// out, so the first ball gets 0.
    /// </summary>
    public void Show(int theme, BingoCard card)
    {
        LotteryBg.Show($"BingoPanel/lotterybg{theme}");
        ballPoint.DestroyChildren();
        balls.Clear();
        foreach (var number in card.Shown)
            Add(number).LocalPosition = PlaceOf(balls.Count - 1);
        ShowLeft(card.allball);
    }

    public void ShowLeft(int count) => left.SetKey("BINGO_LEFT", count);

    /// <summary>
    /// Needs at least one ball. The oldest leaves the list at once, so IsFull turns false while its
    /// node still sinks for a second and is then destroyed; the ball at slot 1 rolls to 0, and so
    /// on up.
    /// </summary>
    public void MakeRoom()
    {
        var oldest = balls[0];
        balls.RemoveAt(0);
        oldest.MoveLocalTo(PlaceOf(-2), ExitSeconds).Eased(Ease.InQuad).OnComplete(oldest.Destroy);
        foreach (var (slot, ball) in balls.Index())
            ball.MoveLocalTo(PlaceOf(slot), RollSeconds).Eased(Ease.InOutQuad);
    }

    public void Drop(int number)
    {
        var ball = Add(number);
        // It starts above the top slot: with four slots that is slot 4.3, at a height of 246.2,
        // mostly hidden by the mask.
        ball.LocalPosition = PlaceOf(BingoCard.ShownBalls + 0.3f);
        // The ball is already counted here, so the one that fills the chute takes the shorter time
        // for its shorter fall.
        ball.MoveLocalTo(PlaceOf(balls.Count - 1), IsFull ? ShortDropSeconds : RollSeconds).Eased(Ease.OutBounce);
    }

    /// <summary>
    /// Slots are 94 apart: slot 0 is at -158, slot 3 at 124, and slot -2 at -346, which is below
    /// the mask's edge at -220.
    /// </summary>
    private static Vector3 PlaceOf(float slot) => new(0, -158 + slot * (BallSize + 2), 0);

    /// <summary>Only the newest ball shines.</summary>
    private Node Add(int number)
    {
        // Dims the ball that was the newest until now; in an empty chute there is none to dim.
        balls.LastOrDefault()?.Child("Shine").Active = false;
        var ball = Kit.Box(0, 0, Kit.Rays(170).Named("Shine"), Ball(number, BallSize));
        balls.Add(GameScene.Place(ball, ballPoint, ballPoint.Position));
        return ball;
    }
}
