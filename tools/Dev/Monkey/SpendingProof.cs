using Newtonsoft.Json.Linq;
using Veltrane.Dev.Career;
using Veltrane.Game.Activities;

namespace Veltrane.Dev.Monkey;

/// <summary>
/// What a player has before a tap in a game. A tap that takes coins must bring something, or move the game on. Tokens are
/// left out, since a coin pusher's lie on a board that is not in its record.
/// </summary>
internal sealed class SpendingProof(BaseGameActivitySystem game)
{
    /// <summary>Counts of purchases, which only make the next one dearer.</summary>
    private const string PurchaseMark = "Buy";

    private readonly Dictionary<int, int> _items = new(PlayerItemDataEntity.Current.ItemDataInfo);
    private readonly string _game = StateOf(game);

    public void Check()
    {
        var changes = PlayerItemDataEntity
            .Current.ItemDataInfo.Select(item =>
                (Id: (commonRewardType)item.Key, Change: item.Value - _items.GetValueOrDefault(item.Key))
            )
            .Where(item => item.Change != 0)
            .ToList();
        if (
            changes.Exists(item => item.Id == commonRewardType.coin)
            && changes.TrueForAll(item => item.Change < 0)
            && StateOf(game) == _game
        )
            throw new InvalidOperationException(
                $"{game.GetType().Name} took {string.Join(", ", changes.Select(item => $"{-item.Change} {item.Id}"))} for nothing."
            );
    }

    private static string StateOf(BaseGameActivitySystem game)
    {
        var record = game.BaseActivityData is { } data ? JObject.FromObject(data) : [];
        foreach (var counter in record.Properties().Where(member => member.Name.StartsWith(PurchaseMark)).ToList())
            counter.Remove();
        return $"{record} owed {PlayerItemDataEntity.Current.Owed.Count} in {GameMain.CurGameFsmState} under {(UIManager.Instance.CurTopActiveUI is { } top ? WindowCounter.NameOf(top) : "")}";
    }
}
