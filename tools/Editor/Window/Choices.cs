/*
 * Pairs enum values with display names for dropdowns and dialogs, and names single values for
 * texts. The lists of kinds, backs, effects and props come from the tables, where a row's id is
 * cast straight to the enum, so the ids and the enum's numbers have to agree. Suits, colours and
 * padlock suits are written out here. The name lookups fall back to the enum's own text when a
 * table has no row for the value.
 */
namespace Veltrane.Editor;

/// <summary>What a designer can choose from, with the names that the tables give.</summary>
public static class Choices
{
    public static IEnumerable<(ECardType, string)> Kinds =>
        CardInfoC.GetDataList().Select(row => ((ECardType)row.id, row.name));

    public static IEnumerable<(ECardBackID, string)> Backs =>
        CardBackC.GetDataList().Select(row => ((ECardBackID)row.id, row.name));

    /// <summary>
    /// "None" is put in front after the sorting, so it leads the list whatever the other names are.
    /// </summary>
    public static IEnumerable<(AdditionalEffectID, string)> Effects =>
        AdditionalEffectC
            .GetDataList()
            .OrderBy(row => row.name)
            .Select(row => ((AdditionalEffectID)row.id, row.name))
            .Prepend((AdditionalEffectID.Non, "None"));

    public static IEnumerable<(ScenePropsType Kind, string Name)> Props =>
        ScenePropsC.GetDataList().OrderBy(row => row.name).Select(row => ((ScenePropsType)row.id, row.name));

    public static IEnumerable<(int Rank, string Name)> CardRanks =>
        Ranks.All.Select(rank =>
            (
                rank,
                rank switch
                {
                    Ranks.Ace => "Ace",
                    11 => "Jack",
                    12 => "Queen",
                    Ranks.King => "King",
                    _ => $"{rank}",
                }
            )
        );

    public static IEnumerable<(EPokerSuit Suit, string Name)> Suits =>
        [
            (EPokerSuit.Diamonds, "Diamonds"),
            (EPokerSuit.Spade, "Spades"),
            (EPokerSuit.Hearts, "Hearts"),
            (EPokerSuit.Clubs, "Clubs"),
        ];

    /// <summary>Big cards have a colour in place of a suit.</summary>
    public static IEnumerable<(EPokerSuit, string)> SuitsAndColours =>
        [.. Suits, (EPokerSuit.Red, "Red"), (EPokerSuit.Black, "Black")];

    /// <summary>
    /// A rank is cast to the padlock type with its number unchanged, so the type's rank members
    /// must be numbered like the ranks: rank 12 becomes the padlock with value 12, named "Queen".
    /// </summary>
    public static IEnumerable<(AreaUnlockType Type, string Name)> Padlocks =>
        [
            .. CardRanks.Select(rank => ((AreaUnlockType)rank.Rank, rank.Name)),
            (AreaUnlockType.Spade, "Spades"),
            (AreaUnlockType.Heart, "Hearts"),
            (AreaUnlockType.Club, "Clubs"),
            (AreaUnlockType.Diamond, "Diamonds"),
        ];

    public static IEnumerable<(T, string)> Named<T>()
        where T : struct, Enum =>
        Enum.GetValues<T>().Select(value => (value, $"{value}" == "Non" ? "None" : $"{value}"));

    /// <summary>
    /// A number outside the ranks finds only a default pair, whose name is null, and so reads "Any
    /// of" the suit. A card without a face is named after its kind.
    /// </summary>
    public static string NameOf(StageEditorTempPoker card) =>
        card.stageEditorPoker is StageEditorNomalPoker faced
            ? $"{CardRanks.FirstOrDefault(rank => rank.Rank == faced.num).Name ?? "Any"} of {faced.pukeDecor}"
            : CardInfoC.Infos.GetValueOrDefault((int)card.mCardType)?.name ?? $"{card.mCardType}";

    public static string NameOf(AdditionalEffectID effect) =>
        AdditionalEffectC.Infos.GetValueOrDefault((int)effect)?.name ?? $"{effect}";

    public static string NameOf(ScenePropsType prop) =>
        ScenePropsC.Infos.GetValueOrDefault((int)prop)?.name ?? $"{prop}";
}
