/*
 * Flies three pictures into place, then reveals the ribbon, the text and the button. Build names a
 * picture and two markers for each part, and OpenWindow finds them by those names to move the
 * picture from one marker to the other. The button calls okClose, which runs the action given at
 * opening and then closes the window.
 */
namespace Veltrane.Game.Activities;

/// <summary>Celebrates the last floor of an activity, and says that it starts again from the first.</summary>
public sealed class ResetActivityTip : UiWindow
{
    private const int Parts = 3;
    private const float FlightSeconds = 0.5f;
    private const float RevealGap = 0.3f;

    /// <summary>
    /// In order of appearance; the names must match the parts named in Build.
    /// </summary>
    private static readonly string[] Revealed = ["titleend", "wordend", "ButtonEnd"];

    private Action? action;
    private Tween? show;

    /// <param name="param">What runs when the player confirms.</param>
    public override void OpenWindow(object?[] param)
    {
        action = param.ElementAtOrDefault(0) as Action;
        Array.ForEach(Revealed, name => UI[name].Active = false);
        // A sequence left from an earlier opening would go on moving these same parts and reveal
        // the hidden ones too soon.
        show?.Kill();
        var steps = Tween.Sequence();
        for (var part = 1; part <= Parts; part++)
        {
            // Build places each picture at its end point, so it must first go back to its start:
            // part 1 then flies from x = -900 to -215.
            UI[$"{part}"].LocalPosition = UI[$"pointstart{part}"].LocalPosition;
            steps.With(UI[$"{part}"].MoveLocalTo(UI[$"point{part}"].LocalPosition, FlightSeconds));
        }
        foreach (var name in Revealed)
            steps.Then(() => UI[name].Active = true).Wait(RevealGap);
        show = steps;
        AudioManager.PlaySound("rewardShown");
    }

    public void okClose()
    {
        var confirmed = action;
        // Cleared before the call, so a second tap finds null and does not run the action again.
        action = null;
        confirmed?.Invoke();
        CloseUIWindow(isAnimator: false);
    }

    [Template(nameof(ResetActivityTip), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<ResetActivityTip>(
            panel =>
                [
                    Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.9f)),
                    Kit.Rays(560).At(0, 40),
                    .. Flying(1, Kit.Picture("Icons/CoinsLarge", 200), from: new(-900, -10), to: new(-215, -10)),
                    .. Flying(3, Kit.Picture("Icons/Gift", 190), from: new(900, -10), to: new(215, -10)),
                    .. Flying(2, Kit.Picture("Icons/Trophy", 280), from: new(0, 700), to: new(0, 40)),
                    Kit.Ribbon("ACTIVITY_RESET_TITLE", 700, Tone.Gold).At(0, 268).Part("titleend"),
                    Kit.Text("ACTIVITY_RESET_TEXT", TextLook.Light).Sized(820, 80).At(0, -170).Part("wordend"),
                    Kit.Primary("ACTIVITY_CONTINUE", panel.okClose, Kit.BigButton).At(0, -280).Part("ButtonEnd"),
                    Kit.Confetti(),
                ],
            PanelMotion.Fade
        );

    /// <summary>
    /// The markers are empty nodes beside the picture under one parent, so their local positions
    /// can be copied to it directly.
    /// </summary>
    private static Node[] Flying(int part, Node picture, Vector2 from, Vector2 to) =>
        [
            new Node().At(from.X, from.Y).Part($"pointstart{part}"),
            new Node().At(to.X, to.Y).Part($"point{part}"),
            picture.At(to.X, to.Y).Part($"{part}"),
        ];
}
