namespace Veltrane.Game.Battle;

/// <summary>A counter of the HUD for one kind of prop. It is given the level's props of that kind, and shows how many they are.</summary>
public abstract class UIScenePropsBase : BaseUI
{
    protected static readonly Vector2 CellSize = new(116, 56);

    protected Label Num => Node.FindDeep(nameof(Num))!.Require<Label>();

    public override void Init(params object?[] param)
    {
        if (param is [List<ScenePropsBasic> props, ..])
            Num.Text = $"{props.Count}";
    }

    protected static Node Plate() => Kit.Plate("Kit/Pill").Stretch(18, 6, 2, 6);

    protected static Node Icon(string sprite) => Kit.Picture(sprite, 60).At(Edge.Left, 28).Named(nameof(Icon));

    protected static Node Number() =>
        Kit.Value("0", TextLook.Light).Sized(44, 36).Pin(Edge.Left, 62).Named(nameof(Num));

    protected static Node Cell(string icon) => Kit.Box(CellSize.X, CellSize.Y, Plate(), Icon(icon), Number());
}

/// <summary>The number of mermaids to heal.</summary>
public sealed class UIScenePropsMermaid : UIScenePropsBase
{
    [Template(nameof(UIScenePropsMermaid), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() => Cell("Props/MermaidGlad").With(new UIScenePropsMermaid());
}

/// <summary>The number of tortoises to bring home.</summary>
public sealed class UIScenePropsGoHome : UIScenePropsBase
{
    [Template(nameof(UIScenePropsGoHome), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() => Cell("Props/TortoiseHome").With(new UIScenePropsGoHome());
}
