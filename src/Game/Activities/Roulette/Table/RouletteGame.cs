/*
 * Drops balls onto the wheel and keeps account of them until they end. A paid ball comes from a
 * press through OnTouch, a bonus ball from the base class's tick through checkSpawnCoinRandom
 * while waitSpawnBallTime lasts; both meet in GenerateBall, which picks the target before the ball
 * is spawned. The callback in the flight data leads to Collect, which takes the ball off the books
 * and announces where it ended. The counts live in the activity's record, and without one they are
 * skipped.
 */
namespace Veltrane.Game.Activities.Roulette;

/// <summary>The roulette's play field. Where a ball ends is drawn before it falls; the physics gives it its way there.</summary>
public sealed partial class RouletteGame() : DropGame(commonRewardType.rouletteBall, EGameEvet.RouletteTapShow)
{
    private const int PreloadBallCount = 10;
    private const int TargetWeightsRow = 2;
    private const float SecondsOfFreeFlight = 0.8f;

    /// <summary>With <see cref="DropGame.debug"/>, the target of every ball; 0 leaves it to chance.</summary>
    public int designTargetId;

    private readonly Dictionary<string, RouletteBall> Balls = [];
    private float BallSpawnRate = 0.1f;
    private int BallCount;

    public IReadOnlyCollection<RouletteBall> BallsInPlay => Balls.Values;

    public override bool IsPlayingOut => Balls.Count > 0 || gamedata?.waitSpawnBallTime > 0;

    protected override float SpawnRate => BallSpawnRate;

    private static RouletteActivityData? gamedata => RouletteActivitySystem.Current?.Record;

    /// <summary>
    /// Balls and wheel carry flags of their own; the base's flag stops only the presses and the
    /// bonus tick.
    /// </summary>
    public override void PauseGame(bool isPause)
    {
        foreach (var ball in BallsInPlay)
            ball.isPause = isPause;
        rouletteTable.isPause = isPause;
        base.PauseGame(isPause);
    }

    public void GenerateBall(bool isTap)
    {
        var targetId = debug && designTargetId != 0 ? designTargetId : GetTargetId();
        var name = $"{++BallCount}";
        var flight = new RouletteBallData(
            rouletteTable.GetTargetPoint(targetId),
            speed: Rng.Range(0.2f, 0.3f),
            SecondsOfFreeFlight,
            bounciness: Rng.Range(0.8f, 1),
            dropPos: targetId == RouletteTable.SlotId ? Vector3.Zero : RouletteTable.GetRandomDropPos(),
            collectComplete: reached => Collect(name, reached, isTap)
        );
        Balls[name] = BallFactory.Instance.spawnBallByTap(BallSpawnerPos, flight).Named(name).Require<RouletteBall>();
        if (isTap)
        {
            gamedata?.ballTapCount += 1;
            gamedata?.BallsInPlay += 1;
            Spend(Item_position.RouletteActivity);
            EventListenerManager.Trigger(EGameEvet.RouletteViewReflash);
        }
        else
            gamedata?.FreeBallsInPlay += 1;
        AudioManager.PlaySound("roulette_spit");
        EFF_Roulette_LuoKou.Replay();
        spout.Play("Spit");
        HideTapHint();
    }

    /// <summary>
    /// The target points must exist before a ball is generated, for GetTargetPoint throws without
    /// them. Init calls this once, so points and labels are not hung on the wheel twice.
    /// </summary>
    protected override void SetUp()
    {
        BallFactory.Instance.PreloadPool(PreloadBallCount, BuildBall, ballPool);
        rouletteTable.InitTargetPoints(RouletteTable.Pockets);
        LabelPockets();
    }

    protected override void OnTouch(Vector3 point)
    {
        if (CanSpawnCoin())
            GenerateBall(isTap: true);
        HideTapHint();
    }

    protected override void checkSpawnCoinRandom()
    {
        if (gamedata is not { waitSpawnBallTime: > 0 } record)
            return;
        // Takes off the interval that has just passed, before the next is drawn: from 0.5, a tick
        // of 0.1 leaves 0.4. The last ball may take it slightly below zero, which counts as
        // nothing due.
        record.waitSpawnBallTime -= BallSpawnRate;
        GenerateBall(isTap: false);
        record.SaveData();
        BallSpawnRate = Rng.Range(0.1f, 0.2f);
    }

    protected override void OnDestroy() => BallFactory.Instance.ClearPool();

    /// <summary>The first ball of a run always finds the slot.</summary>
    private static int GetTargetId()
    {
        // Only paid balls raise the count, so bonus balls that fall before the first paid one go
        // to the slot as well.
        if (gamedata is { ballTapCount: 0 })
            return RouletteTable.SlotId;
        // A missing row or a draw without a result ends as -1, which is logged, and the ball goes
        // to pocket 1.
        var id =
            RandomData.DrawByRange(RouletteActivity_CoinC.GetDataByID(TargetWeightsRow)?.RewardPro ?? [])?.Id ?? -1;
        if (id is >= 1 and <= RouletteTable.SlotId)
            return id;
        DebugEx.LogError($"生成能量球的随机数错误！{id}");
        return 1;
    }

    /// <summary>The first press without a ball brings the rules, and each later one the offer.</summary>
    private bool CanSpawnCoin()
    {
        if (Tokens < 1 && gamedata is { } record)
        {
            /// <summary>
            /// The choice is made before the flag is set; the other way round, the rules would
            /// never be shown.
            /// </summary>
            var help = record.isOpenTip ? NotEnoughPanelType.OpenIAP : NotEnoughPanelType.OpenTip;
            record.isOpenTip = true;
            record.SaveData();
            EventListenerManager.Trigger(EGameEvet.OpenNotEnoughBallPanel, help);
        }
        return Tokens > 0 || debug;
    }

    private void Collect(string ball, Node reached, bool isPaidFor)
    {
        Balls.Remove(ball);
        if (gamedata is { } record)
        {
            if (isPaidFor)
                record.BallsInPlay = Math.Max(record.BallsInPlay - 1, 0);
            else
                record.FreeBallsInPlay = Math.Max(record.FreeBallsInPlay - 1, 0);
            record.SaveData();
        }
        // Asks where the ball ended and not what was drawn, since the slot's trigger also takes a
        // ball bound for a pocket.
        if (reached.Name == RouletteTable.SlotName)
            EFF_Roulette_ShuGuang.Replay();
        else
        {
            EFF_Roulette_ZhaXingXing.Position = reached.Position;
            EFF_Roulette_ZhaXingXing.Replay();
        }
        EventListenerManager.Trigger(EGameEvet.RouletteEnterDropArea, reached);
    }
}

/// <summary>Answers the bus for the roulette's play field.</summary>
public sealed class RouletteGameCtrl : DropGameCtrl<RouletteGame>
{
    protected override (EGameEvet, GameEventHandler)[] Handlers =>
        [(EGameEvet.RoulettePauseGame, PauseGame), (EGameEvet.RouletteAddSpawnBallTime, AddSpawnBallTime)];

    protected override void Save() => RouletteActivitySystem.Current?.Record?.SaveData();

    /// <summary>
    /// The sender is the number of seconds to add, boxed as a float; another type makes the cast
    /// throw. At 0.1 to 0.2 seconds a ball, one second yields roughly five to ten balls.
    /// </summary>
    private static void AddSpawnBallTime(object? sender, EventArgs? args) =>
        RouletteActivitySystem.Current?.Record?.waitSpawnBallTime += (float)sender!;
}
