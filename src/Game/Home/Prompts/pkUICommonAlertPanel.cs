/*
 * Asks a question whose three texts come in as keys and whose effects come in as callbacks.
 * OpenWindow fills the labels, and both buttons go through Answer, which runs the matching
 * callback and then closes the window. The backdrop is built without an action.
 */
namespace Veltrane.Game.Home;

/// <summary>A question with two answers.</summary>
public sealed class pkUICommonAlertPanel : UiWindow<pkUICommonAlertPanel.Question>
{
    private Label mContentText = null!,
        mOkText = null!,
        mCancelText = null!;

    /// <summary>
    /// Read when the button is tapped, not when the panel is built, so it can be set after Build
    /// has run.
    /// </summary>
    public Action? okAction { get; set; }

    public Action? closeAction { get; set; }

    public sealed record Question(string TextKey, string OkKey, string CancelKey);

    protected override void OpenWindow(Question question)
    {
        var (content, okText, cancelText) = question;
        mContentText.SetKey(content);
        mOkText.SetKey(okText);
        mCancelText.SetKey(cancelText);
    }

    private void Answer(Action? action)
    {
        (okAction, closeAction) = (null, null);
        // Both callbacks are already cleared here, so a second tap before the window has gone
        // finds null and runs nothing.
        action?.Invoke();
        CloseUIWindow();
    }

    [Template(nameof(pkUICommonAlertPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<pkUICommonAlertPanel>(panel =>
            [
                Kit.Backdrop(),
                Kit.Window(
                    null,
                    Kit.Small,
                    [
                        Kit.Picture("Notices/WavingCrab"),
                        Kit.Body("").Into(out panel.mContentText),
                        Kit.Footer(
                            Kit.Secondary("", () => panel.Answer(panel.closeAction)).Into(out panel.mCancelText),
                            Kit.Primary("", () => panel.Answer(panel.okAction)).Into(out panel.mOkText)
                        ),
                    ]
                ),
            ]
        );
}
