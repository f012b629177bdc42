namespace Veltrane.Game.Map;

/// <summary>Leads to the next chapter, or tells why that is closed.</summary>
public sealed class BtnNextChapter : ChapterButton
{
    private const float TipSeconds = 2;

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
        (unlockTip.Active, tip.Active) = (!isPassed || end.levelId >= MapLevelController.maxLevelCount, false);
        var needsDownload = GameSetting.Instance.IsEnableAssetsUpdate && !map.IsChapterPresent(end.chapter + 1);
        NextTip.SetKey(needsDownload ? "DOWNLOAD" : "NEXT CHAPTER");
        Sway(new Vector2(-50, 123), 100);
    }

    public void OnNextChapter()
    {
        if (!unlockTip.Active)
            GameMap.OnNextChapter();
        else if (!tip.Active)
            ExplainClosed();
    }

    internal static Node Build()
    {
        var button = new BtnNextChapter();
        return Signboard("NEXT CHAPTER", +1, button.OnNextChapter, out button.NextTip)
            .Named("nextChapter")
            .AddChildren(
                Kit.Picture("Icons/Lock", 58).At(0, -14).Into(out button.unlockTip),
                Kit.Box(0, 0, Kit.Bubble("MAP_UNLOCK", 280).Pin(Edge.Bottom).Into(out button.tipstr))
                    .At(0, 92)
                    .Into(out button.tip)
            )
            .With(button);
    }

    protected override void OnEnable() => this.Listen(EGameEvet.ChageBtnNextChapter, ChageBtnNextChapter);

    protected override void OnDisable()
    {
        base.OnDisable();
        CancelCalls();
    }

    private void ChageBtnNextChapter(object? sender, EventArgs? args) => Init();

    private void ExplainClosed()
    {
        var isAtTheEnd = MapLevelController.mapData.LevelID >= MapLevelController.maxLevelCount;
        if (isAtTheEnd)
            GameDotting.SetAfDotting(EAfDottingType.comingsoon_show);
        tip.Active = true;
        tipstr.SetKey(isAtTheEnd ? "MAP_COMING_SOON" : "MAP_UNLOCK");
        CallAfter(TipSeconds, HideTip);
    }

    private void HideTip() => tip.Active = false;
}
