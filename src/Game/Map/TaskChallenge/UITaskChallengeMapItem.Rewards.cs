/*
 * Plays what follows when the player returns from a won level. RecordWin updates the stars at once
 * for a repeated win, and otherwise starts CelebrateFirstWin, which waits for the map to appear
 * and records the win. If that completes a stage, the reward is paid, and then either the next
 * stage is unlocked or, after the chest at the top, the chapter is sealed. Input is held by the
 * screen mask during the animations and released for the reward window, so each branch must end
 * with HoldInput(false).
 */
namespace Veltrane.Game.Map;

// Back from a won level: its stars, and the reward and unlocking that a first win may bring.
public sealed partial class UITaskChallengeMapItem
{
    /// <summary>
    /// Whether this page raised the screen mask. HoldInput(false) leaves the mask alone when it did
    /// not.
    /// </summary>
    private bool isHoldingInput;

    private void RecordWin(UITaskChallengeMapLevelItem level)
    {
        // State was read before this win was recorded, so Complete means that the level had been
        // won earlier.
        if (level.State == ChallengeProgress.Complete)
            RecordStars(level);
        else
            StartRoutine(CelebrateFirstWin(level));
    }

    /// <returns>The stage's reward, if this has completed the stage.</returns>
    private static OwedRewards? RecordStars(UITaskChallengeMapLevelItem level)
    {
        // Recording comes first, because InitView reads the level's state and stars back from the
        // challenge.
        var reward = Challenge.RecordWin();
        level.InitView();
        return reward;
    }

    private IEnumerable<Wait> CelebrateFirstWin(UITaskChallengeMapLevelItem level)
    {
        // The window opens while the map is still loading behind its curtain, which takes the screen mask with it.
        do
        {
            HoldInput(true);
            yield return Wait.Seconds(0.1f);
        } while (!MapPanel.IsMapLoadFinish || LoadingManager.Instance.IsShown);

        // Raised once more, as the curtain may have taken the mask away during the last wait.
        HoldInput(true);
        yield return Wait.Seconds(0.5f);
        level.UnlockStarLevel();
        yield return Wait.Seconds(0.2f);
        var reward = RecordStars(level);
        yield return Wait.Seconds(0.5f);
        // CurStageId is still the stage just completed, since UpdateCurStage has not run again
        // yet.
        if (reward == null)
            HoldInput(false);
        else if (CurStageId == LastStage)
            OpenChest(reward);
        else
            PayReward(reward, UnlockNextStage);
    }

    private void OpenChest(OwedRewards reward)
    {
        var chest = boxReward.Require<ClipPlayer>();
        // The chest rattles in place for 0.4 seconds, travels to the centre for 0.7, and bursts at
        // 1.1. The reward follows 0.8 seconds later, just after the 0.7-second opening clip.
        chest.Play(ChestRattles);
        boxReward.ScaleTo(1.2f, MoveSeconds).After(0.4f);
        boxReward.MoveAnchoredTo(Vector2.Zero, MoveSeconds).After(0.4f).OnComplete(Burst);

        void Burst()
        {
            chest.Play(ChestOpens);
            CallAfter(0.3f, () => AudioManager.PlaySound("uiBoxOpene"));
            CallAfter(0.8f, () => PayReward(reward, SealChapter));
        }
    }

    private void PayReward(OwedRewards rewards, Action closed)
    {
        TGATrackManager.TGATrackEvent(
            ETGAEvent.challenge_get_reward,
            new()
            {
                ["challenge_reward_chapter_id"] = Challenge.EnterChapterId,
                ["challenge_reward_level_id"] = Challenge.EnterLevelIndex,
            }
        );
        TGATrackManager.AddCoinEvent(
            "Elite_level",
            rewards.Items.FirstOrDefault(reward => reward.Id == (int)commonRewardType.coin)?.Num ?? 0
        );
        foreach (var reward in rewards.Items)
            TGATrackManager.ItemChangeDot(reward.Id, reward.Num, Item_position.taskChallengemap);

        // The screen mask lies above the reward window, whose button has to be reached.
        HoldInput(false);
        OpenPanelMangr.OpenUIGeneralAward(
            rewards,
            () =>
            {
                // If the page was hidden while the reward window was open, its OnDisable has
                // already run, and a mask raised now would not be released by it.
                if (!Node.ActiveInTree)
                    return;
                HoldInput(true);
                closed();
            }
        );
    }

    private void UnlockNextStage()
    {
        // The new stage is stored before UpdateCurStage reads it back, so CurrentStage below means
        // the newly opened levels.
        Challenge.AddChapter(ChapterID, CurStageId + 1);
        UpdateCurStage();
        foreach (var level in CurrentStage)
            level.UnClock();
        CallAfter(0.4f, () => AudioManager.PlaySound("effect_ui_coordinate_challenge"));
        // The steps follow one another: the locks take 1.2 seconds to break, the rows move from
        // 1.4 to 2.1, and Arrive gives input back at 2.2.
        CallAfter(1.4f, MoveUp);
        CallAfter(2.2f, Arrive);

        void MoveUp()
        {
            RefreshStagePos(isTween: true);
            RefershWinCoinTitle(isTween: true);
        }

        void Arrive()
        {
            foreach (var level in CurrentStage)
                level.UnlockStarLevel();
            InitSaoGuang();
            HoldInput(false);
        }
    }

    private void SealChapter()
    {
        CallAfter(0.4f, () => RefeshChapterName(isTween: true));
        CallAfter(1.9f, GoOn);

        void GoOn()
        {
            HoldInput(false);
            InitSaoGuang();
            // The next chapter has to be unlocked before RightClick fills its page.
            Challenge.UnlockEarned();
            UITaskChallengeMap.Instance?.RightClick();
        }
    }

    private void HoldInput(bool hold)
    {
        // A repeated true raises the mask again, which CelebrateFirstWin relies on.
        if (hold)
            UIManager.Instance.ShowScreenMask();
        else if (isHoldingInput)
            UIManager.Instance.HideScreenMask();
        isHoldingInput = hold;
    }
}
