/*
 * Runs a panel's opening and closing as tween sequences around resting positions recorded at
 * construction. Opening ends any running close, resets the parent and starts the drifts, while a
 * separate delayed action unlocks input and reports back. Closing locks input, stops the opening
 * drifts and moves and fades the parent as a whole, along with the backdrop.
 */
namespace Veltrane.Game.Look;

/// <summary>
/// The slow, code-driven entrance and exit: background, content and buttons drift up into place one behind the
/// other, and the whole panel later drifts off. It sits on the panel's root.
/// </summary>
/// <param name="parent">The group that holds the other three.</param>
/// <param name="zhehzao">The dimming backdrop, if there is one.</param>
public sealed class UIPopupAniManager(Node parent, Node m_BG, Node m_UI, Node m_Btn, Node? zhehzao = null) : Component
{
    private const float UnlockSeconds = 0.6f;
    private const float BackdropSeconds = 0.9f;
    private const float CloseSeconds = 0.8f;
    private const float CloseRise = 20;

    /// <summary>
    /// Read once at construction, so the four nodes must be distinct and already in place; later
    /// moves do not change where they come to rest.
    /// </summary>
    private readonly Dictionary<Node, Vector2> PopupAniDataMap = new[] { parent, m_BG, m_UI, m_Btn }.ToDictionary(
        group => group,
        group => group.AnchoredPosition
    );

    private Tween? SetBtnCanUse;
    private Sequence? opening;
    private Sequence? closing;

    public void OpenPopUpPanelAni(Action? _action)
    {
        closing?.Kill(complete: true);
        opening?.Kill();
        SetBtnCanUse?.Kill();

        // A finished close leaves the parent at alpha 0, so it must be made visible again here.
        parent.AnchoredPosition = PopupAniDataMap[parent];
        Group(parent).Alpha = 1;
        Group(parent).Interactable = false;

        opening = Tween.Sequence();
        DriftIn(opening, m_BG, drop: 40, moveSeconds: 0.7f, fromAlpha: 0, fadeSeconds: 0.9f);
        DriftIn(opening, m_UI, drop: 80, moveSeconds: 1, fromAlpha: 0, fadeSeconds: 1.2f);
        DriftIn(opening, m_Btn, drop: 120, moveSeconds: 1, fromAlpha: 0.5f, fadeSeconds: 1.2f);
        if (zhehzao != null)
        {
            Group(zhehzao).Alpha = 0;
            opening.At(0, Fade(zhehzao, 1, BackdropSeconds));
        }

        // Input returns after 0.6 seconds, before the longest drift (1 second) and fade (1.2
        // seconds) are over.
        SetBtnCanUse = MainTaskProcessor.DoDelayedAction(
            UnlockSeconds,
            () =>
            {
                // Closing does not cancel this delayed action, so a close begun within 0.6 seconds
                // must keep the parent locked; the caller's action still runs.
                Group(parent).Interactable = closing is not { IsActive: true };
                _action?.Invoke();
            }
        );
    }

    public void ClosePopUpPanelAni(Action? callback)
    {
        Group(parent).Interactable = false;
        // A repeated call during a close adds its callback without restarting the movement.
        if (closing is not { IsActive: true })
        {
            opening?.Kill();
            var rest = PopupAniDataMap[parent];
            closing = Tween
                .Sequence()
                .Then(parent.MoveAnchoredTo(rest + new Vector2(0, CloseRise), CloseSeconds))
                .With(Fade(parent, 0, CloseSeconds));
            if (zhehzao != null)
                closing.With(Fade(zhehzao, 0, CloseSeconds));
            closing.OnComplete(() => parent.AnchoredPosition = rest);
        }
        closing.OnComplete(callback);
    }

    private static CanvasGroup Group(Node node) => node.GetOrAdd<CanvasGroup>();

    private static Tween Fade(Node node, float to, float seconds) => Group(node).FadeTo(to, seconds);

    private void DriftIn(
        Sequence sequence,
        Node group,
        float drop,
        float moveSeconds,
        float fromAlpha,
        float fadeSeconds
    )
    {
        // With a drop of 120, a group resting at y = 10 starts at -110 and rises back to 10.
        var rest = PopupAniDataMap[group];
        group.AnchoredPosition = rest - new Vector2(0, drop);
        Group(group).Alpha = fromAlpha;
        sequence.At(0, group.MoveAnchoredTo(rest, moveSeconds).Eased(Ease.OutQuart)).At(0, Fade(group, 1, fadeSeconds));
    }
}
