/*
 * Counts the run of merges against a repeating list of combo tasks and pays each task that is
 * reached. ResetCombo starts the cycle for a level. OnGameCombo then takes in each new run, and a
 * reached task goes through OnGameComboSucceeded and RunComboRewardAnim to GiveReward. Payment
 * comes first and the step to the next task only when the reward has played or another merge cuts
 * it short, so comboRewardAnimTween tells the handlers on which side of that step they are. Undo
 * depends on this to restore the right task.
 */
using Veltrane.Game.Progression.Achievements;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Progression.Pass;

namespace Veltrane.Game.Battle;

// The cycle of combo tasks: following the run of merges, and paying a task that is reached.
public sealed partial class UIBattelPanel
{
    private const float RewardSeconds = 0.5f;

    // It follows the note of the card that completed the streak.
    private const float FanfareDelay = 0.12f;
    private const float CoinFlightDelay = 1.3f;
    private const float CoinFlightSeconds = 1.5f;

    /// <summary>Time for the cards that a merge has uncovered to turn, since one of them may fit.</summary>
    private const float JokerTipDelay = 0.8f;

    private static readonly Vector3 CoinFlightBend = new(0, 1.8f, 0);

    private List<int> SolitaireTaskId = [];

    /// <summary>The index of the task that follows the current one.</summary>
    private int CombTaskCount;
    private int solitaireTaskRewardID;

    /// <summary>The combo shown, which includes the head start of a win streak.</summary>
    private int _comboCount;
    private int battledouble;
    private bool combRewardDouble;
    /// <summary>
    /// Non-null from the payment of a task until the cycle moves on; whoever stops it early must
    /// also settle which task is current.
    /// </summary>
    private Tween? comboRewardAnimTween;
    private Tween? coinFlight;

    /// <summary>What a combo task pays.</summary>
    public enum TaskRewardType
    {
        /// <summary>
        /// GiveReward compares these numbers with the type in the task data, so they can't be
        /// renumbered alone.
        /// </summary>
        Coin = 1,
        Card = 2,
    }

    /// <summary>
    /// Set by Init, so that static callers can reach the combo area without the panel; before that
    /// CheckInitComb does nothing.
    /// </summary>
    public static pkUICombleArea? _pkUICombleArea { get; private set; }

    private static int InitialCombo => GameDataCenter.GetInitCombCount();

    private SolitaireTaskRewardData? CurrentTask => SolitaireTaskRewardC.GetDataByID(solitaireTaskRewardID);

    private bool LacksOneMerge => CurrentTask is { } task && _comboCount + 1 == task.cardNumber;

    /// <summary>
    /// The remainder wraps the preview: on the last of three tasks CombTaskCount is 3, and the
    /// preview shows entry 0.
    /// </summary>
    private int NextTaskId => SolitaireTaskId[CombTaskCount % SolitaireTaskId.Count];

    /// <summary>Lights the head start of a win streak, as its shells arrive.</summary>
    public static void CheckInitComb() => _pkUICombleArea?.ShowInitComboCount(InitialCombo);

    /// <summary>The merges that the current task still lacks.</summary>
    public int GetCurNeedComboCount() => CurrentTask is { } task ? task.cardNumber - _comboCount : 0;

    public void ShowFullComboAnim(int count) => pkUICombleArea.ShowFullComboAnim(count);

    /// <summary>Moves on to the next task of the cycle.</summary>
    public void SetSolitaireTaskRewardID()
    {
        // Wraps before reading, then leaves the count one past the current task, so it runs from 1
        // to Count. The list must not be empty, since the remainder would divide by zero.
        CombTaskCount %= SolitaireTaskId.Count;
        solitaireTaskRewardID = SolitaireTaskId[CombTaskCount++];
        CardIcon.SlideFrom(NextCardIcon);
        NextCardIcon.SlideIn();
        DrawRewardIcons();
    }

    public void SetComoRewardUIType(int taskId, bool isNext)
    {
        // An id without data leaves the icon as it was.
        if (SolitaireTaskRewardC.GetDataByID(taskId) is not { } task)
            return;
        (isNext ? NextCardIcon : CardIcon).Show(task, battledouble);
        // The row of combo cards measures the current task only; the preview must not resize it.
        if (!isNext)
            pkUICombleArea.SetCardCount(task.cardNumber);
    }

    private void ResetCombo()
    {
        // Must come first: a reward still playing from the last level would otherwise step the new
        // cycle forward.
        StopRewardAnim();
        (CombTaskCount, _comboCount) = (0, InitialCombo);
        SolitaireTaskId = [.. Stage.SolitaireTaskId.Select(entry => entry.Value)];
        pkUICombleArea.GuideNode.Active = LianJIEff.Node.Active = false;
        pkUICombleArea.ResetCombCard();
        SetSolitaireTaskRewardID();
        // Draws zero although _comboCount already holds the head start, which CheckInitComb lights
        // later.
        ShowFullComboAnim(0);
    }

