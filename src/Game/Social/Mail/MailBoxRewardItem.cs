/*
 * Builds the card of a mail that carries items, with a row of icons and a collect button in its
 * foot, and handles the collecting. A successful collect shows the award window, whose callback
 * triggers collectEndUpdate, the event on which UIMailBox rebuilds its list.
 */
namespace Veltrane.Game.Social;

/// <summary>A mail with items to collect.</summary>
public sealed class MailBoxRewardItem(MailBoxRewardInfo _mailBoxRewardInfo)
    : MailBoxItem(_mailBoxRewardInfo.startTime, _mailBoxRewardInfo.endTime)
{
    private const float CellsScale = 0.72f;

    protected override float FootHeight => 70;

    public override Node Build(float width)
    {
        var cells = Kit.Row(4).Named("rewardparent");
        ItemIcon.ShowAll(cells, _mailBoxRewardInfo.GeneralItemDatas);
        var collect = Kit.Primary("MAIL_COLLECT", CollectBtn, new Vector2(180, 64)).Wide(180);
        // Icons shrink below 0.72 only when the row would run into the button: a card 800 wide
        // with a button of 180 leaves 800 - 124 - 180 - 30 = 466. The 4 repeats the row's gap, and
        // Max keeps a mail without items from dividing by zero.
        var room = width - TextLeft - collect.Size.X - 30;
        cells.Scaled(Math.Min(CellsScale, room / Math.Max(1, cells.Children.Count * (ItemIcon.Size + 4))));
        return Letter(
            width,
            "Offers/Letter",
            _mailBoxRewardInfo.title,
            _mailBoxRewardInfo.decs,
            cells.Pin(Edge.BottomLeft, TextLeft, 16),
            collect.Pin(Edge.BottomRight, -20, 20)
        );
    }

    public void CollectBtn()
    {
        if (!NetworkHelper.checkNetwork())
        {
            OpenPanelMangr.OpenUnConnectTipPanel(null);
            return;
        }
        // A null prize means that nothing was collected, so neither tracking nor the award window
        // follows.
        if (StoredMail.Collect(_mailBoxRewardInfo.id) is not { } prize)
            return;
        foreach (var item in prize.Items)
            TGATrackManager.ItemChangeDot(item.Id, item.Num, Item_position.email);
        OpenPanelMangr.OpenUIGeneralAward(prize, () => EventListenerManager.Trigger(EGameEvet.collectEndUpdate, null));
    }

    protected override void Forget() => PlayerDataEntity.Current.MailBoxRewardInfos.Remove(_mailBoxRewardInfo);
}
