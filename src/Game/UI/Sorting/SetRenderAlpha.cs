namespace Veltrane.Game.UI.Sorting;

/// <summary>
/// Fades all the renderers of an object without touching their colours. The factors of nested objects multiply.
/// Parts added after its creation need a component of their own.
/// </summary>
public sealed class SetRenderAlpha : Component
{
    private List<Renderer>? renderers;

    public float AlphaScale
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            foreach (var fader in Node.GetAllInChildren<SetRenderAlpha>(includeInactive: true))
                fader.RefreshAlphaScale();
        }
    } = 1;

    private float Product => AlphaScale * (Node.Parent?.GetInParents<SetRenderAlpha>()?.Product ?? 1);

    public void Init() => renderers ??= Node.GetAllInChildren<Renderer>(includeInactive: true);

    public void RefreshAlphaScale()
    {
        Init();
        var product = Product;
        foreach (var renderer in renderers!)
            renderer.AlphaScale = product;
    }

    public void OnReset() => AlphaScale = 1;

    public void OnReBuild() => RefreshAlphaScale();

    protected override void OnCreate() => Init();
}
