/*
 * Shows the stored mail as a scrolling list, or a postbox picture when there is none, and fetches
 * new mail on request. Build only makes the empty box; InitWindow or a tab method must run to fill
 * it. GetMailData sends two independent requests, whose replies go into storage through StoredMail
 * and lead to Rebuild. Rebuild also runs on the collect events, so an expired or collected mail
 * disappears without a fetch.
 */
namespace Veltrane.Game.Social;

/// <summary>The list of the player's mail, oldest first. The mail window and the settings each hold one.</summary>
public sealed class UIMailBox : BaseUI
{
    private ScrollView list = null!;
    /// <summary>
    /// The Requesting flags mark a news and a reward request in flight; each stops a second request
    /// of its own kind and holds back the rebuild until both are clear.
    /// </summary>
    private bool Requesting1,
        Requesting2,
        isNewsOnly;

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    public static Node Build(float width, float height)
    {
        var box = new UIMailBox();
        return Kit.Well(width, height)
            .AddChildren(
                Kit.ScrollList(width - 12, height - 12).Part("Reward").Into(out box.list),
                Kit.Column(10, Kit.Showpiece("Mail/Postbox", 200), Kit.Body("MAIL_EMPTY", width - 80)).Part("Nohave")
            )
            .With(box);
    }

    public void InitWindow() => TabBtn1();

    /// <summary>Shows all mail.</summary>
    public void TabBtn1() => Show(newsOnly: false);

    public void TabBtn2() => Show(newsOnly: true);

    public static void UpdateRed() => EventListenerManager.Trigger(EGameEvet.UpdateMailBoxRed, null);

    public void GetMailData()
    {
        if (!NetworkHelper.checkNetwork())
        {
            OpenPanelMangr.OpenUnConnectTipPanel(null);
            return;
        }
        GetMailBoxNewsRequest();
        GetMailBoxRewardRequest();
    }

    protected override void OnEnable()
    {
        // A request left pending from an earlier showing must not block new ones.
        Requesting1 = Requesting2 = false;
        this.Listen(Rebuild, EGameEvet.collectEndUpdate, EGameEvet.collectNewsUpdate);
    }

    private void GetMailBoxNewsRequest()
    {
        if (Requesting1)
            return;
        Requesting1 = true;
        Fetch<MailBoxNewResData>(ENetProType.st_activity, StoredMail.TakeNews, () => Requesting1 = false);
    }

    private void GetMailBoxRewardRequest()
    {
        if (Requesting2)
            return;
        Requesting2 = true;
        Fetch<MailBoxRewardResData>(ENetProType.st_reward, StoredMail.TakeRewards, () => Requesting2 = false);
    }

    /// <summary>The list is built once the last reply is in. One that failed leaves its mail as it was.</summary>
    private void Fetch<T>(ENetProType kind, Action<T> take, Action answered)
        where T : HttpResDataBase =>
        NetHttpManager.RequestNew<T>(
            kind,
            null,
            reply =>
            {
                // The flag is cleared even for a null or failed reply; otherwise that kind could
                // not be requested again and the check below would keep failing.
                answered();
                if (reply?.IsSus() == true)
                    take(reply);
                // The reply can arrive after the box has gone, hence IsLive. If news answers
                // first, Requesting2 is still set and only the reward reply rebuilds.
                if (IsLive && !Requesting1 && !Requesting2)
                    Rebuild();
            },
            HttpRequestFormat.GET
        );

    private void Show(bool newsOnly)
    {
        isNewsOnly = newsOnly;
        Rebuild();
        list.ScrollToStart();
    }

    private void Rebuild()
    {
        List<MailBoxItem> items = [.. Player.MailBoxNewInfos.Select(mail => new MailBoxNewItem(mail))];
        if (!isNewsOnly)
            items.AddRange(Player.MailBoxRewardInfos.Select(mail => new MailBoxRewardItem(mail)));

        // ToList takes a copy, so that destroying rows cannot disturb the collection being walked.
        foreach (var shown in list.Content.Children.ToList())
            shown.Hidden().Destroy();
        // OrderBy is stable, so mails with the same start time keep the order of items, news
        // before rewards.
        list.Content.AddChildren([
            .. items.OrderBy(item => item.StartTime).Select(item => item.Build(list.Node.Size.X - 12)),
        ]);
        list.Content.SetLayerDeep(Node.Layer);
        (UI["Reward"].Active, UI["Nohave"].Active) = (items.Count > 0, items.Count == 0);
        UpdateRed();
    }
}
