/*
 * Reads each value anew on access and caches nothing, so a lookup follows the player's present
 * state. Where a save entity is null, a default stands in, such as bet level 1 or collection type
 * 0.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Game.Configuration;

/// <summary>All that the table lookups know of the player: their one tie to the rest of the game.</summary>
internal static class CurrentPlayer
{
    public static SystemLanguage Language => SetDataEntity.TextLanguage;
    public static int BetLevel => Saved<PlayerDataEntity>()?.BattleDouble ?? 1;
    public static int MapLevel => Saved<MapDataEntity>()?.LevelID ?? 1;
    public static int Coins => PlayerItemManager.GetCoinCout();
    /// <summary>
    /// A null entity compares as null == 1, which is false.
    /// </summary>
    public static bool UsesNewPassTable => Saved<PlayerDataEntity>()?.IsNewPassTabel == 1;
    public static int CollectionType => Saved<MasterCollectionEntity>()?.CollectionType ?? 0;

    public static string PriceRegion => PurchaseManager.Instance.IapCurrency;

    public static bool HasFinishedGuide(int guideId) =>
        Saved<PlayerGuideDataEntity>()?.CheckGuideIdFinish(guideId) == true;

    private static T? Saved<T>()
        where T : BaseEntity => SaveDataManager.Instance.GetData<T>();
}
