namespace Veltrane.Game.Home;

/// <summary>The flag and the names of an offered language.</summary>
/// <param name="settingsName">Its name in the settings, where that differs from the one under its flag.</param>
public sealed record LanguageItemModel(string languageIcon, string languageName, string? settingsName = null)
{
    /// <summary>In the order of <see cref="SetDataEntity.LanguageArray"/>.</summary>
    public static IReadOnlyList<LanguageItemModel> All { get; } =
    [
        new("icon_en", "English"),
        new("icon_de", "Deutsch"),
        new("icon_fr", "Français"),
        new("icon_ra", "Pусский"),
        new("icon_it", "Italiano"),
        new("icon_po", "Português"),
        new("icon_es", "Espanol"),
        new("icon_cn", "汉 语", "汉语"),
        new("icon_ko", "Korean", "한국어"),
        new("icon_jp", "Japanese", "にほんご"),
    ];

    public static string SettingsLabel(SystemLanguage language) =>
        SetDataEntity
            .LanguageArray.Zip(All)
            .Where(offered => offered.First == language)
            .Select(offered => offered.Second.settingsName ?? offered.Second.languageName)
            .FirstOrDefault($"{language}");
}
