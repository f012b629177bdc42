/*
 * Writes a number as text with a random run of letters, sometimes empty, after each symbol, and
 * reads it back by keeping only digits and the point: 12.5 may become "1qT2.x5k", which parses to
 * 12.5.
 */
using System.Globalization;

namespace Veltrane.Game.Net;

/// <summary>Hides a number among random letters. Its sign is not recovered.</summary>
public static class EncryptionTool
{
    public static string EncryptionValue(float value) =>
        string.Concat(
            value
                .ToString(CultureInfo.InvariantCulture)
                .Select(symbol =>
                    symbol + RandomCharsManager.OnlyChar(Rng.Range(0, 10), RandomCharsManager.UppLowType.random)
                )
        );

    public static float DecryptValueString(string valueString) =>
        float.Parse(
            string.Concat(valueString.Where(symbol => char.IsAsciiDigit(symbol) || symbol == '.')),
            CultureInfo.InvariantCulture
        );
}
