/*
 * Damages shipped levels and plays those that can still be read. Each one must either start a
 * battle or show a notice, and Visit follows whichever comes.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Damage;

public sealed class DamagedLevelJourneys
{
    [Journey]
    public void A_damaged_level_can_be_played_and_left_or_is_refused_with_a_notice(Player player)
    {
        var mutator = new Mutator(seed: 1);
        // Sorted, because the seeded mutator picks by position and would otherwise choose other
        // levels.
        var files = ShippedAssets.Paths.Where(path => path.Contains("/show_")).Order().ToList();
        player.GoHome();

        for (var trial = 0; trial < 80; trial++)
        {
            var json = mutator.Json(ShippedAssets.Load<TextAsset>(mutator.OneOf(files))!.Text);
            // JSON that cannot be read as a level at all is passed over, as there is nothing to
            // enter.
            if (ReadForm.Attempt("level", () => StoredJson.Read<LevelGameData>(json)) == null)
                continue;
            var fault = Record.Exception(() => Visit(player, json));
            Assert.True(fault == null, $"{fault}\nin {json}");
        }
    }

    private static void Visit(Player player, string json)
    {
        player.EnterLevel(Player.SketchLevel, () => StoredJson.Read<LevelGameData>(json));
        player.WaitUntil(() => BattleCenter.CurBattling || player.IsActive<LevelLoadNotice>());
        if (player.IsActive<LevelLoadNotice>())
        {
            Assert.Contains("cannot be played", player.LoggedErrors.Last());
            player.DropPopups();
            return;
        }
        // Up to three moves, fewer if the battle ends.
        for (var move = 0; move < 3 && BattleCenter.CurBattling; move++)
        {
            player.WaitForRest();
            // Fitting cards come before the deal card; the first with a point to aim at is tapped,
            // and with none the move passes.
            if (
                player
                    .FittingCards.Append(BattleCenter.CurDealCard)
                    .OfType<CardTemplate>()
                    .Select(Player.AimAtElement)
                    .FirstOrDefault(point => point != null) is
                { } point
            )
                player.TapAt(point);
        }
    }
}
