namespace Veltrane.Game.Activities.Balloons;

/// <summary>The area through which the balloons rise. It sends them up in turn, and keeps those that are gone for reuse.</summary>
public sealed class BalloonSky : Component
{
    private const int PreloadCount = 20;
    private const int SizesInCycle = 10;
    private const int Lanes = 3;
    private const int SpawnCurve = 2;
    private const float BalloonSpeed = 58;

    /// <summary>So long have they been rising when the booth opens.</summary>
    private const float HeadStart = 4;

    private static readonly (float Min, float Max) SpawnSize = (0.66f, 1.25f);
    private static readonly string[] balloonSps = ["Coral", "Gold", "Green", "Blue", "Violet"];

    /// <summary>The seconds between two balloons.</summary>
    public float SpawnRate = 0.36f;

    private readonly List<UIBalloonCell> pool = [];
    private float addTime;
    private int balloonCount = 1;

    public IEnumerable<UIBalloonCell> Balloons => pool.Where(balloon => balloon.IsWhole);

    /// <summary>Only a balloon that can be seen can be hit.</summary>
    public IEnumerable<UIBalloonCell> Targets =>
        Balloons.Where(balloon => Node.Rect.Contains(balloon.Node.LocalPosition.XY()));

    public static Node Build(Vector2 size)
    {
        var sky = new BalloonSky();
        return Kit.Box(size.X, size.Y, Enumerable.Range(0, PreloadCount).Select(_ => sky.CreateOneObj()))
            .Named("balloonPool")
            .With(new ClipMask(), sky);
    }

    protected override void OnEnable()
    {
        pool.ForEach(balloon => balloon.Release());
        for (var age = HeadStart; age > 0; age -= SpawnRate)
            Spawn().Rise(age);
    }

    protected override void OnUpdate()
    {
        addTime += Clock.Delta;
        if (addTime <= SpawnRate)
            return;
        addTime = 0;
        Spawn();
    }

    private Node CreateOneObj() => UIBalloonCell.Build().Hidden().Set<UIBalloonCell>(pool.Add);

    private UIBalloonCell GetOneObj()
    {
        if (pool.Find(balloon => !balloon.Node.Active) is { } idle)
            return idle;
        Node.AddChildren(CreateOneObj());
        Node.SetLayerDeep(Node.Layer);
        return pool[^1];
    }

    /// <summary>Ten in a row go from the largest to the smallest, and three in a row from left to right.</summary>
    private UIBalloonCell Spawn()
    {
        var (n, area, range) = (balloonCount++, Node.Rect, SpawnSize.Max - SpawnSize.Min);
        var size =
            SpawnSize.Min + range / (n % SizesInCycle + 1) + MathF.Pow(Rng.Value, SpawnCurve) * range / SizesInCycle;
        var half = UIBalloonCell.balloonSize * size;
        var x = (Rng.Range(area.Min.X + half.X, area.Max.X - half.X) + area.Width * (n % Lanes - 1)) / Lanes;
        var balloon = GetOneObj();
        balloon.Init(
            new BalloonData(
                startPos: new Vector2(x, area.Min.Y - half.Y),
                endPosY: area.Max.Y + half.Y,
                size,
                sprite: Rng.Pick(balloonSps),
                speed: BalloonSpeed + BalloonSpeed / size
            )
        );
        return balloon;
    }
}
