/*
 * Begin wraps the host's stepper: before each step it copies the item counts and at times takes a
 * snapshot of the save records as JSON, and after the step it calls Check. Check does nothing
 * unless a count fell; then it throws if no count rose and no record differs from the snapshot in
 * _records. Both share that snapshot, so it has to be filled before the step runs.
 */
using Newtonsoft.Json.Linq;
using Veltrane.Dev.Career;
using Veltrane.Game.Activities.Linlink;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Monkey;

/// <summary>
/// Watches every balance, step by step. Whatever takes coins, tokens, lives or other items must in the same step bring
/// something: another item, a claim in the ledger, a change to some record, or one in a level.
/// </summary>
internal sealed class SpendingProof(Player player)
{
    private const int StepsBetweenReadings = 20;

    /// <summary>The entities that hold the balances, and that count whatever is spent.</summary>
    private static readonly GameInterface[] Accounts =
    [
        GameInterface.PlayerItemData,
        GameInterface.DailyTasksData,
        GameInterface.Achievement,
        GameInterface.AFPlayerData,
        GameInterface.SaveVersion,
    ];

    /// <summary>How the names of such counts begin in other records.</summary>
    private static readonly string[] Counters = ["Buy", "Consume"];

    private Dictionary<string, string> _records = [];
    private int _steps;

    public void Begin()
    {
        var step = player.Host.Stepper;
        player.Host.Stepper = () =>
        {
            var items = PlayerItemDataEntity.Current.ItemDataInfo.ToList();
            // Steps 0, 20, 40 and so on renew the snapshot, and so does a step with input waiting,
            // so that what the input causes is compared with the state just before it. Otherwise
            // the snapshot can be up to 19 steps old.
            if (_steps++ % StepsBetweenReadings == 0 || !player.Host.Input.IsEmpty)
                _records = ReadRecords();
            step();
            Check(items);
        };
    }

    private void Check(List<KeyValuePair<int, int>> itemsBefore)
    {
        var items = PlayerItemDataEntity.Current.ItemDataInfo;
        var spent = itemsBefore.FindAll(item => items.GetValueOrDefault(item.Key) < item.Value);
        if (spent.Count == 0)
            return;
        var before = _records;
        // Kept as the next baseline, so that a change which pays for this drop does not pay for a
        // later one too.
        _records = ReadRecords();
        // For a key that is new, Find returns the default pair with value 0, so the first item of
        // a kind counts as a gain.
        var hasGained = items.Any(item => item.Value > itemsBefore.Find(old => old.Key == item.Key).Value);
        if (hasGained || !_records.All(record => IsSame(record.Value, before.GetValueOrDefault(record.Key))))
            return;
        var prices = spent.Select(item => $"{item.Value - items[item.Key]} {(commonRewardType)item.Key}");
        var window = UIManager.Instance.CurTopActiveUI is { } top ? WindowCounter.NameOf(top) : "the scene";
        throw new InvalidOperationException($"{string.Join(", ", prices)} went for nothing in {window}.");
    }

    /// <summary>
    /// Only texts that differ are parsed. A record missing from the snapshot is compared with an
    /// empty object.
    /// </summary>
    private static bool IsSame(string now, string? before) =>
        now == before || JToken.DeepEquals(WithoutCounters(now), WithoutCounters(before));

    private static JObject WithoutCounters(string? record)
    {
        var json = JObject.Parse(record ?? "{}");
        // The list is complete before the first removal, because removing changes the tree that
        // Descendants walks.
        json.Descendants()
            .OfType<JProperty>()
            .Where(member => Counters.Any(member.Name.StartsWith))
            .ToList()
            .ForEach(counter => counter.Remove());
        return json;
    }

    private static Dictionary<string, string> ReadRecords()
    {
        var records = Enum.GetValues<GameInterface>()
            .Except(Accounts)
            .Select(key => SaveDataManager.Instance.GetData<BaseEntity>(key))
            .OfType<BaseEntity>()
            .ToDictionary(entity => $"{entity.EnumInterface}", StoredJson.Write);
        var isInLevel = BattleCenter.CurBattling;
        // Effects that the records above may not show, such as a card dealt or a tile hinted.
        // Outside a level the counts are 0.
        records["the rest"] = StoredJson.Write(
            new
            {
                PlayerItemDataEntity.Current.Owed,
                GameMain.CurGameFsmState,
                Field = isInLevel ? BattleCenter.GetFieldOperationCards().Count : 0,
                Pile = isInLevel ? BattleCenter.GetFieldDealCards().Count : 0,
                Moves = isInLevel ? BattleUndoManager.Instance.UndoStack.Count : 0,
                Removers = World.FindAll<UiBattleSkillItem>().Count,
                Hints = World.FindAll<LinlinkTile>().FindAll(tile => tile.IsHinted).ConvertAll(tile => tile.Data.id),
            }
        );
        return records;
    }
}
