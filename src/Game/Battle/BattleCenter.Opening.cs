/*
 * Leads a level from turning its open cards to the player's turn. BattleInit turns the cards;
 * EnterBattlingPre then starts the chain, which runs through the jackpot cards, the activities and
 * the first draw to EnterBattle, where the game's state machine takes over. Steps given to other
 * classes are wrapped in Next and waits go through Delay, so both lapse once _attempt is replaced.
 * The jackpot step is the exception: it counts answers that come in as events.
 */
namespace Veltrane.Game.Battle;

// From the first flip to the first move: a chain of steps, each of which calls the next when it is done.
public sealed partial class BattleCenter
{
    private const float FlipTimeEach = 0.1f;
    private const float FlipSettleTime = 0.5f;
    private const float TaskIntroTime = 1.7f;
    private const float FirstDrawTime = 0.7f;
    private const float ReadyPause = 0.2f;
    private const float ObstacleGuideDelay = 0.5f;

    private static int _jackPotInitOverCount;

    /// <summary>Turns the open cards, and answers how long that takes.</summary>
    public static float BattleInit() => FieldOperation.CardFlop() * FlipTimeEach + FlipSettleTime;

    public static void EnterBattlingPre()
    {
        if (IsAwardLevel)
            AwardLevelManager.Instance.InitAwardIcon();
        BattleActivities.InitCardElementCollect(Next(() => BattleActivities.InitWinsElementCollect(Next(InitJackPot))));
    }

    public static void EnterBattle() =>
        Ask(GameDataCenter.StareSkillList.Count == 0 ? EGameFsmCondition.EnterBattling : EGameFsmCondition.EnterSkills);

    public static void EnterSkills() => SkillManager.BattleInit();

    public static void EnterSkillsFinish()
    {
        DebugEx.Log("Battle EnterSkillsFinish");
        Ask(
            GameMain.CurGameFsmState == EGameFsmState.EnterSkills
                ? EGameFsmCondition.SkillsFinish
                : EGameFsmCondition.Operation
        );
    }

    public static void SkillFinishReset()
    {
        FieldOperation.CardsRelation();
        FieldOperation.OptimizeCardsPos();
    }

    /// <summary>Opens play; false when the level was given up in the meantime.</summary>
    public static bool EnterBattling()
    {
        if (_isDecided)
            return false;
        EntryDeposit.Keep();
        OperationStage.Init(FieldOperation.GetCards());
        // Has to be set before the check below, because TryGameOver does nothing while CurBattling
        // is false.
        CurBattling = true;

        // The start boosters can clear a small field, or meet the level's goal, by themselves.
        if (CheckGameOver())
            Delay(ReadyPause, TryGameOver);
        if (IsAwardLevel)
            AwardLevelManager.Instance.EnterBattling(FieldOperation.GetCards());
        Simulation.Current?.EnterBattling();
        Delay(ObstacleGuideDelay, () => EventListenerManager.Trigger(EGameEvet.GuideRemoveObstacles));
        return true;
    }

    /// <summary>A step to hand to others, which does nothing if they call it after the level was given up.</summary>
    private static Action Next(Action step)
    {
        // The token is compared by reference. If GameFailed or ResourceClear puts a new object
        // into _attempt, a step wrapped earlier no longer matches and does nothing. A win leaves
        // the token as it is.
        var attempt = _attempt;
        return () =>
        {
            if (attempt == _attempt)
                step();
        };
    }

    private static void InitJackPot()
    {
        _jackPotInitOverCount = FieldOperation
            .GetCards()
            .Count(card => card.CurEffect?.Kind == AdditionalEffectID.JackPot);
        if (_jackPotInitOverCount == 0)
        {
            StartGameActivity();
            return;
        }
        // Registered before the trigger, so that answers raised during the trigger are counted
        // too.
        EventListenerManager.Register(EGameEvet.JackPotInitOver, JackPotInitOver);
        EventListenerManager.Trigger(EGameEvet.JackPotInit);
    }

    private static void JackPotInitOver(object? sender, EventArgs? args)
    {
        // With three jackpot cards the first two answers leave 2 and 1 and return; the third
        // leaves 0 and lets the chain go on.
        if (--_jackPotInitOverCount > 0)
            return;
        EventListenerManager.Remove(EGameEvet.JackPotInitOver, JackPotInitOver);
        // An event listener is not wrapped in Next, so it checks for itself that the level is
        // still open.
        if (!_isDecided && _jackPotInitOverCount == 0)
            StartGameActivity();
    }

    private static void StartGameActivity()
    {
        // On true the activity holds the step to the first draw, and the streak cards and the
        // challenge task are skipped. On false they follow the scene elements.
        if (!BattleActivities.StartGameActivity(Next(FieldRecycleShowFirstCard)))
            BattleActivities.InitSceneElementCollect(Next(ContinuousWinAddCard));
    }

    private static void ContinuousWinAddCard()
    {
        if (GameDataCenter.WinCount < 1)
            ChllengeActivity();
        else
            FieldDeal.ContinuousWinAddCard(Next(ChllengeActivity));
    }

    private static void ChllengeActivity()
    {
        var hasTask =
            GameDataCenter.GameMode is EGameMode.ChallengeNormal or EGameMode.ChallengeTask
            && StageInfoC.GetDataById(_curLevel) is { challengeTaskId: > 0 };
        if (hasTask)
            EventListenerManager.Trigger(EGameEvet.ChallengeActivityTaskUiState, null, new EventBool(true));
        // Only ChallengeNormal waits 1.7 seconds for the task's display; ChallengeTask shows it
        // and goes straight on.
        if (hasTask && GameDataCenter.GameMode == EGameMode.ChallengeNormal)
            Delay(TaskIntroTime, FieldRecycleShowFirstCard);
        else
            FieldRecycleShowFirstCard();
    }

    private static void FieldRecycleShowFirstCard()
    {
        DealCardFlopPre(isAuto: true);
        // The first draw may have taken the last card of the pile.
        if (GetDealCardCount == 0)
            RefreshDeal();
        Delay(FirstDrawTime, () => BattleActivities.ContinuousWinItem(Next(() => Delay(ReadyPause, EnterBattle))));
    }
}
