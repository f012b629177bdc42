namespace Veltrane.Game.UI;

/// <summary>
/// Lets the darkness behind a panel fade when the panel goes without an exit of its own. The screen would otherwise
/// flash, above all where the next panel brings its own darkness.
/// </summary>
internal static class LiftingVeil
{
    private const float FaintestAlpha = 0.05f;

    /// <summary>Call it while the panel still shows.</summary>
    public static void LeaveBehind(Node panel)
    {
        if (
            panel is not { ActiveInTree: true, Parent: { } layer }
            || panel.LocalScale.X == 0
            || panel.Get<Canvas>() is not { OwnSorting: true } canvas
            || panel.Find(PanelMotions.BackdropName) is not { Active: true } backdrop
            || backdrop.Get<Image>() is not { Enabled: true } darkness
        )
            return;

        var alpha = darkness.Color.A * (panel.Get<CanvasGroup>()?.Alpha ?? 1);
        if (alpha < FaintestAlpha)
            return;

        var veil = new Image { Color = darkness.Color.WithAlpha(alpha), BlocksPointer = false };
        var node = new Node("LiftingVeil").With(
            new Canvas { OwnSorting = true, SortOrder = canvas.SortOrder - 1 },
            veil
        );
        layer.AddChildren(node);
        node.Stretch().SetLayerDeep(layer.Layer);
        veil.FadeTo(0, PanelAnimation.ExitSeconds).Eased(Ease.Linear).OnComplete(node.Destroy);
    }
}
