namespace Veltrane.Game.Guides;

/// <summary>The tutorial's tapping hand. Unturned, it points down.</summary>
public sealed class pkUIFigerGuide(Node mShowFigerIcon) : UIBase
{
    private const float TapDistance = 10;
    private const float TapSeconds = 1;

    private static readonly Curve tweenCurve = new((0, -1), (0.4f, 1), (1, -1));

    /// <summary>Builds the hand, to be put in the middle of a panel.</summary>
    public static pkUIFigerGuide Create(string name)
    {
        var picture = new Node("Picture")
        {
            Size = new Vector2(100, 124),
            // On the line of the forefinger, so that it is the fingertip that aims at the target.
            Pivot = new Vector2(0.385f, 0.35f),
            LocalAngles = new Vector3(0, 0, 180),
        }.With(new Image("Kit/Hand") { BlocksPointer = false });
        var icon = new Node("Icon", picture);
        return new Node(name, icon).Add(new pkUIFigerGuide(icon));
    }

    /// <summary>Taps toward a point of the parent's space from a distance: from below, or else from above.</summary>
    public void PointAt(Vector2 target, float distance, bool fromBelow)
    {
        var direction = fromBelow ? 1 : -1;
        InitPOS(target.X, target.Y - direction * distance);
        InitRoation(0, 0, fromBelow ? 180 : 0);
        TweenStart(direction);
    }

    public void InitPOS(float x, float y) => mShowFigerIcon.LocalPosition = new Vector3(x, y, 0);

    public void InitRoation(float x, float y, float z) => mShowFigerIcon.SetLocalEulerAngle(x, y, z);

    /// <param name="dir">1 taps upward and -1 downward.</param>
    public void TweenStart(int dir)
    {
        mShowFigerIcon.KillTweens();
        mShowFigerIcon
            .MoveLocalYTo(mShowFigerIcon.LocalPosition.Y + dir * TapDistance, TapSeconds)
            .Eased(tweenCurve)
            .Loop();
    }

    public override void Removed() => mShowFigerIcon.KillTweens();
}
