namespace Veltrane.Game.UI;

/// <summary>
/// A panel that covers the whole screen and then runs the action that is its one parameter.
/// <see cref="LoadingManager"/> opens and closes it.
/// </summary>
public abstract class CurtainPanel : UiWindow
{
    public override bool IsAutoOpenPanel() => false;

    public override void OpenWindow(object?[] param) => MainTaskProcessor.DoDelayedAction(Cover(), param[0] as Action);

    /// <summary>Uncovers the screen, removes the curtain and then runs <paramref name="callback"/>.</summary>
    public void CloseView(Action? callback) =>
        MainTaskProcessor.DoDelayedAction(Uncover(), () => CloseUIWindow(isAnimator: false, callback));

    /// <summary>Starts to cover the screen, and gives the seconds that it takes.</summary>
    protected abstract float Cover();

    /// <summary>Starts to uncover the screen, and gives the seconds that it takes.</summary>
    protected abstract float Uncover();

    /// <summary>The root of a sheet that lies above every panel and swallows every tap.</summary>
    internal static Node Sheet(Component owner, params Node[] children) =>
        new Node("", children)
            .Stretch()
            .With(
                new Canvas { OwnSorting = true, SortOrder = MainScene.CurtainOrder },
                new Image { Color = Color.Clear },
                owner
            );
}
