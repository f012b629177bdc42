/*
 * Init sets the text and starts a two-second countdown, at whose end the node removes itself
 * through UIManager.
 */
namespace Veltrane.Game.Map;

/// <summary>A short remark above a node, which goes away by itself.</summary>
public sealed class LevelItemTip(Label tip) : Component
{
    private const float Seconds = 2;

    public void Init(string str)
    {
        tip.Text = str;
        CallAfter(Seconds, ClosePanel);
    }

    public void ClosePanel() => UIManager.Instance.RemoveUI(Node);

    /// <summary>
    /// Drops the pending close, so that it cannot fire on a node that has already gone.
    /// </summary>
    protected override void OnDisable() => CancelCalls();

    [Template(nameof(LevelItemTip), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() =>
        Kit.Box(
                0,
                0,
                Kit.Bubble(Edge.Bottom, Kit.Value("", TextLook.Body, 260).Into(out Label tip)).Pin(Edge.Bottom, 0, 48)
            )
            .With(new LevelItemTip(tip));
}
