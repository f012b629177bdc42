namespace Veltrane.Game.Platform.Purchases;

/// <summary>Purchases, and the notices of a new version.</summary>
// Pending: purchases (the other members)
public static class PlayerBuyMangr
{
    /// <summary>The gift for having updated is due.</summary>
    public static bool isUdapteRewsrdByQueue { get; set; }

    /// <summary>The notice of a newer version is due.</summary>
    public static bool isUdapteByQueue { get; set; }

    public static void AddOpenLevelCount() { }
}
