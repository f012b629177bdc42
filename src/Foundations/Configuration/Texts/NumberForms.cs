/*
 * Gives each language a shared, read-only number format: Of picks one of five that New builds
 * once. Languages without an arm of their own get the comma style.
 */
using System.Globalization;

namespace Veltrane.Game.Configuration;

/// <summary>How each language writes numbers and shares: "1,500" and "20%", "1.500" and "20 %", or "1 500" and "20 %".</summary>
public static class NumberForms
{
    private const string NoBreakSpace = "\u00A0";

    private static readonly NumberFormatInfo WithCommas = New(group: ",", point: ".", percent: "%"),
        WithDots = New(group: ".", point: ",", percent: "%"),
        WithDotsAndGap = New(group: ".", point: ",", percent: NoBreakSpace + "%"),
        WithSpaces = New(group: NoBreakSpace, point: ",", percent: "%"),
        WithSpacesAndGap = New(group: NoBreakSpace, point: ",", percent: NoBreakSpace + "%");

    public static NumberFormatInfo Of(SystemLanguage language) =>
        language switch
        {
            SystemLanguage.German or SystemLanguage.Spanish => WithDotsAndGap,
            SystemLanguage.Italian or SystemLanguage.Portuguese => WithDots,
            SystemLanguage.French => WithSpacesAndGap,
            SystemLanguage.Russian => WithSpaces,
            _ => WithCommas,
        };

    /// <summary>
    /// Sets only the number separators and the percent sign; the rest keeps the invariant defaults,
    /// such as groups of three. With WithDots, 1234.5 in "N1" gives "1.234,5". The "P" format reads
    /// separate percent separators, which stay at their defaults here.
    /// </summary>
    private static NumberFormatInfo New(string group, string point, string percent) =>
        NumberFormatInfo.ReadOnly(
            new()
            {
                NumberGroupSeparator = group,
                NumberDecimalSeparator = point,
                PercentSymbol = percent,
            }
        );
}
