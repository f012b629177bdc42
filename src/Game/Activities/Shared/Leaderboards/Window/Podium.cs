/*
 * Shows the first three entries of a board on a podium. Build creates the three places once, in
 * rank order, and Show refills them from the board at each opening. The index in places is also
 * the index in the board's list, so that list must already be sorted by rank.
 */
namespace Veltrane.Game.Activities;

/// <summary>The first three of a board, standing on their pillars beside its list.</summary>
public sealed class Podium : Component
{
    /// <summary>The middle of each pillar's top, by rank.</summary>
    private static readonly Vector2[] Tops = [new(0, 20), new(-134, -22), new(134, -50)];

    private readonly List<(Node Winner, Image Face, Label Name)> places = [];

    public static Node Build()
    {
        var podium = new Podium();
        return Kit.Box(
                430,
                400,
                [
                    Kit.Rays(460).At(0, 90),
                    Kit.Picture("Ranking/podium").At(0, -62),
                    .. Tops.Select((top, index) => podium.Place(index + 1).At(top.X, top.Y)),
                    Kit.Twinkles(380, 220).At(0, 70),
                ]
            )
            .Named(nameof(Podium))
            .With(podium);
    }

    public void Show(RankingData board)
    {
        foreach (var (index, place) in places.Index())
        {
            var entry = board.rankinglist_list.ElementAtOrDefault(index);
            // On a board with fewer than three entries the spare pillars keep their medal and
            // number, and only the figure and name are hidden.
            place.Winner.Active = entry != null;
            if (entry != null)
                RankArt.Show(entry, board.IsOwn(entry), place.Face, place.Name);
        }
    }

    private Node Place(int rank)
    {
        var size = rank == 1 ? 118 : 98;
        // The periods are 1.9, 2.2 and 2.5 seconds, so the figures drift out of step.
        var seconds = 1.6f + 0.3f * rank;
        var bob = new Clip("Bob", seconds, loop: true).Y("", (0, 0), (seconds / 2, 7), (seconds, 0));
        // The clip moves the outer box, which leaves the avatar's own offset alone. For rank 1 the
        // centre is at 118 / 2 + 8 = 67, so the face ends 8 above the pillar. The crown bobs along
        // as a child, while the name stays still.
        var figure = Kit.Box(0, 0, RankArt.Avatar(size, out var face).At(0, size / 2 + 8)).With(new ClipPlayer(bob));
        if (rank == 1)
            figure.AddChildren(Kit.Picture("Icons/Crown", 72).Turned(-10).At(10, size + 28));
        var winner = Kit.Box(
            0,
            0,
            figure,
            Kit.Value("", TextLook.Outlined.Sized(22)).Sized(128, 30).At(0, 4).Into(out Label name)
        );
        places.Add((winner, face, name));
        return Kit.Box(
            0,
            0,
            Kit.Picture(RankArt.MedalOf(rank), 62).At(0, -54),
            Kit.Value($"{rank}", TextLook.Number.Sized(26)).At(0, -51),
            winner
        );
    }
}
