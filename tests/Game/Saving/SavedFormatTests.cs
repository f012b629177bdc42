/*
 * Pins down the stored form of the save records: names and order of members, completion of old
 * records, handling of damaged ones, and what stays out of the main store or the upload. Most
 * tests put text into the store with Store or Prefs, call Load or Start, and then read the shared
 * Current records; others go the opposite way and read OnDisk after a save. Tests with Launches =
 * 2 run their body once per launch and use Launch to tell which it is, so the second launch sees
 * what the first left behind.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.CoinPusher;
using Veltrane.Game.Activities.StartBoxes;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;

namespace Veltrane.Tests.Game.Saving;

public class SavedFormatTests : SavedGameTest
{
    private const string Token = "secret-token";

    /// <summary>
    /// The small record is compared as a whole. For the large ones the member count and the names
    /// at the start, inside and at the end reveal a member that was added, dropped or moved across
    /// one of those places.
    /// </summary>
    [Isolated]
    public void Records_keep_their_names_and_order()
    {
        Start();
        Saves.SaveAllData();

        Assert.Equal(
            """{"SoundState":true,"BgmState":true,"QualityState":false,"ServiceState":false,"ChooseLanguage":0}""",
            OnDisk(GameInterface.SetData)
        );
        var player = Members(GameInterface.PlayerData);
        Assert.Equal(127, player.Count);
        Assert.Equal(["_isRateNowNew", "BattleDouble", "IsConnectionRewarded"], [player[0], player[44], player[126]]);
        var user = Members(GameInterface.UserData);
        Assert.Equal(28, user.Count);
        Assert.Equal(["_lastLoginTime", "FBToken", "IsNewUser"], [user[0], user[22], user[27]]);
    }

    /// <summary>
    /// Fills dictionaries, dates, lists, nested arrays and a typed activity record, since these are
    /// the shapes that a round trip could alter.
    /// </summary>
    [Isolated]
    public void Loading_a_save_and_writing_it_again_changes_nothing()
    {
        Start();
        PlayerDataEntity.Current.AddGameBehaviorData(GameBehaviorType.Joker, 2);
        PlayerDataEntity.Current.BattleDouble = 3;
        PlayerDataEntity.Current.OpenTime1[7] = NetTimeTool.Instance.GetNetTime();
        PlayerDataEntity.Current.FeedLoginRewards.Add(new GeneralItemData(1008, 5));
        MapDataEntity.Current.MapDatas[3] = new MapData { StartNum = [0, 3] };
        ActivityEntity.Current.AddActivityData(new CardGameStartActivityData { ActivityId = 5 });
        Saves.SaveAllData();
        // ToList reads the store now. A lazy query would run only at the comparison below and
        // would compare the second save with itself.
        var first = Enum.GetValues<GameInterface>().Select(OnDisk).ToList();

        Load();
        Saves.SaveAllData();

        Assert.Equal(first, Enum.GetValues<GameInterface>().Select(OnDisk));
        Assert.Contains("""{"Joker":2}""", OnDisk(GameInterface.PlayerData));
        Assert.NotNull(ActivityEntity.Current.GetActivityData<CardGameStartActivityData>(5));
        // Id 5 is already taken by the reloaded record, so a second one is refused even though its
        // type differs.
        Assert.False(ActivityEntity.Current.AddActivityData(new PushCoinActivityData { ActivityId = 5 }));
    }

    /// <summary>
    /// Covers members that are absent, null, unknown or out of range. A missing level and an item
    /// index of 0 both become 1, null lists become empty, and the unknown member Gone does no harm.
    /// </summary>
    [Isolated]
    public void Older_and_partial_records_are_completed()
    {
        Store(
            GameInterface.MapData,
            """{"MapItemIndex":0,"OpenMiniGame":[4],"OpenStarBox":[2],"LeverWinCount":null,"Gone":1}"""
        );
        Store(GameInterface.UserData, """{"First_pay_time":"1700000000000","OpenModel":null,"UserRankLevel":9}""");
        Store(GameInterface.PlayerStarData, """{"_starCount":7}""");
        Store(GameInterface.Vip, """{"VipLevel":3}""");
        Load();

        var map = MapDataEntity.Current;
        Assert.Equal((1, 1, 1), (map.MapItemIndex, map.LevelID, GameDataCenter.GameStageLevelID));
        // The two lists are treated differently on load: the stored [4] is dropped here, while
        // OpenStarBox keeps its [2].
        Assert.Empty(map.OpenMiniGame);
        Assert.Empty(map.LeverWinCount);
        Assert.Equal([2], map.OpenStarBox);
        var user = UserDataEntity.Current;
        // The payment time was stored as Unix milliseconds and is turned into UTC date text; rank
        // 9 comes back as 4, and the missing id as -1.
        Assert.Equal(("2023-11-14 22:13:20", 4, -1), (user.First_pay_time, user.UserRankLevel, user.UserId));
        Assert.Empty(user.OpenModel);
        Assert.Equal(7, PlayerStarDataEntity.Current.StarCount);
        // The stored level of 3 does not count on its own: a record that holds nothing else loads
        // as level 0.
        Assert.Equal(0, VipDataEntity.Current.VipLevel);
    }

    /// <summary>
    /// Whatever the damage, the record starts afresh with user id -1, the raw value moves to a
    /// numbered side key, and the item record still gives its 70 coins. The log names the record
    /// and its type but must show neither the stored value nor the token.
    /// </summary>
    [Isolated]
    [Case("not Base64!")]
    [Case("WzEsMl0=")]
    [Case("eyJGQlRva2VuIjoic2VjcmV0LXRva2VuIiwiVXNlcklkIjo=")]
    public void A_damaged_value_is_kept_aside_and_the_rest_loads(string damaged)
    {
        GameSetting.Instance.EnableLog = true;
        Prefs.SetString("UserData", damaged);
        Store(GameInterface.PlayerItemData, """{"ItemDataInfo":{"1008":70}}""");
        Start();
        Saves.SaveAllData();

        Assert.Equal((-1, 70), (UserDataEntity.Current.UserId, Coins));
        Assert.Equal(damaged, Prefs.GetString("UserData.damaged-1"));
        Assert.Contains("UserData cannot be read as UserDataEntity", LoggedText);
        Assert.DoesNotContain(damaged, LoggedText);
        Assert.DoesNotContain(Token, LoggedText);
    }

    /// <summary>
    /// The first launch sets the token; the second adopts online data whose token is empty and must
    /// still have the one from before. In both, the main store shows an empty FBToken and the
    /// secrets folder holds exactly one file.
    /// </summary>
    [Isolated(Launches = 2)]
    public void The_access_token_stays_in_a_private_file()
    {
        Start();
        if (Launch == 1)
            UserDataEntity.Current.FBToken = Token;
        else
            Saves.AdoptOnlineData(
                new()
                {
                    code = 200,
                    data = new()
                    {
                        ["UserData"] = Encode("""{"FBToken":""}"""),
                        ["MapData"] = Encode("{}"),
                        ["PlayerItemData"] = Encode("{}"),
                    },
                },
                null
            );
        World.Quit();

        Assert.Equal(Token, UserDataEntity.Current.FBToken);
        Assert.Contains("\"FBToken\":\"\"", OnDisk(GameInterface.UserData));
        var file = Assert.Single(Directory.GetFiles(Path.Combine(Host.ProfileFolder, Secrets.FolderName)));
        // Unix file modes do not exist on Windows, so the owner-only permission is checked
        // elsewhere only.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Isolated(Launches = 2)]
    public void Settings_survive_a_restart_and_are_never_uploaded()
    {
        List<SystemLanguage> announced = [];
        // Registered before Start because on the second launch the saved language is announced
        // while the game starts. German is therefore heard once in each launch: from SaveLanguage
        // in the first, from loading in the second.
        EventListenerManager.Register(
            EGameEvet.LanguageChangeAction,
            (_, _) => announced.Add(SetDataEntity.TextLanguage)
        );
        Start();
        if (Launch == 1)
        {
            Assert.Equal(SystemLanguage.English, SetDataEntity.TextLanguage);
            SetDataEntity.Current.SaveBGMSoundState(false);
            SetDataEntity.Current.SaveLanguage(SystemLanguage.German);
            World.Quit();
        }

        Assert.False(SetDataEntity.Current.BgmState);
        Assert.Equal([SystemLanguage.German], announced);
        // Settings and device data are passed in as well, but only the map record may come out.
        var upload = SaveDataManager.UploadOf([SetDataEntity.Current, DeviceDataEntity.Current, MapDataEntity.Current]);
        Assert.Equal(["MapData"], upload.data.Keys);
    }

    /// <summary>
    /// Traditional Chinese falls to the one Chinese on offer, and Dutch, which has no match, falls
    /// to English.
    /// </summary>
    [Isolated]
    [Case("zh-TW", SystemLanguage.Chinese)]
    [Case("nl", SystemLanguage.English)]
    public void The_first_language_is_the_nearest_offered_one(string locale, SystemLanguage expected)
    {
        // The locale belongs to the host, so the world is started again before the game reads it.
        World.Start(new HeadlessHost { Locale = locale });
        Start();
        SetDataEntity.Current.SetDefaultLanuage();
        Assert.Equal(expected, SetDataEntity.Current.ChooseLanguage);
    }

    /// <summary>
    /// The end time is held in the life record and under a key of its own. A readable key wins,
    /// giving 2031; without one, or with text that is no date, the record's 2030 stands.
    /// </summary>
    [Isolated]
    [Case(null, 2030)]
    [Case("31.12.2031 неизвестно", 2030)]
    [Case("2031-01-01T00:00:00.0000000", 2031)]
    public void Unlimited_lives_outlast_a_missing_or_unreadable_timer_key(string? key, int expectedYear)
    {
        Store(GameInterface.LifeData, """{"limitLessLifeTimerCount":"2030-01-01T00:00:00"}""");
        if (key != null)
            Prefs.SetString("playerLimitLessLifeDateTimer", key);
        Load();

        Assert.Equal(expectedYear, LifeDataEntity.Current.limitLessLifeTimerCount.Year);
        Assert.True(PlayerLifeManager.isLoadingLimitLessLifeTime);
    }

    [Isolated]
    public void Conversion_data_that_is_no_object_counts_as_no_campaign()
    {
        Start();
        var record = AFPlayerDataEntity.Current;
        var heard = Listen(EGameEvet.AppsFlyerCallback);
        // Only the first text is a JSON object, so the event is heard once and the later texts do
        // not displace its campaign. The cast gives the collection expression the type that var
        // cannot supply.
        foreach (var text in (string[])["""{"campaign":"VO","campaign_id":7}""", "[1]", "oops", "12", ""])
            record.SetConversionData(text);

        Assert.Single(heard);
        Assert.Equal("VO", record.GetUserconversionData()?.campaign);
        // Setting the member directly goes past the check in SetConversionData and shows that
        // reading copes with bad text too.
        record.conversionData = "oops";
        Assert.Null(record.GetUserconversionData());
    }

    [Isolated]
    public void The_notification_record_restarts_from_damage_and_then_keeps_its_counts()
    {
        Prefs.SetString(nameof(GameInterface.LocalNotificatoinDataEntity), "?");
        var first = new LocalNotificatoinDataEntity();
        first.Init();
        (first.nSignInNotificationTime, first.nCdCoinNotificationCount, first.LastPlayGameTimeStamp) = (1, 3, 99);

        // A second instance reads what the first one stored. Nothing saves explicitly in between,
        // so the assignments themselves must have written the values.
        var next = new LocalNotificatoinDataEntity();
        next.Init();

        // A sign-in count of 1 already rules out another notice, whereas a coin count of 3 still
        // allows one.
        Assert.Equal(
            (false, true, 99),
            (next.SendSignInNotification(), next.CheckCDCoinkNotification(), next.LastPlayGameTimeStamp)
        );
    }

    /// <summary>
    /// JObject keeps members in the order of the text, which is what lets the tests compare
    /// positions.
    /// </summary>
    private static List<string> Members(GameInterface key) =>
        [.. JsonConvert.DeserializeObject<JObject>(OnDisk(key))!.Properties().Select(member => member.Name)];
}
