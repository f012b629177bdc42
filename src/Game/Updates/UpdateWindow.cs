/*
 * Builds the common frame of the update windows and fills it with a title, a tip, one of two
 * pictures and an optional retry button. A window receives its two actions through SetAction and
 * runs them from its own button handlers. Show finds the pictures, tip and button by the part
 * names given in Frame, so the names must change together.
 */
namespace Veltrane.Game.Updates;

/// <summary>
/// What the two windows of the asset updater share. They may open before the language table is loaded, so the updater
/// hands them finished texts.
/// </summary>
public abstract class UpdateWindow<TSelf> : UiWindow
    where TSelf : UpdateWindow<TSelf>, new()
{
    protected Action? RetryAction { get; private set; }

    protected Action? CloseAction { get; private set; }

    public TSelf SetAction(Action? retryAction, Action? closeAction)
    {
        (RetryAction, CloseAction) = (retryAction, closeAction);
        // The cast holds as long as a class passes itself as TSelf. The constraint would also
        // accept a sibling window, and then this throws.
        return (TSelf)this;
    }

    public virtual void Clear() => SetAction(null, null);

    public abstract void RetryButtonClick();

    public abstract void CloseButtonClick();

    protected static Node Frame(params Node[] content) =>
        Kit.Dialog<TSelf>(
            "",
            Kit.Medium,
            panel =>
                [
                    Kit.Picture("Notices/RainCloud", 150).Part("UnConnectPanel"),
                    Kit.Picture("Notices/DownloadCloud", 150).Part("ConnectedPanel"),
                    Kit.Body("").Part("TipText"),
                    .. content,
                    Kit.Footer(Kit.Primary("", panel.RetryButtonClick).Part("RetryButton")),
                ],
            onClose: panel => panel.CloseButtonClick(),
            ribbon: Tone.Blue
        );

    /// <param name="retryText">Null leaves the retry button out.</param>
    protected TSelf Show(bool connected, string title, string tip, string? retryText)
    {
        (UI["UnConnectPanel"].Active, UI["ConnectedPanel"].Active) = (!connected, connected);
        (Part<Label>("Title").Text, Part<Label>("TipText").Text) = (title, tip);
        // An empty text hides the button just as null does.
        UI["RetryButton"].Active = !string.IsNullOrEmpty(retryText);
        UI["RetryButton"].Set<Label>(label => label.Text = retryText ?? "");
        return (TSelf)this;
    }
}
