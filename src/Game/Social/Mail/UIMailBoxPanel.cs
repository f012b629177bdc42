/*
 * Wraps a UIMailBox in a dialog with two tabs and a refresh button. Opening it selects the first
 * tab and shows the mail already stored; only the refresh button asks the server for more. The
 * tabs call back into ShowTab, which switches the box between all mail and news.
 */
namespace Veltrane.Game.Social;

/// <summary>The mail box in a window of its own, as the home screen opens it.</summary>
public sealed class UIMailBoxPanel : UiWindow
{
    private const int AllMailTab = 0;

    private ToggleGroup Tabbtns = null!;
    private UIMailBox box = null!;

    public override void OpenWindow(object?[] param)
    {
        // InitWindow below fills the list for this same tab, so the selection has no need to go
        // through ShowTab as well.
        Tabbtns.SelectSilently(AllMailTab);
        box.InitWindow();
    }

    /// <summary>
    /// The index follows the order of the labels given to Kit.Tabs in Build, so reordering them
    /// means changing AllMailTab too.
    /// </summary>
    private void ShowTab(int tab)
    {
        if (tab == AllMailTab)
            box.TabBtn1();
        else
            box.TabBtn2();
    }

    [Template(nameof(UIMailBoxPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<UIMailBoxPanel>(
                "SETTING_MAIL",
                Kit.Large,
                panel =>
                    [
                        Kit.Column(
                            0,
                            Kit.Tabs(["MAIL_TAB_ALL", "MAIL_TAB_NEWS"], panel.ShowTab, 240).Into(out panel.Tabbtns),
                            UIMailBox.Build(860, 460).Into(out panel.box)
                        ),
                        Kit.RoundButton("Kit/GlyphRetry", () => panel.box.GetMailData(), size: 54)
                            .Named("Refresh")
                            .Pin(Edge.TopRight, -60, -78),
                    ],
                ribbon: Tone.Blue
            )
            .Amid(
                "Loading/Lagoon",
                Kit.Picture("Mail/Postbox", 210).At(-586, -250),
                Kit.Picture("Scenery/Gull", 150).At(574, 190),
                Kit.Picture("Mail/News", 130).Turned(14).At(588, -270)
            );
}
