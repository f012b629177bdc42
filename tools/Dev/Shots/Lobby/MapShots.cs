/*
 * Tours the map's chapters and pictures the rewards found along it. The chapter shots differ only
 * in level and name, and leave the work to Tour. The reward shots give the player past levels,
 * then take back the record that a reward was opened, so the game offers it again. That record
 * must change before the reward panel is waited for, or the wait has nothing to find.
 */
using Veltrane.Game.Map;

namespace Veltrane.Dev.Shots.Lobby;

/// <summary>The chapters of the map, and the rewards along it.</summary>
public static class MapShots
{
    [Shot]
    public static void Lagoon(Player player) => Tour(player, 13, "map-lagoon");

    [Shot]
    public static void Ember(Player player) => Tour(player, 150, "map-ember");

    [Shot]
    public static void Frost(Player player) => Tour(player, 281, "map-frost");

    [Shot]
    public static void Dunes(Player player) => Tour(player, 405, "map-dunes");

    [Shot]
    public static void Garden(Player player) => Tour(player, 525, "map-garden");

    [Shot]
    public static void Marsh(Player player) => Tour(player, 655, "map-marsh");

    [Shot]
    public static void Sweets(Player player) => Tour(player, 785, "map-sweets");

    [Shot]
    public static void Sky(Player player) => Tour(player, 905, "map-sky");

    [Shot]
    public static void End(Player player)
    {
        player.GoHome(998);
        player.ScrollMapTo(World.FindAll<BtnNextChapter>().First().Node);
        player.Tap("nextChapter");
        player.Wait(1);
        player.Snap("map-end");
    }

    [Shot]
    public static void Rewards(Player player)
    {
        player.GivePast(7);
        MapDataEntity.Current.OpenStageReward.Clear();
        // The item index goes back by one and the opened rewards are cleared before InitMapInfo,
        // which sets the map up again from them.
        MapDataEntity.Current.MapItemIndex--;
        PlayerDataEntity.Current.OpenLittleStageReward.Clear();
        MapLevelController.Instance.InitMapInfo();
        player.WaitFor<MapLoadingPanel>();
        player.Wait(0.5f);
        player.Snap("map-loading");
        player.WaitFor<LevelRewardPanel>();
        player.Wait(1);
        player.Snap("map-level-reward");
        player.DropPopups();
        player.TapLevel(9);
        player.Wait(0.5f);
        player.Snap("map-locked-level");

        // Picks the first box in the open state, and throws if there is none.
        player.Tap(World.FindAll<MapLevelBox>().First(stop => stop.State == BoxStateType.StateOpen));
        var game = player.WaitFor<StageRewardPanel>();
        // The check runs lazily before each tap, so tapping stops once the game is over: if the
        // third shell ends it, the fourth is left alone.
        foreach (var shell in game.Shells.TakeWhile(_ => !game.OpenGameOver))
            player.Tap(shell);
        player.Wait(1);
        player.Snap("map-shells");
        player.Wait(6);
        player.Snap("map-shells-won");
    }

    [Shot]
    private static void ThreeRewards(Player player)
    {
        const int LevelThatPaysThree = 28;
        // Gives levels past 28, then forgets only that one's reward, so the panel that appears is
        // the one paying three.
        player.GivePast(LevelThatPaysThree + 1);
        PlayerDataEntity.Current.OpenLittleStageReward.Remove(LevelThatPaysThree);
        player.WaitFor<LevelRewardPanel>();
        player.Wait(1);
        player.Snap("map-three-rewards");
        player.Tap("MAP_COLLECT");
        player.Wait(0.8f);
        player.Snap("map-three-rewards-flight");
    }

    private static void Tour(Player player, int level, string name)
    {
        player.GoHome(level);
        player.Wait(3);
        player.Snap(name);
        // Besides the opening picture there is one per position, with the number padded to three
        // digits: position 28 of the lagoon is map-lagoon-028.
        foreach (var position in new[] { 1, 28, 39, 143 })
        {
            player.ScrollMapTo(player.Map.Content.Child(GameMapContent.AnchorName(position)));
            player.Wait(1);
            player.Snap($"{name}-{position:000}");
        }
    }
}
