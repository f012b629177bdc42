namespace Veltrane.Game.UI;

/// <summary>A tip panel that takes no parameters and closes at once.</summary>
public class BaseUiWindow : UiWindow
{
    public override void OpenWindow(object?[] param) { }

    public void CloseUI() => CloseUIWindow(isAnimator: false);
}
