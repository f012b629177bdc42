/*
 * Plays a box's rise from the level passed in to the one that StarLevelBox arrives at. OpenWindow
 * shows the old card count, hides the row for the next level and locks the button. OpenPanelOver
 * then starts the rise and schedules the unlocking and the new counts. The delayed calls belong to
 * one showing and are cancelled when the panel is disabled.
 */
namespace Veltrane.Game.Map;

/// <summary>Celebrates a star box's rise to its next level, and says what the one after that gives.</summary>
public sealed class MapStarBoxUpLevelPanel : UiWindow
{
    private BattleStarLevelBox StarLevelBox = null!;
    private CanvasGroup Group = null!;
    private Label nextLevelCount = null!;
    private Label leveltip = null!;
    private Button CloseBtn = null!;

    /// <param name="param">The level before the stars were gained.</param>
    public override void OpenWindow(object?[] param)
    {
        // MapStarSlider passes -1 here for a box that was still below its first level.
        var start = (int)param[0]!;
        // A fade left running from an earlier showing would go on changing the alpha that is set
        // to 0 next.
        Tween.KillAll(Group);
        (Group.Alpha, CloseBtn.Interactable) = (0, false);
        StarLevelBox.Init(start);
        leveltip.Text = $"{StarLevelBox.GetRewardCount(start)}";
    }

    public override void OpenPanelOver()
    {
        if (!StarLevelBox.CheckUPBoxLevel())
        {
            // With no rise to play there is nothing to wait for, and no later call would unlock
            // the button.
            CloseBtn.Interactable = true;
            return;
        }
        StarLevelBox.CheckNextLevel();
        // The button unlocks a second before the new counts appear, so the panel may be closed
        // before ShowNewCounts has run.
        CallAfter(1, () => CloseBtn.Interactable = true);
        CallAfter(2, ShowNewCounts);
    }

    /// <summary>A pop-up that covered the panel while it opened must not leave it without a way out.</summary>
    public override void PassiveOpenPanelOver() => CloseBtn.Interactable = true;

    public void CloseUI()
    {
        CloseUIWindow(isAnimator: false);
        DebugEx.Log("CheckNextActivity  MapStarBoxUpLevel Close!");
    }

    protected override void OnDisable() => CancelCalls();

    [Template(nameof(MapStarBoxUpLevelPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<MapStarBoxUpLevelPanel>(
            "STAR_BOX_UPGRADED",
            Kit.Medium,
            panel =>
                [
                    Kit.Box(200, 230, BattleStarLevelBox.Build().Into(out panel.StarLevelBox), Kit.Twinkles(340, 190)),
                    Cards("STAR_BOX_CARDS_NOW", out panel.leveltip),
                    Cards("STAR_BOX_CARDS_NEXT", out panel.nextLevelCount)
                        .With(new CanvasGroup())
                        .Into(out panel.Group),
                    Kit.Footer(Kit.Primary("STAR_BOX_CONTINUE", panel.CloseUI).Into(out panel.CloseBtn)),
                ],
            closable: false,
            ribbon: Tone.Purple
        );

    private static Node Cards(string key, out Label count) =>
        Kit.ListRow(460, Kit.Body(key).Growing(), Kit.Picture("MapBox/card1", 42), Kit.Value("0").Into(out count));

    private void ShowNewCounts()
    {
        var level = StarLevelBox.GetBoxLevel();
        leveltip.Text = $"{StarLevelBox.GetRewardCount(level)}";
        leveltip.Node.PlayEffect(MapStarBoxRewardPanel.NumberEffect);
        // At the top level there is no further count to read, and the row for the next level stays
        // invisible at alpha 0.
        if (level >= FBoxInfo.TopLevel)
            return;

        nextLevelCount.Text = $"{StarLevelBox.GetRewardCount(level + 1)}";
        Group.FadeTo(1, 2);
    }
}
