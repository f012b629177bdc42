/*
 * Shows a star hint: Init only picks the text, while InitStageTip opens the panel and starts the
 * timer that removes it.
 */
namespace Veltrane.Game.UI;

/// <summary>A short hint about stars.</summary>
public sealed class UIToastPanel : Component, IUIAnimatorInter
{
    private const float ShownSeconds = 1;
    private const string DefaultText = "STAR_TOAST";

    private Label showText = null!;

    public void Init(bool isStarReward) => showText.SetKey(isStarReward ? "STAR_COLLECT" : DefaultText);

    public void InitStageTip()
    {
        this.openPanel(Node);
        CallAfter(ShownSeconds, closePanel);
    }

    public void closePanel() => UIManager.Instance.RemoveUI(Node);

    /// <summary>
    /// A panel that goes before its second is over takes the pending removal with it.
    /// </summary>
    protected override void OnDisable() => CancelCalls();

    [Template(nameof(UIToastPanel), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() =>
        Kit.Panel<UIToastPanel>(toast => [Kit.Toast("Icons/Star", DefaultText).Into(out toast.showText)]);
}
