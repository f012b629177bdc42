/*
 * Shows one card place and keeps its state in the nodes themselves: the picture's alpha and the
 * visibility of two marks. Init sets that state at once, while Collected plays a turn whose event
 * reveals the face midway, so State lags a little behind the call. HightShow and SuperShow add the
 * shine and the hop without touching State.
 */
namespace Veltrane.Game.Activities.CardTable;

/// <summary>The place of one card on the table. Until the card is collected it shows only its shadow.</summary>
public sealed class UICardTableTemp : Component
{
    public static readonly Vector2 Size = new(73, 103);

    private const float ShadowAlpha = 0.17f;
    private const string Rest = "Rest";
    private const string Turn = "Turn";
    private const string Hop = "EFF_TaoPaiHuoDong_JieSuoJiangLi_03";

    private Image card = null!;
    private Node newIcon = null!;
    private Node highlight = null!;
    private ClipPlayer moves = null!;

    /// <summary>The face is shown.</summary>
    public bool State
    {
        // The exact comparison works because the setter writes either 1 or ShadowAlpha and nothing
        // between.
        get => card.Alpha == 1;
        private set => card.Alpha = value ? 1 : ShadowAlpha;
    }

    /// <summary>It shines as part of a line that has just been completed.</summary>
    public bool IsLit => highlight.Active;

    public static Node Build(CardPlace place)
    {
        var cell = new UICardTableTemp();
        // The event fires at 0.2 s, when the flip stands at 90 degrees and the card is edge-on,
        // which hides the switch from shadow to face.
        cell.moves = new ClipPlayer(
            new Clip(Rest, 0).Flip("", (0, 0)).Scale("", (0, 1)),
            new Clip(Turn, 0.3f).Flip("", (0, 0), (0.2f, 90), (0.3f, 0)).Event(0.2f, _ => cell.ShowNew()),
            new Clip(Hop, 0.5f).Scale("", (0, 1), (0.2f, 1.3f), (0.5f, 1, Ease.OutBack))
        );
        // Columns count from 0 but the pictures from 1, so column 12 asks for number 13.
        return Kit.Picture($"Cards/{(ECardColor)place.x}{place.y + 1}", Size.X, Size.Y)
            .Into(out cell.card)
            .With(cell, cell.moves)
            .AddChildren(
                Kit.Picture("CardTable/lit").AddChildren(Kit.SparkleBurst(50)).Hidden().Into(out cell.highlight),
                Kit.Picture("CardTable/fresh", 34).At(26, -40).Pulsing(0.15f).Hidden().Into(out cell.newIcon)
            );
    }

    /// <summary>
    /// Also clears the fresh mark and the shine left over from an earlier showing.
    /// </summary>
    public void Init(bool collected) => (State, newIcon.Active, highlight.Active) = (collected, false, false);

    public void Collected() => moves.Play(Turn);

    public void HightShow(bool isLit) => highlight.Active = isLit;

    public void SuperShow() => moves.Play(Hop);

    private void ShowNew() => State = newIcon.Active = true;
}
