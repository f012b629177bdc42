/*
 * Shows a dialog whose texts and accept action come from an Offer. Read picks the offer out of the
 * opening parameters, and OpenWindow keeps its action and fills the two labels. Both buttons close
 * the window, but only accepting passes the action on.
 */
namespace Veltrane.Game.UI;

/// <summary>Asks whether to download more content.</summary>
public sealed class DownLoadTipPanel : UiWindow<DownLoadTipPanel.Offer>
{
    private const string DefaultTitle = "UPDATE_NOW_TITLE";
    private const string DefaultContent = "UPDATE_NOW_TIP1";

    private Action? _action;

    /// <param name="Download">What accepting does.</param>
    public sealed record Offer(
        Action? Download = null,
        string TitleKey = DefaultTitle,
        string TextKey = DefaultContent
    );

    /// <summary>
    /// An empty array, a null or an object of another type gives the default offer, which has no
    /// action.
    /// </summary>
    protected override Offer Read(object?[] param) => param.FirstOrDefault() as Offer ?? new();

    protected override void OpenWindow(Offer offer)
    {
        // Overwritten even by null, so that an earlier offer's action can't run for this one.
        _action = offer.Download;
        Part<Label>("Title").SetKey(offer.TitleKey);
        Part<Label>("Content").SetKey(offer.TextKey);
    }

    public void OnDownLoad() => CloseUIWindow(closeFinish: _action);

    public void ClosePanel() => CloseUIWindow();

    /// <summary>
    /// The part name "Content" must match the one that OpenWindow looks up.
    /// </summary>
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
