namespace Veltrane.Game.Home;

/// <summary>The stage for the first appearance of the timed-coin widget, which the home panel itself shows and flies.</summary>
public sealed class UICollectCoinOpen : UiWindow
{
    private const float StartAfter = 0.5f;

    private Action? action;
    private bool canclose;

    /// <param name="param">The close action, the widget's place and the start action.</param>
    public override void OpenWindow(object?[] param)
    {
        (action, canclose) = (param[0] as Action, false);
        UI["pkUICommonBG"].Active = UI["Intro"].Active = true;
        CallAfter(
            StartAfter,
            () =>
            {
                (param[2] as Action)?.Invoke();
                canclose = true;
            }
        );
    }

    public void BtnClose()
    {
        if (!canclose)
            return;
        canclose = UI["pkUICommonBG"].Active = UI["Intro"].Active = false;
        action?.Invoke();
    }

    protected override void OnEnable() =>
        this.Listen(() => CloseUIWindow(isAnimator: false), EGameEvet.CloseUICollectCoinOpen);

    protected override void OnDisable() => CancelCalls();

    [Template(nameof(UICollectCoinOpen), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<UICollectCoinOpen>(
            panel =>
                [
                    Kit.HitArea().Stretch(),
                    Kit.Backdrop(panel.BtnClose).Part("pkUICommonBG"),
                    new Node(
                        "",
                        Kit.Rays(420),
                        Kit.Ribbon("TIMED_COINS_TITLE", 600, Tone.Blue).At(0, 220),
                        Kit.Text("TIMED_COINS_INTRO", TextLook.Light.Sized(30), 760).At(0, -160),
                        Kit.TapToContinue().At(0, -280)
                    ).Part("Intro"),
                ],
            PanelMotion.Fade
        );
}
