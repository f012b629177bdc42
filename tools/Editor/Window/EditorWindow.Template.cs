/*
 * Lays out the editor's window: the file bar on top, the level's lists on the left, the pages on
 * the right, and between them the view bar, the scene, and the messages and problems. Bars and
 * sections get their content from functions, which Kept stores in `parts` together with the node
 * to fill. Captions, tones and usable states are therefore read from the desk and the view
 * whenever such a function runs, and not once at the start. Buttons and fields act through the
 * desk, whose events tell of the change.
 */
using static Veltrane.Editor.Controls;

namespace Veltrane.Editor;

public sealed partial class EditorWindow
{
    private const float WindowWidth = 1600;
    private const float Margin = 12;
    private const float BarHeight = 52;
    private const float FootHeight = 150;
    private const float LeftWidth = LevelLists.Width + 2 * Margin;
    private const float RightWidth = PageWidth + 2 * Margin;
    /// <summary>
    /// What the side panels leave of the window's width; the view bar, the scene and the notes
    /// share it.
    /// </summary>
    private const float MiddleWidth = WindowWidth - LeftWidth - RightWidth;
    /// <summary>
    /// Two columns of notes stand side by side, with a margin at each end and one between them,
    /// hence three margins.
    /// </summary>
    private const float NoteWidth = (MiddleWidth - 3 * Margin) / 2;

    /// <summary>
    /// The scene's area comes first and the layer of the dialogs last, so that a dialog lies over
    /// everything else. The scene keeps clear of two bars at the top, 2 * 52 = 104, and of the
    /// notes at the bottom. The three sections on the left take 290 + 360 + 156 and two gaps of 12,
    /// 830 in all, which has to fit under the file bar; a section that grows needs room from
    /// another.
    /// </summary>
    private Node[] Build() =>
        [
            Kit.HitArea().Named("Scene").Stretch(LeftWidth, 2 * BarHeight, RightWidth, FootHeight).With(View),
            Panel(
                    Palette.Sand,
                    MiddleWidth,
                    BarHeight,
                    Bar(ViewBar).Pin(Edge.Left, Margin),
                    Line("", 130).Into(out cursor).Pin(Edge.Right)
                )
                .Pin(Edge.TopLeft, LeftWidth, -BarHeight),
            Panel(
                    Palette.Sand,
                    MiddleWidth,
                    FootHeight,
                    Section(
                            NoteWidth,
                            FootHeight - Gap,
                            () => [Heading("Messages", NoteWidth)],
                            () => Desk.Journal.Lines.Select(line => Note(line.Text, NoteWidth, line.Color))
                        )
                        .Pin(Edge.TopLeft, Margin),
                    Section(
                            NoteWidth,
                            FootHeight - Gap,
                            () => [Heading($"Problems ({Desk.Problems.Count})", NoteWidth)],
                            Problems
                        )
                        .Pin(Edge.TopRight, -Margin)
                )
                .Pin(Edge.BottomLeft, LeftWidth),
            Panel(
                    Palette.Cream,
                    LeftWidth,
                    Size.Y - BarHeight,
                    Kit.Column(
                        Margin,
                        Section(LevelLists.Width, 290, lists.LayersHeader, lists.Layers),
                        Section(LevelLists.Width, 360, lists.PileHeader, lists.Pile),
                        Section(LevelLists.Width, 156, lists.ComboHeader, lists.ComboEntries)
                    )
                )
                .Pin(Edge.BottomLeft),
            Panel(
                    Palette.Cream,
                    RightWidth,
                    Size.Y - BarHeight,
                    Section(PageWidth, Size.Y - BarHeight - 18, Tabs, () => pages[page](), Gap)
                )
                .Pin(Edge.BottomRight),
            Panel(
                    Palette.Navy,
                    Size.X,
                    BarHeight,
                    Bar(FileBar).Pin(Edge.Left, Margin),
                    Bar(SaveBar).Pin(Edge.Right, -Margin)
                )
                .Pin(Edge.Top),
            Kit.Layer(nameof(Dialogs)).With(new Dialogs()),
        ];

