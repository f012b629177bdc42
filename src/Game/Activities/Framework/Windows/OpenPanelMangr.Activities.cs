/*
 * Opens the end panels by class name, passing the id or key first and the close action second, the
 * order in which ActivityOverPanel reads them.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Game.UI;

// The windows that end an activity.
public static partial class OpenPanelMangr
{
    public static void OpenUIGeneralActivityOverPanel(int activityId, Action? closeAction) =>
        OpenUIWindow(nameof(UIGeneralActivityOverPanel), activityId, closeAction);

    public static void OpenUIGeneralActivityOverWithStrPanel(string key, Action? closeAction) =>
        OpenUIWindow(nameof(UIGeneralActivityOverWithStrPanel), key, closeAction);
}
