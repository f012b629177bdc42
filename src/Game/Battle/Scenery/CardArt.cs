/*
 * Builds the pooled picture nodes of the cards, namely ranked faces, big faces, suits, the joker
 * and the backs, along with a sparkle effect. A list supplies the entries for the template that
 * names it, and an entry goes both into the template's name and, through Picture, into the path of
 * its art.
 */
namespace Veltrane.Game.Battle;

/// <summary>The templates of the card faces and backs. Each is one picture, with its shadow, facing the viewer.</summary>
public static class CardArt
{
    public static string[] Faces { get; } = [.. from suit in "dshc" from rank in Ranks.All select $"{suit}{rank}"];

    public static string[] BigFaces { get; } =
    [.. BattleBigPokerRepository.OriginalData.Select(card => $"{card.CardSuit}{card.CardValue}")];

    public static EPokerSuit[] Suits { get; } = [.. MergeRule.PokerSuit.Keys];

    /// <summary>
    /// An entry needs a picture to match: Shell gives the template pkBackShell and the art
    /// Cards/BackShell.
    /// </summary>
    public static string[] Backs { get; } =
    ["Shell", "Anchor", "Crown", "Surprise", "Challenge", "Streak", "Butterfly", "Winter", "Blossom"];

    [Template("pkPoker_{0}", PrefabType.Item, Each = nameof(Faces))]
    private static Node Face(string face) => Picture(face);

    [Template("pkBigPoker{0}", PrefabType.Item, Each = nameof(BigFaces))]
    private static Node BigFace(string face) => Picture($"Big{face}");

    [Template("pkSuit{0}", PrefabType.Item, Each = nameof(Suits))]
    private static Node SuitFace(EPokerSuit suit) => Picture($"Suit{suit}");

    [Template("pkJoker", PrefabType.Item)]
    private static Node JokerFace() => Picture("Joker");

    [Template("pkBack{0}", PrefabType.Item, Each = nameof(Backs))]
    private static Node Back(string back) => Picture($"Back{back}");

    [Template("EFF_Card_Turn", PrefabType.Effect)]
    private static Node TurnSparkle() =>
        new Node("Sparkle").With(
            new ParticleEmitter("Kit/Sparkle")
            {
                Burst = 14,
                Radius = (30, 60),
                Speed = (90, 220),
                Size = (22, 44),
                Drag = 2,
                SortOrder = 10,
            },
            new SetRenderSortOrder()
        );

    /// <summary>
    /// The art's name also names the node. Faces and backs share this method, so they have the same
    /// sort order within a card.
    /// </summary>
    private static Node Picture(string art) =>
        new Node(art).With(new SpriteRenderer($"Cards/{art}", sortOrder: 1), new SetRenderSortOrder());
}
