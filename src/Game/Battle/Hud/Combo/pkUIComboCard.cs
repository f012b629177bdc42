/*
 * Builds one combo slot as a node with an empty picture, a flash and a full picture, and runs it
 * through an animator with three states. ResetCard and SetFullImage choose the sprite of the full
 * picture, while the three animation methods switch state through Play. No field records whether
 * the slot is lit: IsLit reads the active flag of the full picture's node, which the clips and
 * OnDisable change.
 */
namespace Veltrane.Game.Battle;

/// <summary>One slot of the combo strip, which lights up with the colour of a merged card.</summary>
public sealed class pkUIComboCard : Component
{
    private const string Lit = "Lianxujielong01_Ani";
    private const string Empty = "pkUIComboEmpty";
    private const string Resting = "pkUIComboIdel_guide";

    private Animator _fsm = null!;
    private Image _imgFull = null!;

    public int CardIndex { get; private init; }

    public bool IsLit => _imgFull.Node.Active;

    public static Node Build(int index)
    {
        var card = new pkUIComboCard { CardIndex = index };
        return new Node(
            $"ComboCard{index}",
            Kit.Picture("Hud/ComboSlot").Named("emptyState"),
            Kit.Glow(90).Named("flash").Hidden(),
            Kit.Picture("Theme/DoubleHit_icon1").Named("fullState").Hidden().Into(out card._imgFull)
        ).With(card, card._fsm = new Animator(States()));
    }

    /// <summary>The slots that a win streak fills show its shell.</summary>
    public void ResetCard()
    {
        // Indexes below the streak's count qualify, so a count of 2 fills slots 0 and 1.
        if (CardIndex < GameDataCenter.GetInitCombCount())
            _imgFull.Show("Theme/DoubleHit_iconwin");
    }

    public void SetFullImage(CardTemplate? card)
    {
        // A card without a combo colour leaves the sprite as it was.
        if (ComboColours.Of(card) is { } colour)
            _imgFull.Show($"Theme/DoubleHit_icon{(int)colour}");
    }

    public void ShowDoubleHitAnim() => Play(Lit);

    public void HideDoubleHitAnim() => Play(Empty);

    public void ComboGuideFinish() => Play(Resting);

    // A slot that a shorter task switches off must not come back lit.
    protected override void OnDisable() => _imgFull.Node.Active = false;

    private static StateMachine States()
    {
        var machine = new StateMachine();
        // The picture goes dark only at the event that ends the shrink, so IsLit can stay true for
        // those 0.18 seconds.
        machine.Add(
            Empty,
            new Clip(Empty, 0.18f)
                .Scale("fullState", (0, 1), (0.18f, 0, Ease.InBack))
                .Active("flash", (0, false))
                .Event(0.18f, card => card.Child("fullState").Active = false)
        );
        machine.Add(
            Lit,
            new Clip(Lit, 0.4f)
                .Active("fullState", (0, true))
                .Scale("fullState", (0, 0.3f), (0.12f, 1.45f, Ease.OutQuad), (0.35f, 1, Ease.OutBack))
                .Active("flash", (0, true), (0.4f, false))
                .Scale("flash", (0, 0.5f), (0.15f, 1.4f), (0.4f, 0.4f))
        );
        machine.Add(
            Resting,
            new Clip(Resting, 0.25f)
                .Active("fullState", (0, true))
                .Scale("fullState", (0, 1.3f), (0.25f, 1, Ease.OutBack))
        );
        return machine;
    }

    private void Play(string state)
    {
        // A state asked for while the slot is out of the active tree is dropped, not kept for
        // later.
        if (Node.ActiveInTree)
            _fsm.Play(state);
    }
}
