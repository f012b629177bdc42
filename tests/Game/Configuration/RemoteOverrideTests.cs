/*
 * Checks how remotely served JSON is laid over the shipped tables, and what is kept between
 * launches. Load fills a table and registers its rows with the config manager; Serve then writes
 * the JSON file, sets the game state and runs the manager until the values have arrived. Load must
 * come before Serve, because the manager can only override forms that it already knows. Tests with
 * several launches run the same body again and pass state on through Prefs.
 */
using System.Reflection;
using Newtonsoft.Json;
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Challenge;
using Veltrane.Game.Activities.Wheels;
using Veltrane.Game.Battle;
using Veltrane.Game.Progression.Collections;
using Veltrane.Game.Shop;

namespace Veltrane.Tests.Game.Configuration;

public class RemoteOverrideTests : WorldTest
{
    private static FireBaseConfigManager Manager => FireBaseConfigManager.Instance;

    [Isolated]
    public void An_override_changes_only_what_it_names_and_derives_the_rest_again()
    {
        Load<SpinCoinC, FSpin_CoinCData>("wheel", "id level SpinPro", "1 5 1008,500,10;1002,1,30");

        // List entries merge by position: the first slot takes weight 70 and keeps its other
        // values, and the second slot stays. The bands are derived again, so the second starts at
        // 70 and the total is 70 + 30 = 100. Row 2 was not shipped and is added.
        Serve("""{"wheel": {"1": {"SpinPro": [{"Pro": 70}]}, "2": {"level": 9}}}""");

        var wheel = SpinCoinC.GetDataByID(1)!;
        Assert.Equal((5, 100), (wheel.level, wheel.TotalWeight));
        Assert.Equal([(500, 0), (1, 70)], wheel.SpinPro.Select(slot => (slot.Num, slot.MinWeight)));
        Assert.Equal([5, 9], SpinCoinC.GetDataList().Select(row => row.level));
    }

    [Isolated]
    public void An_empty_override_leaves_every_shipped_table_as_it_was()
    {
        AssetManager.Init(_ => FormManager.ReadFroms(null, Assert.Fail));
        Run(2);

        // Each known form is served an empty object, so the full path of an override runs without
        // naming a single change.
        Serve(JsonConvert.SerializeObject(Manager.OrginData.Keys.ToDictionary(form => form, _ => new object())));

        foreach (var table in GameTypes.All)
        {
            // Infos is a static property inherited from the generic base, and reflection finds
            // inherited statics only with FlattenHierarchy.
            const BindingFlags inherited = BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy;
            if (
                table.GetCustomAttribute<FormAttribute>() is { } form
                && table.GetProperty("Infos", inherited)?.GetValue(null) is { } rows
            )
                Assert.Equal(
                    (form.Name, JsonConvert.SerializeObject(Manager.OrginData[form.Name])),
                    (form.Name, JsonConvert.SerializeObject(rows))
                );
        }
    }

    [Isolated]
    public void Rejected_values_keep_the_old_rows_and_do_not_stop_the_others()
    {
        // The semicolon belongs to the Prop cell; a space starts the next cell.
        Load<PaySpinCoinC, FPaySpin_CoinCData>("wheel", "id Prop reward", "1 5; 1008,1");
        Load<GameActivityC, FGameActivityData>("calendar", "id openTimeType", "1 0");
        Load<VipC, FVipData>("vip", "id vipBuy", "1 4");
        Load<LevelbetC, FLevelbetData>("bets", "id bet", "1 1");

        // Each form tests something else: an unknown name, a reward without an amount, an
        // unreadable time, a text for a number, and last a good value that must still get through.
        Serve(
            """
            {
              "unknown": {},
              "wheel": {"1": {"level": 3, "reward": "1008"}},
              "calendar": {"1": {"openTimeType": 1, "openTime": "soon"}},
              "vip": {"1": {"vipBuy": "many"}},
              "bets": {"1": {"bet": 2}}
            }
            """
        );

        var wheel = PaySpinCoinC.GetDataList().Single();
        // Rejection goes value by value: the level of the same row is taken over, while the old
        // reward and the total derived from it stay.
        Assert.Equal((3, "1008,1", 5), (wheel.level, wheel.reward, wheel.TotalWeight));
        Assert.Equal((1, ""), (GameActivityC.GetDataByID(1)!.openTimeType, GameActivityC.GetDataByID(1)!.openTime));
        Assert.Equal(4, VipC.GetDataByID(1)?.vipBuy);
        Assert.Equal(2, LevelbetC.GetDataByID(1)?.bet);
        // Rejected values do not stop the configuration from counting as loaded.
        Assert.True(Manager.IsLoadOnlineConfig);
    }

