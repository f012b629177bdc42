/*
 * Draws the curtain and swaps the card's face one second after each closing. ShowSwitch plays the
 * movement and schedules RenewFace, keeping the pending swap in _renewal so that an undo, another
 * closing or a clearing item can cancel it. When the card is played the curtain is detached and
 * fades by itself, and IsBusy stays set until it is gone.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>A velvet curtain, which also swaps its card's face each time it closes.</summary>
[CardEffect(AdditionalEffectID.Curtain)]
public sealed class CurtainAdditionalEffectContoller : CurtainEffect
{
    private const string StayOpen = "default2";
    private const string StayClosed = "default4";
    private const string Close = "default5";
    private const string Open = "default6";
    private const float SwitchTime = 0.8f;
    /// <summary>
    /// Longer than SwitchTime, so the face changes 0.2 s after the drapes have finished closing.
    /// </summary>
    private const float RenewalDelay = 1;
    private const float FadeDelay = 0.2f;
    private const float FadeTime = 0.8f;

    /// <summary>The width of a drape that is drawn aside, as a share of its full width.</summary>
    private const float Gathered = 0.24f;

    /// <summary>
    /// Shared by all velvet curtains and counted from 0: the first gets 0, the second 1.
    /// </summary>
    private static int CurtainNum;

    private Tween? _renewal;

    public override bool ChangesFace => true;

    public override bool IsCalculateProbability(ref MergePokerData data) =>
        !IsEnable || IsTrigger || base.IsCalculateProbability(ref data);

    protected override int CountNewCurtain() => CurtainNum++;

    protected override void ShowPhase() => Play(IsOpen ? StayOpen : StayClosed);

    protected override void ShowSwitch(bool isUndo)
    {
        AudioManager.PlaySound("clock_on_and_off");
        Play(IsOpen ? Open : Close, then: IsOpen ? StayOpen : StayClosed);

        // A closing that is undone, or repeated, before the swap must not swap the card after all.
        if (isUndo || !IsOpen)
            _renewal?.Kill();
        // An ordinary opening leaves a pending swap running; undoing an opening closes the curtain
        // again and so schedules a new one.
        if (!IsOpen)
            _renewal = Delay(RenewalDelay, RenewFace);
    }

    protected override void EnterStart()
    {
        // Clears the mark set by EnterInvalidation, whose fade may not have finished when the
        // effect starts again.
        IsBusy = false;
        base.EnterStart();
    }

    protected override void EnterInvalidation()
    {
        IsBusy = true;
        DetachVisual();
        FadeAway(FadeTime, after: FadeDelay).OnComplete(() => IsBusy = false);
    }

    protected override void EnterBuffClear()
    {
        // Without this a swap still pending could change the face after the curtain was cleared.
        _renewal?.Kill();
        FadeAway(LeaveTime, after: delayTime);
        RemoveAfter(delayTime + LeaveTime);
    }

    private Tween FadeAway(float seconds, float after) =>
        FadeVisual(seconds, after).OnStart(() => AudioManager.PlaySound("clock_eliminate"));

    private void RenewFace()
    {
        // With no card left to draw, the present face stays.
        if (BattleNormalPokerRepository.GetCurPokerRepositoryCount() == 0)
            return;
        // Read before ChangeFace overwrites it. The former card goes back only after the draw, so
        // the draw cannot pick the copy just returned.
        var former = Poker.mergeCardData;
        Poker.ChangeFace(BattleNormalPokerRepository.GetRandomPokerData());
        if (former is MergePokerData playingCard)
            BattleNormalPokerRepository.RecoveryPokerRepository(playingCard);
        if (!Card.IsHide)
            Burst(BoardEffects.MergeSparkle);
    }

    /// <summary>
    /// Each moving clip begins and ends at the widths where the two resting loops start, 0.24 open
    /// and 1 closed, so the drapes do not jump between clips.
    /// </summary>
    [Template("pkCurtain", PrefabType.Item)]
    private static Node Build()
    {
        return new Node(
            "",
            Drape("Left", side: -1),
            Drape("Right", side: 1),
            Piece("Rod", "CurtainRod", 0, 13, 8)
        ).With(
            new SetRenderAlpha(),
            new ClipPlayer(
                Drawing(new Clip(StayClosed, 3, loop: true), (0, 1), (1.5f, 0.97f), (3, 1)),
                Drawing(new Clip(StayOpen, 3, loop: true), (0, Gathered), (1.5f, Gathered + 0.04f), (3, Gathered)),
                Drawing(new Clip(Close, SwitchTime), (0, Gathered), (0.5f, 1.04f), (SwitchTime, 1)),
                Drawing(new Clip(Open, SwitchTime), (0, 1), (0.6f, Gathered - 0.06f), (SwitchTime, Gathered))
            )
        );

        static Node Drape(string name, int side)
        {
            // The drape hangs from its outer upper corner, and the hook's scale of -1 mirrors the
            // right one, so both gather outwards. Clips scale the inner node and leave that
            // mirroring alone.
            var hook = Group(name, 57 * side, 24, Piece("Drape", "CurtainDrape", 0, 0, 6, new(0, 1)));
            hook.LocalScale = new(-side, 1, 1);
            return hook;
        }

        static Clip Drawing(Clip clip, params CurveKey[] width) =>
            clip.ScaleX("Left/Drape", width).ScaleX("Right/Drape", width);
    }
}
