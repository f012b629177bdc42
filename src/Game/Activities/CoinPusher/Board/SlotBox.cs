namespace Veltrane.Game.Activities.CoinPusher;

/// <summary>The bucket that travels below the edge of the board, and tips itself out at each end.</summary>
public sealed class SlotBox : Component
{
    private const float Tilt = 90;

    /// <summary>The length of its way.</summary>
    public float MovePosX;

    /// <summary>Seconds for one way.</summary>
    public float Speed;

    /// <summary>Seconds for a tilt, and as many back; negative for none.</summary>
    public float Speed1;

    private Sequence? journey;

    public void MoveTrs() => Travel(direction: -1, Ease.Linear, then: BackMoveTrs);

    public void BackMoveTrs() => Travel(direction: 1, Ease.Unset, then: MoveTrs);

    public void Pause(bool isPause)
    {
        if (isPause)
            journey?.Pause();
        else
            journey?.Resume();
    }

    protected override void OnDisable() => Pause(true);

    protected override void OnDestroy() => journey?.Kill();

    private void Travel(int direction, Ease tipping, Action then)
    {
        var slide = Node.MoveLocalXTo(Node.LocalPosition.X + direction * MovePosX, Speed).Eased(Ease.Linear);
        journey = Tween.Sequence().Then(slide);
        if (Speed1 >= 0)
        {
            journey.Then(Node.RotateLocalTo(new Vector3(0, 0, direction * Tilt), Speed1).Eased(tipping));
            journey.Then(Node.RotateLocalTo(Vector3.Zero, Speed1));
        }
        journey.OnComplete(then);
    }
}
