/*
 * Runs the coin board: restores the saved layout, drops coins and tracks them by name in
 * pushCoins. A press costs a token, while coins owed in waitSpawnCoinCount fall at random places;
 * both go through Drop, which lists the coin and then asks for a save. A coin stays listed until
 * RemoveCoinById is called with its name.
 */
namespace Veltrane.Game.Activities.CoinPusher;

/// <summary>The pusher's board. It drops coins and keeps their list; where they go is left wholly to the physics.</summary>
public sealed partial class PushCoinGame() : DropGame(commonRewardType.pushCoin, EGameEvet.PushCoinTapShow)
{
    /// <summary>Three tenths of the usual, so that the eye can follow a coin.</summary>
    public static readonly Vector3 Gravity = new(0, -2.943f, 0);

    private const float CoinSpawnRate = 0.2f;
    /// <summary>
    /// Matches a fall from 0.385 to BedTop at 0.2519 under this gravity: the root of 2 × 0.1331 /
    /// 2.943 is about 0.30 seconds.
    /// </summary>
    private const float FallTime = 0.3f;
    private const int PreloadCoinCount = 36;

    private readonly Dictionary<string, Node> pushCoins = [];
    private int CoinCount;

    public IReadOnlyCollection<Node> Coins => pushCoins.Values;

    public override bool IsPlayingOut => gamedata?.waitSpawnCoinCount > 0;

    protected override float SpawnRate => CoinSpawnRate;

    private static PushCoinActivityData? gamedata => PushCoinActivitySystem.Current?.Record;

    /// <summary>
    /// Local position and angles, the same space in which spawnCoinByData puts them back.
    /// </summary>
    public List<PushCoinData> GetCoinDatas() =>
        [.. Coins.Select(coin => new PushCoinData { pos = coin.LocalPosition, rotate = coin.LocalAngles })];

    /// <summary>
    /// Only the list changes here; DropArea hands the node itself back to the pool.
    /// </summary>
    public void RemoveCoinById(string id) => pushCoins.Remove(id);

    /// <summary>The coins stay in sight, frozen.</summary>
    public override void PauseGame(bool isPause)
    {
        foreach (var coin in Coins)
            coin.Require<RigidBody>().Enabled = !isPause;
        pusher.Pause(isPause);
        slotBox.Pause(isPause);
        base.PauseGame(isPause);
    }

    protected override void SetUp()
    {
        var saved = PushCoinLocalActivityEntity.Current.ActivityData.Layout();
        // The pool is filled before any coin is taken from it: 50 saved coins make 50, and 10 make
        // 36.
        CoinFactory.Instance.PreloadPool(Math.Max(saved.Count, PreloadCoinCount), BuildCoin, coinPool);
        foreach (var coin in saved)
            Add(CoinFactory.Instance.spawnCoinByData(coin.pos, coin.rotate));
        slotBox.MoveTrs();
    }

    protected override void OnTouch(Vector3 point)
    {
        TGATrackManager.AddKeyEvent("coin_fall");
        if (!CanSpawnCoin())
            return;
        Spend(Item_position.PushCoinActivity);
        // Keeps the coin clear of the side walls. WidestDrop is 0.135 - 0.019 - 0.001 = 0.115, so
        // a press at 0.15 drops at 0.115.
        Drop(Math.Clamp(point.X, -WidestDrop, WidestDrop), point.Z);
    }

    protected override void checkSpawnCoinRandom()
    {
        if (gamedata is not { waitSpawnCoinCount: > 0 } record)
            return;
        // Lowered before the drop, so that the save which Drop triggers comes after the new count.
        record.waitSpawnCoinCount--;
        SpawnOneCoinRandom();
        EventListenerManager.Trigger(EGameEvet.CoinCountReflash);
    }

    protected override void OnDestroy() => CoinFactory.Instance.ClearPool();

    private static void PlayFallSound() =>
        MainTaskProcessor.DoDelayedAction(FallTime, () => AudioManager.PlaySound("roulette_fall"));

    /// <summary>The first press without a coin brings the rules, and each later one the offer.</summary>
    private bool CanSpawnCoin()
    {
        if (debug || Tokens > 0)
            return true;
        if (gamedata is not { } record)
            return false;
        var isFirst = record.NotEnoughCount++ == 1;
        record.todayOpenIAPCount += isFirst ? 0 : 1;
        record.SetChange();
        EventListenerManager.Trigger(
            EGameEvet.OpenNotEnoughPanel,
            isFirst ? NotEnoughPanelType.OpenTip : NotEnoughPanelType.OpenIAP
        );
        return false;
    }

    private void SpawnOneCoinRandom() => Drop(x: Rng.Range(-0.08f, 0.08f), z: Rng.Range(0.1f, 0.25f));

    private void Drop(float x, float z)
    {
        // Listed before the save event, or the saved layout would lack this coin.
        Add(CoinFactory.Instance.spawnCoinByTap(new Vector3(x, CoinSpawnerHight, z)));
        EventListenerManager.Trigger(EGameEvet.PushCoinSaveData);
        AudioManager.PlaySound("pusher_insert");
        PlayFallSound();
        HideTapHint();
    }

    private void Add(Node coin)
    {
        // A pooled coin still carries the marks of its last fall. With HasLeft still true, the
        // drop areas would ignore it.
        coin.Require<PushCoin>().HasLeft = false;
        coin.Require<Disc>().SortOrder = CoinOrder;
        // The counter only rises, so names are not reused on this board: 12 restored coins are "0"
        // to "11", and the next drop is "12".
        pushCoins[coin.Name = $"{CoinCount++}"] = coin;
    }
}
