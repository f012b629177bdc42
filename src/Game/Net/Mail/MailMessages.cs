namespace Veltrane.Game.Net;

/// <summary>What the server sends of every mail. Its times are seconds since 1970.</summary>
public abstract class ServerMail
{
    public int id;
    public string? name = "";
    public string? introduction = "";
    public long start_ts;
    public long end_ts;
}

/// <summary>A mail with news of an activity.</summary>
public class MailBoxNew : ServerMail
{
    public int activity_id;
}

/// <summary>A mail that carries a reward.</summary>
public class MailBoxReward : ServerMail
{
    /// <summary>The addressee; none for a mail to every player.</summary>
    public string? user_id = "";

    /// <summary>A <see cref="RewardText"/>.</summary>
    public string? reward = "";
}

/// <summary>Tells the server that a reward mail has been collected.</summary>
public class MailBoxRewardPutsData : HttpReqDataBase
{
    public int id;
}

/// <summary>The news mails.</summary>
public class MailBoxNewResData : HttpResDataBase
{
    public List<MailBoxNew>? data { get; set; }
}

/// <summary>The reward mails.</summary>
public class MailBoxRewardResData : HttpResDataBase
{
    public List<MailBoxReward>? data { get; set; }
}
