namespace Veltrane.Game.Platform.Analytics;

/// <summary>The one door through which the game reports to the analytics service.</summary>
// Pending: analytics (nothing is sent)
public sealed class TGATrackManager : Singleton<TGATrackManager>
{
    public static void TGATrackEvent(
        ETGAEvent type,
        Dictionary<string, object?>? properties = null,
        bool flush = false
    ) => TGATrackEvent(type.ToString(), properties, flush);

    public static void TGATrackEvent(
        string type,
        Dictionary<string, object?>? properties = null,
        bool flush = false
    ) { }

    /// <summary>Sends an event whose properties are given as name, value, name, value.</summary>
    public static void AddKeyEvent(string key, params object?[] cmd) { }

    public static void ItemChangeDot(int itemId, int changeValue, Item_position source, bool isBack = false) =>
        ItemChangeDot(itemId, changeValue, source.ToString(), isBack);

    public static void ItemChangeDot(int itemId, int changeValue, string source, bool isBack = false) { }

    public static void TGATrackUserResourceInfoByEvent(
        ETGAUserEvent userProName,
        object? changeValue,
        ETGAUserSetType eTGAUserSet = ETGAUserSetType.set
    ) { }
}

/// <summary>How a user property is written.</summary>
public enum ETGAUserSetType
{
    set,
    add,
    setOnce,
}
