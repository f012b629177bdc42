/*
 * Shows one level of the challenge and starts its battle when tapped. Build creates all three
 * looks once, Show assigns the plaque to a level, and InitView reads the progress and switches to
 * the look that fits. The page calls InitView again after recording a win, and UnClock when the
 * level's stage opens. State is a copy taken by InitView, so it changes when that method runs and
 * not when the progress does.
 */
namespace Veltrane.Game.Map;

/// <summary>The plaque of one level: locked, open with its difficulty, or won with its stars.</summary>
public sealed class UITaskChallengeMapLevelItem : BaseUI
{
    private const string LockRests = "Idle";
    private const string LockBreaks = "EFF_UI_RenWuTiaoZhanSai_Lock_01";
    private const string FlashEffect = "EFF_UI_RenWuTiaoZhanSai_ShanGuang";
    /// <summary>
    /// Shared by the clip and by UnClock, so the plaque changes its look just as the lock is gone.
    /// </summary>
    private const float BreakSeconds = 1.2f;
    /// <summary>
    /// The number of stars and of flames on a plaque, and so the highest value either can show.
    /// </summary>
    private const int Grades = 3;

    private readonly List<Node> litStars = [];
    private readonly List<Node> flames = [];
    private Image btnbg = null!;
    private Label LevelText = null!;
    private ClipPlayer Lock = null!;
    private Node openLook = null!;
    private Node completeLook = null!;
    private Node sweep = null!;
    private int ChapterId;
    private int LevelId;

    /// <summary>
    /// Set by Show from the chapter's data. The page picks the levels of its current stage by it.
    /// </summary>
    public int StageId { get; private set; }

    /// <summary>The level's place in its chapter, from 1.</summary>
    public int LevelIndex { get; private set; }

    /// <summary>
    /// The state at the last InitView. The page compares it after a battle to tell a first win from
    /// a repeated one.
    /// </summary>
    public ChallengeProgress State { get; private set; }

    private static TaskChallengeChapterSystem Challenge => TaskChallengeChapterSystem.Instance;

    public static Node Build(bool isTop)
    {
        var item = new UITaskChallengeMapLevelItem();
        // The top level stands alone in its row and gets the wider plaque. The texts and the sweep
        // derive their widths from this.
        var width = isTop ? 250 : 196;
        var face = Kit.Box(
            width,
            104,
            Kit.Picture("UITaskChallengeMap/border_level_jy_lock").Into(out item.btnbg),
            Kit.Layer(
                    "Open",
                    Kit.Text("", TextLook.Outlined.Sized(24)).Sized(width - 36, 34).At(0, 20).Into(out item.LevelText),
                    Kit.Row(0, Three(() => Flame(item.flames))).At(0, -15)
                )
                .Into(out item.openLook),
            Kit.Layer(
                    "Complete",
                    Kit.Row(2, Three(() => Star(isTop, item.litStars))).At(0, 17),
                    Kit.Text("CHALLENGE_COMPLETE", TextLook.Outlined.Sized(19)).Sized(width - 40, 26).At(0, -21)
                )
                .Into(out item.completeLook),
            Padlock().Into(out item.Lock),
            Sweep(width - 24).Into(out item.sweep)
        );
        return Kit.Tappable(face, item.EnterBattle).With(item);

        // Calls the builder once per grade, because a node cannot be shared between three places
        // in a row.
        static IEnumerable<Node> Three(Func<Node> build) => Enumerable.Range(0, Grades).Select(_ => build());
    }

    /// <param name="position">The level's place in its chapter, from 0.</param>
    public void Show(int chapterId, int levelId, int stageId, int position)
    {
        (ChapterId, LevelId, StageId) = (chapterId, levelId, stageId);
        (LevelIndex, Node.Name) = (position + 1, $"{LevelId}");
        // Comes last, since InitView looks everything up by the ids assigned above.
        InitView();
    }

    public void InitView()
    {
        State = Challenge.GetLevelState(ChapterId, LevelIndex);
        Lock.Node.Active = State == ChallengeProgress.Locked;
        openLook.Active = State == ChallengeProgress.Open;
        completeLook.Active = State == ChallengeProgress.Complete;
        // The breaking clip ends with the lock at scale 0. Without this reset it would be
        // invisible when the plaque is used for a locked level again.
        Lock.Play(LockRests);
        LevelText.SetKey("CHALLENGE_START", LevelIndex);
        ShowFirst(litStars, Challenge.GetStarLevel(ChapterId, LevelIndex));
        // A level without stage data shows no flames.
        ShowFirst(flames, StageInfoC.GetDataById(LevelId)?.difficulty ?? 0);
        // The first arm outranks the states, so the top level keeps its own frame whether locked,
        // open or won.
        btnbg.Show(
            State switch
            {
                _ when StageId == TaskChallengeChapterSystem.LastStage => "UITaskChallengeMap/level_jy_top",
                ChallengeProgress.Complete => "UITaskChallengeMap/border_level_jy_com",
                ChallengeProgress.Open => "UITaskChallengeMap/border_level_jy_play",
                _ => "UITaskChallengeMap/border_level_jy_lock",
            }
        );
        // Has to follow Show, because the size is taken from the picture now in place.
        btnbg.SetNativeSize();
    }

