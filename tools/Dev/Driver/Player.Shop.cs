using Veltrane.Game.Shop;

namespace Veltrane.Dev.Driver;

// Buying things.
public sealed partial class Player
{
    public static LocalStore Store => (LocalStore)PlatformServices.Store;

    /// <summary>Before the login: gives the player the points of a VIP level.</summary>
    public static void MakeVip(int level)
    {
        PlayerItemManager.ResetItemCount(commonRewardType.vipValue, (int)VipC.infos[level - 1].vipCondition);
        VipDataEntity.Current.VipLevel = level;
    }

    public ShopPanel OpenShop()
    {
        Tap("HOME_SHOP");
        return WaitFor<ShopPanel>();
    }

    /// <summary>Taps a price and pays in the store's dialog.</summary>
    public void Buy(string price)
    {
        Tap(price);
        Tap("STORE_PAY");
        WaitUntilGone<LocalStoreDialog>();
    }

    public void ClaimReward()
    {
        WaitFor<UIGeneralAward>();
        Tap("ClaimBtn");
        WaitUntilGone<UIGeneralAward>();
    }
}
