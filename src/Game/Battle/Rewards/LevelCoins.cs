namespace Veltrane.Game.Battle;

/// <summary>Books the coins that play earns, and that an undo takes back, with their report to analytics.</summary>
internal static class LevelCoins
{
    /// <param name="announce">Tell the coin counters now; false when a flight of coins will.</param>
    public static void Earn(int coins, Item_position source, bool announce = true)
    {
        var mode = GameDataCenter.CurGameMode?.GetItem_positionByGameModule();
        TGATrackManager.ItemChangeDot((int)commonRewardType.coin, coins, $"{source}_{mode}");
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, coins, playSound: announce, isTrigger: announce);
        EntryDeposit.Offset(coins);
    }

    public static void TakeBack(int coins, Item_position source)
    {
        TGATrackManager.ItemChangeDot((int)commonRewardType.coin, -coins, source, isBack: true);
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, -coins);
    }
}
