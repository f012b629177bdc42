/*
 * Shows the player's score and rank from the local leaderboard data, holding back points that are
 * still flying across the screen. Follow picks the board and must come before Score. Each amount
 * given to Score should later be given to Land, since pointsInFlight is the difference between the
 * two and OnUpdate subtracts it from the board's score.
 */
namespace Veltrane.Game.Activities;

/// <summary>The way to a game's leaderboard: a trophy with the player's place, over the score.</summary>
public sealed class RankButton : Component
{
    private Label scoreText = null!;
    private Label rankText = null!;
    private ClipPlayer shake = null!;
    private ERankingType? board;
    /// <summary>
    /// What the labels last showed; null until the first update, which therefore always writes
    /// them.
    /// </summary>
    private (int Score, int Rank)? shown;
    private int pointsInFlight;

    public static Node Build(string pointsIcon, Action onClick)
    {
        var button = new RankButton();
        var wobble = new Clip("E_TongHong_02_HuangDong_01", 0.45f)
            .Turn("", (0, 0), (0.1f, 10), (0.22f, -9), (0.34f, 5), (0.45f, 0))
            .Scale("", (0, 1), (0.12f, 1.18f), (0.45f, 1));
        var trophy = Kit.Picture("Icons/Trophy", 96)
            .AddChildren(Kit.Value("", TextLook.Outlined.Sized(26)).Sized(60, 34).At(0, 12).Into(out button.rankText))
            .With(button.shake = new ClipPlayer(wobble) { AutoPlay = false });
        return Kit.Tappable(
                Kit.Box(
                    170,
                    160,
                    Kit.Picture("Kit/RoundPurple", 118).At(0, 20),
                    trophy.At(0, 24),
                    Kit.Pill(pointsIcon, width: 170).At(6, -56).Into(out button.scoreText)
                ),
                onClick
            )
            .Named("Rank")
            .With(button);
    }

    public void Follow(ERankingType kind) => (board, pointsInFlight) = (kind, 0);

    /// <summary>Scores at once, but shows the points only when they <see cref="Land"/>.</summary>
    public void Score(int points)
    {
        RankingController.AddScore(board!.Value, points);
        pointsInFlight += points;
    }

    public void Land(int points)
    {
        pointsInFlight -= points;
        shake.Play();
    }

    protected override void OnUpdate()
    {
        if (board is not { } kind)
            return;
        var own = RankingController.RankData[kind].self_rankinglist;
        // With 120 on the board and 30 in flight it shows 90, then 120 after Land(30). The floor
        // of 0 covers a board score smaller than the points in flight.
        var standing = (Score: Math.Max(0, own.num - pointsInFlight), Rank: own.ranking);
        if (shown == standing)
            return;
        // A rank of 0 or less leaves the place blank.
        shown = standing;
        (scoreText.Text, rankText.Text) = (Kit.Grouped(standing.Score), standing.Rank > 0 ? $"{standing.Rank}" : "");
    }
}
