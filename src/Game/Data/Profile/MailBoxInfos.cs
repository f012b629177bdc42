namespace Veltrane.Game.Data;

/// <summary>A mail that carries a reward. Its times are millisecond stamps.</summary>
public class MailBoxRewardInfo
{
    public int id;
    public string? user_id;
    public string? title;
    public string? decs;
    public List<GeneralItemData> GeneralItemDatas = [];
    public bool isGet;
    public long startTime;
    public long endTime;
}

/// <summary>A mail with news of an activity.</summary>
public class MailBoxNewInfo
{
    public int id;
    public int activity_id;
    public string? title;
    public string? decs;
    public long startTime;
    public long endTime;
}
