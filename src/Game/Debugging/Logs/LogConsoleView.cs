/*
 * Draws the log console from the model each time `LogConsole` updates. `DrawLogConsole` compares
 * the model's page and selection with what the rows last showed, and refills the rows only when
 * they differ. Buttons and row taps call the control, which changes the model, and the next draw
 * picks the change up. The model's event for a new entry only sets `hasNews`; the scrolling waits
 * for a draw that leaves the rows as they are. Rows are kept and reused, so the list grows to the
 * longest page shown and spare rows are switched off.
 */
using static Veltrane.Game.Debugging.DevKit;

namespace Veltrane.Game.Debugging;

/// <summary>The button "Log" and the window that it opens, which can be dragged by its title.</summary>
internal sealed class LogConsoleView
{
    /// <summary>
    /// The list gets 1210 by 530. The 130 left over in width make room for the page buttons at the
    /// right edge, the 150 in height for title and toolbar.
    /// </summary>
    private const float Width = 1340,
        Height = 680,
        ListWidth = Width - 130,
        ListHeight = Height - 150;

    /// <summary>Whole saves and replies are logged; the export has them in full.</summary>
    private const int LongestShown = 150,
        LongestSelected = 1500;

    private static readonly Color ErrorRed = Color.Hex(0xff6b6b);

    private readonly LogConsoleModel _model;
    private readonly LogConsoleControl _control;
    private readonly Node root;
    private readonly Node list;
    private readonly ScrollView scroll;
    private readonly Label pageText;
    private readonly Node window;

    /// <summary>
    /// The page that the rows show now. Row taps index into it, so it must change together with the
    /// rows.
    /// </summary>
    private List<LogInfo> shown = [];
    private LogInfo? shownTrace;
    /// <summary>
    /// Starts true, so that the first draw of settled rows on the last page goes to the end.
    /// </summary>
    private bool hasNews = true;

    public LogConsoleView(LogConsoleModel model, LogConsoleControl control)
    {
        (_model, _control) = (model, control);
        model.OnAddNewLog += MoveScrollToBottom;
        var handle = new DragListener();
        window = Kit.Plate("Kit/Pill", Width, Height)
            .Blocking()
            .Pin(Edge.Top, 0, -64)
            .AddChildren(
                Kit.Layer("Shade").Stretch(14, 14, 14, 14).With(new Image { Color = Palette.Navy }),
                Kit.HitArea(Width, 60).With(handle).Pin(Edge.Top),
                Kit.Value("Log Console", TextLook.Light).Pin(Edge.TopLeft, 30, -22),
                Kit.Value("", TextLook.Light.Sized(20)).Pin(Edge.TopRight, -30, -26).Into(out pageText),
                Toolbar().Pin(Edge.TopLeft, 26, -62),
                Kit.Scroll(ListWidth, ListHeight, Kit.Column(4).Into(out list))
                    .Pin(Edge.BottomLeft, 30, 20)
                    .Into(out scroll),
                Button("丄", control.PrePage, width: 60, height: 64).Pin(Edge.TopRight, -24, -130),
                Button("丅", control.NextPage, width: 60, height: 64).Pin(Edge.BottomRight, -24, 24)
            );
        root = Overlay(
            nameof(LogConsole),
            window,
            Button("Log", control.SwitchConsole, Tone.Purple, width: 110).Pin(Edge.Top, 110, -8)
        );
        // Moves the window by the difference of the pointer's present and previous position, both
        // taken in the space of `root`, where the window is anchored.
        handle.Dragged += drag =>
            window.AnchoredPosition += drag.PositionIn(root) - HitTest.ToLocal(root, drag.Position - drag.Delta);
    }

    public void Hide() => root.Alive()?.Active = false;

