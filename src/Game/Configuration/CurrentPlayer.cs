namespace Veltrane.Game.Configuration;

/// <summary>All that the table lookups know of the player: their one tie to the rest of the game.</summary>
internal static class CurrentPlayer
{
    // Pending: saves
    public static SystemLanguage Language => SystemLanguage.English;
    public static int BetLevel => 1;
    public static int MapLevel => 1;
    public static int Coins => 0;
    public static bool UsesNewPassTable => false;

    // Pending: master collection (MasterCollectionEntity.collectionType)
    public static int CollectionType => 0;

    // Pending: purchases (PurchaseManager.IapCurrency)
    public static string PriceRegion => "";

    // Pending: tutorial (NoviceGuideManager.CheckGuideIdFinish)
    public static bool HasFinishedGuide(int guideId) => false;
}
