/*
 * Builds a window of text fields and buttons over the shared `DebugOptions`. `Open` attaches the
 * panel object to the overlay's node, and `Close` destroys that node and the window with it.
 * Fields start from the current values and write each change straight back, so nothing needs
 * saving on closing.
 */
using static Veltrane.Game.Debugging.DevKit;

namespace Veltrane.Game.Debugging;

/// <summary>
/// Lists the <see cref="DebugOptions"/> by category. It is no pop-up but lies over everything, so that it can be used on
/// a guide that lets nothing else be tapped.
/// </summary>
public sealed class DebugOptionsPanel : Singleton<DebugOptionsPanel>
{
    private const float CaptionWidth = 400;
    private const float ButtonWidth = 300;

    private static DebugOptions Options => DebugOptions.Current;

    public static void Open()
    {
        // Keeps a second call from laying another window over the first.
        if (Exists)
            return;
        // Made before its overlay, because the rows and the close button need the instance. `Node`
        // is there for `Close` only once `With` has attached it.
        var panel = new DebugOptionsPanel();
        Overlay(nameof(DebugOptionsPanel), Kit.Backdrop(), Kit.Window(null, new(900, 690), panel.Rows(), panel.Close))
            .With(panel);
    }

    private static Node Category(string name) => Kit.Value(name, TextLook.Heading.Sized(26));

    private static Node Value(string caption, string name, string value, Action<string> changed) =>
        Kit.Row(
            Line(CaptionWidth, caption),
            Kit.Field(360)
                .Named(name)
                .Set<TextField>(field =>
                {
                    // Set before the handler is added, so that filling the field in doesn't count
                    // as a change.
                    field.Text = value;
                    field.Changed += changed;
                })
        );

    private static Node Do(string caption, Action act) => Button(caption, act, width: ButtonWidth);

    private void Close() => Node.Destroy();

    /// <summary>
    /// Where `Close` is joined with an action, the delegates run in that order, so the panel is
    /// told to go before the guide check or the named window starts. A guide number that can't be
    /// parsed, such as "abc", becomes 0, which clears nothing.
    /// </summary>
    private Node[] Rows() =>
        [
            Kit.Column(
                6,
                Category("Log"),
                Value(
                    "日志上报邮箱",
                    nameof(Options.SendLogEmailAdress),
                    Options.SendLogEmailAdress,
                    text => Options.SendLogEmailAdress = text
                ),
                Kit.Row(Do("发送日志到邮箱", Options.SendLogEmail), Do("保存日志到本地", DebugOptions.ExportLog)),
                Category("游戏内"),
                Kit.Row(
                    Do("主界面新手引导检测", Close + (Action)DebugOptions.HomepanelCheckGuide),
                    Do("关闭当前新手引导", DebugOptions.CloseHomepanelCheckGuide)
                ),
                Value(
                    "指定清除的新手引导ID (-1清除所有)",
                    nameof(Options.GuideID),
                    $"{Options.GuideID}",
                    text => Options.GuideID = int.TryParse(text, out var id) ? id : 0
                ),
                Value("指定打开的UIName", nameof(Options.UiName), Options.UiName, text => Options.UiName = text),
                Kit.Row(
                    Do("清除新手引导", Options.ClearHomepanelCheckGuide),
                    Do("打开指定界面", Close + (Action)Options.OpenUiName)
                ),
                Category("SDK"),
                Do("输出Goole支付信息", DebugOptions.GoogleProductInfo)
            ),
        ];
}