    /// <summary>
    /// The title's width is what remains of the left panel after the margin, two gaps and the 90 of
    /// the "Not saved" note, so that "Level" starts where the middle of the window does. A typed id
    /// goes through Desk.Do although it is no part of the level's snapshot: the commit at its end
    /// runs the content check again under the new id. The saved ids are listed at the click, so
    /// levels saved in the meantime are among them.
    /// </summary>
    private IEnumerable<Node> FileBar() =>
        [
            Line("Level editor", LeftWidth - Margin - 2 * Gap - 90, TextLook.Title.On(Tone.Blue).Sized(23)),
            Line(Desk.IsUnsaved ? "Not saved" : "", 90, TextLook.Light.Sized(16).Colored(Palette.Gold)),
            Line("Level", 44, TextLook.Light.Sized(16)),
            Entry("Level id", 170, Desk.Id, id => Desk.Do(() => Desk.Id = id.Trim())),
            Push("Open", 84, () => OpenLevel(Desk.Id)),
            Push(
                "Edited levels",
                140,
                () =>
                    Dialogs.Choose(
                        "Levels that were saved here",
                        StageDataManager.SavedIds(isModel: false).Select(id => (id, (Action)(() => OpenLevel(id))))
                    )
            ),
            Push("New", 84, () => AfterSaving(Desk.New)),
            Kit.Space(Margin),
            Push("Undo", 84, Desk.Undo, isUsable: Desk.CanUndo),
            Push("Redo", 84, Desk.Redo, isUsable: Desk.CanRedo),
        ];

    /// <summary>
    /// The two green buttons and their gap are as wide as a page: 130 + 6 + 188 = 324. Play is
    /// handed to Save as what comes next, since Desk.Play starts the level under the id that was
    /// last opened or saved, and not the one typed in the field.
    /// </summary>
    private IEnumerable<Node> SaveBar() =>
        [
            Push("Save despite rules", 180, () => Save(despiteRules: true), Tone.Coral),
            Kit.Space(Margin),
            Push("Save", 130, () => Save(), Tone.Green),
            Push("Save and play", PageWidth - 130 - Gap, () => Save(Desk.Play), Tone.Green),
        ];

    /// <summary>
    /// Gold marks the mode that is on. The settings change through Desk.Set, which raises Changed,
    /// so that the bar can follow, but adds no step to the history, because the level stays the
    /// same.
    /// </summary>
    private IEnumerable<Node> ViewBar() =>
        [
            Push("Select", 96, () => Desk.Set(() => View.IsPlacing = false), View.IsPlacing ? Tone.Blue : Tone.Gold),
            Push("Lay cards", 116, () => Desk.Set(() => View.IsPlacing = true), View.IsPlacing ? Tone.Gold : Tone.Blue),
            Dropdown("Kind to lay", 170, View.NewKind, Choices.Kinds, kind => Desk.Set(() => View.NewKind = kind)),
            Kit.Space(Margin),
            Check("Snap", View.Snaps, snaps => Desk.Set(() => View.Snaps = snaps), 90),
            Check("Numbers", View.ShowsNumbers, shows => Desk.Set(() => View.ShowsNumbers = shows), 120),
            Check("Details", View.ShowsDetails, shows => Desk.Set(() => View.ShowsDetails = shows), 104),
            Push("Fit", 64, View.Fit),
        ];

    /// <summary>
    /// The tabs share the page's width with a gap between them: three pages would get 330 / 3 - 6 =
    /// 104 each. The label gets a fixed size and is centred, in place of the left-aligned text of a
    /// list line.
    /// </summary>
    private IEnumerable<Node> Tabs() =>
        pages.Keys.Select(name =>
            ListLine($"{name} page", name, (PageWidth + Gap) / pages.Count - Gap, name == page, () => TurnTo(name))
                .Set<Label>(label => (label.Align, label.Node.Size) = (TextAlign.Center, new(56, Height)))
        );

    /// <summary>
    /// Shows the first 20 problems at most, while the heading over them counts them all: with 35
    /// problems it says 35 over 20 notes.
    /// </summary>
    private IEnumerable<Node> Problems() =>
        Desk.Problems.Count == 0
            ? [Note("The content check has nothing against this level.", NoteWidth, Palette.Edge(Tone.Green))]
            : Desk.Problems.Take(20).Select(problem => Note(problem, NoteWidth, Palette.Edge(Tone.Coral)));

    private static Node Panel(Color color, float width, float height, params Node[] children) =>
        Kit.Box(width, height, children).With(new Image { Color = color });

    /// <summary>
    /// The row is empty when it is returned; its content comes with the first run of the stored
    /// function.
    /// </summary>
    private Node Bar(Func<IEnumerable<Node>> content) => Kept(Kit.Row(Gap), content);

    /// <summary>A line that stays in place, over a list that scrolls.</summary>
    private Node Section(
        float width,
        float height,
        Func<IEnumerable<Node>> header,
        Func<IEnumerable<Node>> rows,
        float gap = 2
    ) =>
        Kit.Box(
            width,
            height,
            Bar(header).High(Height).Pin(Edge.TopLeft),
            Kit.Scroll(width, height - Height - Gap, Kept(Kit.Column(gap).Aligned(Edge.TopLeft), rows)).Pin(Edge.Bottom)
        );

    private Node Kept(Node holder, Func<IEnumerable<Node>> content)
    {
        // The holder and its function stay together, so the content can be replaced while the
        // holder keeps its place in the layout. A function should only build nodes from the
        // present state, since it may run many times.
        parts.Add((holder, content));
        return holder;
    }
}
