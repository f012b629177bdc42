using System.Globalization;

namespace Veltrane.Game.Configuration;

/// <summary>How each language groups thousands and marks decimals: "1,500", "1.500" or "1 500".</summary>
public static class NumberForms
{
    private const string NoBreakSpace = "\u00A0";

    private static readonly NumberFormatInfo WithCommas = New(group: ",", point: "."),
        WithDots = New(group: ".", point: ","),
        WithSpaces = New(group: NoBreakSpace, point: ",");

    public static NumberFormatInfo Of(SystemLanguage language) =>
        language switch
        {
            SystemLanguage.German or SystemLanguage.Italian or SystemLanguage.Portuguese or SystemLanguage.Spanish =>
                WithDots,
            SystemLanguage.French or SystemLanguage.Russian => WithSpaces,
            _ => WithCommas,
        };

    private static NumberFormatInfo New(string group, string point) =>
        NumberFormatInfo.ReadOnly(new() { NumberGroupSeparator = group, NumberDecimalSeparator = point });
}
