namespace Veltrane.Game.Battle;

/// <summary>A red or black padlock that holds its card until one card of each suit of that colour has been merged.</summary>
[CardEffect(AdditionalEffectID.ColorLock)]
public sealed partial class ColorLockAdditionalEffectContoller : VisibleEffect
{
    private const float StandOffDelay = 1;
    private const float OpenTime = 0.5f;

    private static readonly EPokerSuit[] RedSuits = [EPokerSuit.Hearts, EPokerSuit.Diamonds];
    private static readonly EPokerSuit[] BlackSuits = [EPokerSuit.Spade, EPokerSuit.Clubs];

    /// <summary>The locks made since the game started; their colours alternate.</summary>
    private static int CurtainNum;

    /// <summary>The id of the card whose merge filled each filled slot.</summary>
    private readonly Dictionary<EPokerSuit, string> SuitState = [];

    /// <summary>0 for red, 1 for black.</summary>
    public int InitColorLockState { get; private set; }

    public bool IsOver => GetNeedPokerSuits().Count == 0;

    public override bool IsObstacle => base.IsObstacle && !IsOver;

    protected override (EGameEvet, GameEventHandler)[] Subscriptions =>
        [
            (EGameEvet.OperationMergeStart, MergeOver),
            (EGameEvet.OperatinUndoStart, Undo),
            (EGameEvet.CardRunFinish, CardRunFinish),
        ];

    private bool IsRed => InitColorLockState == 0;

    private EPokerSuit[] Suits => IsRed ? RedSuits : BlackSuits;

    public override void Init(AdditionalEffectID additionalEffectID, AdditionalEffectManager manager)
    {
        base.Init(additionalEffectID, manager);
        InitColorLockState = CurtainNum++ % 2;
    }

    public List<EPokerSuit> GetNeedPokerSuits() => [.. Suits.Where(CanUnlockBySuits)];

    public bool CanUnlockBySuits(EPokerSuit suit) => Suits.Contains(suit) && !SuitState.ContainsKey(suit);

    public override bool IsCalculateProbability(ref MergePokerData data) => !IsEnable || IsTrigger || IsOver;

    /// <summary>The card's own merge was undone. The slots stay filled, and follow further undos again.</summary>
    public override void ReStart()
    {
        if (BattleCenter.CurBattling && State == EffectState.Pause)
            ChangeState(EffectState.Idle);
    }

    /// <summary>Whether no card that can still be played could open the lock, even once the other locks have opened.</summary>
    public bool IsStandOff()
    {
        if (!BattleCenter.CurBattling || IsGone || IsOver || SkillManager.CheckOffsetBuff((int)Kind))
            return false;

        var cards = BattleCenter.GetFieldOperationCards().OfType<PokerTemplate>().ToList();
        var closed = cards
            .Select(card => card.CurEffect)
            .OfType<ColorLockAdditionalEffectContoller>()
            .Where(other => other is { IsGone: false, IsOver: false })
            .ToList();
        List<PokerTemplate> playable;
        do
        {
            var held = LevelOutlook.HeldBy(closed.Select(other => other.Card));
            playable = cards.FindAll(card => !held.Contains(card));

            if (playable.Exists(card => card.IsUndecided))
                return false;
        } while (closed.RemoveAll(other => other != this && other.CanOpenWith(playable)) > 0);
        return !CanOpenWith(playable);
    }

    protected override bool Fits(PokerTemplate top) => (IsOver || IsTrigger) && base.Fits(top);

    protected override TapAnswer OnTap(PokerTemplate top)
    {
        ChangeState(EffectState.Pause);
        return TapAnswer.Merge;
    }

    protected override void OnLoaded() => RestSuitState();

    protected override void EnterStart()
    {
        if (SuitState.Count > 0)
            RestSuitState();
    }

    protected override bool ReportsClearing => !IsOver;

    protected override void EnterBuffClear()
    {
        if (IsOver)
        {
            ChangeState(EffectState.Remove);
            return;
        }

        Delay(delayTime, SpringOpen);
        RemoveAfter(delayTime + OpenTime);
    }

    private bool CanOpenWith(List<PokerTemplate> cards) =>
        GetNeedPokerSuits().TrueForAll(suit => cards.Exists(card => card.PokerSuit == suit));

    private void RestSuitState()
    {
        SuitState.Clear();
        Visual!.Child($"{Body}/Red").Active = IsRed;
        Visual.Child($"{Body}/Black").Active = !IsRed;
        Play(Locked);
        foreach (var suit in Suits)
            PlaySlot(suit, SlotEmpty);
    }

    private void MergeOver(object? sender, EventArgs? e)
    {
        if (OtherCard(sender) is not { } card || !CanUnlockBySuits(card.PokerSuit))
            return;
        SuitState[card.PokerSuit] = card.ID;
        PlaySlot(card.PokerSuit, SlotFilled);
        AudioManager.PlaySound("unlock_color");
        if (IsOver)
            SpringOpen();
    }

    private void Undo(object? sender, EventArgs? e)
    {
        if (OtherCard(sender) is not { } card || SuitState.GetValueOrDefault(card.PokerSuit) != card.ID)
            return;
        SuitState.Remove(card.PokerSuit);
        Play(Locked);
        PlaySlot(card.PokerSuit, SlotEmpty);
        AudioManager.PlaySound("relock_back");
    }

    /// <summary>A merge may have taken the lock's last chance, but so may a bomb or a black hole, which merge nothing.</summary>
    private void CardRunFinish(object? sender, EventArgs? e) => Delay(StandOffDelay, CheckStandOff);

    private void CheckStandOff()
    {
        // An undo may be bringing back the very card that is missed.
        if (!BattleUndoManager.Instance.IsUndoing && IsStandOff())
            UIBattelPanel.Instance.AnnounceStandOff();
    }

    private PokerTemplate? OtherCard(object? sender) =>
        State == EffectState.Idle && sender is PokerTemplate card && card != Card ? card : null;

    private void SpringOpen()
    {
        Play(Opened);
        Burst(BoardEffects.MergeSparkle);
    }

    private void PlaySlot(EPokerSuit suit, string clip) =>
        Visual?.FindDeep($"{suit}")!.Require<ClipPlayer>().Play(clip);
}
