/*
 * Shows a backdrop and a title while three dots are typed out over 1.5 seconds, then takes its own
 * node off the UI. The time is fixed and follows no loading progress. Init needs the label that
 * Build sets.
 */
namespace Veltrane.Game.Battle;

/// <summary>A "Loading..." label that types its dots and then removes itself.</summary>
public sealed class pkUIFightLoadingPanel : Component
{
    private const float TypingSeconds = 1.5f;

    private Label DotText = null!;

    public void Init() => DotText.TypeOut(TypingSeconds).OnComplete(() => UIManager.Instance.RemoveUI(Node));

    [Template(nameof(pkUIFightLoadingPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<pkUIFightLoadingPanel>(
            panel =>
                [
                    Kit.Backdrop(),
                    Kit.Row(
                        2,
                        Kit.Title("LOGIN_LOADING"),
                        Kit.Value("...", TextLook.Title.On(Tone.Blue)).Into(out panel.DotText)
                    ),
                ],
            PanelMotion.None
        );
}
