namespace Veltrane.Game.Battle.Boosters;

/// <summary>The obstacles that the clearing items used in this level cancel.</summary>
// Pending: boosters
public static class BuffGlobalRepository
{
    public static bool CheckItemContainsDeBuffId(int itemId, int deBuffId) => false;
}