    private void DrawRewardIcons()
    {
        SetComoRewardUIType(solitaireTaskRewardID, isNext: false);
        SetComoRewardUIType(NextTaskId, isNext: true);
    }

    /// <returns>Whether it was running.</returns>
    private bool StopRewardAnim()
    {
        var wasRunning = comboRewardAnimTween != null;
        comboRewardAnimTween?.Kill();
        comboRewardAnimTween = null;
        return wasRunning;
    }

    private void OnGameCombo(int run)
    {
        if (!CombleArea.Active)
            return;
        // With a head start of 2, a run of 3 gives 5 and completes a task of 5; a run of 2 leaves
        // it one merge short.
        _comboCount = run + InitialCombo;
        // A merge during the reward belongs to the next task, so the step that FinishRewardAnim
        // would have made is taken now, before CurrentTask is read below.
        if (StopRewardAnim())
        {
            DebugEx.Log("还没有发奖 又收牌了。。");
            SetSolitaireTaskRewardID();
            ShowFullComboAnim(_comboCount);
            pkUICombleArea.ShowComboCount(_comboCount);
        }
        else
            pkUICombleArea.ShowComboAnim(BattleComboReward.GetComboInfo(1));

        TellJoker();
        combRewardDouble = false;
        if (CurrentTask is not { } task)
            return;
        if (_comboCount >= task.cardNumber)
        {
            // Only the run's own steps are compared; the head start has no cards whose colour
            // could count.
            combRewardDouble = ComboColours.IsOneColour(ComboColours.OfLatestSteps(run));
            DebugEx.Log($"是否要加倍奖励 {combRewardDouble}");
            // Back to the head start before paying, while CurrentTask remains the paid task until
            // the cycle steps.
            _comboCount = InitialCombo;
            OnGameComboSucceeded(task);
        }
        else if (LacksOneMerge)
        {
            // The statistic is taken at once, but the guide waits and OpenJokerGuide checks the
            // same conditions again, as the board may have changed by then.
            if (!HudBoard.CanMerge)
                CountJokerChance(task);
            Tween.Delay(JokerTipDelay, OpenJokerGuide).For(this);
        }
    }

    private void OnGameComboFailed()
    {
        if (!CombleArea.Active)
            return;
        TGATrackManager.TGATrackEvent(ETGAEvent.miss_solitaire);
        // A break falls back to the head start, not to zero, and there is nothing to redraw if no
        // merge was added to it.
        if (_comboCount > InitialCombo)
        {
            _comboCount = InitialCombo;
            ShowFullComboAnim(_comboCount);
        }
        TellJoker();
    }

    private void OnGameComboUndo(int run)
    {
        if (!CombleArea.Active)
            return;
        // Undo can raise the count as well as lower it, for instance when the undone move had
        // broken the run; the comparison with the old count picks the animation.
        var combo = run + InitialCombo;
        if (_comboCount < combo)
            pkUICombleArea.ShowComboCount(combo);
        else
            pkUICombleArea.HideComboAnim(combo);
        _comboCount = combo;
        TellJoker();
    }

    /// <summary>An undo has taken the reward of a task back, which makes it the current task again.</summary>
    private void OnBattleUI_comboSetUI(int taskId)
    {
        // Stops coins that have not set out yet, so none fly for a payment that was taken back.
        coinFlight?.Kill();
        pkUIBtnCoin.ForgetFlights();
        // While the reward still plays the cycle has not moved on, so there is no step to take back.
        if (StopRewardAnim())
            ShowFullComboAnim(InitialCombo);
        else
            CombTaskCount = (CombTaskCount + SolitaireTaskId.Count - 1) % SolitaireTaskId.Count;
        // CombTaskCount already points past this task: in a cycle of three, going back from entry
        // 0 turns 1 into 0, with entry 2 current and entry 0 next.
        solitaireTaskRewardID = taskId;
        DrawRewardIcons();
        CardIcon.Settle();
    }

    private void TellJoker()
    {
        if (CurrentTask is { } task)
            m_BtSkillJoker.SetCombomNum(_comboCount, task.cardNumber);
    }

    /// <summary>The statistic of moments in which only a joker can finish a long task.</summary>
    private static void CountJokerChance(SolitaireTaskRewardData task)
    {
        const int shortTask = 4;
        // Only tasks of five cards or more count.
        if (task.cardNumber <= shortTask || BattleComboReward.GetComboInfo(1) is not { } step)
            return;
        step.IsMasterCardApplySceneNumNew = true;
        GameDataCenter.MasterCardApplySceneNumNew++;
        if (HudBoard.HasLongChain)
        {
            step.IsMasterCardApplySceneNum = true;
            GameDataCenter.MasterCardApplySceneNum++;
        }
        Simulation.Current?.TriggerMasterCardApplyScene();
    }

