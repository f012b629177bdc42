/*
 * Turns bus events into calls on the board, and stores the layout whenever a save is asked for or
 * a coin is removed.
 */
namespace Veltrane.Game.Activities.CoinPusher;

/// <summary>Answers the bus for the pusher's board, and saves where its coins lie.</summary>
public sealed class PushCoinGameCtrl : DropGameCtrl<PushCoinGame>
{
    protected override (EGameEvet, GameEventHandler)[] Handlers =>
        [
            (EGameEvet.PushCoinPauseGame, PauseGame),
            (EGameEvet.RemovePushCoin, RemoveCoinById),
            (EGameEvet.PushCoinSaveData, PushCoinSaveData),
            (EGameEvet.GetPushCoinReward, GetPushCoinReward),
        ];

    protected override void Save()
    {
        // Without a board there is no layout to read, so the stored one stays as it is.
        if (Game == null)
            return;
        PushCoinLocalActivityEntity.Current.ActivityData.SaveData(Game.GetCoinDatas());
        ActivityEntity.Current.SetChange();
    }

    private static void GetPushCoinReward(object? sender, EventArgs? args)
    {
        // The sender carries the number of coins won. They are only added to the debt here; the
        // board drops them one by one.
        PushCoinActivitySystem.Current?.Record?.waitSpawnCoinCount += (int)sender!;
        ActivityEntity.Current.SetChange();
    }

    private void PushCoinSaveData(object? sender, EventArgs? args) => Save();

    private void RemoveCoinById(object? sender, EventArgs? args)
    {
        // The sender is the coin's name. It leaves the list before the save, so it is not restored
        // later.
        Game?.RemoveCoinById((string)sender!);
        Save();
    }
}
