/*
 * Keeps a time and a moves caption in the current language. InitText writes both on creation and
 * after a language change, while UpdateGameStep adds a number to the moves caption.
 */
namespace Veltrane.Game.Battle;

/// <summary>A label for the time and the moves of a game. No screen shows it at present.</summary>
public sealed class pkUIGameInfo : UIBase
{
    private Label timeText = null!,
        stepText = null!;

    /// <summary>
    /// Replaces the whole text, so a step number already shown disappears until UpdateGameStep is
    /// called again.
    /// </summary>
    public void InitText() => (timeText.Text, stepText.Text) = (Caption("UI_TIME"), Caption("UI_MOVES"));

    public void UpdateGameStep(int step) => stepText.Text = $"{Caption("UI_MOVES")}{step}";

    protected override void OnCreate() => InitText();

    protected override void OnEnable() => this.Listen(EGameEvet.LanguageChangeAction, LanguageChangeAction);

    private static string Caption(string key) => $"{StrUtil.GetText(key)}:";

    [Template(nameof(pkUIGameInfo), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        // Both labels are filled in before With attaches the component, because its OnCreate
        // writes to them.
        var info = new pkUIGameInfo();
        return Kit.Row(
                Kit.Value("", TextLook.Outlined).Into(out info.timeText),
                Kit.Value("", TextLook.Outlined).Into(out info.stepText)
            )
            .With(info);
    }

    private void LanguageChangeAction(object? sender, EventArgs? args) => InitText();
}
