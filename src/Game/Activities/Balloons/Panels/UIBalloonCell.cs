namespace Veltrane.Game.Activities.Balloons;

/// <summary>How one balloon rises.</summary>
/// <param name="sprite">Its colour, which ends the names of its drawings.</param>
public readonly record struct BalloonData(Vector2 startPos, float endPosY, float size, string sprite, float speed);

/// <summary>A balloon. Its node lies at the middle of its body, and is switched off while it waits in the pool.</summary>
public sealed class UIBalloonCell : Component
{
    private const float BurstSeconds = 1;

    /// <summary>Half its width and height at size 1, string included.</summary>
    public static readonly Vector2 balloonSize = new(60, 110);

    private static readonly Vector2 BodyRadii = new(52, 62);

    private BalloonData _data;
    private Image body = null!;
    private ParticleEmitter EFF_UI_QiQiu_BaoZha = null!;
    private Node flash = null!;

    public bool IsWhole => Node.Active && body.Node.Active;

    public static Node Build()
    {
        var balloon = new UIBalloonCell();
        var shreds = balloon.EFF_UI_QiQiu_BaoZha = new ParticleEmitter
        {
            PlayOnEnable = false,
            Burst = 14,
            Radius = (20, 50),
            Speed = (220, 460),
            Drag = 3,
            Gravity = 600,
            Size = (22, 40),
            Spin = (-500, 500),
        };
        var body = GameScene.Swaying(Kit.Box(0, 0, Kit.Picture("Balloons/BalloonCoral").At(0, -34)), 4, 2.4f);
        return Kit.Box(
                0,
                0,
                body.Into(out balloon.body),
                new Node("Shreds").With(shreds),
                Kit.SparkleBurst(70).Hidden().Into(out balloon.flash)
            )
            .With(balloon);
    }

    public void Init(BalloonData data)
    {
        _data = data;
        body.Show($"Balloons/Balloon{data.sprite}");
        EFF_UI_QiQiu_BaoZha.Sprites = [Sprite.Named($"Balloons/Shred{data.sprite}")];
        Node.LocalPosition = data.startPos.WithZ();
        Node.Scaled(data.size).Active = body.Node.Active = true;
    }

    public void Rise(float seconds)
    {
        Node.LocalPosition += Vector3.UnitY * _data.speed * seconds;
        if (Node.LocalPosition.Y >= _data.endPosY)
            Release();
    }

    /// <param name="point">In the world.</param>
    /// <param name="reach">How far from that point the thing cuts.</param>
    public bool IsTouching(Vector3 point, float reach) =>
        (Node.ToLocal(point).XY() / (BodyRadii + new Vector2(reach / _data.size))).LengthSquared() <= 1;

    public void OnBreak()
    {
        (body.Node.Active, flash.Active) = (false, true);
        EFF_UI_QiQiu_BaoZha.Play();
        CallAfter(BurstSeconds, Release);
    }

    public void Release()
    {
        CancelCalls();
        EFF_UI_QiQiu_BaoZha.Stop(clear: true);
        Node.Active = flash.Active = false;
    }

    protected override void OnUpdate()
    {
        if (IsWhole)
            Rise(Clock.Delta);
    }
}
