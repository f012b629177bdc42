using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Offers;

/// <summary>
/// The panel of a limited-time offer: it shows the packages and the time left, and closes when the offer is bought out.
/// Its parameters are the offer's record and, from inside an activity, its <see cref="Origin"/>.
/// </summary>
public class BaseActivityPanel : UiWindow
{
    /// <summary>The template that takes its look from the offer's row.</summary>
    public const string Template = "OfferPanel";

    protected OfferBoard? board;
    protected Label endTime = null!;
    protected OpenActivityInfo _infoData = null!;

    private bool isClosing;

    /// <summary>Whether the activity waits for the panel to close, and where in it the panel was opened.</summary>
    public sealed record Origin(bool ReportsClose, string PurchaseType);

    public List<GrayBtn> Btns { get; protected set; } = [];

    public int activityid { get; private set; }

    /// <summary>Packages that were bought are greyed.</summary>
    protected bool OpenGrayBtn { get; set; }

    /// <summary>An activity opened the panel, and waits to hear that it has closed.</summary>
    protected bool manuallyClickInternalPurchase { get; set; }

    protected string ClickInternalPurchaseType { get; set; } = "";

    /// <summary>The offer's packages at the level at which it opened.</summary>
    protected List<BuyItem> Packages =>
        GameFestivalActivityC.GetDataByID(activityid) is { } row
            ? GameFestivalActivityC.GetButItemList(row, _infoData.activityLevel)
            : [];

    private bool EndsWithPurchases => GameFestivalActivityC.GetDataByID(activityid)?.hideType > 0;

    /// <summary>The usual window, for the template of a panel that adds behaviour of its own.</summary>
    /// <param name="goods">Takes the place of the three cards.</param>
    /// <param name="underPitch">A further button, below the countdown.</param>
    public static Node Build<T>(Func<T, IEnumerable<Node>>? goods = null, Func<T, Node>? underPitch = null)
        where T : BaseActivityPanel, new() =>
        Kit.Panel<T>(panel =>
        {
            var cards = goods?.Invoke(panel) ?? OfferCard.BuildAll();
            var window = OfferBoard.Build(out panel.board, panel.ClosePanel, cards, underPitch?.Invoke(panel));
            panel.endTime = panel.board.TimeLeft;
            return window;
        });

    public override void OpenWindow(object?[] param)
    {
        _infoData = (OpenActivityInfo)param[0]!;
        (manuallyClickInternalPurchase, ClickInternalPurchaseType) =
            param.ElementAtOrDefault(1) as Origin ?? new Origin(ReportsClose: false, PurchaseType: "");
        InitData(_infoData.activityId);
    }

    /// <summary>A window that lay over this one may have sold something of its own.</summary>
    public override void PassiveOpenPanelOver()
    {
        if (PurchaseManager.Instance.ActivityId != activityid)
            PurchaseManager.Instance.Init(PurchaseType.ACTIVITY, _infoData);
    }

    public int GetActivityId() => activityid;

    public OpenActivityInfo GetInfoData() => _infoData;

    public virtual void InitView(int id)
    {
        if (ShowLook(id) is not { } row)
            return;
        if (Packages is [])
            DebugEx.LogError("没有配置活动内购ID 无法购买！");
        Btns = new OfferShelf(this, _infoData.levelId).ShowAll(Packages);
        OpenGrayBtn = row.hideType == FGameActivityInfo.SellsEachOnce;
        UpdateBtnState();
    }

    public virtual void updateEndTime() => endTime.Text = GameActivityController.GetEndTimeStr(activityid);

    /// <param name="sender">The offer in which a purchase has been credited.</param>
    public virtual void ActivityFinishBuy(object? sender, EventArgs? args)
    {
        UpdateBtnState();
        if (!activityid.Equals(sender) || GameActivityController.CheckBuyClose(activityid))
            ClosePanel();
    }

    public static void OnBtnBuyClock(int packageId) => PurchaseManager.Instance.Buy(packageId, null, "");

    public virtual void ClosePanel()
    {
        if (isClosing)
            return;
        isClosing = true;
        this.StopListening(EGameEvet.ActivityFinishBuy);
        CloseUIWindow(closeFinish: manuallyClickInternalPurchase ? TellActivity : null);

        void TellActivity() =>
            EventListenerManager.Trigger(EGameEvet.CloseInternalPurchase, null, new EventInt(activityid));
    }

    /// <summary>Everything that follows the reading of the parameters.</summary>
    protected void InitData(int id)
    {
        PurchaseManager.Instance.Init(PurchaseType.ACTIVITY, _infoData);
        activityid = id;
        Btns = [];
        OpenGrayBtn = false;
        isClosing = false;
        this.Listen(EGameEvet.ActivityFinishBuy, ActivityFinishBuy);
        if (EndsWithPurchases)
            this.Listen(UpdateBtnState, EGameEvet.PurchaseProcessingResult);
        updateEndTime();
        CallEvery(1, 1, Tick);
        InitView(id);
        PurchaseReports.Attribute(id, GameFestivalActivityC.GetDataByID(id)?.aFShowType ?? "", "aFShowType");
        GameActivityController.AddOpenCount(id, isReset: false);
    }

    protected FGameActivityInfo? ShowLook(int id)
    {
        UI.GetValueOrDefault("NoAds")?.Active = false;
        var row = GameFestivalActivityC.GetDataByID(id);
        if (row != null)
            board?.Show(OfferLook.Of(row));
        return row;
    }

    /// <summary>Greys what was bought and, in an offer that purchases end, also what still waits for its verdict.</summary>
    protected void UpdateBtnState()
    {
        foreach (var button in Btns.Where(button => GameActivityItemInfoC.GetDataByID(button.BuyId)?.FinishIds is []))
        {
            var isSold =
                (OpenGrayBtn && PlayerBuyMangr.buyData.FinishActivityBuyIds.ContainsKey(button.BuyId))
                || (EndsWithPurchases && PlayerBuyMangr.IsAwaited(button.BuyId));
            button.SetInteractable(!isSold);
            button.Node.GetInParents<OfferCard>()?.MarkSold(isSold);
        }
    }

    protected override void OnDisable() => CancelCalls();

    [Template(Template, PrefabType.UI)]
    private static Node BuildThemed() => Build<BaseActivityPanel>();

    private void Tick()
    {
        updateEndTime();
        if (GameActivityController.HasSellerEnded(activityid))
            ClosePanel();
    }
}
