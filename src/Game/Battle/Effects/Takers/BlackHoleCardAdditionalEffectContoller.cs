/*
 * Lets a card appear as a black hole that takes the top recycle card and then goes out of play.
 * Launch starts the swallow, raises the screen mask and returns the undo record with the flight.
 * EnterInvalidation plays the collapse, lowers the mask, hands control back to the Operation state
 * and takes the card off the field; BlackHoleCardUndo puts that card back. A mask that Launch
 * raised has to be lowered on either way out, so Release sees to it too.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>A card without a face that swallows whatever tops the recycle pile, and leaves with it.</summary>
[CardEffect(AdditionalEffectID.BlackHoleCard)]
public sealed class BlackHoleCardAdditionalEffectContoller : TakingEffect
{
    /// <summary>
    /// Whirl and Swallow are names of clips in the pkBlackHole template; Collapse names a template
    /// of its own.
    /// </summary>
    private const string Whirl = "EFF_Card_HeiDong_01";
    private const string Swallow = "EFF_Card_HeiDong_02";
    private const string Collapse = "EFF_Card_BlackHole_Collapse";

    protected override ECardAnimationType TakingState => ECardAnimationType.Anti_debuff_BlackHoleCard_remove;

    protected override bool IsClearable => false;

    /// <summary>The hole is all that its card shows, so it has to be there when the card turns.</summary>
    public override void Init(AdditionalEffectID additionalEffectID, AdditionalEffectManager manager)
    {
        base.Init(additionalEffectID, manager);
        Load();
    }

    public override void Release()
    {
        // A release in the middle of a swallow would otherwise leave the mask up, since
        // EnterInvalidation has not lowered it yet.
        if (IsBusy)
            UIManager.Instance.HideScreenMask();
        base.Release();
    }

    protected override bool Fits(PokerTemplate top) => true;

    protected override void OnLoaded() => Play(Whirl);

    protected override void EnterStart()
    {
        // A whirl that is already running is left alone, so entering Start again doesn't start it
        // over; after a swallow the clip differs and is replaced.
        if (Visual?.Require<ClipPlayer>().Current != Whirl)
            Play(Whirl);
    }

    protected override TakenCardUndo Launch(PokerTemplate taken)
    {
        Play(Swallow);
        UIManager.Instance.ShowScreenMask();
        // The flight must be created before the taken card moves, because CardFlight records the
        // present pose as the one to return to.
        return new BlackHoleCardUndo
        {
            Effect = this,
            CurFieldRecycleCard = taken,
            Flight = CardFlight.Into(taken, Card),
        };
    }

    protected override void EnterInvalidation()
    {
        AudioManager.PlaySound("effect_card_lock");
        Burst(Collapse);
        UIManager.Instance.HideScreenMask();
        GameMain.EnterGameState(EGameFsmState.Operation);
        LeaveField();
        // Hidden, not destroyed: the undo displays this same card.
        Card.Hide();
    }

    /// <summary>
    /// Swallow makes five full turns in 1.6 s, or 1125 degrees a second, against one turn in 3 s
    /// for Whirl. Whole turns end at the starting angle, so the loop closes without a jump.
    /// </summary>
    [Template("pkBlackHole", PrefabType.Item)]
    private static Node Build() =>
        new Node(
            "",
            Piece("Sky", "BlackHoleCard", 0, 0, 5),
            Piece("Vortex", "Vortex", 0, 0, 6),
            Piece("Core", "VortexCore", 0, 0, 7)
        ).With(
            new ClipPlayer(
                new Clip(Whirl, 3, loop: true)
                    .Turn("Vortex", (0, 0), (3, 360, Ease.Linear))
                    .Pulse("Vortex", 1.06f)
                    .Pulse("Core", 0.9f),
                new Clip(Swallow, 1.6f)
                    .Turn("Vortex", (0, 0), (1.6f, 1800, Ease.Linear))
                    .Scale("Vortex", (0, 1), (0.35f, 1.7f), (1.6f, 1.2f))
                    .Scale("Core", (0, 1), (0.35f, 1.8f), (1.6f, 1.2f))
            )
        );

    [Template(Collapse, PrefabType.Effect)]
    private static Node BuildCollapse() =>
        new Node().With(
            new ParticleEmitter("Effects/Vortex")
            {
                Burst = 1,
                Speed = (0, 0),
                Life = (0.4f, 0.4f),
                Size = (170, 170),
                Spin = (1100, 1100),
                Growth = new Curve((0, 1), (1, 0)),
            },
            new ParticleEmitter("Kit/Sparkle")
            {
                Burst = 16,
                Speed = (120, 340),
                Drag = 3,
                Colors = [Color.White, Palette.Purple],
            }
        );
}

/// <summary>Takes back a swallow: the hole opens again and gives the card up.</summary>
public sealed class BlackHoleCardUndo : LeftWithCardUndo
{
    protected override void SceondStep()
    {
        // Reverses the end of EnterInvalidation: the card is shown first, then returned to the
        // field, before the base step goes on.
        Effect.Card.Display();
        ReturnToField(Effect.Card);
        base.SceondStep();
    }
}

/// <summary>The black hole swallows.</summary>
[CardState(ECardAnimationType.Anti_debuff_BlackHoleCard_remove)]
public sealed class CardFsm_Anti_debuff_BlackHoleCard_remove : TakingCardState<BlackHoleCardAdditionalEffectContoller>;
