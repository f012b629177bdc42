/*
 * Draws texts symbol by symbol from the game's Rng: Chars picks an alphabet and draws from it, and
 * CaseConvert then sets the case of the letters. Random casing takes one more draw per symbol than
 * the fixed cases do.
 */
namespace Veltrane.Game.Net;

/// <summary>Random texts. They follow the game's seed, so they are no use as secrets.</summary>
public static class RandomCharsManager
{
    private const string Digits = "0123456789";
    /// <summary>
    /// Only CharType.NumChar adds the A back, so OnlyChar yields 25 different letters.
    /// </summary>
    private const string LettersAfterA = "BCDEFGHIJKLMNOPQRSTUVWXYZ";

    public enum CharType
    {
        Num,
        Char,
        NumChar,
    }

    public enum UppLowType
    {
        upper,
        lower,
        random,
    }

    public static string OnlyNum(int Length) => Chars(Length, CharType.Num);

    public static string OnlyChar(int Length, UppLowType type) => CaseConvert(Chars(Length, CharType.Char), type);

    public static string NumChar(int Length, UppLowType type) => CaseConvert(Chars(Length, CharType.NumChar), type);

    public static string Chars(int Length, CharType charType)
    {
        var symbols = charType switch
        {
            CharType.Num => Digits,
            CharType.Char => LettersAfterA,
            CharType.NumChar => Digits + "A" + LettersAfterA,
            _ => "0",
        };
        // Enumerable.Range throws on a negative count, so such a Length is raised to 0 and gives
        // an empty text.
        return string.Concat(
            Enumerable.Range(0, Math.Max(Length, 0)).Select(_ => symbols[Rng.Range(0, symbols.Length)])
        );
    }

    public static string CaseConvert(string chars, UppLowType type) =>
        type switch
        {
            UppLowType.upper => chars.ToUpperInvariant(),
            UppLowType.lower => chars.ToLowerInvariant(),
            UppLowType.random => string.Concat(
                chars.Select(symbol => Rng.Value < 0.5f ? char.ToUpperInvariant(symbol) : char.ToLowerInvariant(symbol))
            ),
            _ => "",
        };
}
