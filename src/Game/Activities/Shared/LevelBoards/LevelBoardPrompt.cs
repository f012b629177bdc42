/*
 * Builds a dialog from the activity's theme, ties its clock to the activity when it opens, and
 * sends the player to the map from its one button.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities;

/// <summary>Invites a player who is not on the star board or the gem board yet to win a level.</summary>
public abstract class LevelBoardPrompt : BaseUiWindow
{
    private ActivityClock endTime = null!;

    /// <summary>
    /// The first argument must be the activity's id as an int, which is what LevelBoard.Enter
    /// passes; any other type fails at the cast.
    /// </summary>
    public override void OpenWindow(object?[] param) =>
        endTime.Follow(GameActivitySystemManager.GetSystem((int)param[0]!));

    public void OpenStartGame() => WindowsTaskManager.Instance.LeaveFor(this, MapPanel.Play);

    /// <summary>
    /// Building the dialog fills endTime, which OpenWindow relies on.
    /// </summary>
    protected static Node Build<T>(ActivityTheme theme)
        where T : LevelBoardPrompt, new() =>
        Kit.Dialog<T>(
            theme.NameKey,
            Kit.Medium,
            panel =>
                [
                    Kit.Box(
                        420,
                        230,
                        Kit.Rays(380),
                        Kit.Picture(theme.Poster, 240).Pulsing(0.03f),
                        Kit.Twinkles(380, 210)
                    ),
                    Kit.Body(theme.PitchKey),
                    ActivityClock.Build().Into(out panel.endTime),
                    Kit.Footer(Kit.Primary("RANK_PLAY", panel.OpenStartGame)),
                ],
            ribbon: theme.Tone
        );
}
