/*
 * Shows a row of pictures, from the coin tank over four arrows to the chests, and lets the arrows
 * blink for as long as the window's routine runs. Blink alternates between two sets of alphas, and
 * ShowArrows applies a set to the arrow images by their part names. The dialog is built as not
 * closable, and its footer button closes it.
 */
namespace Veltrane.Game.Home;

/// <summary>Explains, after the first timed gift, that collections lead to boxes.</summary>
public sealed class UIFirstBoxRewardGuide : UiWindow
{
    private const float BlinkSeconds = 0.5f;

    /// <summary>
    /// Both sets hold one alpha per arrow. Build makes as many arrows as Graded has entries, so
    /// Flat must keep the same length, or ShowArrows would miss an arrow or ask for one that was
    /// not built.
    /// </summary>
    private static readonly float[] Graded = [1, 0.6f, 0.4f, 0.2f],
        Flat = [0.5f, 0.5f, 0.5f, 0.5f];

    public override void OpenWindow(object?[] param) => StartRoutine(Blink());

    public void BtnClose() => CloseUIWindow(isAnimator: false);

    private IEnumerable<Wait> Blink()
    {
        ShowArrows(Graded);
        // The arrays are compared by reference. The first pass shows Graded again, so the looks
        // are Graded at 0 and 0.5 s, Flat at 1 s and Graded at 1.5 s.
        for (var next = Graded; ; next = next == Graded ? Flat : Graded)
        {
            yield return Wait.Seconds(BlinkSeconds);
            ShowArrows(next);
        }
    }

    private void ShowArrows(float[] alphas)
    {
        foreach (var (index, alpha) in alphas.Index())
            Part<Image>($"arrow{index + 1}").Color = Color.White.WithAlpha(alpha);
    }

    [Template(nameof(UIFirstBoxRewardGuide), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<UIFirstBoxRewardGuide>(
            "TIMED_COINS_BOX_TITLE",
            new Vector2(860, 460),
            panel =>
                [
                    Kit.Row(
                        8,
                        [
                            Kit.Picture("UIMapCollect/yugang_sj", 140)
                                .AddChildren(Kit.Picture("Icons/CoinsMedium", 84).At(0, -8)),
                            .. Graded.Select((_, i) => Kit.Picture("UIMapCollect/arrow", 40).Part($"arrow{i + 1}")),
                            Kit.Picture("Chests/box1closed", 100),
                            Kit.Picture("Chests/box2closed", 120),
                            Kit.Picture("Chests/box3opened", 150),
                        ]
                    ),
                    Kit.Body("TIMED_COINS_BOX_GUIDE", 560),
                    Kit.Footer(Kit.Primary("TIMED_COINS_GOT_IT", panel.BtnClose)),
                ],
            closable: false,
            ribbon: Tone.Blue
        );
}
