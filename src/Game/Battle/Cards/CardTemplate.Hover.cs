namespace Veltrane.Game.Battle;

// A card that would take a click shines while the pointer is over it. It says nothing of whether the card fits.
public abstract partial class CardTemplate
{
    private const string HoverName = "Hover";

    private Node _hoverRim = null!;

    private bool TakesClicks =>
        IsAtRest
        && BattleCenter.IsOperation()
        && CurFieldType switch
        {
            EBattleFieldType.Operation => IsOperation && IsMerge && !IsCovered,
            EBattleFieldType.Deal => BattleCenter.CurDealCard == this,
            _ => false,
        };

    public void OnPointerEnter(PointerEvent pointer) => _hoverRim.Active = true;

    public void OnPointerExit(PointerEvent pointer) => _hoverRim.Active = false;

    private static Node BuildHoverRim(CardTemplate card) =>
        new Node(HoverName).With(new SpriteRenderer("Battle/CardHover", -1), new HoverRim(card)).Hidden();

    /// <summary>Runs only under the pointer, and follows the card as it is freed or played.</summary>
    private sealed class HoverRim(CardTemplate card) : Component
    {
        protected override void OnLateUpdate() => Node.Require<SpriteRenderer>().Enabled = card.TakesClicks;

        protected override void OnDisable() => Node.Active = false;
    }
}
