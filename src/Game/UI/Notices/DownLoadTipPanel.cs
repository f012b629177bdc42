namespace Veltrane.Game.UI;

/// <summary>Asks whether to download more content.</summary>
public sealed class DownLoadTipPanel : UiWindow
{
    private const string DefaultTitle = "UPDATE_NOW_TITLE";
    private const string DefaultContent = "UPDATE_NOW_TIP1";

    private Action? _action;

    /// <param name="param">What accepting does, the title's key and the text's key; each may be left off the end.</param>
    public override void OpenWindow(object?[] param)
    {
        _action = param.ElementAtOrDefault(0) as Action;
        Part<Label>("Title").SetKey(param.ElementAtOrDefault(1) as string ?? DefaultTitle);
        Part<Label>("Content").SetKey(param.ElementAtOrDefault(2) as string ?? DefaultContent);
    }

    public void OnDownLoad() => CloseUIWindow(closeFinish: _action);

    public void ClosePanel() => CloseUIWindow();

    [Template(nameof(DownLoadTipPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<DownLoadTipPanel>(
            DefaultTitle,
            Kit.Small,
            panel =>
                [
                    Kit.Picture("Notices/DownloadCloud"),
                    Kit.Body(DefaultContent).Part("Content"),
                    Kit.Footer(Kit.Primary("DOWNLOAD_ACCEPT", panel.OnDownLoad)),
                ],
            onClose: panel => panel.ClosePanel(),
            ribbon: Tone.Blue
        );
}
