/*
 * Runs the activities at once and feeds them bad data from three sources: the saved records, the
 * calendar rows and the leaderboard replies. StartAll comes first in the calendar and leaderboard
 * journeys, and after any change to the save in the record journey, because records are read as
 * the game loads. The calendar and leaderboard trials catch exceptions with Record.Exception, so
 * that a failure can name the exact input that caused it.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Veltrane.Dev.Monkey;
using Veltrane.Game.Activities;

namespace Veltrane.Tests.Damage;

/// <summary>The records, boards and calendar rows of the activities, with all of them running at once.</summary>
public sealed class DamagedActivityJourneys
{
    private const int Level = 100;

    /// <summary>With these changed a record would merely close, and never be read.</summary>
    private static readonly string[] Spared = [nameof(BaseActivityData.ActivityId), nameof(BaseActivityData.State)];

    [Journey(Launches = 2)]
    [Case(JTokenType.Integer, "-1")]
    [Case(JTokenType.Integer, "2147483647")]
    [Case(JTokenType.Array, "[]")]
    public void Each_activity_can_be_entered_and_left_with_absurd_values_in_its_record(
        Player player,
        JTokenType kind,
        string stray
    )
    {
        // The first launch plays with sound records and leaves them in the save; the second spoils
        // them before anything is loaded.
        if (player.Launch == 2)
        {
            const string key = nameof(GameInterface.ActivityData);
            var entity = JObject.Parse(TolvikTools.Base64Decoding(Prefs.GetString(key)));
            // An object counts as a record if it has an ActivityId, at whatever depth it lies.
            var records = entity.Descendants().OfType<JObject>().Where(record => record.ContainsKey(Spared[0]));
            var places = records
                .SelectMany(record => record.Descendants())
                .Where(token => token.Type == kind && !Spared.Contains((token.Parent as JProperty)?.Name));
            // ToList ends the search before the tree changes. Descendants lists parents before
            // children, so the reversed order replaces an inner array before the one around it,
            // never a token whose parent has already gone.
            foreach (var place in places.Reverse().ToList())
                place.Replace(Mutator.Parse(stray));
            Prefs.SetString(key, TolvikTools.Base64Coding($"{entity}"));
        }
        StartAll(player);

        new MonkeyPlayer(player, new Random(1)).TourActivities(secondsInEach: player.Launch == 1 ? 4 : 10);
    }

    [Journey]
    public void A_damaged_calendar_row_runs_or_is_refused_without_an_exception(Player player)
    {
        StartAll(player);
        var mutator = new Mutator(seed: 1);
        var now = NetTimeTool.Instance.GetNetTime();
        // The extremes test date arithmetic, and the two near dates allow rows that are open,
        // closed or end before they begin.
        DateTime[] dates = [DateTime.MinValue, now.AddHours(-1), now.AddHours(1), DateTime.MaxValue];
        foreach (var row in GameActivityC.GetDataList())
        {
            // The rows belong to the shared table, so their values are kept here and put back
            // after the trials.
            var (settings, level, opened, closes) = (row.specialParam, row.openParam, row.openTimeDt, row.closeTimeDt);
            for (var trial = 0; trial < 30; trial++)
            {
                // Empty settings offer nothing to damage, so a small object stands in for them.
                row.specialParam = settings == "" ? mutator.Json("{\"a\":1}") : mutator.Json(settings);
                // Every fifth trial damages the level and every third the dates; trial 15 does
                // both, trial 1 only the settings.
                row.openParam = trial % 5 == 0 ? mutator.Text(level) : level;
                (row.openTimeDt, row.closeTimeDt) =
                    trial % 3 == 0 ? (mutator.OneOf(dates), mutator.OneOf(dates)) : (opened, closes);
                // Closed first, so that the update has to open the activity from the changed row.
                GameActivitySystemManager.GetSystem(row.id)?.CloseActivity();

                var fault = Record.Exception(() =>
                {
                    GameActivitySystemManager.UpdateActivityById(row);
                    player.Step(3);
                });

                var dated = $"{row.openTimeDt} to {row.closeTimeDt}";
                Assert.True(fault == null, $"{row.name}, {dated}, level {row.openParam}, {row.specialParam}: {fault}");
            }
            (row.specialParam, row.openParam, row.openTimeDt, row.closeTimeDt) = (settings, level, opened, closes);
        }
    }

    [Journey]
    public void No_damaged_leaderboard_raises_an_exception_as_it_arrives_or_is_shown(Player player)
    {
        StartAll(player);
        var (kinds, mutator) = (Enum.GetValues<ERankingType>(), new Mutator(seed: 1));
        // The boards are fetched before the address changes below, while the real server still
        // answers.
        var boards = kinds
            .Where(kind => Leaderboards.SystemOf(kind) != null)
            .ToDictionary(kind => kind, player.FetchBoard);
        using var server = new ScriptedServer();
        GameSetting.Instance.UserServerAddress!.URL = server.Address;

        foreach (var (kind, board) in boards)
        {
            // Keeps the first two ranks and the player's own row, then recalculates because rows
            // have gone.
            board.rankinglist_list.RemoveAll(row => row.rankLevel > 2 && !board.IsOwn(row));
            board.RecalculateRankingData();
            var sound = JsonConvert.SerializeObject(new { code = 200, data = board });
            for (var trial = 0; trial < 40; trial++)
            {
                var reply = mutator.Json(sound);
                server.Body = AESEncryption.AESEncryptString(reply);
                // Drops the board of the trial before, so that it cannot stand in for a refused
                // reply.
                RankingController.RankData.Clean(kind);

                var fault = Record.Exception(() =>
                {
                    RankingController.RankingListRequest(kind);
                    player.Step(4);
                    RankingController.AddScore(kind, 1);
                    // Only trials 0, 8, 16, 24 and 32 go on to open the board on screen; the
                    // others stop after the score.
                    if (trial % 8 > 0)
                        return;
                    Leaderboards.SystemOf(kind)!.OpenHomeEntrance();
                    player.Wait(2);
                    player.DropPopups();
                });

                Assert.True(fault == null, $"{kind} as {reply}: {fault}");
            }
        }
    }

    private static void StartAll(Player player)
    {
        player.LoadSave();
        foreach (var row in GameActivityC.GetDataList())
            player.Schedule((EGameActivityId)row.id);
        // Registered before going home, so that tutorials of activities opening on the way are
        // skipped too.
        EventListenerManager.Register(EGameEvet.GameActivityOpen, (_, _) => player.SkipTutorial());
        player.GoHome(Level);
        // Guards against an empty test: with few activities running, the journeys would pass
        // without trying much.
        Assert.True(GameActivitySystemManager.Running<BaseGameActivitySystem>().Count > 20);
    }
}