    private void OnGameComboSucceeded(SolitaireTaskRewardData task)
    {
        void Pay() => RunComboRewardAnim(task);

        // A guide that opens takes over the payment and calls Pay when it completes. If neither
        // opens, as when no cards are left, Pay runs here, so the reward doesn't depend on a guide
        // being shown.
        if (
            !OpenComboGuide(EGuideID.GuideCombleFinishTip, Pay)
            && !(combRewardDouble && OpenComboGuide(EGuideID.CombDouble, Pay))
        )
            Pay();
    }

    private void RunComboRewardAnim(SolitaireTaskRewardData task)
    {
        CardIcon.Vanish(RewardSeconds);
        comboRewardAnimTween = Tween.Delay(RewardSeconds, FinishRewardAnim).For(this);
        LianJIEff.Node.Active = true;
        LianJIEff.Play();
        if (combRewardDouble)
            doubleMark.Play();
        ReportComboTask(task);

        var factor = combRewardDouble ? 2 : 1;
        // The looked-up score acts as a percentage of maxBranch: 5 with a maxBranch of 2000 gives
        // 100, or 200 when doubled.
        var score = BattleStarScoreC.GetCombRewardScore(task.cardNumber) * maxBranch / 100 * factor;
        if (GiveReward(task, factor) is { } reward)
        {
            (reward.starScore, reward.SolitaireTaskRewardID) = (score, task.taskId);
            EventListenerManager.Trigger(EGameEvet.BattleUI_payComboReward, this, reward);
        }
        // Star score is added even when GiveReward returns null.
        if (score > 0)
            BattleStarScore.ChageComboRewardScore(score);
        BattleCenter.Delay(FanfareDelay, () => AudioManager.PlaySound("seStreakComplete"));
    }

    private void FinishRewardAnim()
    {
        comboRewardAnimTween = null;
        ShowFullComboAnim(InitialCombo);
        SetSolitaireTaskRewardID();
    }

    private static void ReportComboTask(SolitaireTaskRewardData task)
    {
        TGATrackManager.TGATrackEvent(ETGAEvent.streaks_complete, new() { ["streaks_reward"] = task.taskId });
        AchievementMangr.SetAchievementData(EAchievementType.EAchievement7, 1);
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyteComb, 0, 1);
        PassCheckMangr.passData.SetPassTaskInfo(EPassTaskType.EPTaskType4, 1);
    }

    /// <summary>Coins are credited here; cards are dealt by the battle when it receives the reward.</summary>
    private ComboReward? GiveReward(SolitaireTaskRewardData task, int factor)
    {
        // Only the first prize is paid, so the task needs at least one. A master card goes the way
        // of cards even in a task of the coin type.
        var prize = task.Reward[0];
        if (task.type != (int)TaskRewardType.Coin || prize.id == (int)commonRewardType.masterCard)
            return new ComboReward(GetRewardPos(), prize.id, prize.count * factor)
            {
                ComboRewardType = ComboReward.CardType,
            };
        // A coin task with any other prize pays star score alone.
        if (prize.id != (int)commonRewardType.coin)
            return null;

        var share = (int)(ConstConfig.mData.solitaireCoin * Stage.PriceForPrizes());
        // Fractions are dropped before doubling, so a doubled prize is exactly twice the plain
        // one: 187.5 becomes 187, then 374.
        var coins = (int)(LevelbetC.GetLetTypeValue(ELetType.Ewin) * share) * factor;
        LevelCoins.Earn(coins, Item_position.combo_coin, announce: false);
        pkUIBtnCoin.Await(coins);
        // The coins are already earned, so the flight is only for show and may be cancelled
        // without losing them.
        coinFlight = Tween.Delay(CoinFlightDelay, FlyCoins).For(this);
        coinsWon.Text = $"+{Kit.Grouped(coins)}";
        GetCoinTween.Play();
        return new ComboReward { ComboRewardType = ComboReward.CoinType, Coin = coins };
    }

    private void FlyCoins()
    {
        if (!IsLive)
            return;
        // The curve runs from the reward's place through a fixed bend to the coin button.
        Vector3[] path = [GetCoinPosUIPosa().WithZ(), CoinFlightBend, GetCoinPosUIPos().WithZ()];
        OpenPanelMangr.OpenUIResMoveEffectPanel(commonRewardType.coin, CoinFlightSeconds, path, PathShape.CatmullRom);
    }
}
