namespace Veltrane.Game.UI;

/// <summary>The kinds of task that the pop-up queue can make.</summary>
public enum EWindowTaskType
{
    ENormal = 0,
    EBuyActivity = 1,
    EMapStar = 2,
    EPass = 3,
    EShopCoupon = 4,
    EShop = 5,
    ERateNowTask = 6,
    EVip = 7,
    ERank = 8,
    ETaskTip = 9,
    ECollectProp = 10,
    EMasterCollection = 11,
    ECatchUp = 12,
}
