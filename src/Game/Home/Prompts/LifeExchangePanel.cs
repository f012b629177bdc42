namespace Veltrane.Game.Home;

/// <summary>The gift that waits for a player who has updated the game, or who has sent feedback.</summary>
public sealed class LifeExchangePanel : ThanksPanel
{
    protected override void Claimed()
    {
        PlayerDataEntity.Current.IsLifeExchange = true;
        foreach (var item in Rewards)
        {
            if (item.Id == (int)commonRewardType.coin)
                TGATrackManager.AddCoinEvent("update_coin ", item.Num);
            TGATrackManager.ItemChangeDot(item.Id, item.Num, Item_position.lifeexchange);
        }
    }

    [Template(nameof(LifeExchangePanel), PrefabType.UI)]
    private static Node Build() => Build<LifeExchangePanel>("Offers/Letter", Tone.Gold);
}
