namespace Veltrane.Game.Net;

/// <summary>The saved mails, latest first. Each reply replaces them, and a failed one leaves none.</summary>
public static class StoredMail
{
    /// <summary>Every account is welcomed, each at a time of its own.</summary>
    private const int WelcomeId = 0;

    private const long Milliseconds = TimeSpan.MillisecondsPerSecond;

    public static void TakeNews(MailBoxNewResData? reply) =>
        PlayerDataEntity.Current.MailBoxNewInfos = [
            .. MailsOf(reply, reply?.data)
                .Select(mail => new MailBoxNewInfo
                {
                    id = mail.id,
                    activity_id = mail.activity_id,
                    title = mail.name,
                    decs = mail.introduction,
                    startTime = mail.start_ts * Milliseconds,
                    endTime = mail.end_ts * Milliseconds,
                }),
        ];

    public static void TakeRewards(MailBoxRewardResData? reply)
    {
        List<MailBoxRewardInfo> mails =
        [
            .. MailsOf(reply, reply?.data)
                .Where(IsForThisPlayer)
                .Select(mail => new MailBoxRewardInfo
                {
                    id = mail.id,
                    user_id = mail.user_id,
                    title = mail.name,
                    decs = mail.introduction,
                    GeneralItemDatas = RewardText.Parse(mail.reward),
                    startTime = mail.start_ts * Milliseconds,
                    endTime = mail.end_ts * Milliseconds,
                }),
        ];
        // The server may not have heard of these yet.
        var collected = mails.FindAll(mail => ReceivedGiftsEntity.Current.Holds(MarkOf(mail)));
        PlayerDataEntity.Current.MailBoxRewardInfos = [.. mails.Except(collected)];
        collected.ForEach(Claim);
        EventListenerManager.Trigger(EGameEvet.UpdateMailBoxRed, null);
    }

    /// <summary>Takes a reward mail out of the box and owes its items. Null when it is there no longer.</summary>
    public static OwedRewards? Collect(int id)
    {
        var mails = PlayerDataEntity.Current.MailBoxRewardInfos;
        if (mails.Find(mail => mail.id == id) is not { } collected)
            return null;
        mails.Remove(collected);
        ReceivedGiftsEntity.Current.Note(MarkOf(collected), collected.GeneralItemDatas);
        var prize = OwedRewards.Owe(collected.GeneralItemDatas);
        // Before the server strikes the mail off.
        SaveDataManager.Instance.SaveAllData();
        Claim(collected);
        return prize;
    }

    private static void Claim(MailBoxRewardInfo mail) =>
        NetHttpManager.RequestNew<HttpResDataBase>(
            ENetProType.st_reward,
            new MailBoxRewardPutsData { id = mail.id },
            null,
            HttpRequestFormat.PUT
        );

    /// <summary>It names no player: the same progress may meet a mail to everyone again under another account.</summary>
    private static string MarkOf(MailBoxRewardInfo mail) =>
        mail.id == WelcomeId ? "welcome" : $"{mail.id}:{mail.startTime}";

    private static IEnumerable<T> MailsOf<T>(HttpResDataBase? reply, List<T>? mails)
        where T : ServerMail =>
        reply?.IsSus() == true && mails != null
            ? mails.OfType<T>().DistinctBy(mail => mail.id).OrderByDescending(mail => mail.start_ts)
            : [];

    private static bool IsForThisPlayer(MailBoxReward mail) =>
        string.IsNullOrEmpty(mail.user_id) || mail.user_id == $"{LoginManager.Instance.UserId}";
}
