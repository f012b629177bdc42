/*
 * Remembers which obstacle ids each used item cancels. AddBuff writes through an instance, while
 * the checks are static and read the same shared dictionary. The constructor subscribes to the
 * event that empties it when the battle's resources are cleared.
 */
namespace Veltrane.Game.Battle;

/// <summary>A store of the buffs that items have applied.</summary>
public abstract class BuffRepositoryBase
{
    public abstract void AddBuff(int itemId, BuffInfoData buffData);

    public abstract void ClearData();
}

/// <summary>The obstacles that the clearing items used in this level cancel.</summary>
public sealed class BuffGlobalRepository : BuffRepositoryBase
{
    private const int CancelsObstacles = 1;

    private static readonly Dictionary<int, List<int>> ItemBuffId = [];

    public BuffGlobalRepository() =>
        EventListenerManager.Register(EGameEvet.GameFsmBattleResourceClear, (_, _) => ClearData());

    public static bool CheckOffsetBuff(int deBuffId) => ItemBuffId.Values.Any(ids => ids.Contains(deBuffId));

    public static bool CheckItemContainsDeBuffId(int itemId, int deBuffId) =>
        ItemBuffId.GetValueOrDefault(itemId)?.Contains(deBuffId) == true;

    public override void AddBuff(int itemId, BuffInfoData buffData)
    {
        // Buffs of another result type are ignored. TryAdd keeps an item's first list, so applying
        // it again changes nothing.
        if (buffData.resultType == CancelsObstacles)
            ItemBuffId.TryAdd(itemId, buffData.ResultValue.ConvertAll(obstacle => obstacle.value));
    }

    public override void ClearData() => ItemBuffId.Clear();
}