    public void DrawLogConsole()
    {
        (root.Active, window.Active) = (true, _model.IsOpenConsole);
        // While the window is closed, `hasNews` is left as it is, so news that came meanwhile
        // still scrolls the list once it opens.
        if (!_model.IsOpenConsole)
            return;
        // Only ever shrinks: a root half as wide as the design gives 0.5, a wider one stays at 1.
        window.Scaled(Math.Min(1, root.Size.X / Screen.DesignSize.X));
        // Indexes count from zero. With 250 passing entries and pages of 100 the last index is 249
        // / 100 = 2, shown as "3 / 3"; an empty log shows "1 / 1".
        pageText.Text = $"{_model.CurrentDisplayPageIndex + 1} / {_model.GetLastPageIndex() + 1}";
        var page = _model.DisplayLogInfoList;
        // The model builds a new list on each call, so the contents are compared. Entries are
        // records with an `Id` of their own, so two messages with the same text still differ.
        if (!page.SequenceEqual(shown) || shownTrace != _model.SelectedLogInfo)
        {
            DrawLog(page);
            // New rows have their heights only in the next step.
            return;
        }
        if (hasNews && _model.IsDesplayLastPage())
            scroll.VerticalPosition = 0;
        // Cleared on an earlier page too, so a reader there isn't moved by old news after paging
        // forward.
        hasNews = false;
    }

    private static Color GetColorByLogType(LogLevel type) =>
        type switch
        {
            LogLevel.Error or LogLevel.Exception => ErrorRed,
            LogLevel.Warning => Palette.Gold,
            _ => Color.White,
        };

    private void MoveScrollToBottom() => hasNews = true;

    private Node Toolbar() =>
        Kit.Row(
            8,
            Button("Clear", _control.ClearAllLog, Tone.Coral, width: 130),
            Button("Export", () => _control.ExportLog(), width: 140),
            Button("Mail Export", MailExport),
            Button("Options", OpenOptions, width: 150),
            Kit.Field(520).Named("Filter").Set<TextField>(field => field.Changed += _control.EnterFilterString)
        );

    private void MailExport()
    {
        // The export must be complete first, because the mail attaches the file from disk.
        _control.ExportLog();
        LogEmailSender.SendEmail("");
    }

    private void OpenOptions()
    {
        // This button lies in the window, so the console is open here and the switch closes it.
        _control.SwitchConsole();
        DebugOptionsPanel.Open();
    }

    private void DrawLog(List<LogInfo> page)
    {
        // The trace of the last entry would open out of sight.
        hasNews |= _model.SelectedLogInfo is { } selected && selected != shownTrace && selected == page.Peek();
        (shown, shownTrace) = (page, _model.SelectedLogInfo);
        while (list.Children.Count < page.Count)
            AddRow(list.Children.Count);
        foreach (var (index, row) in list.Children.Index())
        {
            row.Active = index < page.Count;
            if (row.Active)
                Fill(row.Require<Label>(), page[index]);
        }
    }

    /// <summary>
    /// The tap looks up `shown[index]` when it happens, not when the row is made, so a reused row
    /// selects the entry that it shows at that moment.
    /// </summary>
    private void AddRow(int index)
    {
        var row = Kit.Value("", TextLook.Light.Sized(LogSetting.Instance.FrontSize), ListWidth)
            .Wide(ListWidth)
            .Aligned(Edge.Left)
            .Set<Label>(label => label.ShrinkToFit = false)
            .Tapped(() => _control.SelectedOneLog(shown[index]));
        row.Layer = list.Layer;
        list.AddChildren(row);
    }

    private void Fill(Label label, LogInfo entry)
    {
        // The limit cuts the message only; the stack trace follows whole. A message of 400
        // characters shows 150 and "…", and all 400 once selected.
        var longest = entry == shownTrace ? LongestSelected : LongestShown;
        var text = entry.Content.Length > longest ? $"{entry.Content[..longest]}…" : entry.Content;
        label.Text = entry == shownTrace ? $"{text}\n{entry.StackTrace}" : text;
        label.Color = GetColorByLogType(entry.Type);
    }
}
