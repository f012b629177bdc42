using Veltrane.Dev.Monkey;
using Veltrane.Dev.Support;

namespace Veltrane.Tests.Damage;

/// <summary>
/// EarlySave.txt was written by the game as it was before the activities, the ledger and the long campaign, whose map has
/// other stops. It is never written anew.
/// </summary>
public sealed class EarlySaveJourneys
{
    private static readonly Dictionary<int, int> Balances = new()
    {
        [(int)commonRewardType.coin] = 71_492,
        [(int)commonRewardType.star] = 22,
        [1001] = 2,
        [1002] = 5,
        [1005] = 3,
        [1022] = 4,
    };

    [Journey]
    public void An_early_save_keeps_its_balances_level_and_stars_and_plays_on(Player player)
    {
        foreach (var line in File.ReadLines(Repository.PathOf("tests/Damage/EarlySave.txt")))
        {
            if (line.Split('\t') is [var key, var value])
                Prefs.SetString(key, value is ['=', .. var plain] ? plain : TolvikTools.Base64Coding(value));
        }
        Player.FollowRota();

        player.StartUp();

        Assert.DoesNotContain(player.LoggedErrors, error => error.Contains("cannot be read"));
        Assert.Equal(Balances, Balances.Keys.ToDictionary(item => item, item => PlayerItemManager.GetItemCount(item)));
        Assert.Equal((155, 374), (MapDataEntity.Current.LevelID, MapDataEntity.Current.LeverStarCount.Values.Sum()));
        new MonkeyPlayer(player, new Random(1)).Play(seconds: 60);
    }
}
