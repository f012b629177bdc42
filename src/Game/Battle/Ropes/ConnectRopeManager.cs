/*
 * Ropes sit in one dictionary under a key made from both card indexes, so either card of a pair
 * leads to the same rope. AddConnectRope reserves the key, asks the pool for a rope and fills the
 * entry when that arrives. ClearAllRope ends this round, and the next AddConnectRope registers the
 * skill listener again.
 */
namespace Veltrane.Game.Battle;

/// <summary>Keeps one rope for each pair of cards that merge together.</summary>
public sealed class ConnectRopeManager : DravikSingletion<ConnectRopeManager>
{
    /// <summary>A pair's entry is null while its rope is loading.</summary>
    private readonly Dictionary<string, ConnectRope?> ConnectSceneRopes = [];

    private bool init;

    public bool IsAnyMerging => Ropes.Exists(rope => rope.isDoMergeing);

    private List<ConnectRope> Ropes => [.. ConnectSceneRopes.Values.OfType<ConnectRope>()];

    public void AddConnectRope(CardTemplate poker1, CardTemplate poker2)
    {
        if (!init)
            EventListenerManager.Register(EGameEvet.BattlingUseSkillBuff, TryBuffClear);
        init = true;

        var key = KeyOf(poker1.StageCardDataBase!.CardIndexID, poker2.StageCardDataBase!.CardIndexID);
        // The null entry claims the pair before loading starts, so adding the pair again, in
        // either order, requests no second rope.
        if (ConnectSceneRopes.TryAdd(key, null))
            PoolManager.Instance.GetPrefab<ConnectRope>(
                ConnectRope.TemplateName,
                poker1.Node.Parent,
                PrefabType.Item,
                Arrived
            );

        void Arrived(ConnectRope rope)
        {
            // ClearAllRope may have dropped the entry during loading, and then the late rope goes
            // back to the pool untied.
            if (!ConnectSceneRopes.TryGetValue(key, out var present) || present != null)
                PoolManager.Instance.RetrunPrefab(rope.Node);
            else if (poker1.StagePos.X < poker2.StagePos.X)
                ConnectSceneRopes[key] = CreatRope(poker1, poker2, rope);
            else
                ConnectSceneRopes[key] = CreatRope(poker2, poker1, rope);
        }
    }

    /// <summary>
    /// Null means no partner, no entry, or a rope that is still loading.
    /// </summary>
    public ConnectRope? GetRope(CardTemplate poker1) =>
        poker1.StageCardDataBase is { connectCardIds: [var partnerId, ..] } record
            ? ConnectSceneRopes.GetValueOrDefault(KeyOf(record.CardIndexID, partnerId))
            : null;

    /// <summary>Has every rope look at its cards again, after they were moved.</summary>
    public void CheckPointState() => Ropes.ForEach(rope => rope.CheckPointState());

    public void ClearAllRope()
    {
        // Entries stay until the ropes have ended, because a rope stopped in mid-merge reads
        // IsAnyMerging to decide whether the screen mask may go.
        Ropes.ForEach(rope => rope.ClearSelf());
        ConnectSceneRopes.Clear();
        EventListenerManager.Remove(EGameEvet.BattlingUseSkillBuff, TryBuffClear);
        init = false;
    }

    /// <summary>
    /// The smaller index goes first, so 7 and 3 give Line:3-7 either way round.
    /// </summary>
    private static string KeyOf(int one, int other) => $"Line:{Math.Min(one, other)}-{Math.Max(one, other)}";

    private static ConnectRope CreatRope(CardTemplate left, CardTemplate right, ConnectRope rope)
    {
        L2Tools.ChangeGameObjectLayer(rope.Node, GameLayerType.CardTemplate);
        rope.Init(left, right);
        return rope;
    }

    /// <summary>Any clearing item cuts the ropes of the pairs that are ready.</summary>
    private void TryBuffClear(object? sender, EventArgs? args)
    {
        foreach (var (key, rope) in ConnectSceneRopes.Where(entry => entry.Value is { IsReady: true }).ToList())
        {
            rope!.Cut();
            ConnectSceneRopes.Remove(key);
        }
    }
}
