namespace Veltrane.Game.UI;

/// <summary>Fades a whole object without touching its colours. The factors of nested objects multiply.</summary>
public sealed class SetRenderAlpha : AlphaGroup
{
    public float AlphaScale
    {
        get => Alpha;
        set => Alpha = Math.Clamp(value, 0, 1);
    }

    public void OnReset() => AlphaScale = 1;
}
