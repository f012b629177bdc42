namespace Veltrane.Game.UI;

/// <summary>A line of text that vanishes by itself. Open it through <see cref="OpenPanelMangr.OpenGameTextTip"/>.</summary>
public sealed class GameTextTip : UiWindow
{
    private const float ShownSeconds = 3;

    private Label Tips = null!;

    /// <param name="param">The text, or its key.</param>
    public override void OpenWindow(object?[] param)
    {
        Tips.Text = StrUtil.GetText(param[0] as string);
        CallAfter(ShownSeconds, Close);
    }

    public void Close() => CloseUIWindow(isAnimator: false);

    protected override void OnDisable() => CancelCalls();

    [Template(nameof(GameTextTip), PrefabType.UI)]
    private static Node Build() => Kit.Panel<GameTextTip>(tip => [Kit.Toast("Kit/GlyphInfo", "").Into(out tip.Tips)]);
}
