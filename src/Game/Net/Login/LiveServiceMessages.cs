namespace Veltrane.Game.Net;

/// <summary>Hands the server the device's push token.</summary>
public class FirebaseTokenReqData : HttpReqDataBase
{
    public string registration_token = "";
}

/// <summary>Tells the server that a gift which needs no claim is in the save.</summary>
public class GiftSavedReqData : HttpReqDataBase
{
    public string saved = "";
}

/// <summary>The reply that may hold a shop coupon.</summary>
public class CouponResData : HttpResDataBase
{
    public CouponInfo? data { get; set; }
}

/// <summary>A shop coupon that the server grants.</summary>
public class CouponInfo
{
    /// <summary>Not 0 once it has been taken.</summary>
    public int is_pull;
    public int user_id;
    public string? id;

    /// <summary>The coupon's row in the coupon table.</summary>
    public int coupon_discount;
}

/// <summary>The reply that may hold an event of the fan page.</summary>
public class FaceBookResData : HttpResDataBase
{
    public FaceBook? data { get; set; }
}

/// <summary>An event of the fan page. Its times are seconds since 1970.</summary>
public class FaceBook
{
    public string? activity_name;
    public long end_ts;
    public long start_ts;
}

/// <summary>The reply that may hold a reward for feedback.</summary>
public class FeedBackResData : HttpResDataBase
{
    public FeedBack? data { get; set; }
}

/// <summary>A reward for a player's feedback.</summary>
public class FeedBack
{
    public int id;
    public int user_id;

    /// <summary>A <see cref="RewardText"/>.</summary>
    public string? reward = "";

    /// <summary>Which window shows it: "1" or "2".</summary>
    public string? activity = "";

    /// <summary>Not 0 once it has been taken.</summary>
    public int is_pull;
}
