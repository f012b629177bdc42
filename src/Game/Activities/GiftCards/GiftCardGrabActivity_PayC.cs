namespace Veltrane.Game.Activities.GiftCards;

/// <summary>The paid gift-card ladder, by level from 1.</summary>
[Form("GiftCardGrabActivity_Pay")]
public sealed class GiftCardGrabActivity_PayC : Table<GiftCardGrabActivity_PayC, FGiftCardGrabActivity_PayCData>
{
    public static Dictionary<int, FGiftCardGrabActivity_PayCData> DataDic => Infos;

    protected override string MissMessage(int id) => $"FGiftCardGrabActivity_PayDataID查找失败：{id}";
}

/// <summary>One level of the paid ladder.</summary>
public sealed class FGiftCardGrabActivity_PayCData : LadderLevelRow;
