using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>An arrow under which the card's rank moves one step with every move, and back with every undo.</summary>
public abstract class ChangeCardEffect(EChangePokerType direction) : VisibleEffect
{
    private const string Float = "Float";
    private const string Nudge = "Nudge";
    private const float FadeTime = 1;

    private string _redArrow = "";
    private string _blackArrow = "";

    public override bool ChangesFace => true;

    /// <summary>Only the four plain suits have an arrow; on any other card the effect never starts.</summary>
    protected override string? VisualTemplate =>
        Poker.mergeCardData is not MergePokerData ? null
        : Poker.PokerSuit is EPokerSuit.Diamonds or EPokerSuit.Hearts ? _redArrow
        : _blackArrow;

    public override void ReadRow(AdditionalEffectData row) => (_redArrow, _blackArrow) = (row.Text(0), row.Text(1));

    public override TapAnswer OnInvalidation(PokerTemplate? target) =>
        VisualTemplate == null && IsMerge() ? TapAnswer.Merge : base.OnInvalidation(target);

    /// <summary>New faces are weighed against the rank that the card will show after the move.</summary>
    public override bool IsCalculateProbability(ref MergePokerData data)
    {
        if (IsEnable && !IsTrigger)
            data = BattleNormalPokerRepository.GetChangedPokerData(data, direction);
        return true;
    }

    /// <summary>The arrow points up or down on the screen, however the card is turned.</summary>
    protected override void OnLoaded() =>
        Visual!.Child("Orgin").LocalAngles = new(0, 0, (direction == EChangePokerType.Up ? 0 : 180) - CardTurn);

    protected override void EnterInvalidation() => Visual?.Active = false;

    protected override void EnterBuffClear()
    {
        FadeVisual(FadeTime, after: delayTime);
        RemoveAfter(delayTime + FadeTime);
    }

    protected override void OnMove() => Step(direction);

    protected override void OnMoveUndone() =>
        Step(direction == EChangePokerType.Up ? EChangePokerType.Down : EChangePokerType.Up);

    private void Step(EChangePokerType way)
    {
        Poker.ChangeFace(BattleNormalPokerRepository.GetChangedPokerData(Poker.mergeCardData!, way));
        Play(Nudge, then: Float);
    }

    [Template("pkChangeArrowRed", PrefabType.Item)]
    private static Node BuildRed() => Build("ChangeArrowRed");

    [Template("pkChangeArrowBlack", PrefabType.Item)]
    private static Node BuildBlack() => Build("ChangeArrowBlack");

    private static Node Build(string art) =>
        new Node("", Group("Orgin", 20, -30, Piece("Arrow", art, 0, 0, 6))).With(
            new SetRenderAlpha(),
            new ClipPlayer(
                new Clip(Float, 1.2f, loop: true).Y("Orgin/Arrow", (0, -0.03f), (0.6f, 0.04f), (1.2f, -0.03f)),
                new Clip(Nudge, 0.3f)
                    .Y("Orgin/Arrow", (0, -0.03f), (0.12f, 0.16f), (0.3f, -0.03f))
                    .Pulse("Orgin/Arrow", 1.15f)
            )
        );
}

/// <summary>The rank rises; the King becomes the Ace.</summary>
[CardEffect(AdditionalEffectID.ChangeBig)]
public sealed class ChangeCardUpAdditionalEffectContoller() : ChangeCardEffect(EChangePokerType.Up);

/// <summary>The rank falls; the Ace becomes the King.</summary>
[CardEffect(AdditionalEffectID.ChangeSmall)]
public sealed class ChangeCardDownAdditionalEffectContoller() : ChangeCardEffect(EChangePokerType.Down);
