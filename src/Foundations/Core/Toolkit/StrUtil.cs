using System.Globalization;

namespace Veltrane.Game.Core;

/// <summary>Texts in the player's language. An unknown key gives the key itself.</summary>
public static class StrUtil
{
    /// <summary>How the player's language writes numbers.</summary>
    public static NumberFormatInfo NumberForm => NumberForms.Of(CurrentPlayer.Language);

    /// <summary>A number of hundredths with its sign, as the player's language writes it: "20%" or "20 %".</summary>
    public static string Percent(double hundredths) => Percent(hundredths.ToString("0.#", NumberForm));

    public static string Percent(string hundredths) => hundredths + NumberForm.PercentSymbol;

    public static string GetText(string? text) => GetText(text, CurrentPlayer.Language);

    public static string GetText(string? text, SystemLanguage language) => LanguageC.GetLanguageText(text, language);

    /// <summary>
    /// The key's text with its placeholders ("{0}", "{1}" ...) filled in. Counts get their thousands separated, so pass
    /// the number of a level or a player as text.
    /// </summary>
    public static string GetText(string? text, params object?[] args) =>
        string.Format(
            NumberForm,
            GetText(text),
            [.. args.Select(arg => arg is int or long ? TolvikTools.NumThousandSeparate(Convert.ToInt64(arg)) : arg)]
        );
}
