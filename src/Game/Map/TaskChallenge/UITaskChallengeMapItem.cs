/*
 * Fills a page with one chapter and keeps it in step with the player's progress. Init reads the
 * current stage, lays out rows, prizes and levels from it, records a win if the player has just
 * come back from this chapter, and starts the light that sweeps over the playable levels.
 * CurStageId drives the row positions, the fires, the marker and the sweep, so it must be
 * refreshed through UpdateCurStage before any of them is redrawn. The refresh methods take isTween
 * to choose between setting a state at once and animating towards it.
 */
namespace Veltrane.Game.Map;

/// <summary>The page of one chapter: its levels as a pyramid of five stages, and the chest that waits at the top.</summary>
public sealed partial class UITaskChallengeMapItem : BaseUI
{
    private const int LastStage = TaskChallengeChapterSystem.LastStage;
    private const float MoveSeconds = 0.7f;
    /// <summary>
    /// Row heights follow from these values. With stage 2 of 5 current, row 3 stands at 272 - 2 *
    /// 128 = 16 and row 2 at 272 - 3 * 128 - 40 = -152. The gap of 168 holds the marker at -152 +
    /// 90 = -62.
    /// </summary>
    private const float TopRowY = 272;
    private const float RowSpacing = 128;
    private const float RoomForMarker = 40;
    private const float MarkerHeight = 90;
    private const int FiresPerStep = 2;

    private int ChapterID;
    /// <summary>
    /// The stage being played. At 0 no fire burns, and both marker and sweep stay off.
    /// </summary>
    private int CurStageId;
    private Routine? _updateSaoGuangContinue;

    private static TaskChallengeChapterSystem Challenge => TaskChallengeChapterSystem.Instance;

    /// <summary>
    /// Evaluated anew at each enumeration, so it follows CurStageId. It needs the StageId that Show
    /// gives the levels.
    /// </summary>
    private IEnumerable<UITaskChallengeMapLevelItem> CurrentStage =>
        _mapLevelItems.Where(level => level.StageId == CurStageId);

    /// <param name="param">The chapter's id.</param>
    public override void Init(params object?[] param)
    {
        // The argument must be a boxed int, as the cast fails on null or another type.
        ChapterID = (int)param[0]!;
        UpdateCurStage();
        InitChapterView();
        // Runs after InitChapterView, because RecordWin judges by the state the level had before
        // this win. The chapter check keeps the win off other chapters' pages, and the index
        // counts from 1.
        if (Challenge.EnterLevelStarCount > 0 && Challenge.EnterChapterId == ChapterID)
            RecordWin(_mapLevelItems[Challenge.EnterLevelIndex - 1]);
        InitSaoGuang();
    }

    protected override void OnDisable()
    {
        CancelCalls();
        foreach (var part in stageRows.Append(winCoinTitle).Append(boxReward))
            part.KillTweens();
        // Hiding the page cancels the calls that would have released the mask, so it is released
        // here.
        HoldInput(false);
    }

    private void UpdateCurStage()
    {
        CurStageId = Challenge.GetStageIdInChapter(ChapterID);
        // At stage 2, fires 0 to 3 give 0, 0, 1 and 1 and burn, while fire 4 gives 2 and stays
        // out.
        foreach (var (index, fire) in fires.Index())
            fire.Active = index / FiresPerStep < CurStageId;
    }

    /// <summary>
    /// A stage without a reward entry yields an empty list, so the prize lines show nothing.
    /// </summary>
    private List<GeneralItemData> RewardOf(int stage) =>
        ChallengeTaskRewardC.GetDataByID(ChapterID, stage)?.Reward ?? [];

