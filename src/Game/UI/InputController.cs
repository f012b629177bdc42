namespace Veltrane.Game.UI;

/// <summary>Turns the back key into the quit dialog.</summary>
public sealed class InputController : HolmarSingleton<InputController>
{
    /// <summary>Does nothing: reaching it is what creates the controller.</summary>
    public void Init() { }

    protected override void OnUpdate()
    {
        if (Keyboard.WasReleased(Key.Escape) && !AdsLogic.IsBusy)
            OpenPanelMangr.OpenUIQuitGame();
    }
}
