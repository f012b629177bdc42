/*
 * Translates between a short notation for levels and the game's data. Build splits the field into
 * stacks and the stacks into entries, reads an entry with ReadProp or Read, and gives it a place,
 * and for a card also an index. Ropes are tied at the end, when the cards have their indices.
 * NameOf goes the other way and names a card in the same notation, so that the driver can find and
 * describe cards by it.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Driver;

/// <summary>
/// Writes a level in a line. Cards are <c>8H</c>, <c>10D</c>, <c>KS</c>, <c>?</c> (dealt by chance), <c>big5H</c>,
/// <c>H</c> (a suit card), <c>Red</c>, <c>Black</c>, <c>Joker</c>, <c>Plus3</c>. After a card, <c>!</c> keeps it face up,
/// <c>+Seaweed</c> or <c>+AddCardPackage:3</c> gives it an effect, <c>~a</c> ropes it to the other <c>~a</c>, and
/// <c>@1.5,2</c> places it. <c>8H/9S/?</c> is a stack with the eight on top. A prop takes a place in a stack like a
/// card: <c>8H/[GameBox:7;3]/9S</c>, or <c>[ColorBanner:5.3;15|14]@2,0,-1</c> with a depth of its own.
/// </summary>
public static partial class LevelSketch
{
    /// <summary>
    /// The order is that of EPokerSuit, whose values here start at 1: D is 1, S 2, H 3 and C 4.
    /// Reading and naming both rely on it.
    /// </summary>
    private const string SuitLetters = "DSHC";
    private const int FirstCardIndex = 101;
    private const int StacksInARow = 9;

    private static readonly string[] RankNames = ["A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"];

    /// <summary>
    /// "?" is not listed, so Read falls back to ECardType.Empty for it.
    /// </summary>
    private static readonly Dictionary<string, ECardType> Unranked = new()
    {
        ["H"] = ECardType.HeartCommonPuke,
        ["S"] = ECardType.SpadeCommonPuke,
        ["D"] = ECardType.DiamondCommonPuke,
        ["C"] = ECardType.ClubCommonPuke,
        ["Red"] = ECardType.CommonRedPuke,
        ["Black"] = ECardType.CommonBlackPuke,
        ["Joker"] = ECardType.CommonPuke,
        ["Plus3"] = (ECardType)3004,
    };

    /// <param name="pile">The deal pile from the top; its first card turns by itself.</param>
    public static LevelGameData Build(string field, string pile)
    {
        var level = new LevelGameData { LevelID = "sketch" };
        var ropes = new List<(string Rope, OCardData Card)>();
        var stacks = Words(field);
        foreach (var (column, stack) in stacks.Index())
        {
            var place = PlaceOf(column, stacks.Length);
            // Spaces and slashes split the text before a pattern sees it, so the parameters of a
            // prop can contain neither.
            foreach (var text in stack.Split('/'))
            {
                if (PropPattern().Match(text) is { Success: true } prop)
                {
                    level.ScenePropsData.Add(ReadProp(prop.Groups, place));
                    // A prop takes one step of depth even when it has a place of its own, so the
                    // next card lies one layer deeper.
                    place.Z++;
                    continue;
                }

                var (card, marks) = Read<OCardData>(text);
                // Only x and y change; the depth goes on counting. The cards that follow in the
                // stack start from the new place.
                if (marks["x"].Success)
                    place = new(Number(marks["x"]), Number(marks["y"]), place.Z);
                if (marks["rope"].Success)
                    ropes.Add((marks["rope"].Value, card));
                // Cards are numbered from 101 in the order of the text, across the stacks. Props
                // do not use up a number.
                card.CardIndexID = FirstCardIndex + level.OpreationCardDatas.Count;
                card.CurTransform._position = place;
                level.OpreationCardDatas.Add(card);
                // The next card lies one layer deeper and 0.3 higher, so a stack of three has the
                // depths 0, 1 and 2.
                place += new Vector3(0, 0.3f, 1);
            }
        }

        // A card can be roped to one that comes later, so this waits for the last index. Single
        // throws unless exactly one other card has the same rope name.
        foreach (var (rope, card) in ropes)
            card.connectCardIds = [ropes.Single(other => other.Rope == rope && other.Card != card).Card.CardIndexID];
        // Pile cards get neither index nor place, and a rope or position written on them has no
        // effect.
        level.DealCardDatas.AddRange(Words(pile).Select(text => Read<DCardData>(text).Card));
        return level;
    }

    /// <summary>A card as a sketch writes it; <c>#</c> while it is face down.</summary>
    public static string NameOf(CardTemplate card) =>
        card.IsHide ? "#"
        : card.CurEffect is FacelessEffect { IsTrigger: false } picture ? $"{picture.Kind}"
        : card is PokerTemplate { mergeCardData: { } face } ? NameOf(face)
        : card.CurEffect?.Kind.ToString() ?? $"{card.cardDataF?.id}";

    public static string NameOf(MergeCardData face)
    {
        // A big card that has a colour instead of a suit is written with a letter of that colour,
        // H for red and S otherwise. Other faces without a suit show the enum's name.
        var suit = face.CardSuit switch
        {
            >= EPokerSuit.Diamonds and <= EPokerSuit.Clubs => $"{SuitLetters[(int)face.CardSuit - 1]}",
            _ when face.MergeCardType == EMergeCardType.Big => face.CardSuit == EPokerSuit.Red ? "H" : "S",
            var other => $"{other}",
        };
        // Suit 3 with value 8 gives "8H". A value outside 1 to 13 leaves the rank out, so a red
        // card without a value is just "Red".
        return $"{(face.MergeCardType == EMergeCardType.Big ? "big" : "")}{RankNames.ElementAtOrDefault(face.CardValue - 1)}{suit}";
    }

    private static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private static float Number(Group group) => float.Parse(group.Value, CultureInfo.InvariantCulture);

    private static Vector3 PlaceOf(int column, int columns)
    {
        var (row, inRow) = Math.DivRem(column, StacksInARow);
        // Rows are centred as if filled: three stacks stand at -1.45, 0 and 1.45. With ten stacks,
        // the tenth opens a second row at the left, at x -5.8 and y 1.5.
        return new((inRow - (Math.Min(columns, StacksInARow) - 1) / 2f) * 1.45f, -0.9f + 2.4f * row, 0);
    }

    private static StageScenePropsData ReadProp(GroupCollection marks, Vector3 place) =>
        new()
        {
            ScenePropsId = Enum.Parse<ScenePropsType>(marks["kind"].Value),
            ScenePropsParams = marks["params"].Value,
            Pos = marks["x"].Success ? new(Number(marks["x"]), Number(marks["y"]), Number(marks["z"])) : place,
        };

    private static (TCard Card, GroupCollection Marks) Read<TCard>(string text)
        where TCard : StageCardDataBase, new()
    {
        // A text that does not fit the pattern as a whole throws, so a slip in a sketch shows at
        // once.
        var marks = CardPattern().Match(text) is { Success: true } match
            ? match.Groups
            : throw new ArgumentException($"\"{text}\" is no card.");
        var card = new TCard
        {
            CardID = marks["rank"].Success
                ? ECardType.Poker
                : Unranked.GetValueOrDefault(marks["name"].Value, ECardType.Empty),
            IsBig = marks["big"].Success,
            IsOpen = marks["open"].Success,
        };
        // "10D" becomes suit 1 and value 10, as both lists are indexed from 0 and the game counts
        // from 1.
        if (marks["rank"].Success)
            card.PokerData = new(
                (EPokerSuit)SuitLetters.IndexOf(marks["suit"].Value) + 1,
                Array.IndexOf(RankNames, marks["rank"].Value) + 1
            );
        // The effect must be spelled like its enum member, or Enum.Parse throws. Without a colon
        // the parameters are an empty string.
        if (marks["effect"].Success)
            (card.AdditionalEffectID, card.additionalEffectParams) = (
                Enum.Parse<AdditionalEffectID>(marks["effect"].Value),
                marks["params"].Value
            );
        return (card, marks);
    }

    /// <summary>
    /// The marks after the card may come in any order. If one is repeated, the last counts, because
    /// a group's value is its last capture.
    /// </summary>
    [GeneratedRegex(
        @"^(?<big>big)?((?<rank>10|[2-9AJQK])(?<suit>[DSHC])|(?<name>Red|Black|Joker|Plus3|[DSHC?]))"
            + @"((?<open>!)|\+(?<effect>\w+)(:(?<params>[\w;]+))?|~(?<rope>\w+)|@(?<x>[-\d.]+),(?<y>[-\d.]+))*$"
    )]
    private static partial Regex CardPattern();

    [GeneratedRegex(@"^\[(?<kind>\w+)(:(?<params>.*))?\](@(?<x>[-\d.]+),(?<y>[-\d.]+),(?<z>[-\d.]+))?$")]
    private static partial Regex PropPattern();
}
