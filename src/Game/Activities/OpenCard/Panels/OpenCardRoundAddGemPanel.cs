/*
 * Plays a win sound, shows the round's bonus among gems and confetti, and closes itself after
 * ShownSeconds. The layout has no button, so the delayed call made in OpenWindow is the window's
 * own way out.
 */
namespace Veltrane.Game.Activities.OpenCard;

/// <summary>Celebrates a finished round and its gems, and goes by itself.</summary>
public sealed class OpenCardRoundAddGemPanel : UiWindow
{
    private const float ShownSeconds = 3;

    public override void OpenWindow(object?[] param)
    {
        AudioManager.PlaySound("league_win");
        CallAfter(ShownSeconds, () => CloseUIWindow(isAnimator: false));
    }

    /// <summary>
    /// Drops the pending close if the window is disabled before its three seconds are up, so the
    /// call does not reach a window already gone.
    /// </summary>
    protected override void OnDisable() => CancelCalls();

    /// <summary>
    /// The amount comes from RoundBonus while the layout is built, and not from the window's
    /// parameters.
    /// </summary>
    [Template(nameof(OpenCardRoundAddGemPanel), PrefabType.UI, UiType = UiType.SecondTop)]
    private static Node Build() =>
        Kit.Panel<OpenCardRoundAddGemPanel>(_ =>
            [
                Kit.Backdrop(),
                Kit.Layer(
                    PanelMotions.WindowName,
                    Kit.Rays(620),
                    Kit.Ribbon("OPEN_CARD_ROUND_DONE", 680, Tone.Gold).At(0, 230),
                    Kit.Picture(OpenCardActivitySystem.GemIcon, 120).Turned(24).At(-120, -20),
                    Kit.Picture(OpenCardActivitySystem.GemIcon, 120).Turned(-24).At(120, -20),
                    Kit.Picture(OpenCardActivitySystem.GemIcon, 200).At(0, 10).Pulsing(),
                    Kit.Value($"+{OpenCardActivitySystem.RoundBonus}", TextLook.Prize.Sized(84)).At(0, -150)
                ),
                Kit.Confetti(),
            ]
        );
}
