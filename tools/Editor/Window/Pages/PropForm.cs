/*
 * Describes each kind of prop by its starting parameters, its depth and the fields its parameters
 * consist of. Of looks up the form; ToolPages takes the defaults from it for a new prop, and
 * PropProperties turns its fields into controls. Parameters are one string, with fields parted by
 * ";" and the items of a list field by "|".
 */
namespace Veltrane.Editor;

/// <summary>What a kind of prop starts with, and what the fields of its parameters mean.</summary>
/// <param name="Depth">Null for a prop that lies on the cards.</param>
public sealed record PropForm(string Parameters = "", float? Depth = null, params PropField[] Fields)
{
    /// <summary>
    /// Added to a suit's number in a banner's parameters, so the default "15|14" holds the suits
    /// numbered 2 and 1.
    /// </summary>
    private const int BannerSuitOffset = 13;

    /// <summary>
    /// Fields match the parts of the parameters by position, so the defaults need a part for each
    /// field: PropProperties fills missing parts from them and then reads by index. A kind without
    /// an arm gets an empty form.
    /// </summary>
    public static PropForm Of(ScenePropsType kind) =>
        kind switch
        {
            ScenePropsType.GameBox => new(
                "7;3",
                null,
                new("Rank", Coded(Choices.CardRanks, rank => rank)),
                new("Suit", Coded(Choices.Suits, suit => (int)suit))
            ),
            ScenePropsType.ColorBanner => new(
                "4;15|14",
                null,
                new("Width"),
                new("Suit", Coded(Choices.Suits, suit => (int)suit + BannerSuitOffset), IsList: true)
            ),
            ScenePropsType.Pumpkin => new("3", null, new PropField("Pumpkins")),
            ScenePropsType.Mermaid => new("3", null, new PropField("Potions")),
            ScenePropsType.PaiHe => new(
                nameof(ECardTagID.PaiHe),
                1,
                new PropField("Tag", Named([nameof(ECardTagID.PaiHe)]))
            ),
            >= ScenePropsType.Collect1 and <= ScenePropsType.Collect3 => new("", 1),
            ScenePropsType.GoHome => new(
                TortoisePaths.All.Keys.First(),
                StageGoHomePropsItem.Depth,
                new PropField("Path", Named(TortoisePaths.All.Keys))
            ),
            ScenePropsType.MoveUpBoard => new(
                BoardLayouts.All.Keys.First(),
                StageGoHomePropsItem.Depth,
                new PropField("Boards", Named(BoardLayouts.All.Keys))
            ),
            ScenePropsType.AreaLock => new(
                "1;14",
                null,
                new("Side", Coded(Choices.Named<AreaDirection>(), side => (int)side)),
                new("Lock", Coded(Choices.Padlocks, type => (int)type), IsList: true)
            ),
            _ => new(),
        };

    /// <summary>
    /// Pairs the number as it is written in the parameters with the name to show.
    /// </summary>
    private static List<(string, string)> Coded<T>(IEnumerable<(T Value, string Name)> options, Func<T, int> code) =>
        [.. options.Select(option => ($"{code(option.Value)}", option.Name))];

    private static List<(string, string)> Named(IEnumerable<string> names) => [.. names.Select(name => (name, name))];
}

/// <summary>One field of a prop's parameters: a number, or with options one of those or a list of them.</summary>
public sealed record PropField(string Caption, List<(string Code, string Name)>? Options = null, bool IsList = false);
