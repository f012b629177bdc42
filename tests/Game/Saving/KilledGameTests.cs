using Veltrane.Dev.Support;

namespace Veltrane.Tests.Game.Saving;

public class KilledGameTests : SavedGameTest
{
    [Fact]
    public void Fifty_kills_never_part_the_balances_from_the_progress()
    {
        using var profile = new TemporaryFolder();
        var chance = new Random(1);
        var lastSeen = 1;
        for (var kill = 0; kill < 50; kill++)
        {
            var levels = KilledProcess.Run(PlayForEver, profile.Path, chance.Next(60)).ConvertAll(int.Parse);

            // A level is won every second, and the report follows the pass that saved it.
            Assert.InRange(levels[0], lastSeen, lastSeen + 3);
            lastSeen = levels[^1];
        }
        Assert.True(lastSeen > 50, $"Only level {lastSeen} was reached, so hardly anything was saved.");
    }

    /// <summary>The child's side: checks the save that it finds, reports its level, and plays on.</summary>
    private static void PlayForEver()
    {
        Start();
        var map = MapDataEntity.Current;
        var found = map.LevelID;
        Assert.Equal(10 * (found - 1), Coins);
        // Printed once the code is warm, so that the kill comes among the saves.
        TolvikTools.SerializationObjectToBase64Json(PlayerDataEntity.Current);
        Console.WriteLine(found);
        while (true)
        {
            PlayerItemManager.SetChangeItemCount(commonRewardType.coin, 10);
            map.LevelID++;
            Host.Run(1);
            if (!map.IsChange)
                Console.WriteLine(map.LevelID);
        }
    }
}
