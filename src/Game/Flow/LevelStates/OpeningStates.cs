/*
 * Carries a level from loading to the player's first turn. The scene is prepared and the level
 * loaded, the cards are dealt and turned, start boosters may act, and GameFsm_EnterBattling asks
 * for play. Behaviours built with null record nothing on entry, so they can share a machine state
 * with another behaviour without overwriting its record. Deal and the riffle's sound callback can
 * run late, so both check that their state still holds.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Battle;

namespace Veltrane.Game.Flow;

/// <summary>Notes in the log that a level is being entered.</summary>
public sealed class GameFsm_EnterBattle() : BattleState(null)
{
    protected override void Enter() => DebugEx.Log("进入 GameFsm_EnterBattle ");
}

/// <summary>Puts up the backdrop and has the level loaded.</summary>
public sealed class GameFSM_battleReady() : BattleState(null)
{
    /// <summary>
    /// Shared with GameFsm_gameRetry, which starts a new attempt without passing through Enter
    /// here.
    /// </summary>
    internal static void PrepareAttempt()
    {
        GameDataCenter.WinCount = WinStreakRules.IsAtStake ? BattleActivities.WinStreak : 0;
        BattleActivities.ResetCollections();
        AudioManager.PlayBGAudio("bgm_stage");
    }

    protected override void Enter()
    {
        AdsManager.Preload();
        PrepareAttempt();
        // Either way the level waits for SceneReady: an existing scene is initialised again, while
        // a missing one is fetched first and initialised in the callback.
        if (BattleScene.Exists)
            BattleScene.Instance.Init(SceneReady);
        else
            PoolManager.Instance.GetPrefab<BattleScene>(
                "pkBattleScene",
                GameMain.Instance.Node,
                PrefabType.Item,
                scene => scene.Init(SceneReady)
            );
    }

    private static void SceneReady()
    {
        // Recorded here and not through the constructor, so that BattleReady is not seen before
        // the scene has called back.
        GameMain.ChangeFsmState(EGameFsmState.BattleReady);
        EventListenerManager.Trigger(EGameEvet.EnterBattleUI);
        BattleCenter.LoadLevelGameData(GameDataCenter.OpenLevelID);
    }
}

/// <summary>The cards fly in.</summary>
public sealed class GameFsm_dealCard() : BattleState(EGameFsmState.DealCard)
{
    protected override void Enter()
    {
        UIManager.Instance.HideScreenMask();
        BattleCenter.ReadLevelGameDataVariant(_ => Deal());
    }

    private void Deal()
    {
        // The level data may arrive after another state has been recorded. Going on would then
        // count a game and raise the deal's events outside the deal.
        if (!IsCurrent)
            return;
        ScenePropsManager.Instance.InitLevel();
        BattleCenter.DealCard();
        NoviceGuideManager.Instance.InitGuideFinger();
        // The saved count is raised first and its new value copied, so a saved 4 leaves 5 in both
        // places.
        GameDataCenter.CurDayGameCount = ++PlayerStageDataEntity.Current.CurDayGameCount;
        GameDataCenter.CurLaunchGameCount++;
        Raise(EGameEvet.BattleCardEnter);
        GameDataCenter.CurGameMode?.DeDuctEnterSource();
        Raise(EGameEvet.GameBattleBeginDealCard);
    }
}

/// <summary>The riffle of the deck, for as long as the cards are dealt.</summary>
public sealed class GameFSM_Shuffle() : BattleState(null)
{
    private Node? audioDeal;
    private bool isDealing;

    protected override void Enter()
    {
        // Set before the sound is requested, because the callback reads it to tell whether the
        // riffle is still wanted.
        isDealing = true;
        AudioManager.PlaySound(
            "pkaudio_deal",
            isLoop: true,
            sound =>
            {
                audioDeal = sound;
                // The sound arrived after the state was left, when Exit had no node to return.
                // Running Exit again gives it back to the pool; otherwise the loop would have no
                // one to end it.
                if (!isDealing)
                    Exit();
            }
        );
    }

    protected override void Exit()
    {
        if (audioDeal.IsAlive())
            PoolManager.Instance.RetrunPrefab(audioDeal);
        (audioDeal, isDealing) = (null, false);
    }
}

/// <summary>The open cards turn, and whatever comes before play has its moment.</summary>
public sealed class GameFsm_OpeningFlop() : BattleState(EGameFsmState.OpeningFlop)
{
    private const float Pause = 0.2f;

    /// <summary>
    /// The pause is added to what BattleInit returns, so a result of 1.5 puts EnterBattlingPre off
    /// by 1.7.
    /// </summary>
    protected override void Enter() =>
        BattleCenter.Delay(BattleCenter.BattleInit() + Pause, BattleCenter.EnterBattlingPre);

    protected override void Exit()
    {
        EventListenerManager.Trigger(EGameEvet.GameUIReady);
        EventListenerManager.Trigger(EGameEvet.FlopEnd);
    }
}

/// <summary>The start boosters act.</summary>
public sealed class GameFsm_EnterSkills() : BattleState(EGameFsmState.EnterSkills)
{
    protected override void Enter() => BattleCenter.EnterSkills();
}

/// <summary>Waits for what the start boosters set moving.</summary>
public sealed class GameFsm_SkillFinish() : WaitingState(EGameFsmState.SkillsFinish, EGameFsmCondition.EnterBattling)
{
    protected override bool IsMoving => BattleCenter.CheckAllCardAni();

    // An effect or a prop tells nobody when it stops moving.
    public override void OnUpdate(Animator animator, State state) => GoOnIfStill();
}

/// <summary>Notes in the log that nothing covers the level any longer.</summary>
public sealed class GameFsm_Battleing() : BattleState(null)
{
    protected override void Enter() => DebugEx.Log("去掉 Loading");
}

/// <summary>The last step before play. Leaving it opens play, and announces what the tutorial has yet to explain.</summary>
public sealed class GameFsm_EnterBattling() : BattleState(EGameFsmState.EnterBattling)
{
    /// <summary>
    /// A row's event is triggered when its guide is unfinished and its test finds the novelty in
    /// the level.
    /// </summary>
    private static readonly (int GuideId, EGameEvet Event, Func<bool> IsInLevel)[] Novelties =
    [
        (20, EGameEvet.EnterStageMove, () => BattleCenter.IsMovingLevel),
        (21, EGameEvet.EnterStageAreaLock, () => ScenePropsManager.Instance.IsExistAreaLuck()),
        (22, EGameEvet.EnterBigStag, () => LiesOpen(EMergeCardType.Big)),
        (23, EGameEvet.EnterGuideSuitCommonCard, () => LiesOpen(EMergeCardType.CommonCard)),
        (24, EGameEvet.EnterGuideJokerMergeCard, () => LiesOpen(EMergeCardType.Joker)),
        (
            25,
            EGameEvet.EnterGuideAddPackage,
            () => BattleCenter.GetFieldOperationCards().Exists(card => card.cardType == ECardType_new.skillCard)
        ),
    ];

    protected override void Enter()
    {
        BattleCenter.SkillFinishReset();
        Ask(EGameFsmCondition.Operation);
    }

    /// <summary>
    /// Runs when the machine leaves for the move that Enter asked for. If
    /// BattleCenter.EnterBattling returns false, neither the battle events nor the novelties are
    /// announced.
    /// </summary>
    protected override void Exit()
    {
        if (!BattleCenter.EnterBattling())
            return;
        Raise(EGameEvet.Battleing);
        Raise(EGameEvet.GameFsmBattling);
        // One level can announce several novelties, in row order. The query is lazy, so a row is
        // tested only after the events of earlier rows have been triggered, and a finished guide
        // skips the look at the level.
        foreach (
            var novelty in Novelties.Where(novelty =>
                !CurrentPlayer.HasFinishedGuide(novelty.GuideId) && novelty.IsInLevel()
            )
        )
            EventListenerManager.Trigger(novelty.Event);
    }

    /// <summary>
    /// A hidden or covered card does not count, nor does a card that is not a PokerTemplate.
    /// </summary>
    private static bool LiesOpen(EMergeCardType kind) =>
        BattleCenter
            .GetFieldOperationCards()
            .Exists(card =>
                card is PokerTemplate { IsHide: false, IsCovered: false } poker && poker.MergeCardType == kind
            );
}
