/*
 * Counts down the moves that a kangaroo waits, and gives cards to the deal pile if its card is
 * merged in time. OnTap pauses the effect, makes the cards, lets the visual vanish and holds the
 * merge back for the whole show. OnMove lowers the count, and at zero HopAway runs the kangaroo
 * off the screen and records a follow-up undo. Both ways end in the Invalidation state, but they
 * are undone differently: _hasGiven tells OperationUndo whether there are gifts to take back.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>A kangaroo that gives the deal pile cards when its card is merged, but waits only a few moves for that.</summary>
[CardEffect(AdditionalEffectID.KangarooGiftCard)]
public sealed class KangarooGiftCardController : CardGivingEffect
{
    private const int GiftCardId = 2015;
    private const string Wait = "default1";
    private const string Hop = "default3";
    private const string Give = "default4";
    private const string Pouch = "cardpoint";
    private const string Body = "Orgin/DaiShu";
    private const string Head = "Orgin/DaiShu/Head";
    private const string Dial = "Orgin/Dial";
    private const float CountDelay = 0.43f;
    private const float ReachTime = 0.4f;
    private const float GivingTime = 1.5f;
    private const float ReturnTime = 0.6f;

    /// <summary>
    /// The full count from the row, kept as the upper limit when moves are undone.
    /// </summary>
    private int _patience;
    private int _giftSize;
    private int m_SurplusStep;
    /// <summary>
    /// Set by the tap and cleared by its undo, so a kangaroo that hopped away without giving is
    /// left alone by OperationUndo.
    /// </summary>
    private bool _hasGiven;

    public int StepsLeft => m_SurplusStep;

    public override void ReadRow(AdditionalEffectData row)
    {
        base.ReadRow(row);
        (_patience, _giftSize) = (row.Whole(1), row.Whole(2));
        m_SurplusStep = _patience;
    }

    /// <summary>
    /// A missing target gives null here, which doesn't equal Idel, so it is refused like a card
    /// that is still moving.
    /// </summary>
    public override TapAnswer OnInvalidation(PokerTemplate? target) =>
        target?.CurFsmState == ECardAnimationType.Idel ? base.OnInvalidation(target) : TapAnswer.Refuse;

    /// <summary>A kangaroo that had hopped away comes back only with the undo of that move.</summary>
    public override void OperationUndo()
    {
        if (!_hasGiven || !BattleCenter.CurBattling)
            return;
        _hasGiven = false;
        // The gifts are looked up through AddCards, which TakeBack empties at its end, leaving the
        // list ready for another gift.
        TakeBack(GiftsInPile(), ReturnTime);
        ReStart();
    }

    protected override void OnLoaded() => EnterStart();

    protected override void EnterStart()
    {
        RefreshStepNumText();
        Play(Wait);
    }

    protected override void EnterInvalidation()
    {
        Spend();
        Visual!.Active = false;
    }

    protected override TapAnswer OnTap(PokerTemplate top)
    {
        // The reach, the giving and one interval for each card after the first. Three cards take
        // 0.4 + 1.5 seconds plus two intervals, and both the smoke and the merge wait for that.
        var duration = ReachTime + GivingTime + (_giftSize - 1) * BattleFieldDeal.GiftInterval;
        _hasGiven = true;
        ChangeState(EffectState.Pause);
        Play(Give, then: Wait);
        // CreateCard runs once, when the last card has arrived, so the deal pile receives the
        // whole list together.
        Delay(ReachTime, () => MakeCards(GiftCardId, _giftSize, CreateCard));
        Delay(duration, Vanish);
        MergeAfter(duration);
        return TapAnswer.Taken;
    }

    protected override void OnMove()
    {
        // With a patience of 3, the third move brings the count to 0 and the kangaroo leaves. The
        // dial follows after CountDelay and reads the count as it is at that moment.
        m_SurplusStep--;
        Delay(CountDelay, RefreshStepNumText);
        if (m_SurplusStep <= 0)
            HopAway();
    }

    // A move made just before the kangaroo had started was never counted.
    protected override void OnMoveUndone()
    {
        // The cap keeps the count within the row's patience: at 5 of 5 an undone move leaves 5.
        m_SurplusStep = Math.Min(m_SurplusStep + 1, _patience);
        Delay(CountDelay, RefreshStepNumText);
    }

    private void RefreshStepNumText() => ShowNumber(Math.Max(m_SurplusStep, 0));

    private void CreateCard() =>
        BattleCenter.AddCardToDealFieldByKangroo(Card, GiftCardId, Visual!.FindDeep(Pouch)!.Position, AddCards);

    private void Vanish()
    {
        AudioManager.PlaySound("smog_bomb");
        Burst(RaiderArt.Smoke);
        ChangeState(EffectState.Invalidation);
    }

    private void HopAway()
    {
        // A kangaroo in the right half runs to 1.02 of the screen's width and one in the left half
        // to -0.02, each just past the nearer edge. The visual is mirrored for the run to the
        // right.
        var isRightward = Node.Position.X > BirthManager.ScreenCenterPos.X;
        IsBusy = true;
        ChangeState(EffectState.Pause);
        // Recorded before the run starts, so the undo exists even while the kangaroo is still
        // hopping.
        BattleUndoManager.Instance.PushFollowUndoListUndo(new KangarooGiftCardUndo(this));
        Play(Hop);
        RunOff(isRightward ? 1.02f : -0.02f, secondsPerUnit: 0.25f, longest: 2, sound: ("roo_jump", 0.5f))
            .OnComplete(() =>
            {
                IsBusy = false;
                ChangeState(EffectState.Invalidation);
            });
        Visual!.LocalScale = new(isRightward ? -1 : 1, 1, 1);
    }

    /// <summary>
    /// Hop hides the dial and Wait shows it again, which a returning kangaroo needs. Give starts
    /// and ends the head at -4, the lower end of Wait's sway, so that the change back doesn't jerk.
    /// </summary>
    [Template("pkKangaroo", PrefabType.Item)]
    private static Node Build() =>
        new Node(
            "",
            Group(
                "Orgin",
                0,
                0,
                Group(
                    "DaiShu",
                    -10,
                    -76,
                    Piece("Body", "KangarooBody", 4, 35, 6),
                    Piece("Head", "KangarooHead", -2, 52, 7, pivot: new(0.5f, 0.1f)),
                    Group(Pouch, 0, 24)
                ),
                Group("Dial", 35, -54, Piece("Tag", "GiftTag", 0, 0, 9), Counter(0, 0, size: 28))
            )
        ).With(
            new ClipPlayer(
                new Clip(Wait, 2, loop: true).Active(Dial, (0, true)).Sway(Head, -4, 5).Pulse(Dial, 1.08f),
                new Clip(Hop, 0.5f, loop: true)
                    .Active(Dial, (0, false))
                    .Y("Orgin", (0, 0), (0.25f, 0.7f, Ease.OutQuad), (0.5f, 0, Ease.InQuad))
                    .Sway(Body, 0, 18),
                new Clip(Give, 1.2f)
                    .Scale(Body, (0, 1), (0.3f, 0.9f), (0.55f, 1.3f, Ease.OutBack), (0.95f, 1.3f), (1.2f, 1))
                    .Turn(Head, (0, -4), (0.3f, 18), (0.6f, -14), (0.9f, 10), (1.2f, -4))
            )
        );
}

/// <summary>Brings back a kangaroo that hopped away. The move that it follows ends the undo.</summary>
public sealed class KangarooGiftCardUndo(KangarooGiftCardController collect) : BaseBattleUndo
{
    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        // Calls ReStart directly, because OperationUndo does nothing for a kangaroo that gave no
        // cards.
        collect.ReStart();
    }
}
