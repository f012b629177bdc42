namespace Veltrane.Game.Platform;

/// <summary>
/// The one door through which the game reports to the analytics service. Every event carries the common properties,
/// worked out anew each time, so send events when something happens and not every frame.
/// </summary>
public sealed partial class TGATrackManager : Singleton<TGATrackManager>
{
    private const string ConfigurationTemplate = "TGAConfigure_Android";
    private const int ItemGained = 1;
    private const int ItemLost = 2;

    private static IAnalytics Service => PlatformServices.Analytics;

    public static void TGATrackEvent(
        ETGAEvent type,
        Dictionary<string, object?>? properties = null,
        bool flush = false
    ) => TGATrackEvent(type.ToString(), properties, flush);

    /// <summary>A common property replaces the caller's of the same name.</summary>
    public static void TGATrackEvent(string type, Dictionary<string, object?>? properties = null, bool flush = false)
    {
        properties ??= [];
        UpdateCommonProperties();
        foreach (var (name, value) in mTGAInfo)
            properties[name] = value;
        Service.Track(type, properties);
        if (flush)
            Flush();
    }

    /// <summary>Sends an event whose properties are given as name, value, name, value.</summary>
    public static void AddKeyEvent(string key, params object?[] cmd)
    {
        Dictionary<string, object?> properties = [];
        for (var i = 0; i + 1 < cmd.Length; i += 2)
            properties.TryAdd($"{cmd[i]}", cmd[i + 1]);
        TGATrackEvent(key, properties);
    }

    public static void AddCoinEvent(string key, int count) =>
        TGATrackEvent(ETGAEvent.add_coins, new() { ["add_coins_cost_type"] = key, ["coin_get_number"] = count });

    public static void AddLiveEvent(string key, int count) =>
        TGATrackEvent(ETGAEvent.add_lives, new() { ["add_lives_type"] = key, ["live_get_number"] = count });

    public static void TGATrack_Add_coins(int add_coin_number, int eAdd_coins_cost_type) =>
        TGATrackEvent(
            ETGAEvent.add_coins,
            new() { ["open_source_coins"] = add_coin_number, ["add_coins_cost_type"] = eAdd_coins_cost_type }
        );

    public static void TGATrack_Add_lives(int number, int costType) =>
        TGATrackEvent(ETGAEvent.add_lives, new() { ["add_lives_number"] = number, ["add_lives_cost_type"] = costType });

    public static void TGAStar_reward_get(int rewardId, IEnumerable<GeneralItemData> rewards)
    {
        Dictionary<string, object?> properties = new() { ["star_reward_id"] = rewardId };
        foreach (var (index, reward) in rewards.Index())
            properties[$"star_reward_{index + 1}"] = $"{(commonRewardType)reward.Id} {reward.Num}";
        TGATrackEvent(ETGAEvent.star_reward_get, properties);
    }

    public static void TGATrackSpecialEvent(ETGAEvent type, string name) =>
        TGATrackEvent(type, new() { ["event"] = name });

    public static void TGATrackADEvent(ETGAEvent type) => TGATrackEvent(type);

    public static void TGATrackTask(ETGAEvent type, int taskId) => TGATrackEvent(type, new() { ["task_id"] = taskId });

    /// <summary>Reports an advert that was shown, unless the player's tier has no text for its placement.</summary>
    public static void TGATrackADSState(ETGAEvent type, GameAdType adSource)
    {
        if (AdsManager.GetCurAds().GetTgaDoting(adSource) is not { Length: > 0 } text)
            return;
        Dictionary<string, object?> properties = new() { ["ad_rv_res"] = text };
        if (type == ETGAEvent.ad_rv_show)
            properties["rv_location"] = adSource;
        TGATrackEvent(type, properties);
    }

    public static void ItemChangeDot(int itemId, int changeValue, Item_position source, bool isBack = false) =>
        ItemChangeDot(itemId, changeValue, source.ToString(), isBack);

    /// <param name="isBack">The change takes back an earlier one, and is reported as that one with a negative number.</param>
    public static void ItemChangeDot(int itemId, int changeValue, string source, bool isBack = false)
    {
        if (changeValue == 0)
            return;
        var size = Math.Abs((long)changeValue);
        TGATrackEvent(
            ETGAEvent.Item,
            new()
            {
                ["Item_position"] = source,
                ["Item_id"] = itemId,
                ["Item_num"] = isBack ? -size : size,
                ["Item_type"] = (changeValue > 0) != isBack ? ItemGained : ItemLost,
            }
        );
    }

    public static void TGATrackUserResourceInfoByEvent(
        ETGAUserEvent userProName,
        object? changeValue,
        ETGAUserSetType eTGAUserSet = ETGAUserSetType.set
    ) =>
        Service.WriteUser(
            eTGAUserSet,
            new Dictionary<string, object?>
            {
                ["account_id"] = $"{LoginManager.Instance.UserId}",
                ["distinct_id"] = "",
                [userProName.ToString()] = changeValue,
            }
        );

    public static void Flush() => Service.Flush();

    protected override void OnStart()
    {
        DebugEx.Log("TGA start");
        PoolManager.Instance.GetPrefab(
            ConfigurationTemplate,
            null,
            PrefabType.Logic,
            _ =>
            {
                Service.EnableAutoTrack();
                SDKManager.Instance.InitAppsFlyer();
            }
        );
    }

    protected override void OnQuit() => Flush();

    /// <summary>The stand-in needs no app id or report address, so its configuration is an empty node.</summary>
    [Template(ConfigurationTemplate, PrefabType.Logic)]
    private static Node BuildConfiguration() => new(ConfigurationTemplate);
}
