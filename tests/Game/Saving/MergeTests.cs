using Veltrane.Dev.Support;
using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Game.Saving;

public class MergeTests : SavedGameTest
{
    private const int LocalCoins = 100;
    private const int ServerCoins = 777;

    private bool finished;

    [Isolated]
    [Case(9, true)]
    [Case(10, false)]
    [Case(11, false)]
    public void The_server_wins_only_when_it_is_further_along_the_map(int localIndex, bool serverWins)
    {
        LoadAt(localIndex);

        Saves.MergeOnlineData(Reply(), Finish);

        var map = MapDataEntity.Current;
        Assert.Equal(serverWins ? (ServerCoins, 10) : (LocalCoins, localIndex), (Coins, map.MapItemIndex));
        Assert.Equal(MapLevelController.GetLevelInfo()!.levelId, GameDataCenter.GameStageLevelID);
        Assert.Equal(serverWins, OnDisk(GameInterface.PlayerItemData).Contains($"{ServerCoins}"));
        Assert.True(SetDataEntity.Current.BgmState);
        Assert.True(finished && Saves.IsLoadAllOnlineData && Saves.IsUpdateChange);
    }

    [Isolated]
    public void A_copy_without_a_map_is_passed_over_and_the_game_goes_online()
    {
        LoadAt(1);
        var reply = Reply();
        reply.data!["MapData"] = "";

        Saves.MergeOnlineData(reply, Finish);

        Assert.Equal((LocalCoins, true), (Coins, finished));
    }

    [Isolated]
    public void A_failed_damaged_or_late_reply_changes_nothing()
    {
        LoadAt(1);
        foreach (
            var reply in (GetData_ResData?[])
                [null, new() { code = 405 }, Reply(damaged: "MapData"), Reply(damaged: "Vip")]
        )
            Saves.MergeOnlineData(reply, Finish);
        Saves.SetLocalModel();
        Saves.MergeOnlineData(Reply(), Finish);

        Assert.Equal((LocalCoins, 1), (Coins, MapDataEntity.Current.MapItemIndex));
        Assert.False(finished || Saves.IsLoadAllOnlineData);
    }

    [Isolated]
    public void An_account_switch_takes_the_server_copy_even_if_it_is_behind()
    {
        LoadAt(50);

        Saves.AdoptOnlineData(Reply(), Finish);

        Assert.Equal((ServerCoins, 10, true), (Coins, MapDataEntity.Current.MapItemIndex, finished));
        Assert.Contains("\"MapItemIndex\":10", OnDisk(GameInterface.MapData));
    }

    [Journey(Offline = true)]
    public void An_account_switch_to_a_damaged_copy_replaces_nothing(Player player)
    {
        player.LoadSave();

        Saves.AdoptOnlineData(Reply(damaged: "Vip"), Finish);

        Assert.NotEqual(ServerCoins, Coins);
        Assert.Equal((1, false), (MapDataEntity.Current.MapItemIndex, finished));
    }

    private static void LoadAt(int mapIndex)
    {
        // The map cuts progress back to the levels that exist.
        if (StageInfoC.mData.Count == 0)
            Assert.True(ContentLoader.LoadRegistries(Host) && ContentLoader.LoadTables(Host));
        Store(GameInterface.PlayerData, """{"IsGetNoviceReward":true}""");
        Store(GameInterface.MapData, $$"""{"MapItemIndex":{{mapIndex}},"LevelID":5}""");
        Store(GameInterface.PlayerItemData, $$$"""{"ItemDataInfo":{"1008":{{{LocalCoins}}} }}""");
        Load();
    }

    /// <summary>With all that a server may get wrong harmlessly: order, quotes, unknown and device-only keys.</summary>
    private static GetData_ResData Reply(string? damaged = null)
    {
        var data = new Dictionary<string, string>
        {
            ["PlayerItemData"] = $"\"{Encode($$$"""{"ItemDataInfo":{"1008":{{{ServerCoins}}} }}""")}\"",
            ["NoSuchKey"] = "?",
            ["MapData"] = Encode("""{"MapItemIndex":10,"LevelID":8}"""),
            ["PlayerStageData"] = Encode("{}"),
            ["SetData"] = Encode("""{"BgmState":false}"""),
        };
        if (damaged != null)
            data[damaged] = "?";
        return new GetData_ResData { code = 200, data = data };
    }

    private void Finish() => finished = true;
}
