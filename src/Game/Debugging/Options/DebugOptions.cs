/*
 * Keeps the values typed into the debug panel in one shared instance, and turns its buttons into
 * calls on the running game. The two guide checks do nothing when their panel isn't found.
 */
using Veltrane.Game.Home;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Debugging;

/// <summary>Small aids for a tester, which <see cref="DebugOptionsPanel"/> lists. Their values last for the run.</summary>
public sealed class DebugOptions
{
    private const int EveryGuide = -1;

    public static DebugOptions Current { get; } = new();

    public string SendLogEmailAdress { get; set; } = LogSetting.Instance.MailSenderAccount;

    public int GuideID { get; set; }

    public string UiName { get; set; } = "";

    public static void ExportLog() => OpenChanker.Instance.Console.Control.ExportLog(tracesPlainEntries: false);

    public static void HomepanelCheckGuide() => World.Find<pkUIHomePanel>()?.CheckGuid();

    public static void CloseHomepanelCheckGuide() => World.Find<pkUIUserGuide>()?.ClickContinueBtn();

    public static void GoogleProductInfo() => PurchaseManager.DebugLogInfo();

    public void SendLogEmail()
    {
        // Comes first, since the mail attaches the file that this writes.
        ExportLog();
        LogEmailSender.SendEmail(SendLogEmailAdress);
    }

    /// <summary>
    /// With `GuideID` at -1 every completed guide is forgotten, with 7 only guide 7, and with 0,
    /// the initial value, none.
    /// </summary>
    public void ClearHomepanelCheckGuide() =>
        PlayerGuideDataEntity.Current.GuideCompleteList.RemoveAll(id =>
            GuideID == EveryGuide || (GuideID != 0 && id == GuideID)
        );

    public void OpenUiName()
    {
        if (UiName != "")
            OpenPanelMangr.OpenUIWindow(UiName);
    }
}
