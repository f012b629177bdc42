/*
 * Shows a page for each VIP level and a bar towards the next one. OpenWindow listens for purchases
 * and for the request to close, then ShowStanding fills the pages and opens the player's own; it
 * runs again when a purchase is processed. Page turns arrive in OnPage, which sets the arrows and
 * has SetVipInfo draw the bar. The shared tw tells whether a bar has started to fill since
 * ShowStanding last began.
 */
namespace Veltrane.Game.Shop;

/// <summary>The VIP window: the way to the next level, and a page for each level with its benefits, gift and offer.</summary>
public sealed partial class GameVipPanel : UiWindow
{
    private const float BarSeconds = 2;
    private const float LevelUpSeconds = 3;

    private Tween? tw;
    private int pageIndex;

    private static VipDataEntity Vip => GameVipMangr.vip;

    private static int Points => PlayerItemManager.GetItemCount(commonRewardType.vipValue);

    public override void OpenWindow(object?[] param)
    {
        GameVipMangr.Instance.IsOpenVip = false;
        this.Listen(CloseUI, EGameEvet.VipClose);
        this.Listen(ShowStanding, EGameEvet.PurchaseProcessingResult);
        GameDotting.SetAfDotting("vip_show");
        TGATrackManager.TGATrackEvent("vip_show");
        ShowStanding();
    }

    /// <summary>
    /// The range isn't checked here: this relies on OnPage hiding the arrow at either end.
    /// </summary>
    public void OnPageTurning(bool isLeft) => pageView.pageTo(pageIndex + (isLeft ? -1 : 1));

    public void OnShowShop()
    {
        CloseUI();
        OpenPanelMangr.OpenShopPanel();
    }

    public void CloseUI()
    {
        this.StopListening();
        CloseUIWindow();
    }

    public static void OpenVipTip() => OpenPanelMangr.OpenUIWindow(TipPanel);

    protected override void OnDisable()
    {
        CancelCalls();
        tw?.Kill();
    }

    /// <summary>Opens the player's own page. The points of a purchase can arrive while the window is open.</summary>
    private void ShowStanding()
    {
        vipValueText.Text = Kit.Grouped(Points);
        tw = null;

        foreach (var (level, page) in pages.Index())
        {
            page.Node.Active = level <= GameVipMangr.MaxVipLevel;
            if (page.Node.Active)
                page.Init(level, Node);
        }
        pageView.Init(Vip.VipLevel, OnPage);
        // Still null unless Init has already reported the page and started the bar. At the highest
        // level it stays null, as no tween is made there.
        if (tw == null)
            OnPage(Vip.VipLevel);
        CelebrateNewLevel();
    }

    private void CelebrateNewLevel()
    {
        UpEff.Active = Vip.VipUpLevel == 1;
        if (!UpEff.Active)
            return;
        // Keeps the next ShowStanding, such as after a purchase, from celebrating the same level
        // again.
        Vip.VipUpLevel = 0;
        NewLeve.Show(VipLook.Emblem(Vip.VipLevel));
        AudioManager.PlaySound("vip_upgrage");
        CallAfter(LevelUpSeconds, () => UpEff.Active = false);
    }

    private void OnPage(int level)
    {
        SetVipInfo(level);
        pageIndex = level;
        (LeftBtn.Active, RightBtn.Active) = (level > 0, level < GameVipMangr.MaxVipLevel);
        if (GameVipMangr.Instance.CheckGetRewardId(level) && !GameVipMangr.Instance.CheckGetBuyId(level))
            TGATrackManager.TGATrackEvent($"vip_{level}");
    }

    /// <summary>Shows how far it is from a page's level to the next. Pages that are behind the player change nothing.</summary>
    private void SetVipInfo(int level)
    {
        if (level < Vip.VipLevel || VipC.GetDataByID(level) is not { } row)
            return;
        var next = Math.Min(level + 1, GameVipMangr.MaxVipLevel);
        levelTip.Show(VipLook.Emblem(Vip.VipLevel));
        NextLevelTip.Show(VipLook.Emblem(next));
        if (Vip.VipLevel >= GameVipMangr.MaxVipLevel)
        {
            upVipTip.SetKey("VIP_10");
            LevelSlider.Value = 1;
            return;
        }
        upVipTip.SetKey("VIP_2", Kit.Grouped((long)row.vipCondition - Points), next);
        // The first bar starts at the points seen last. With 50 then, 200 now and a condition of
        // 500, it starts at 0.1, fills to 0.4, and the text asks for 300 more. The share counts
        // from zero points, not from the level's start as in VipButton.
        if (tw == null)
            LevelSlider.Value = Vip.VipCondition / row.vipCondition;
        tw = LevelSlider.FillTo(Points / row.vipCondition, BarSeconds);
        Vip.VipCondition = Points;
    }
}
