/*
 * Shows the shared window with its offline or its connected picture, and closes it before the
 * chosen button's action runs. Instance is set when a box is created and is not reset afterwards,
 * so its users have to check that the box is live.
 */
namespace Veltrane.Game.Updates;

/// <summary>The retry-or-quit box of the update at start-up.</summary>
public sealed class VersionUpdateMessageBox : UpdateWindow<VersionUpdateMessageBox>
{
    /// <summary>The box that was created last.</summary>
    public static VersionUpdateMessageBox? Instance { get; private set; }

    public override void OpenWindow(object?[] param) { }

    public VersionUpdateMessageBox SetUnConnect(string titleText, string tipText, string retryBtnShowText) =>
        Show(connected: false, titleText, tipText, retryBtnShowText);

    public VersionUpdateMessageBox SetNormalText(string titleText, string tipText, string retryBtnShowText) =>
        Show(connected: true, titleText, tipText, retryBtnShowText);

    /// <summary>
    /// RetryAction is read when the closing has finished, not at the click, so a Clear in between
    /// leaves nothing to run.
    /// </summary>
    public override void RetryButtonClick() => CloseUIWindow(closeFinish: () => RetryAction?.Invoke());

    public override void CloseButtonClick() => CloseUIWindow(closeFinish: () => CloseAction?.Invoke());

    protected override void OnCreate()
    {
        base.OnCreate();
        Instance = this;
    }

    [Template(nameof(VersionUpdateMessageBox), PrefabType.UI, Folder = "GameAssetUpdate")]
    private static Node Build() => Frame();
}
