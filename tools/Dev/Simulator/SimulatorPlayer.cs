/*
 * Plays the battle's cards for the simulator and gets play moving again when it stalls. The
 * simulator calls Tick on each update while a run is on. Tick first limits how often a decision is
 * made, then goes by the game state: it pushes a stalled opening or transition on, or hands over
 * to OperationAI for a move. Two timers drive the recoveries, one for the time spent outside the
 * operation state and one for the time since a field card last left, so StartWaiting must run when
 * an attempt begins.
 */
using Veltrane.Game.Battle;
using static Veltrane.Dev.Simulator.StageSimulator;

namespace Veltrane.Dev.Simulator;

/// <summary>Which kind of mirror card was played last, if any.</summary>
public enum MirrorMergeType
{
    None = -1,
    Untriggered = 1,
    Triggered = 2,
}

/// <summary>
/// Makes one decision a tick. It never gives a level up: it buys cards without limit, changes faces that a lock or a
/// banner needs, and ends a level that cannot go on as if it were won.
/// </summary>
internal sealed partial class SimulatorPlayer(SimulatorSettings settings, Func<StageSimulationData?> record)
{
    private const int CardsBought = 5;

    // After how long play counts as stuck, in units of the time scale.
    private const float OpeningPatience = 2;
    private const float FieldPatience = 4;

    private float LastUpdateTime;
    private float waitTime;
    private float _lastOperationRemoveCardTime;

    /// <summary>A level is being prepared.</summary>
    public bool IsReadyEnterBattle { get; set; }

    private static List<CardTemplate> Field => BattleCenter.GetFieldOperationCards();

    private static IEnumerable<ScenePropsBasic> Props => ScenePropsManager.Instance.GetScenePropsDic().Values;

    private static bool IsCurtainOpening => Field.Exists(card => card.CurEffect is CurtainEffect { IsOpening: true });

    private static string Times => $"{Clock.Time} {Clock.RealTime}";

    /// <summary>
    /// Called from the deal hook as soon as the pile is empty, so a draw that empties the pile
    /// refills it.
    /// </summary>
    public static void UseSkillAddCard() => BattleCenter.UseSkillAddCard(CardsBought);

    /// <summary>
    /// Restarts both timers and forgets the moves tried, so that nothing from the attempt before
    /// counts against the new one. It runs on entering a level and again once the settling wait is
    /// over.
    /// </summary>
    public void StartWaiting()
    {
        waitTime = _lastOperationRemoveCardTime = Clock.Time;
        tried.Clear();
    }

    public void NoteProgress() => _lastOperationRemoveCardTime = Clock.Time;

    public void Tick()
    {
        // With the default settings 2 / 2 gives one decision per game second.
        if (Clock.Time - LastUpdateTime < settings.UpdateInterval / settings.Accelerate)
            return;
        LastUpdateTime = Clock.Time;
        // The wait is measured before a branch below can restart it. Each tick in DealCard
        // restarts it, so the patience for the opening starts only when dealing is over: 2 * 8 =
        // 16 game seconds at the default scale.
        var (state, waited) = (GameMain.CurGameFsmState, Clock.Time - waitTime);
        if (state == EGameFsmState.DealCard)
            waitTime = Clock.Time;
        else if (state == EGameFsmState.OpeningFlop && waited > OpeningPatience * Clock.Scale)
        {
            ResetStuckState();
            EventListenerManager.Trigger(EGameEvet.CardRunFinish);
        }
        else if (IsReadyEnterBattle || !BattleCenter.CurBattling)
            return;
        else if (state == EGameFsmState.Operation)
        {
            waitTime = Clock.Time;
            OperationAI();
        }
        else if (waited > Clock.Scale / settings.Accelerate)
        {
            ResetStuckState();
            GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.Operation);
        }
    }

    /// <summary>
    /// Puts cards caught in mid-animation into a resting state, hidden or shown as each card's own
    /// flag says. The list is copied first, so that a state change that alters the field cannot
    /// upset the loop.
    /// </summary>
    internal static void ResetCards()
    {
        OperationStage.CheckPushMove();
        foreach (var card in Field.Concat(BattleCenter.GetFieldDealCards()).OfType<PokerTemplate>().ToList())
        {
            if (!card.IsAtRest)
                card.CardFsm.Play(card.IsHide ? "HideIdle" : "ShowIdle");
        }
        foreach (var card in BattleFieldRecycle.Cards.Where(card => card.CardFsm.State?.Name is "HideIdle" or "Run"))
            card.CardFsm.Play("ShowIdle");
    }

    private void ResetStuckState()
    {
        Log.Info($"{StageSimulatorTag}卡主了 当前状态{GameMain.CurGameFsmState} 开始重置");
        ResetCards();
        // Gives the state just forced a full wait of its own before the next reset.
        waitTime = Clock.Time;
    }

    private void ResetStuckField()
    {
        Log.Info($"{StageSimulatorTag}卡主了 操作区牌不动了 开始重置 {Times}");
        Props.OfType<SceneMoveUpBoardController>().FirstOrDefault()?.CheckMoveBoard();
        ResetCards();
        NoteProgress();
    }

    private void EndDeadEnd()
    {
        Log.Info($"{StageSimulatorTag} 死局了重新开始 {Times}");
        BattleCenter.EndAsWon();
    }

    /// <summary>
    /// The order of the checks matters. The stuck check comes before the one for running
    /// animations, or a card that never stops turning would hold play up for good.
    /// </summary>
    private void OperationAI()
    {
        NeededFaces.Supply(record()?.LevelGameDataVariant);
        if (UIStandOffPanel.Instance is { IsLive: true } standOff)
        {
            standOff.CloseUIWindow(isAnimator: false);
            EndDeadEnd();
        }
        else if (Clock.Time - _lastOperationRemoveCardTime > FieldPatience * Clock.Scale)
            ResetStuckField();
        // A move chosen while cards still turn would be a worse one than a player's.
        else if (BattleCenter.CheckAllCardAni() || BattleComboReward.IsPlayingComboReward || IsCurtainOpening)
            return;
        else if (Field.Count == 0)
        {
            Log.Info($"{StageSimulatorTag} 操作区牌没【牌了 游戏结束 {Times}");
            BattleCenter.EndAsWon();
        }
        else if (BattleFieldRecycle.CurCard is { } top)
            Move(top);
        else if (Props.OfType<SceneMoveUpBoardController>().Any())
            Draw();
        else
        {
            // With neither a top card to match nor a board that could still bring up cards, no
            // move is left.
            Log.Info("BattleFieldRecycle.CurCard  isNull");
            EndDeadEnd();
        }
    }
}
