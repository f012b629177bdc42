/*
 * Runs the window that shows the task challenge one chapter at a time. OpenWindow picks the
 * chapter and fills the current page, and the arrows go through SwitchChapter, which swaps the two
 * pages' roles, fills the incoming one and slides both. Instance is set while the window is open,
 * so that a page which has just sealed its chapter can ask for the next one through RightClick.
 * CloseClick also drops the entered level and has the map choose its shown level again.
 */
namespace Veltrane.Game.Map;

/// <summary>The task challenge's window. It shows one chapter at a time, on two pages that take turns.</summary>
public sealed class UITaskChallengeMap : UiWindow
{
    private const float SlideSeconds = 0.7f;

    private UITaskChallengeMapItem CurChapterRoot = null!;
    private UITaskChallengeMapItem sparePage = null!;
    private Node LeftArrow = null!;
    private Node RightArrow = null!;
    /// <summary>
    /// True from the start of a slide until the incoming page arrives. SwitchChapter ignores
    /// requests meanwhile, since both pages are in use.
    /// </summary>
    private bool isSwitchTween;

    public static UITaskChallengeMap? Instance { get; private set; }

    public int CurChapterId { get; private set; }

    /// <summary>
    /// Takes the last entry's id as the highest, so the list has to be in ascending order and must
    /// not be empty.
    /// </summary>
    public int MaxChapterId => ChallengeTaskChapterC.GetDataList()[^1].id;

    private static TaskChallengeChapterSystem Challenge => TaskChallengeChapterSystem.Instance;

    /// <summary>
    /// The slide state is reset first, because OnDisable may have cut a slide short, and a flag
    /// left true would block both arrows.
    /// </summary>
    public override void OpenWindow(object?[] param)
    {
        (Instance, isSwitchTween, sparePage.Node.Active) = (this, false, false);
        // Has to come before UnlockedChapters is read below, so that a chapter earned by now is
        // counted.
        Challenge.UnlockEarned();
        // The chapter of the level last entered wins over the newest one: with 4 chapters unlocked
        // and a level of chapter 2 entered, the window opens on 2.
        CurChapterId = Challenge.EnterChapterId > 0 ? Challenge.EnterChapterId : Challenge.UnlockedChapters;
        TGATrackManager.TGATrackEvent(
            ETGAEvent.challenge_mappage_show,
            new() { ["challenge_map_chapter_id"] = CurChapterId }
        );
        // The page may have stopped off centre when its tween was killed.
        CurChapterRoot.Node.AnchoredPosition = Vector2.Zero;
        InitChapterRoot();
    }

    public void LeftClick() => SwitchChapter(CurChapterId - 1);

    public void RightClick() => SwitchChapter(CurChapterId + 1);

    public void CloseClick()
    {
        Challenge.ForgetEnteredLevel();
        MapLevelController.Instance.ChooseShownLevel();
        CloseUIWindow(isAnimator: false);
    }

    protected override void OnDisable()
    {
        Instance = null;
        CurChapterRoot.Node.KillTweens();
        sparePage.Node.KillTweens();
    }

    [Template(nameof(UITaskChallengeMap), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<UITaskChallengeMap>(
            map =>
                [
                    Kit.Backdrop(),
                    UITaskChallengeMapItem.Build().Named("chapterRoot1").Into(out map.CurChapterRoot),
                    UITaskChallengeMapItem.Build().Named("chapterRoot2").Into(out map.sparePage),
                    Kit.RoundButton("Kit/GlyphLeft", map.LeftClick, size: 84)
                        .Named("LeftArrow")
                        .Pin(Edge.Left, 24, -40)
                        .Into(out map.LeftArrow),
                    Kit.RoundButton("Kit/GlyphRight", map.RightClick, size: 84)
                        .Named("RightArrow")
                        .Pin(Edge.Right, -24, -40)
                        .Into(out map.RightArrow),
                    Kit.CloseButton(map.CloseClick).Named("BtClose").Pin(Edge.TopRight, -20, -16),
                ],
            PanelMotion.Fade
        );

    private void InitChapterRoot()
    {
        CurChapterRoot.Node.Active = true;
        CurChapterRoot.Init(CurChapterId);
        (LeftArrow.Active, RightArrow.Active) = (CurChapterId > 1, CurChapterId < MaxChapterId);
    }

    private void SwitchChapter(int id)
    {
        // The range check matters beyond the arrows, which are hidden at the ends: after sealing
        // the last chapter a page still calls RightClick.
        if (isSwitchTween || id < 1 || id > MaxChapterId)
            return;

        // Computed before the swap changes CurChapterId. Going from 2 to 3 the sign is 1, so the
        // new page starts one width to the right and the old one leaves to the left.
        var offset = new Vector2(Math.Sign(id - CurChapterId) * Node.Size.X, 0);
        (CurChapterRoot, sparePage, CurChapterId, isSwitchTween) = (sparePage, CurChapterRoot, id, true);
        InitChapterRoot();
        CurChapterRoot.Node.AnchoredPosition = offset;
        sparePage.Node.MoveAnchoredTo(-offset, SlideSeconds);
        CurChapterRoot
            .Node.MoveAnchoredTo(Vector2.Zero, SlideSeconds)
            .OnComplete(() => isSwitchTween = sparePage.Node.Active = false);
    }
}
