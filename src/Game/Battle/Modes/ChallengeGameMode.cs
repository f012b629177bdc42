namespace Veltrane.Game.Battle;

/// <summary>
/// What the two challenge modes share: an entry price, and a task of cards to merge in order. Each mode has a set of
/// these statics to itself.
/// </summary>
public abstract class ChallengeGameMode<TSelf> : GameModeBase
    where TSelf : ChallengeGameMode<TSelf>
{
    private const int AnyRank = -1;

    private static readonly int[] ReportedStages = [1, 2, 3, 5, 10, 20];
    private static bool _isRegisterEvent;

    protected ChallengeGameMode()
    {
        if (_isRegisterEvent)
            return;
        _isRegisterEvent = true;
        RegisterEvent();
    }

    public static ChallengeTaskData? TaskData { get; private set; }

    /// <summary>After each counted move, how many of the task's cards were matched.</summary>
    public static Stack<int> ComboCount { get; } = [];

    /// <summary>What changed the progress last, for the task's widget to animate.</summary>
    public static TaskMove CurOperationType { get; private set; }

    public static int TaskCount => TaskData?.Content.Count ?? 0;

    public static bool TaskFinishState => ComboCount.Count > 0 && Matched == TaskCount;

    public override bool IsTaskInReach => !HasSequenceTask || TaskFinishState || CanMeet(TaskData!.Content[Matched..]);

    /// <summary>The chosen stage of the challenge map, counted from 1 across the chapters.</summary>
    protected int MapStageId => Host?.StageNumber ?? 0;

    protected abstract EGameEvet ProgressEvent { get; }

    /// <summary>The level's number within its chapter.</summary>
    protected abstract int ShownLevel { get; }

    protected virtual bool HasSequenceTask => TaskData != null;

    private static int Matched => ComboCount.TryPeek(out var matched) ? matched : 0;

    /// <summary>False for a card that turned by itself, since no undo would announce its return.</summary>
    private static bool IsPlayersDraw =>
        BattleUndoManager.Instance.Peek() is DealUndo draw && draw.CurDealCard == BattleFieldRecycle.CurCard;

    public static void Init(int stageId)
    {
        TaskData = ChallengeTaskC.OfLevel(stageId);
        ComboCount.Clear();
    }

    /// <summary>A task card names one face, or a colour with a rank or with any.</summary>
    public static bool CheckEqual(TaskPokerData taskPoker, MergeCardData mergePoker) =>
        ((EPokerSuit)taskPoker.suit, mergePoker.CardSuit) switch
        {
            (EPokerSuit.Black, EPokerSuit.Clubs or EPokerSuit.Spade)
            or (EPokerSuit.Red, EPokerSuit.Diamonds or EPokerSuit.Hearts) => taskPoker.value == AnyRank
                || taskPoker.value == mergePoker.CardValue,
            var (wanted, suit) => wanted == suit && taskPoker.value == mergePoker.CardValue,
        };

    public override bool IsNamedByTask(PokerTemplate card) =>
        TaskData?.Content.Exists(face => face.value != AnyRank && IsMetBy(face, card)) == true;

    public override bool CheckEnterCondition() =>
        PlayerItemManager.GetCoinCout() >= StageInfoC.GetDataById(LevelId)?.challengeStartCoins;

    public override void DeDuctEnterSource()
    {
        Init(LevelId);
        if (ReportedStages.Contains(MapStageId))
            GameDotting.SetAfDotting($"challenge_start_{MapStageId}");
    }

    public override StartLevelInfo GetStartLevelInfo() =>
        new(StrUtil.GetText("CHALLENGE_START", ShownLevel), ShownLevel, isChalleng: true);

    public override void NextBattle() { }

    public void SyncUi() => EventListenerManager.Trigger(ProgressEvent, null, new EventInt(Matched));

    protected static void ShowWidget(EGameEvet widget, bool isShown) =>
        EventListenerManager.Trigger(widget, null, new EventBool(isShown));

    protected virtual void RegisterEvent()
    {
        OnTaskMove(EGameEvet.BattleRecyclePoker, CountCard);
        OnTaskMove(
            EGameEvet.GameFsmBattleDeal,
            _ =>
            {
                if (IsPlayersDraw)
                    Count(TaskMove.Deal, TaskFinishState ? Matched : 0);
            }
        );
        OnTaskMove(
            EGameEvet.GameFsmUndo,
            _ =>
            {
                CurOperationType = TaskMove.Undo;
                ComboCount.TryPop(out var _);
                SyncUi();
            }
        );
    }

    /// <summary>Listens for good, but acts only while this mode is current.</summary>
    protected void On(EGameEvet happening, Action<EventArgs?> act) =>
        EventListenerManager.Register(
            happening,
            (_, args) =>
            {
                if (IsRunning())
                    act(args);
            }
        );

    private void OnTaskMove(EGameEvet happening, Action<EventArgs?> act) =>
        On(
            happening,
            args =>
            {
                if (HasSequenceTask && BattleCenter.CurBattling)
                    act(args);
            }
        );

    private void CountCard(EventArgs? args)
    {
        if (args is not MergeCardDataEx { PushType: not (ERecyclePushType.Deal or ERecyclePushType.Reset) } pushed)
            return;

        if (pushed.MergeCardData is not { MergeCardType: EMergeCardType.Poker } card || Matched >= TaskCount)
            Count(TaskMove.Merge, Matched);
        else if (MatchedWith(card) is var matched && matched > Matched)
            Count(TaskMove.Merge, matched);
        else
            Count(TaskMove.WrongMerge, matched);
    }

    /// <summary>How much of the task the latest cards make with this one: the longest of their tails with which it begins.</summary>
    private static int MatchedWith(MergeCardData card)
    {
        var task = TaskData!.Content;
        var length = Matched + 1;
        while (length > 0 && !(CheckEqual(task[length - 1], card) && BeginsWithItsTail(length - 1)))
            length--;
        return length;

        // The cards behind are known by the task's own that they matched.
        bool BeginsWithItsTail(int tail) =>
            task[..tail].Zip(task[(Matched - tail)..Matched]).All(pair => IsSame(pair.First, pair.Second));
    }

    private static bool IsSame(TaskPokerData one, TaskPokerData other) =>
        (one.suit, one.value) == (other.suit, other.value);

    private static bool IsMetBy(TaskPokerData wanted, PokerTemplate card) =>
        card.CertainFace is { MergeCardType: EMergeCardType.Poker } face && CheckEqual(wanted, face);

    /// <summary>A card that is yet to get its face may meet anything.</summary>
    private static bool CanMeet(List<TaskPokerData> wanted)
    {
        var left = BattleCenter.GetFieldOperationCards().OfType<PokerTemplate>().ToList();
        return wanted.TrueForAll(face =>
            (left.Find(card => IsMetBy(face, card)) ?? left.Find(card => card is { IsBig: false, CertainFace: null }))
                is { } found
            && left.Remove(found)
        );
    }

    private void Count(TaskMove move, int matched)
    {
        CurOperationType = move;
        ComboCount.Push(matched);
        SyncUi();
    }
}

/// <summary>The moves that change the progress of a challenge's task.</summary>
public enum TaskMove
{
    WrongMerge = 0,
    Undo = 1,
    Deal = 2,
    Merge = 3,
}
