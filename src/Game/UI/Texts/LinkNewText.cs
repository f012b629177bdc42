namespace Veltrane.Game.UI;

/// <summary>Opens the links, written <c>&lt;a href=address&gt;text&lt;/a&gt;</c>, of the label on its node.</summary>
public sealed class LinkNewText : Component, IClickHandler
{
    /// <summary>Raised with the target of a link that was clicked, whatever it is.</summary>
    public event Action<string>? onHrefClick;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Node.Require<Label>().LinkAt(pointer.PositionIn(Node)) is not { } target)
            return;

        DebugEx.Log($"超链接信息：{target}");
        onHrefClick?.Invoke(target);

        // Texts can come from remote configuration, so the system is handed nothing but web addresses.
        if (Uri.TryCreate(target, UriKind.Absolute, out var address) && address.Scheme is "http" or "https")
            World.Host.OpenLink(address.AbsoluteUri);
    }

    protected override void OnCreate() => Node.Require<Label>().BlocksPointer = true;
}
