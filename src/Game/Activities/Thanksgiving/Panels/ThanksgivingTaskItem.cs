/*
 * Draws one task of the queue and passes on the tap on its button. Build creates the nodes, Init
 * then binds a task and fills in what stays fixed, and ChageTaskItemState redraws what changes:
 * turn, progress, lock and tick. The panel calls that last method again after each change, as the
 * card does not watch its task. An ordinary task is claimed through the callback, while a paid
 * step goes to the shop.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Thanksgiving;

/// <summary>The card of one holiday task: what to do and what it pays, or the package of the paid step.</summary>
public sealed class ThanksgivingTaskItem : Component
{
    private const float Width = 296;
    private const float Height = 470;

    private Node turnLook = null!;
    private Label number = null!;
    private Image Icon = null!;
    private Label TaskTip = null!;
    private ProgressBar bar = null!;
    private Node rewards = null!;
    private VipValueTab Vip = null!;
    private Label Discount = null!;
    private Label BtnText = null!;
    private Node suo = null!;
    private Node claimedMark = null!;
    private Action<ThanksgivingTaskItem>? _callFinish;

    /// <summary>
    /// The record's own object and not a copy: the panel compares it by reference to find whose
    /// turn it is, and progress is read from it at each redraw.
    /// </summary>
    public TasksInfoData Info { get; private set; } = null!;

    public Button Btn { get; private set; } = null!;

    /// <summary>
    /// The button, the lock's tap area and the tick share one spot near the foot of the card, and
    /// ChageTaskItemState decides which of them show. An unclaimed task that is not ready has both
    /// button and lock, so that a tap there explains the order.
    /// </summary>
    public static Node Build()
    {
        var card = new ThanksgivingTaskItem();
        return Kit.Box(
                Width,
                Height,
                Kit.Plate("Kit/Shadow").Stretch(-26, -14, -26, -38),
                Kit.Card(Width, Height),
                Kit.Card(Width, Height, golden: true).Into(out card.turnLook),
                Kit.Picture("Thanksgiving/wreath", 200).At(0, 128),
                Kit.Picture("Thanksgiving/pie", 124).At(0, 132).Into(out card.Icon),
                Kit.Picture("Thanksgiving/leaf", 76)
                    .At(-116, 206)
                    .AddChildren(Kit.Value("", TextLook.Outlined).At(0, 2).Into(out card.number)),
                Kit.Text("", TextLook.Body.Sized(23)).Sized(Width - 36, 58).At(0, 2).Into(out card.TaskTip),
                Kit.Progress(Width - 60, height: 28).At(0, -44).Into(out card.bar),
                Kit.Row(0).Scaled(0.8f).At(0, -104).Into(out card.rewards),
                VipValueTab.Build().At(110, 92).Into(out card.Vip),
                Kit.Plate("Kit/Badge", 104, 44)
                    .At(96, 208)
                    .Turned(-10)
                    .AddChildren(Kit.Value("", TextLook.Light).Sized(88, 34).Into(out card.Discount)),
                Kit.Primary("", card.OKBtnClick, new(200, 72))
                    .Named("Btn")
                    .At(0, -186)
                    .Into(out card.BtnText)
                    .Set<Button>(button => card.Btn = button),
                Kit.Tappable(Kit.Box(200, 72, Kit.Picture("Icons/Lock", 52).At(104, 22)), card.ExplainOrder)
                    .Named("Locked")
                    .At(0, -186)
                    .Into(out card.suo),
                Kit.Stamped(Kit.Picture("Kit/Tick", 84).At(0, -184)).Into(out card.claimedMark)
            )
            .Named(nameof(ThanksgivingTaskItem))
            .With(card);
    }

    /// <param name="place">In the whole chain, from 1.</param>
    public void Init(TasksInfoData info, int place, Action<ThanksgivingTaskItem> action)
    {
        (Info, _callFinish, number.Text) = (info, action, $"{place}");
        // Without a table row the card keeps the icon it was built with and an empty text, and an
        // ordinary task then lists no rewards.
        var row = ThanksgivingTaskC.GetDataByID(info.id);
        if (row != null)
        {
            Icon.Show($"Thanksgiving/{row.icon}");
            TaskTip.SetKey(row.nameKey);
        }
        bar.Node.Active = !info.IsPaidStep();
        // The badge is the label's parent. It starts hidden, and ShowPackage brings it back for a
        // package with a discount.
        Discount.Node.Parent!.Active = false;
        if (info.IsPaidStep() && GameActivityItemInfoC.GetDataByID(info.buyItemId) is { } package)
            ShowPackage(package);
        else
        {
            BtnText.SetKey("BATTLEPASS_COLLECT");
            ItemIcon.ShowAll(rewards, row?.Reward ?? []);
        }
    }

    /// <param name="uplock">It is this task's turn.</param>
    public void ChageTaskItemState(bool uplock)
    {
        // A paid step counts as finished from the start, so an awaited purchase has to be ruled
        // out here to keep it from being bought twice.
        var isPaidFor = Info.IsPaidStep() && PlayerBuyMangr.IsAwaited(Info.buyItemId);
        // A task at 2 of 5 whose turn it is gets the golden card, but also the lock and a button
        // that cannot be pressed. At 5 of 5 the lock goes and the button works; once claimed, the
        // tick replaces both.
        var isReady = uplock && Info.IsFinished() && !isPaidFor;
        (turnLook.Active, claimedMark.Active, suo.Active) = (uplock, Info.isReward, !Info.isReward && !isReady);
        (Btn.Node.Active, Btn.Interactable) = (!Info.isReward, isReady);
        bar.Show(Info.finishNum, Info.maxFinishNum);
    }

    /// <summary>
    /// Buying does not call back to the panel from here; the step is completed by the purchase
    /// rule, whose event then moves the row.
    /// </summary>
    public void OKBtnClick()
    {
        if (Info.IsPaidStep())
            PurchaseManager.Instance.Buy(Info.buyItemId, null, "");
        else
            _callFinish?.Invoke(this);
    }

    /// <summary>
    /// Needs the card to be somewhere below the panel, whose node is passed along with the tip.
    /// </summary>
    private void ExplainOrder() =>
        OpenPanelMangr.OpenGameTextTip(
            nameof(GameTextTip),
            Node.GetInParents<ThanksgivingActivityPanel>()!.Node,
            "THANKSGIVING_GUIDE_NEXT"
        );

    /// <summary>
    /// Runs after Init has set the defaults and overrides the button text, badge and rewards. The
    /// VIP value is kept out of the reward row. Coins are recounted for the current map level,
    /// while other items keep their listed count.
    /// </summary>
    private void ShowPackage(FActivityItemInfo package)
    {
        var price = GameActivityItemInfoC.GetItemBuyInfo(package);
        BtnText.Text = price.itembuy;
        Discount.Text = price.itemdiscount;
        Discount.Node.Parent!.Active = price.itemdiscount != "";
        Vip.InitTab(package.id);
        ItemIcon.ShowAll(
            rewards,
            package
                .Items.Where(item => item.itemID != (int)commonRewardType.vipValue)
                .Select(item => new GeneralItemData(
                    item.itemID,
                    item.itemID == (int)commonRewardType.coin
                        ? GameActivityController.GetActivityCoinCount(MapDataEntity.Current.LevelID, item.itemCount)
                        : item.itemCount
                ))
        );
    }
}
