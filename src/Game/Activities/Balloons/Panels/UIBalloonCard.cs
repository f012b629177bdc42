/*
 * Carries one card from the stack to the edge of its parent and reports the balloons it meets.
 * UIBalloonPanel runs Move as part of its throwing routine and reuses the same card, which is
 * hidden between flights.
 */
namespace Veltrane.Game.Activities.Balloons;

/// <summary>The thrown card. It flies straight on through whatever it meets, until it leaves its parent's rectangle.</summary>
public sealed class UIBalloonCard : Component
{
    private const float moveSpeed = 1150;
    private const float Reach = 22;

    public static readonly Vector2 startPos = new(0, -284);

    private Trail EFF_UI_QiQiu_Trail = null!;

    public static Node Build()
    {
        var card = new UIBalloonCard
        {
            EFF_UI_QiQiu_Trail = new Trail { Width = 44, Duration = 0.18f },
        };
        var whirl = new Clip("Whirl", 0.3f, loop: true).Turn("", (0, 0), (0.3f, -360, Ease.Linear));
        return Kit.Box(
                0,
                0,
                new Node("Trail").With(card.EFF_UI_QiQiu_Trail),
                GameScene.Comet(CardStack.Picture, 84).With(new ClipPlayer(whirl))
            )
            .Hidden()
            .With(card);
    }

    /// <param name="pos">What it is aimed at, in its parent.</param>
    public IEnumerable<Wait> Move(Vector2 pos, BalloonSky sky, Action<UIBalloonCell> hit)
    {
        // A press exactly on the start gives a zero vector, which normalises to NaN and would keep
        // the card from flying, so it goes straight up instead.
        var heading = pos == startPos ? Vector2.UnitY : Vector2.Normalize(pos - startPos);
        (Node.LocalPosition, Node.Active) = (startPos.WithZ(), true);
        EFF_UI_QiQiu_Trail.Clear();
        while (Node.Parent!.Rect.Contains(Node.LocalPosition.XY()))
        {
            // Targets reads the sky's pool lazily, so hit must not add balloons to it. A burst
            // balloon is no longer whole and drops out, which keeps it from being hit twice.
            foreach (var balloon in sky.Targets.Where(balloon => balloon.IsTouching(Node.Position, Reach)))
                hit(balloon);
            yield return Wait.Frame;
            Node.LocalPosition += (heading * moveSpeed * Clock.Delta).WithZ();
        }
        Node.Active = false;
    }
}
