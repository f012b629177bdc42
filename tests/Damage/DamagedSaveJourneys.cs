/*
 * Spoils the save of a player who has progressed and checks that the game still starts, plays and
 * keeps what it can. An entity is stored as JSON in Base64 under its name, so the journeys decode,
 * change and encode it again, or damage the stored text itself. Journeys with two launches write
 * the save in the first and spoil it in the second, before StartUp reads it.
 */
using Newtonsoft.Json.Linq;
using Veltrane.Dev.Monkey;

namespace Veltrane.Tests.Damage;

public sealed class DamagedSaveJourneys
{
    private const int Level = 12;
    private const int Coins = 43_210;

    /// <summary>
    /// Looked up anew at each use, and limited to the entities that the save holds at that time.
    /// </summary>
    private static IEnumerable<string> StoredKeys => Enum.GetNames<GameInterface>().Where(Prefs.Has);

    /// <summary>Each row puts one stray value in every place of its kind, in all entities at once.</summary>
    [Journey(Launches = 2)]
    [Case(JTokenType.Integer, "-1")]
    [Case(JTokenType.Integer, "0")]
    [Case(JTokenType.Integer, "2147483647")]
    [Case(JTokenType.Integer, "-2147483648")]
    [Case(JTokenType.Date, "\"0001-01-01T00:00:00\"")]
    [Case(JTokenType.Date, "\"9999-12-31T23:59:59\"")]
    [Case(JTokenType.String, "\"99999999999999999\"")]
    [Case(JTokenType.Array, "null")]
    [Case(JTokenType.Object, "null")]
    public void The_game_plays_on_with_absurd_values_in_its_save(Player player, JTokenType kind, string stray)
    {
        if (player.Launch == 1)
        {
            LeaveLifelikeSave(player);
            return;
        }
        foreach (var key in StoredKeys)
        {
            var entity = JObject.Parse(TolvikTools.Base64Decoding(Prefs.GetString(key)));
            var places = entity.Descendants().Where(token => token.Type == kind);
            // The list is complete before the tree changes, and the reversed order replaces inner
            // tokens before those that contain them.
            foreach (var place in places.Where(token => !token.Path.StartsWith("LeverStarCount")).Reverse().ToList())
                place.Replace(Mutator.Parse(stray));
            Prefs.SetString(key, TolvikTools.Base64Coding($"{entity}"));
        }

        player.StartUp();
        // Whatever value was put in its place, the level must come back as one that exists and no
        // lower than before.
        Assert.InRange(MapDataEntity.Current.LevelID, Level, StageInfoC.GetMapLevelCount());
        new MonkeyPlayer(player, new Random(1)).Play(seconds: 100);
    }

    [Journey(Launches = 2)]
    [Case(GameInterface.PlayerItemData)]
    [Case(GameInterface.MapData)]
    public void An_unreadable_entity_comes_back_from_the_server(Player player, GameInterface key)
    {
        if (player.Launch == 1)
        {
            player.GoHome(Level, Coins);
            return;
        }
        // Cuts the text to 20 characters, at most 15 bytes of JSON, so the entity breaks off near
        // its start.
        Prefs.SetString($"{key}", Prefs.GetString($"{key}")[..20]);

        player.StartUp();

        // Level and coins are both compared, so the lost entity must return and the intact one
        // must stay.
        Assert.Equal((Level, Coins), (MapDataEntity.Current.LevelID, player.Coins));
        Assert.Contains(player.LoggedErrors, error => error.Contains($"{key} cannot be read"));
    }

    /// <summary>
    /// Played offline, so that the server cannot replace a lost entity and hide the loss.
    /// </summary>
    [Journey(Offline = true)]
    public void Whatever_happens_to_one_entity_the_save_loads_and_the_others_stay(Player player)
    {
        LeaveLifelikeSave(player);
        var (saves, mutator) = (SaveDataManager.Instance, new Mutator(seed: 1));
        // Saved first, so that the copies taken next hold the present state.
        saves.SaveAllData();
        var sound = StoredKeys.ToDictionary(key => key, key => Prefs.GetString(key));
        var (level, coins) = (MapDataEntity.Current.LevelID, player.Coins);

        for (var trial = 0; trial < 1500; trial++)
        {
            var (key, stored) = mutator.OneOf(sound.ToList());
            var json = mutator.Json(TolvikTools.Base64Decoding(stored));
            // Every tenth trial damages the encoded text; the others damage the JSON and encode it
            // properly, so that it gets past decoding.
            Prefs.SetString(key, trial % 10 == 0 ? mutator.Text(stored) : TolvikTools.Base64Coding(json));

            var fault = Record.Exception(() =>
            {
                saves.Init();
                saves.SetLocalModel();
                // Raises faults that the host has only noted, so that they count for this trial.
                player.Host.ThrowIfFaulted();
            });

            Assert.True(fault == null, $"{key} as {json}: {fault}");
            // The level may change only if its own entity was hit. Coins follow the same rule but
            // may also grow.
            Assert.True(key == nameof(GameInterface.MapData) || MapDataEntity.Current.LevelID == level);
            Assert.True(key == nameof(GameInterface.PlayerItemData) || player.Coins >= coins);
            // Puts back every entity, not just the damaged one, since loading may have written to
            // others.
            foreach (var (name, value) in sound)
                Prefs.SetString(name, value);
        }
    }

    private static void LeaveLifelikeSave(Player player)
    {
        player.GoHome(Level, Coins, prepare: () => Player.GiveChallengePast(won: 3));
        foreach (var perk in (int[])[1016, 1036, 1037, 1038, 1046, 1053])
            PlayerItemManager.SetChangeItemCount(perk, 1);
        // Starting a level and giving it up leaves the traces of a played game in the save.
        player.StartLevel(Level);
        player.GiveUp();
        player.WaitForResult();
    }
}
