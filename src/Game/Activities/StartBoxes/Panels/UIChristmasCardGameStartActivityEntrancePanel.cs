/*
 * Switches one panel between two views: a countdown with a play button while free time is left,
 * and an offer to buy time once it is over. Show sets the price and draws the first view, then
 * OnUpdate keeps asking the system through RefreshUI, which redraws only when the free time or the
 * sale state flips. Buying therefore needs no answer here, since added time shows up at the next
 * check.
 */
using Veltrane.Game.Map;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.StartBoxes;

/// <summary>Shows the free time that is left and leads to a level, or sells more once it is over.</summary>
public sealed class UIChristmasCardGameStartActivityEntrancePanel : ActivityPanel<CardGameStartActivitySystem>
{
    private const int PayType = 13;
    private const float ColumnX = 250;

    private CountdownLabel nCountDownTime = null!;
    private UIHowToPlay rules = null!;
    private Node playing = null!;
    private Node buying = null!;
    private PriceTag m_BuyPrice = null!;
    private Label m_tips = null!;
    /// <summary>
    /// The state that was drawn last, or null until Show has drawn one. RefreshUI compares with it,
    /// so that views are not switched and events not logged on each update.
    /// </summary>
    private (bool HasTime, bool IsOnSale)? shown;

    private GeneralItemData Purchase => Activity.FActivityCardGameStartData.Purchase;

    public void Play()
    {
        // Only a start panel opens over this one. Stops, star boxes and the marker's walk need the map.
        var (map, next) = (MapLevelController.Instance, MapPanel.Instance.GameMap?.PositionToPlay);
        // The panel stays open only if the next stop is the level that the map shows now and no
        // star box waits there. If there is no next stop, the IsLevel test fails even when
        // showInfo is null too, and the panel leaves before MapPanel.Play runs.
        if (next == map.showInfo && next?.IsLevel() == true && !map.HasStarBox(next.levelId))
            MapPanel.Play();
        else
            WindowsTaskManager.Instance.LeaveFor(this, MapPanel.Play);
    }

    public void Buy()
    {
        GameDotting.SetAfDotting(EAfDottingType.santa_buy_click);
        // The type leads to StartBoxTimePurchase, which adds the minutes to the records whose row
        // sells this item id. No time is added here.
        PurchaseManager.Instance.Init(PurchaseType.StartBoxTime, null);
        PurchaseManager.Instance.SetPay_type(PayType);
        PurchaseManager.Instance.Buy(Purchase.Id, null, "");
    }

    public void Close() => CloseUIWindow(isAnimator: false);

    protected override void Show(object?[] param)
    {
        rules.Close();
        if (GameActivityItemInfoC.GetDataByID(Purchase.Id) is { } offer)
            m_BuyPrice.Show(GameActivityItemInfoC.GetItemBuyInfo(offer).itembuy);
        // Forgets the last state, or RefreshUI would return early when nothing has changed, and
        // this opening would not be logged.
        shown = null;
        RefreshUI();
    }

    protected override void OnUpdate()
    {
        // Waits for Show to draw first. RefreshUI would take the null for a change, and so draw
        // and log before the price is set.
        if (shown != null)
            RefreshUI();
    }

    [Template(nameof(UIChristmasCardGameStartActivityEntrancePanel), PrefabType.UI)]
    private static Node Build() =>
        GameScene.Build<UIChristmasCardGameStartActivityEntrancePanel>(
            "StartBoxes/scene",
            panel =>
                [
                    GiftBox.Santa(500).At(-330, -60),
                    GiftBox.Snow(),
                    Kit.Rays(560).At(ColumnX, 60),
                    Kit.Ribbon("START_BOXES_NAME", 620).At(ColumnX - 60, 280),
                    Kit.Row(10, Enumerable.Range(0, GiftBox.Count).Select(box => GiftBox.Build(box, 190)))
                        .At(ColumnX, 80),
                    Kit.Plate("Kit/Pill", 640, 170, scale: 1.5f).At(ColumnX, -130),
                    panel.Playing().At(ColumnX, 0).Into(out panel.playing),
                    panel.Buying().At(ColumnX, 0).Into(out panel.buying),
                    Kit.Countdown(190).At(Edge.TopLeft, 118, -50).Into(out panel.TimeLeft),
                    Kit.CloseButton(panel.Close).Pin(Edge.TopRight, -20, -16),
                    Kit.HelpButton(() => panel.rules.Open()).Pin(Edge.TopRight, -104, -20),
                    UIHowToPlay
                        .Build(
                            (Kit.Picture("Icons/Clock", 150), "START_BOXES_RULE_TIME"),
                            (Kit.Picture("StartBoxes/entrance", 180), "START_BOXES_PITCH"),
                            (Kit.Picture("ItemIcon/iconItem_1003", 160), "START_BOXES_RULE_PRIZE")
                        )
                        .Into(out panel.rules),
                ]
        );

    /// <summary>
    /// Also creates nCountDownTime, which RefreshUI needs, so the view has to be built even if it
    /// starts hidden.
    /// </summary>
    private Node Playing() =>
        Kit.Box(
            0,
            0,
            Kit.Text("START_BOXES_PITCH", TextLook.Light).Sized(580, 70).At(0, -92),
            Kit.Value("", TextLook.Prize)
                .Sized(520, 72)
                .At(0, -164)
                .With(nCountDownTime = new CountdownLabel { Format = CountdownLabel.ToTheSecond }),
            Kit.Primary("RANK_PLAY", Play, Kit.BigButton).At(0, -290)
        );

    private Node Buying() =>
        Kit.Box(
            0,
            0,
            Kit.Value("", TextLook.Light.Sized(30)).Sized(580, 140).At(0, -130).Into(out m_tips),
            Kit.PriceButton(Buy, size: Kit.BigButton).At(0, -290).Into(out m_BuyPrice)
        );

    private void RefreshUI()
    {
        // Exactly zero counts as over, so the offer replaces the countdown at that moment.
        var hasTime = Activity.GetRemainingGameTime() > TimeSpan.Zero;
        if (shown == (hasTime, Activity.IsTimeOnSale))
            return;
        shown = (hasTime, Activity.IsTimeOnSale);
        (playing.Active, buying.Active) = (hasTime, !hasTime);
        // The price goes away when the run has fewer minutes left than the offer sells. If Num
        // were 30 with 20 minutes to go, only the START_BOXES_LAST_MINUTES text would remain.
        m_BuyPrice.Node.Active = Activity.IsTimeOnSale;
        m_tips.SetKey(Activity.IsTimeOnSale ? "START_BOXES_BUY" : "START_BOXES_LAST_MINUTES", Purchase.Num);
        GameDotting.SetAfDotting(hasTime ? EAfDottingType.santa_show_play : EAfDottingType.santa_show_buy);
        // Hands over the method and not its present result. Time added while some is still left
        // changes nothing in shown, so this line is not reached again for it.
        if (hasTime)
            nCountDownTime.Run(Activity.GetRemainingGameTime);
    }
}