    [Isolated]
    public void Indexes_follow_an_override()
    {
        Load<ChallengeChapterInfoC, ChallengeChapterInfoData>("chapters", "id challengeId chapterId", "1 2 13");
        Load<MasterCollectionC, FMasterCollectionData>("collection", "id type", "1 1", "2 1");
        Load<RankCoefficientC, RankCoefficientData>("ranks", "id ranklevel", "1 1");

        Serve(
            """{"chapters": {"1": {"chapterId": 14}}, "collection": {"1": {"type": 2}}, "ranks": {"1": {"ranklevel": 6}}}"""
        );

        // Chapters are looked up by challengeId and chapterId joined as text, so 2 and 13 give
        // "213". After the override the old key must be gone, not just joined by the new one.
        Assert.Null(ChallengeChapterInfoC.GetStagesInfoById("213"));
        Assert.NotNull(ChallengeChapterInfoC.GetStagesInfoById("214"));
        // Row 1 has moved to type 2, which leaves only row 2 in the list for type 1.
        Assert.Equal([2], MasterCollectionC.CollectionData[1].Select(step => step.id));
        Assert.Equal(1, RankCoefficientC.GetDataByRankLevel(6)?.id);
    }

    [Isolated(Launches = 4)]
    public void Cached_values_outlast_a_failed_fetch_and_give_way_to_fresh_ones()
    {
        // Each launch serves something else and expects a bet and a win. The second cannot fetch
        // and keeps the bet of 2 from the first. The third names only the win, so the bet returns
        // to 1: fresh values replace the cached ones and are not merged with them. The fourth
        // serves unreadable text and ends with the shipped values.
        var (served, expected, isFresh) = IsolatedRun.Current!.Launch switch
        {
            1 => ("""{"bets": {"1": {"bet": 2}}}""", (2, 1f), true),
            2 => ("{}", (2, 1f), false),
            3 => ("""{"bets": {"1": {"win": 3}}}""", (1, 3f), true),
            _ => ("not JSON", (1, 1f), true),
        };
        if (!isFresh)
            Manager.Service = new UnreachableService();
        Load<LevelbetC, FLevelbetData>("bets", "id bet win", "1 1 1");

        Serve(served);

        Assert.Equal(expected, (LevelbetC.Infos[1].bet, LevelbetC.Infos[1].win));
        Assert.Equal(isFresh, Manager.IsLoadOnlineConfig);
        // Stores the preferences for the next launch to find.
        Prefs.Commit();
    }

    [Isolated(Launches = 2)]
    public void Constants_served_after_start_up_apply_at_the_next_start()
    {
        AssetManager.Init(_ => ConstConfig.Read("constConfigInfo", null));
        Run(1);
        var shipped = ConstConfig.mData;

        // The state is already LobbyFinish, so the first launch must keep its shipped limit. The
        // second serves the same text just as late, so its 66 can only come from what the first
        // one stored.
        Serve("""{"constConfigInfo": {"lifeLimit": 66}}""", isLate: true);

        Assert.Equal(IsolatedRun.Current!.Launch == 1 ? shipped.lifeLimit : 66, ConstConfig.mData.lifeLimit);
        // A constant that the override does not name keeps its shipped value.
        Assert.Equal(shipped.initialCoins, ConstConfig.mData.initialCoins);
        Assert.False(Manager.IsLoadOnlineConfig);
        Prefs.Commit();
    }

    /// <summary>
    /// Parses the lines, makes them the table's rows and registers the same rows as the base for
    /// overrides, with SetRemoteData as the way back into the table.
    /// </summary>
    private static void Load<TTable, TRow>(string form, params string[] lines)
        where TTable : Table<TTable, TRow>, new()
        where TRow : class, new()
    {
        var rows = TableText.Rows<TRow>(lines);
        Table<TTable, TRow>.SetRows(rows);
        Manager.AddOrginData(form, Table<TTable, TRow>.SetRemoteData, rows);
    }

    /// <summary>
    /// Puts the JSON where the local service reads it and runs one fetch. The state must be set
    /// before InitConfig, since it decides whether the values count as early or late.
    /// </summary>
    private void Serve(string json, bool isLate = false)
    {
        File.WriteAllText(Path.Combine(World.Host.ProfileFolder, LocalRemoteConfig.FileName), json);
        GameMain.CurGameFsmState = isLate ? EGameFsmState.LobbyFinish : EGameFsmState.Login;
        Manager.InitConfig();
        Run(1);
    }

    /// <summary>
    /// Fails each fetch but hands Values and Activate to a real local service, so values cached by
    /// an earlier launch can still be read and applied.
    /// </summary>
    private sealed class UnreachableService : IRemoteConfig
    {
        private readonly LocalRemoteConfig cache = new();

        public bool IsDeveloperMode { get; set; }

        public IReadOnlyDictionary<string, string> Values => cache.Values;

        /// <summary>
        /// The failure is posted to the world and not raised within the call, so it arrives during
        /// Run.
        /// </summary>
        public void Fetch(Action<Task> done) => World.Post(() => done(Task.FromException(new IOException())));

        public void Activate(Action done) => cache.Activate(done);
    }
}
