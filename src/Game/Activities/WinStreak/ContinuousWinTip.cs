/*
 * Explains the win streak on a help sheet of four pictures, each paired with the key of its text:
 * winning, the cards, the shells and losing. The content is fixed when the sheet is built and does
 * not depend on the streak.
 */
namespace Veltrane.Game.Activities.WinStreak;

/// <summary>How the win streak is played.</summary>
public sealed class ContinuousWinTip : UiWindow
{
    /// <summary>
    /// Empty because nothing on the sheet changes between openings.
    /// </summary>
    public override void OpenWindow(object?[] param) { }

    [Template(nameof(ContinuousWinTip), PrefabType.UI, UiType = UiType.FullTop)]
    private static Node Build() =>
        Kit.HelpSheet<ContinuousWinTip>(
            "WIN_STREAK_TITLE",
            [
                (Kit.Picture("Icons/Trophy", 170), "WIN_STREAK_HELP_WIN"),
                (
                    new Node(
                        "Delivery",
                        Kit.Picture("Poker2/img_win_card", 130).Turned(-14).At(62, -26),
                        StreakArt.Fish(0.62f).At(-14, 14)
                    ),
                    "WIN_STREAK_HELP_CARDS"
                ),
                (Kit.Picture("ContinuousWin/img_quite_shell", 200), "WIN_STREAK_HELP_SHELLS"),
                (Kit.Picture("Result/SadStarfish", 170), "WIN_STREAK_HELP_LOSS"),
            ]
        );
}
