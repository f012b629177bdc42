namespace Veltrane.Game.Net;

/// <summary>Replaces the saved mails by those of a reply. A failed reply leaves none.</summary>
public static class StoredMail
{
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

    public static void TakeRewards(MailBoxRewardResData? reply) =>
        PlayerDataEntity.Current.MailBoxRewardInfos = [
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

    private static IEnumerable<T> MailsOf<T>(HttpResDataBase? reply, List<T>? mails) =>
        reply?.IsSus() == true ? mails?.OfType<T>() ?? [] : [];

    private static bool IsForThisPlayer(MailBoxReward mail) =>
        string.IsNullOrEmpty(mail.user_id) || mail.user_id == $"{LoginManager.Instance.UserId}";
}
