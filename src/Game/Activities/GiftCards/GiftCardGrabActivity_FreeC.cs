namespace Veltrane.Game.Activities.GiftCards;

/// <summary>The free gift-card ladder, by level from 1.</summary>
[Form("GiftCardGrabActivity_Free")]
public sealed class GiftCardGrabActivity_FreeC : Table<GiftCardGrabActivity_FreeC, FGiftCardGrabActivity_FreeCData>
{
    public static Dictionary<int, FGiftCardGrabActivity_FreeCData> DataDic => Infos;

    protected override string MissMessage(int id) => $"FGiftCardGrabActivity_FreeCData not find id: {id}";
}

/// <summary>One level of the free ladder.</summary>
public sealed class FGiftCardGrabActivity_FreeCData : LadderLevelRow;