    private void InitChapterView()
    {
        var chapter = ChallengeTaskChapterC.Infos[ChapterID];
        background.Show($"UITaskChallengeMap/{chapter.uiBk}");
        foreach (var (index, step) in steps.Index())
            step.Show($"UITaskChallengeMap/{chapter.uiBk}Step{index + 1}");
        chapterPrizes.Show(RewardOf(LastStage));
        RefreshStagePos(isTween: false);
        RefershWinCoinTitle(isTween: false);
        RefeshChapterName(isTween: false);
        foreach (var (position, level) in _mapLevelItems.Index())
        {
            // The chapter needs an entry for every plaque on the page. The stage id comes from the
            // chapter's data and not from the row in which the plaque was built.
            var id = chapter.Stages[position].Value;
            level.Show(ChapterID, id, chapter.GetStageIdByLevelId(id), position);
        }
    }

    /// <summary>The rows up to the current one sink, to make room for the marker.</summary>
    private Vector2 GetStagePos(int stageId) =>
        new(
            0,
            TopRowY
                - RowSpacing * (LastStage - stageId)
                - (CurStageId != LastStage && CurStageId >= stageId ? RoomForMarker : 0)
        );

    private void RefreshStagePos(bool isTween)
    {
        foreach (var (index, row) in stageRows.Index())
            Place(row, GetStagePos(index + 1), isTween);
    }

    private void RefershWinCoinTitle(bool isTween)
    {
        // The marker names the prize of the current stage. The top stage needs none, as its prize
        // is shown under the chest.
        winCoinTitle.Active = CurStageId is > 0 and < LastStage;
        if (!winCoinTitle.Active)
            return;

        stagePrizes.Show(RewardOf(CurStageId));
        Place(winCoinTitle, GetStagePos(CurStageId) + new Vector2(0, MarkerHeight), isTween);
        if (isTween)
            AudioManager.PlaySound("effect_ui_chest_pick_hang");
    }

    private void RefeshChapterName(bool isTween)
    {
        // Chest and prizes give way to the seal once the chapter is complete. Position and scale
        // are reset because OpenChest leaves the chest enlarged at the centre.
        var isComplete = Challenge.GetChapterState(ChapterID) == ChallengeProgress.Complete;
        (boxReward.Active, chapterPrizes.Node.Parent!.Active) = (!isComplete, !isComplete);
        (boxReward.AnchoredPosition, boxReward.LocalScale, chapterNumBg.Active) = (ChestPlace, Vector3.One, isComplete);
        chapterNum.Text = $"{ChapterID}";
        boxchapterNum.SetKey("CHALLENGE_CHAPTER", ChapterID);
        if (!isComplete)
        {
            boxReward.Require<ClipPlayer>().Play(ChestRests);
            return;
        }
        chapterNumBg.Require<ClipPlayer>().Play(isTween ? SealLands : SealRests);
        if (isTween)
            CallAfter(0.3f, () => AudioManager.PlaySound("Seal"));
    }

    private static void Place(Node part, Vector2 position, bool isTween)
    {
        if (isTween)
            part.MoveAnchoredTo(position, MoveSeconds);
        else
            part.AnchoredPosition = position;
    }

    private void InitSaoGuang()
    {
        _mapLevelItems.ForEach(level => level.RefreshSaoGuang(false));
        // Sweep does not end by itself, so the old routine is stopped before another can start, or
        // two lights would run at once.
        _updateSaoGuangContinue?.Stop();
        if (CurStageId > 0 && Challenge.GetStageState(ChapterID, CurStageId) == ChallengeProgress.Open)
            _updateSaoGuangContinue = StartRoutine(Sweep());
    }

    /// <summary>A light runs over the levels of the current stage, again and again.</summary>
    private IEnumerable<Wait> Sweep()
    {
        while (true)
        {
            // The next level starts after 0.65 seconds, before the 0.9-second light of the
            // previous one is done. Five levels take 3.25 seconds, and with the pause a round
            // lasts 8.25. The pause also makes the loop yield when the stage has no levels.
            foreach (var level in CurrentStage)
            {
                level.RefreshSaoGuang(true);
                yield return Wait.Seconds(0.65f);
            }
            yield return Wait.Seconds(5);
        }
    }
}
