/*
 * Ties the star board to the activity system and leaves the counting, the news and the rewards to
 * LevelBoard.Stars. New stars are passed on to it as they come in, and the entrance leads through
 * it to the board or the start prompt.
 */
namespace Veltrane.Game.Activities.StarBoard;

/// <summary>The star board, on which every new star of a map level counts.</summary>
[Activity(EGameActivitType.StarRank)]
public sealed class RankActivitySystem : BaseGameActivitySystem<StarRankActivityData>, INewStarsListener
{
    public static readonly ActivityTheme Look = new("STAR_BOARD_NAME", "StarBoard/entrance", Tone.Blue)
    {
        Poster = "StarBoard/poster",
        PitchKey = "STAR_BOARD_PITCH",
        Music = "bgm_starBoard",
    };

    public override ActivityTheme Theme => Look;

    /// <summary>Its keep period counts as open too.</summary>
    public override bool CheckActivityOpen() => IsOnShow;

    public override bool IsHaveRed() => LevelBoard.Stars is { IsUnlocked: true, HasNews: true };

    public override void OpenHomeEntrance()
    {
        // A closed activity falls back on the usual entrance; an open one is entered if the
        // network check passes.
        if (!CheckOpen())
            base.OpenHomeEntrance();
        else if (Leaderboards.RequireNetwork())
            LevelBoard.Stars.Enter(this, nameof(RankStartGamePanel));
    }

    public void OnNewStars(int stars) => LevelBoard.Stars.CountWin(stars);

    protected override IEnumerable<OwedRewards> ClaimReached() => LevelBoard.Stars.ClaimReached();
}
