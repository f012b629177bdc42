namespace Veltrane.Engine.Drawing;

/// <summary>
/// Where a line may end: after a space or a hyphen, and between Chinese or Japanese characters unless that would strand
/// a punctuation mark, split a word in katakana or part a number from its counter. Korean breaks at its spaces.
/// </summary>
internal static class LineBreaks
{
    public const int ZeroWidthSpace = 0x200B;

    private const string NeverFirst =
        "!?:;,.%)]}»…、。，．！？：；）］｝」』】》〉”’ー～・々をぁぃぅぇぉっゃゅょァィゥェォッャュョ";

    /// <summary>The polite prefixes, and the sounds on which the first half of a compound verb ends.</summary>
    private const string LeadOn = "おごきぎしちびみりけげせべめれえ";

    private const string NeverLast = "([{«（［｛「『【《〈“‘";

    public static bool AllowedBetween(in Letter before, in Letter after)
    {
        if (after.IsBlank || Lists(NeverFirst, after.Character) || Lists(NeverLast, before.Character))
            return false;
        if (IsKatakana(before.Character) && IsKatakana(after.Character))
            return false;
        if (before.Character is >= '0' and <= '9' && IsIdeographic(after.Character))
            return false;
        return before.IsBlank
            || (before.Character is '-' or '—' && after.Character is not (>= '0' and <= '9'))
            || IsIdeographic(before.Character)
            || IsIdeographic(after.Character);
    }

    /// <summary>
    /// Whether an allowed break would part a Japanese word, or a word from its particle: 財布／を, お／財布, 受け／取る.
    /// </summary>
    public static bool PartsWord(in Letter before, in Letter after) =>
        before.Character is >= 0x3041 and <= 0x9FFF
        && (
            after.Character is >= 0x3041 and <= 0x309F
            || (IsKanji(after) && (Lists(LeadOn, before.Character) || (IsKanji(before) && Writing.IsJapanese())))
        );

    private static bool IsKanji(in Letter letter) => letter.Character is 0x3005 or >= 0x3400 and <= 0x9FFF;

    private static bool Lists(string characters, int character) =>
        character <= char.MaxValue && characters.Contains((char)character);

    private static bool IsKatakana(int character) => character is (>= 0x30A1 and <= 0x30FA) or 0x30FC;

    private static bool IsIdeographic(int character) =>
        character
            is (>= 0x2E80 and <= 0x30FF)
                or (>= 0x3400 and <= 0x9FFF)
                or (>= 0xF900 and <= 0xFAFF)
                or (>= 0xFF00 and <= 0xFFEF)
                or (>= 0x20000 and <= 0x3FFFF);
}
