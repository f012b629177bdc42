using Newtonsoft.Json;

namespace Veltrane.Game.Data;

/// <summary>
/// What the server has handed out lately. It hands everything out once, to whichever device asks, so a copy of the save
/// that replaces another pays what only the other has received.
/// </summary>
public class ReceivedGiftsEntity() : BaseEntity<ReceivedGiftsEntity>(GameInterface.ReceivedGifts)
{
    private const int DaysKept = 30;

    public List<ReceivedGift> Gifts
    {
        get;
        set => Replace(ref field, value);
    } = [];

    private static long Today => NetTimeTool.Instance.GetUTCTimeStamp() / TimeSpan.MillisecondsPerDay;

    public bool Holds(string id) => Gifts.Exists(gift => gift.Id == id);

    /// <summary>Call it where the gift is owed, so that both are saved together.</summary>
    /// <param name="id">The same on every device.</param>
    public void Note(string id, List<GeneralItemData> items) =>
        Gifts = [
            .. Gifts.Where(gift => gift.Id != id && gift.Day > Today - DaysKept),
            new ReceivedGift
            {
                Id = id,
                Day = Today,
                Items = items,
            },
        ];

    /// <summary>Notes the gifts that only the other copy has received, and answers them.</summary>
    public List<ReceivedGift> TakeOver(ReceivedGiftsEntity other)
    {
        var missed = other.Gifts.FindAll(gift => !Holds(gift.Id) && gift.Day > Today - DaysKept);
        missed.ForEach(gift => Note(gift.Id, gift.Items));
        return missed;
    }
}

public class ReceivedGift
{
    public string Id = "";

    /// <summary>In days since 1970.</summary>
    public long Day;
    public List<GeneralItemData> Items = [];

    [JsonIgnore]
    public bool IsCoupon => Id.StartsWith(nameof(ENetProType.st_user_coupon_discount));
}
