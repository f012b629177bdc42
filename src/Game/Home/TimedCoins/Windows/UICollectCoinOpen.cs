namespace Veltrane.Game.Home;

/// <summary>The stage for the first appearance of the timed-coin widget, which the home panel itself shows and flies.</summary>
public sealed class UICollectCoinOpen : UiWindow<UICollectCoinOpen.Intro>
{
    private const float StartAfter = 0.5f;

    private Action? action;
    private bool canclose;

    /// <param name="Prepare">Shows the widget, shortly after the opening.</param>
    /// <param name="FlyIn">Sends it to its place, when the player closes the window.</param>
    public sealed record Intro(Action Prepare, Action FlyIn);

    protected override void OpenWindow(Intro intro)
    {
        (action, canclose) = (intro.FlyIn, false);
        UI["pkUICommonBG"].Active = UI["Intro"].Active = true;
        CallAfter(
            StartAfter,
            () =>
            {
                intro.Prepare();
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
