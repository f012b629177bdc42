/*
 * Opens the two grade windows by class name, which their templates are registered under.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Game.UI;

public static partial class OpenPanelMangr
{
    public static void OpenUIRankingUserInfo() => OpenUIWindow(nameof(RankingUserInfo));

    public static void OpenUIRankingTip() => OpenUIWindow(nameof(RankingTip));
}
