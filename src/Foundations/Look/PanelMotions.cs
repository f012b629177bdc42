namespace Veltrane.Game.Look;

/// <summary>How a panel comes and goes.</summary>
public enum PanelMotion
{
    /// <summary>A quick fade, in which the child "Window" springs to its size.</summary>
    Pop,
    Fade,

    /// <summary>The slower rise of <see cref="UIPopupAniManager"/>. It needs a <see cref="Kit.Window"/>.</summary>
    Rise,

    /// <summary>No animation, for a part of another panel or a panel that brings its own.</summary>
    None,
}

/// <summary>Gives the root of a panel the animation that opening and closing it play.</summary>
public static class PanelMotions
{
    internal const string BackdropName = "Backdrop";
    internal const string WindowName = "Window";
    internal const string FrameName = "Frame";
    internal const string ContentName = "Content";
    internal const string ButtonsName = "Buttons";

    /// <summary>Call it once the root has its children.</summary>
    public static Node Animated(this Node root, PanelMotion motion = PanelMotion.Pop) =>
        motion switch
        {
            PanelMotion.Pop => PanelAnimation.AddTo(root, root.Find(WindowName)),
            PanelMotion.Fade => PanelAnimation.AddTo(root),
            PanelMotion.Rise => root.With(Rising(root.Child(WindowName), root.Find(BackdropName))),
            _ => root,
        };

    private static UIPopupAniManager Rising(Node window, Node? backdrop) =>
        new(window, window.Child(FrameName), window.Child(ContentName), window.Child(ButtonsName), backdrop);
}
