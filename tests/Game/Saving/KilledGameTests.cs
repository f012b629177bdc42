using Veltrane.Dev.Support;

namespace Veltrane.Tests.Game.Saving;

public class KilledGameTests : SavedGameTest
{
    [Fact]
    public void Fifty_kills_never_part_the_balances_from_the_progress()
    {
        using var profile = new TemporaryFolder();
        var chance = new Random(1);
        var lastSeen = 0;
        for (var kill = 0; kill < 50; kill++)
        {
            var wins = KilledProcess.Run(PlayForEver, profile.Path, chance.Next(60)).ConvertAll(int.Parse);

            // A level is won every second, and the report follows the pass that saved it.
            Assert.InRange(wins[0], lastSeen, lastSeen + 3);
            lastSeen = wins[^1];
        }
        Assert.True(lastSeen > 50, $"Only {lastSeen} wins were reached, so hardly anything was saved.");
    }

    /// <summary>The child's side: checks the save that it finds, reports its wins, and plays on.</summary>
    private static void PlayForEver()
    {
        Start();
        var map = MapDataEntity.Current;
        var wins = map.LeverWinCount.GetValueOrDefault(1);
        Assert.Equal(10 * wins, Coins);
        // Printed once the code is warm, so that the kill comes among the saves.
        TolvikTools.SerializationObjectToBase64Json(PlayerDataEntity.Current);
        Console.WriteLine(wins);
        while (true)
        {
            PlayerItemManager.SetChangeItemCount(commonRewardType.coin, 10);
            map.LeverWinCount = new() { [1] = ++wins };
            Host.Run(1);
            if (!map.IsChange)
                Console.WriteLine(wins);
        }
    }
}
