/*
 * Shows a grid of languages and saves the one that is tapped. Build makes the cells from
 * LanguageItemModel.All and collects their ticks, and OpenWindow pairs those ticks with
 * SetDataEntity.LanguageArray. Both lists must therefore keep the same order.
 */
namespace Veltrane.Game.Home;

/// <summary>The choice among the ten languages, with a tick on the present one.</summary>
public sealed class pkUILanguagesPanel : UiWindow
{
    private const int CellsInRow = 4;

    /// <summary>
    /// One tick for each cell, in the order the cells were built. The pairing is by position alone.
    /// </summary>
    private readonly List<Node> ticks = [];

    public override void OpenWindow(object?[] param)
    {
        foreach (var (tick, language) in ticks.Zip(SetDataEntity.LanguageArray))
            tick.Active = language == SetDataEntity.TextLanguage;
    }

    public void OnButtonClick(int index)
    {
        // Saved before the event is triggered, so that listeners who read the language find the
        // new one.
        SetDataEntity.Current.SaveLanguage(SetDataEntity.LanguageArray[index]);
        BtnClickClose();
        EventListenerManager.Trigger(EGameEvet.languageRefresh, null);
    }

    public void BtnClickClose() => CloseUIWindow();

    [Template(nameof(pkUILanguagesPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<pkUILanguagesPanel>(
            "SETTING_LANGUAGE_TITLE",
            Kit.Medium,
            panel => [Kit.Grid(CellsInRow, 10, LanguageItemModel.All.Select(panel.LanguageItem))],
            ribbon: Tone.Blue
        );

    private Node LanguageItem(LanguageItemModel language, int index)
    {
        var cell = Kit.Card(136, 128)
            .AddChildren(
                Kit.Picture($"LanguageSetting/{language.languageIcon}").At(0, 18),
                Kit.Value(language.languageName, TextLook.Body.Sized(22)).Sized(120, 32).At(0, -32),
                Kit.Picture("Kit/Tick", 44).At(46, 44).Into(out Node tick)
            );
        ticks.Add(tick);
        return Kit.Tappable(cell, () => OnButtonClick(index)).Named(language.languageName);
    }
}
