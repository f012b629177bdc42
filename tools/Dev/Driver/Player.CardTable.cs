using Veltrane.Game.Activities;
using Veltrane.Game.Activities.CardTable;

namespace Veltrane.Dev.Driver;

// The card table.
public sealed partial class Player
{
    /// <summary>Opens the table with some of the 52 cards on it, and some waiting to be turned up.</summary>
    public UICollectCardPanel OpenCardTable(
        Func<CardPlace, bool> laid,
        Func<CardPlace, bool>? won = null,
        int tokens = 0
    )
    {
        var record = StartActivity<CollectCardActivitySystem>(EGameActivityId.CollectCard, tokens).Record!;
        var deck = Enumerable.Range(0, 52).Select(card => new CardPlace(card / 13, card % 13)).ToList();
        deck.FindAll(laid.Invoke).ForEach(card => record.SetStateByXY(card.x, card.y));
        record.AddCardCacheDatas(deck.FindAll(card => !laid(card) && won?.Invoke(card) == true));
        TapEntrance(EGameActivityId.CollectCard);
        return WaitFor<UICollectCardPanel>();
    }
}
