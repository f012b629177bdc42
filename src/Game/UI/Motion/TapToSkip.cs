namespace Veltrane.Game.UI;

/// <summary>
/// Lets a tap end a show that would pass by itself. Whatever the show calls on its way still happens, at once.
/// </summary>
public sealed class TapToSkip(Func<Tween?> show) : Component, IClickHandler
{
    public void OnPointerClick(PointerEvent pointer) => show()?.Complete();
}
