/*
 * Keeps one row per text key, with a column for each language, and answers lookups from an index
 * by key. The table's InitData fills the static mLanguages index, GetLanguageText finds the row
 * there, and the row's In picks the column. Until the index is filled, every non-empty key comes
 * back as itself. The row's own InitData turns written line breaks into real ones.
 */
namespace Veltrane.Game.Configuration;

/// <summary>Every text that the game shows, by key and language.</summary>
[Form("language", IsFirst = true)]
public sealed class LanguageC : Table<LanguageC, LanguageData>
{
    public static Dictionary<int, LanguageData> mInitLanguages => Infos;

    public static Dictionary<string, LanguageData> mLanguages { get; } = [];

    /// <summary>A key's text. An untranslated one comes in English, and an unknown key comes back as it is.</summary>
    public static string GetLanguageText(string? key, SystemLanguage language)
    {
        if (string.IsNullOrEmpty(key))
            return "";
        if (!mLanguages.TryGetValue(key, out var row))
            return key;
        // An empty cell falls back to English: with french "" and english "Play", French gets
        // "Play". If the English cell is empty too, the result is empty, not the key.
        return row.In(language) is { Length: > 0 } text ? text : row.english;
    }

    /// <summary>
    /// The cast accepts any number. One that SystemLanguage doesn't declare, such as 2, reaches the
    /// default arm of In and yields English.
    /// </summary>
    public static string GetLanguageText(string? key, int language) => GetLanguageText(key, (SystemLanguage)language);

    protected override void InitData()
    {
        // The index is static and outlasts a load, so without this a second load would report
        // every key as a duplicate and keep the old rows.
        mLanguages.Clear();
        foreach (var row in GetDataList().Where(row => row.key.Length > 0))
        {
            // The first row with a key wins; later ones are logged and left out of the index.
            if (!mLanguages.TryAdd(row.key, row))
                DebugEx.LogError($"重复Key:{row.key}");
        }
    }
}

/// <summary>One text in every language. In the file, a backslash and an n stand for a line break.</summary>
public sealed class LanguageData : IDerivingRow
{
    public int index;
    public string key = "";
    public string english = "";
    public string french = "";
    public string german = "";
    public string italian = "";
    public string japanese = "";
    public string korean = "";
    public string russian = "";
    public string portuguese = "";
    public string spanish = "";
    public string arabic = "";
    public string indonesian = "";
    public string thai = "";
    public string turkish = "";
    public string czech = "";
    public string chinese = "";

    public string In(SystemLanguage language) =>
        language switch
        {
            SystemLanguage.French => french,
            SystemLanguage.German => german,
            SystemLanguage.Italian => italian,
            SystemLanguage.Japanese => japanese,
            SystemLanguage.Korean => korean,
            SystemLanguage.Russian => russian,
            SystemLanguage.Portuguese => portuguese,
            SystemLanguage.Spanish => spanish,
            SystemLanguage.Arabic => arabic,
            SystemLanguage.Indonesian => indonesian,
            SystemLanguage.Thai => thai,
            SystemLanguage.Turkish => turkish,
            SystemLanguage.Czech => czech,
            SystemLanguage.Chinese => chinese,
            _ => english,
        };

    /// <summary>
    /// A new language column needs a line here and an arm in In.
    /// </summary>
    public void InitData()
    {
        english = Replace(english);
        french = Replace(french);
        german = Replace(german);
        italian = Replace(italian);
        japanese = Replace(japanese);
        korean = Replace(korean);
        russian = Replace(russian);
        portuguese = Replace(portuguese);
        spanish = Replace(spanish);
        arabic = Replace(arabic);
        indonesian = Replace(indonesian);
        thai = Replace(thai);
        turkish = Replace(turkish);
        czech = Replace(czech);
        chinese = Replace(chinese);
    }

    /// <summary>
    /// The verbatim pattern is two characters, a backslash and an n, so each match shortens the
    /// text by one.
    /// </summary>
    private static string Replace(string str) => str.Replace(@"\n", "\n");
}
