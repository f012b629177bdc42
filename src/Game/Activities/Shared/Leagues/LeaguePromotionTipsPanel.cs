/*
 * Plays a change of league in two steps: OpenWindow shows the old medal with the arrow and texts
 * for the direction, and after a short wait ChangeMedal swaps in the new one. The league's strip
 * opens it during an ending and waits for the action in Move, which CloseBtn has to call for that
 * ending to go on.
 */
namespace Veltrane.Game.Activities;

/// <summary>Shows the player's medal turning into that of their new league.</summary>
public sealed class LeaguePromotionTipsPanel : UiWindow<LeaguePromotionTipsPanel.Move>
{
    private Image level = null!,
        arrow = null!;
    private Label show = null!;
    private Node celebration = null!;
    private Action? closed;

    /// <summary>
    /// League is the one moved to, not the one left.
    /// </summary>
    public sealed record Move(bool IsUpgrade, int League, Action? Closed = null);

    protected override void OpenWindow(Move move)
    {
        (var upgrade, var league, closed) = move;
        Part<Label>("Title").SetKey(upgrade ? "LEAGUE_PROMOTED" : "LEAGUE_RELEGATED");
        show.SetKey(upgrade ? "LEAGUE_LEVEL_6" : "LEAGUE_LEVEL_7");
        arrow.Show(upgrade ? "LeagueMedal/shengji" : "LeagueMedal/jiangji");
        // The old league is taken to be the new one's neighbour: a rise to 2 starts from medal 1,
        // a fall to 2 from medal 3.
        level.Show(LeaguePromotionPanel.MedalOf(upgrade ? league - 1 : league + 1));
        celebration.Active = false;
        CallAfter(upgrade ? 1 : 1.2f, ChangeMedal);

        void ChangeMedal()
        {
            AudioManager.PlaySound(upgrade ? "league_win" : "league_fail");
            level.Show(LeaguePromotionPanel.MedalOf(league));
            level.Node.Scaled(upgrade ? 1.5f : 0.7f).ScaleTo(1, 0.4f).Eased(Ease.OutBack);
            celebration.Active = upgrade;
        }
    }

    public void CloseBtn()
    {
        closed?.Invoke();
        CloseUIWindow(isAnimator: false);
    }

    /// <summary>
    /// A tap can close the panel before the swap, whose pending call would otherwise still play its
    /// sound.
    /// </summary>
    protected override void OnDisable() => CancelCalls();

    [Template(nameof(LeaguePromotionTipsPanel), PrefabType.UI, UiType = UiType.SecondTop)]
    private static Node Build() =>
        Kit.Panel<LeaguePromotionTipsPanel>(panel =>
            [
                Kit.Backdrop(panel.CloseBtn).Tinted(Palette.Backdrop.WithAlpha(0.9f)),
                Kit.Layer("Celebration", Kit.Rays(620).At(0, 30), Kit.Confetti()).Into(out panel.celebration),
                Kit.Layer(
                    PanelMotions.WindowName,
                    Kit.Ribbon("", 640, Tone.Purple).At(0, 280),
                    Kit.Picture(LeaguePromotionPanel.MedalOf(1), 300).At(0, 30).Into(out panel.level),
                    Kit.Picture("LeagueMedal/shengji", 96).At(210, 10).Pulsing(0.12f).Into(out panel.arrow),
                    Kit.Value("", TextLook.Outlined.Sized(34)).Sized(900, 50).At(0, -190).Into(out panel.show),
                    Kit.TapToContinue().At(0, -300)
                ),
            ]
        );
}
