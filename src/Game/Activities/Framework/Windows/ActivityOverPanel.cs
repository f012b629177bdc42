/*
 * Tells the player that an activity is over and hands control back once the panel closes. Each
 * sealed panel works out the theme and the text key from its first window parameter, then passes
 * them to Show. Show fills the parts that the shared Build template has named and keeps the
 * follow-up action. The button calls CloseUI, which gives that action to the window's close.
 */
namespace Veltrane.Game.Activities;

/// <summary>Says that an activity has ended. Its second parameter, if any, runs once it has closed.</summary>
public abstract class ActivityOverPanel : UiWindow
{
    private Action? mCloseAction;
    private Image poster = null!;

    public void CloseUI()
    {
        // The field is cleared before the window closes, so a second tap passes null and the
        // follow-up is not handed over twice.
        var next = mCloseAction;
        mCloseAction = null;
        CloseUIWindow(isAnimator: false, next);
    }

    protected static Node Build<T>()
        where T : ActivityOverPanel, new() =>
        Kit.Dialog<T>(
            "",
            Kit.Medium,
            panel =>
                [
                    Kit.Box(
                        220,
                        190,
                        Kit.Glow(260),
                        Kit.Picture("Icons/Trophy", 190).Into(out panel.poster),
                        Kit.Picture("Icons/Clock", 76).At(92, -56).Turned(-12).Part("Clock")
                    ),
                    Kit.Heading("ACTIVITY_OVER").Part("Reason"),
                    Kit.Value("", TextLook.Body).Part("TipsText"),
                    Kit.Footer(Kit.Primary("ACTIVITY_CONTINUE", panel.CloseUI).Part("bgContinueButton")),
                ],
            closable: false
        );

    /// <param name="isCompleted">The player has finished the activity before its time was up.</param>
    protected void Show(ActivityTheme theme, string? textKey, object?[] param, bool isCompleted = false)
    {
        // The clock and the heading are set for both outcomes, so nothing stays from an earlier
        // showing.
        UI["Clock"].Active = !isCompleted;
        Part<Label>("Reason").SetKey(isCompleted ? "ACTIVITY_RESET_TITLE" : "ACTIVITY_OVER");
        // Index 1, because the id or the text key comes first. A missing entry, or one that is no
        // Action, gives null, and the panel closes without a follow-up.
        mCloseAction = param.ElementAtOrDefault(1) as Action;
        theme.Dress(this);
        poster.Show(theme.Poster);
        Part<Label>("TipsText").Text = string.IsNullOrEmpty(textKey) ? "" : StrUtil.GetText(textKey);
    }
}

/// <summary>The end panel with the calendar's <c>endTips</c>, opened with an activity's id.</summary>
public sealed class UIGeneralActivityOverPanel : ActivityOverPanel
{
    public override void OpenWindow(object?[] param)
    {
        var id = (int)param[0]!;
        // An activity without a system gets the plain theme and the ordinary "over" heading, since
        // a null state never equals EActivityHide. Without a calendar row the key is null and the
        // tip stays empty.
        Show(
            GameActivitySystemManager.GetSystem(id)?.Theme ?? ActivityTheme.Plain,
            GameActivityC.GetDataByID(id)?.endTips,
            param,
            isCompleted: GameActivitySystemManager.GetSystem(id)?.State == EActivityState.EActivityHide
        );
    }

    [Template(nameof(UIGeneralActivityOverPanel), PrefabType.UI, UiType = UiType.Full, MatchType = UIMatchType.TAuto)]
    private static Node Build() => Build<UIGeneralActivityOverPanel>();
}

/// <summary>The end panel opened with a text key. It shows the activity to which that text belongs.</summary>
public sealed class UIGeneralActivityOverWithStrPanel : ActivityOverPanel
{
    public override void OpenWindow(object?[] param)
    {
        var key = param[0] as string;
        var ended = GameActivityC.Infos.Values.Where(row => row.endTips == key).ToList();
        // Only a single match names the activity. If two calendar rows share the text, the list
        // holds two entries, the pattern fails and the panel falls back to the plain theme, as it
        // does with no match.
        var system = ended is [var only] ? GameActivitySystemManager.GetSystem(only.id) : null;
        Show(system?.Theme ?? ActivityTheme.Plain, key, param);
    }

    [Template(
        nameof(UIGeneralActivityOverWithStrPanel),
        PrefabType.UI,
        UiType = UiType.Full,
        MatchType = UIMatchType.TAuto
    )]
    private static Node Build() => Build<UIGeneralActivityOverWithStrPanel>();
}
