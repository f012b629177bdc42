/*
 * Marks the way past a chapter's end with a signboard or, once the levels run out, an airship.
 * GameMap runs Init on each build of the view and the ChageBtnNextChapter event repeats it, so
 * Init sets the visible state afresh. The lock picture doubles as that state: a tap travels while
 * it is hidden, and otherwise raises a tip that a timer takes down.
 */
namespace Veltrane.Game.Map;

/// <summary>Leads to the next chapter, or tells why that is closed.</summary>
public sealed class BtnNextChapter : ChapterButton
{
    private const float TipSeconds = 2;
    private const float TipOverSignboard = 92,
        TipOverAirship = 12;

    private Node signboard = null!;
    private Node airship = null!;
    private Label NextTip = null!;
    private Node unlockTip = null!;
    private Node tip = null!;
    private Label tipstr = null!;

    public void Init()
    {
        var map = MapLevelController.Instance;
        if (map.GetChapterEndLevelInfo() is not { } end)
            return;

        var isPassed = end.levelId < MapLevelController.mapData.LevelID || map.IsFinished(end);
        // The last chapter keeps unlockTip on even when passed, so a tap there explains instead of
        // travelling.
        var isLastChapter = end.levelId >= MapLevelController.maxLevelCount;
        (unlockTip.Active, tip.Active) = (!isPassed || isLastChapter, false);
        (signboard.Active, airship.Active) = (!isLastChapter, isLastChapter);
        tip.AnchoredPosition = new Vector2(0, isLastChapter ? TipOverAirship : TipOverSignboard);
        // This changes only the caption; GameMap.OnNextChapter checks again on the tap whether to
        // offer the download.
        var needsDownload = GameSetting.Instance.IsEnableAssetsUpdate && !map.IsChapterPresent(end.chapter + 1);
        NextTip.SetKey(needsDownload ? "DOWNLOAD" : "NEXT CHAPTER");
        Sway(new Vector2(-50, 123), 100);
    }

    public void OnNextChapter()
    {
        // Taps while the tip is up do nothing, so there is one HideTip call pending at a time.
        if (!unlockTip.Active)
            GameMap.OnNextChapter();
        else if (!tip.Active)
            ExplainClosed();
    }

    internal static Node Build()
    {
        var button = new BtnNextChapter();
        var looks = Kit.Box(
            190,
            180,
            Signboard("NEXT CHAPTER", +1, out button.NextTip)
                .AddChildren(Kit.Picture("Icons/Lock", 58).At(0, -14).Into(out button.unlockTip))
                .Into(out button.signboard),
            // After the last chapter it waits for islands still to come.
            Kit.Picture("Scenery/Airship").At(0, -50).Into(out button.airship),
            Kit.Box(0, 0, Kit.Bubble("MAP_UNLOCK", 280).Pin(Edge.Bottom).Into(out button.tipstr)).Into(out button.tip)
        );
        return Kit.Tappable(looks, button.OnNextChapter).Named("nextChapter").With(button);
    }

    protected override void OnEnable() => this.Listen(EGameEvet.ChageBtnNextChapter, ChageBtnNextChapter);

    protected override void OnDisable()
    {
        base.OnDisable();
        // Drops a pending HideTip, which could otherwise cut short a tip raised after the view is
        // reused.
        CancelCalls();
    }

    private void ChageBtnNextChapter(object? sender, EventArgs? args) => Init();

    private void ExplainClosed()
    {
        // Goes by the saved level, not by the chapter in view, to choose between "coming soon" and
        // "still locked".
        var isAtTheEnd = MapLevelController.mapData.LevelID >= MapLevelController.maxLevelCount;
        if (isAtTheEnd)
            GameDotting.SetAfDotting(EAfDottingType.comingsoon_show);
        tip.Active = true;
        tipstr.SetKey(isAtTheEnd ? "MAP_COMING_SOON" : "MAP_UNLOCK");
        CallAfter(TipSeconds, HideTip);
    }

    private void HideTip() => tip.Active = false;
}