    /// <summary>
    /// A won level can be entered again like an open one. The tip for a locked level is attached to
    /// the map window, so the plaque must lie inside one.
    /// </summary>
    public void EnterBattle()
    {
        if (State == ChallengeProgress.Locked)
            OpenPanelMangr.OpenGameTextTip(
                nameof(GameTextTip),
                Node.GetInParents<UITaskChallengeMap>()!.Node,
                "MAP_LOCK"
            );
        else
            Challenge.EnterBattle(ChapterId, LevelIndex);
    }

    /// <summary>
    /// The new stage must be stored before this is called, as InitView reads it when the lock has
    /// broken. Until then State remains Locked, and a tap gives the locked tip.
    /// </summary>
    public void UnClock()
    {
        Lock.Play(LockBreaks);
        CallAfter(BreakSeconds, InitView);
    }

    /// <summary>
    /// Flashes for a first win as well as for a level that has just been opened.
    /// </summary>
    public void UnlockStarLevel()
    {
        AudioManager.PlaySound("effect_ui_coordinate_challenge");
        Node.PlayEffect(FlashEffect);
    }

    public void RefreshSaoGuang(bool isShow)
    {
        // Switching off first makes each call with true a new activation. The page's sweep leaves
        // the light on after a pass, so setting true alone would change nothing in the next round.
        sweep.Active = false;
        sweep.Active = isShow;
    }

    /// <summary>
    /// Drops a pending InitView from UnClock. The next Show reads the state again.
    /// </summary>
    protected override void OnDisable() => CancelCalls();

    [Template(FlashEffect, PrefabType.Effect)]
    private static Node Flash() => Kit.SparkleBurst(150);

    /// <summary>
    /// A count of 2 lights the marks at 0 and 1. Zero hides all of them, and a count above the
    /// list's length lights them all.
    /// </summary>
    private static void ShowFirst(List<Node> marks, int count)
    {
        foreach (var (index, mark) in marks.Index())
            mark.Active = index < count;
    }

    private static Node Flame(List<Node> flames)
    {
        flames.Add(Kit.Picture("UITaskChallengeMap/difficulty", 32));
        return flames[^1];
    }

    /// <summary>
    /// The frame is returned and the lit star inside it is listed, so a star not earned leaves its
    /// empty frame.
    /// </summary>
    private static Node Star(bool isTop, List<Node> lit)
    {
        lit.Add(Kit.Picture("Icons/Star", 44));
        return Kit.Picture(isTop ? "UITaskChallengeMap/bg_star_jy_15" : "UITaskChallengeMap/bg_star_jy", 44)
            .AddChildren(lit[^1]);
    }

    /// <summary>
    /// The lock shakes by 14 either way while swelling to 1.3, until 0.75 seconds, then shrinks to
    /// nothing by the end of the clip.
    /// </summary>
    private static Node Padlock() =>
        Kit.Picture("Icons/Lock", 64)
            .At(0, 5)
            .With(
                new ClipPlayer(
                    new Clip(LockRests, 0.1f).Scale("", (0, 1)).Turn("", (0, 0)),
                    new Clip(LockBreaks, BreakSeconds)
                        .Turn("", (0, 0), (0.15f, 14), (0.3f, -14), (0.45f, 14), (0.6f, -14), (0.75f, 0))
                        .Scale("", (0, 1), (0.75f, 1.3f), (BreakSeconds, 0, Ease.InBack))
                )
            );

    /// <summary>
    /// The light starts a full width to the left and ends as far to the right, outside the mask at
    /// both ends. On a plaque 196 wide it runs from -172 to 172.
    /// </summary>
    private static Node Sweep(float width) =>
        Kit.Box(width, 80, Kit.Picture("UITaskChallengeMap/sweep").Named("Light").At(-width, 0))
            .At(0, 4)
            .With(new ClipMask(), new ClipPlayer(new Clip("Sweep", 0.9f).X("Light", (0, -width), (0.9f, width))))
            .Hidden();
}
