/*
 * Shows one question or one list of options at a time, as children of a single layer that counts
 * as open while it has any. Ask and Choose make the buttons and hand them to Show, which clears
 * the layer and adds a backdrop that closes on a click, with the card in front of it.
 */
using static Veltrane.Editor.Controls;

namespace Veltrane.Editor;

/// <summary>The layer over the window that holds a question or a choice. A click beside it, or Escape, cancels.</summary>
public sealed class Dialogs : Component
{
    private const int LongestColumn = 8;
    private const int MostColumns = 7;
    private const int MostRows = 16;
    private const float OptionWidth = 200;

    public static bool IsOpen => Layer.Children.Count > 0;

    /// <summary>
    /// Needs a Dialogs component in the world, which the window's Build adds, so nothing here can
    /// be used before that.
    /// </summary>
    private static Node Layer => World.Find<Dialogs>()!.Node;

    public static void Close() => Layer.ClearChildren();

    public static void Ask(string question, params (string Text, Tone Tone, Action Answer)[] answers) =>
        Show(
            question,
            Kit.Row(
                answers
                    .Append((Text: "Cancel", Tone: Tone.Blue, Answer: Close))
                    .Select(each => Push(each.Text, 150, Closing(each.Answer), each.Tone))
            )
        );

    public static void Choose(string title, IEnumerable<(string Name, Action Choose)> options)
    {
        var buttons = options.Select(option => Push(option.Name, OptionWidth, Closing(option.Choose))).ToList();
        // Up to 8 options make one column, 9 make two, and from 49 on there are seven. Beyond 7 *
        // 16 = 112 options the grid scrolls.
        var columns = Math.Min((buttons.Count - 1) / LongestColumn + 1, MostColumns);
        Show(
            title,
            buttons.Count == 0 ? Line("There is none yet.", OptionWidth)
                : buttons.Count <= MostColumns * MostRows ? Kit.Grid(columns, Gap, buttons)
                : Kit.Scroll(columns * (OptionWidth + Gap), MostRows * (Height + Gap), Kit.Grid(columns, Gap, buttons))
        );
    }

    private static void Show(string title, Node content)
    {
        Close();
        var card = Kit.Plate("Kit/Card")
            .Blocking()
            .With(
                new ColumnLayout
                {
                    Spacing = 18,
                    FitWidth = true,
                    FitHeight = true,
                }
            )
            .Padded(34, 28)
            .AddChildren(Kit.Value(title, TextLook.Heading.Sized(22), 640), content);
        Layer.AddChildren(Kit.Layer("Backdrop").With(new Image { Color = Palette.Backdrop }, new Button(Close)), card);
        Layout.RebuildNow(card);
    }

    private static Action Closing(Action answer) =>
        () =>
        {
            // Closing comes first, because an answer may open a dialog of its own, which would
            // otherwise be cleared at once.
            Close();
            answer();
        };
}
