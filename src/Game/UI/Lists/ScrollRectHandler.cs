namespace Veltrane.Game.UI;

/// <summary>A scroll view that the player can move only while its panel allows it.</summary>
public sealed class ScrollRectHandler : ScrollView
{
    public bool OpenHandler { get; set; } = true;

    public override bool TakesWheel => OpenHandler && base.TakesWheel;

    public override bool TakesDrag(Vector2 direction) => OpenHandler && base.TakesDrag(direction);

    public override void OnDrag(PointerEvent pointer)
    {
        if (OpenHandler)
            base.OnDrag(pointer);
    }
}
