/*
 * Builds the common frame of an offer window and dresses it for one offer. Build lays out the
 * backdrop, the board, the hero column, the caller's goods, the ribbon and the close button, and
 * hands the component back through its out parameter. The title and the pitch start out empty, so
 * Show has to run before the window can be read.
 */
namespace Veltrane.Game.Activities.Offers;

/// <summary>
/// The window of every offer: a coloured board with a picture, a pitch and the time left, beside whatever is sold. It
/// is as wide as what shows on it.
/// </summary>
public sealed class OfferBoard : Component
{
    private const float Height = 580;
    private const float HeroWidth = 290;

    private Image board = null!,
        hero = null!;
    private Label title = null!,
        pitch = null!;
    private Node countdown = null!,
        close = null!;

    /// <summary>
    /// Searched for on each access with inactive nodes included, so it is found even after Show has
    /// hidden the countdown of an untimed offer.
    /// </summary>
    public Label TimeLeft => countdown.GetInChildren<Label>(includeInactive: true)!;

    public Node CloseButton => close;

    /// <summary>The backdrop and the window, as the children of a panel.</summary>
    /// <param name="underPitch">A further button, below the countdown.</param>
    public static Node[] Build(out OfferBoard board, Action onClose, IEnumerable<Node> goods, Node? underPitch = null)
    {
        // Created before the layout, because Hero and the Into calls below write their nodes into
        // its fields.
        board = new OfferBoard();
        // The window box is given a width of 0, and FitWidth lets this row set it from the hero
        // column and the goods.
        var row = new RowLayout
        {
            Spacing = 14,
            Padding = new Margins(40, 34, 46, 0),
            FitWidth = true,
        };
        var window = Kit.Box(
            0,
            Height,
            [
                Kit.Plate("Kit/Shadow").Stretch(-30, -18, -30, -42),
                Kit.Plate("Offers/BoardBlue").Stretch().Blocking().Into(out board.board),
                board.Hero(underPitch),
                .. goods,
                Kit.Ribbon("", 580, Tone.Gold).At(Edge.Top, 0, 6).Into(out board.title),
                Kit.CloseButton(onClose).At(Edge.TopRight, -12, -12).Into(out board.close),
            ]
        );
        return [Kit.Backdrop(), window.Named("Window").With(row, board).At(0, -28)];
    }

    public void Show(OfferLook look, bool isTimed = true)
    {
        // The tone's name completes the path, so Tone.Gold asks for "Offers/BoardGold". A new tone
        // needs a board picture of that name, and a "Kit/Round" one for BtnActivity.
        board.Show($"Offers/Board{look.Tone}");
        hero.Show(look.Picture);
        title.SetKey(look.TitleKey);
        pitch.SetKey(look.PitchKey);
        countdown.Active = isTimed;
    }

    private Node Hero(Node? underPitch)
    {
        // The loop ends at 3.2 seconds on the values it starts with, height -5 and turn -2, so it
        // repeats without a jump; the peaks of 7 and 2 fall halfway, at 1.6. The name "Picture"
        // has to match the node named below.
        var floating = new Clip("Float", 3.2f, loop: true)
            .Y("Picture", (0, -5), (1.6f, 7, Ease.InOutSine), (3.2f, -5, Ease.InOutSine))
            .Turn("Picture", (0, -2), (1.6f, 2, Ease.InOutSine), (3.2f, -2, Ease.InOutSine));
        var picture = Kit.Box(
            HeroWidth,
            240,
            Kit.Rays(350),
            Kit.Picture("Offers/Gifts", 240).Named("Picture").Into(out hero),
            Kit.Twinkles(250, 220)
        );
        return Kit.Column(
            6,
            [
                picture.With(new ClipPlayer(floating)),
                Kit.Text("", TextLook.Outlined.Sized(27)).Sized(HeroWidth - 10, 108).Into(out pitch),
                Kit.Countdown().Into(out countdown),
                .. underPitch == null ? [] : (Node[])[underPitch],
            ]
        );
    }
}
