namespace Veltrane.Game.Activities.Roulette;

/// <summary>The progress at the roulette.</summary>
public class RouletteActivityData : StreakActivityData, IThrowRecord
{
    public const int Chests = 3;

    private const int MostBallsInPlay = 100;

    /// <summary>What a free ball takes of the bonus, on average.</summary>
    private const float SecondsToFreeBall = 0.15f;

    /// <summary>The seconds left of the bonus. They run while the game is on screen, and end with the run.</summary>
    public float waitSpawnBallTime;
    public bool firstGuide = true;
    public int MaxWinCount = IWinStreakRecord.Longest;

    /// <summary>The chests of the current game that have been opened.</summary>
    public bool openchest1,
        openchest2,
        openchest3;
    public int ballTapCount;

    /// <summary>Paid for, and still rolling.</summary>
    public int BallsInPlay;

    /// <summary>Thrown by the bonus, and still rolling.</summary>
    public int FreeBallsInPlay;
    public bool isOpenTip;

    /// <summary>How often the leaderboard was opened from the panel.</summary>
    public int ShowRankCount;

    protected override bool KeepsEntryClick => true;

    protected override int StreakCap => MaxWinCount;

    protected override int FirstLastWinCount => LastWinCount;

    public void SaveData() => SetChange();

    /// <summary>Marks the highest chest that is reached and unpaid as paid, and gives its prize.</summary>
    public GeneralItemData? TakeHighestDue(int score)
    {
        for (var chest = Chests; chest >= 1; chest--)
        {
            if (IsPaid(chest) || RankStarsC.GetDataByID(chest) is not { } row || score < row.roulette_Box)
                continue;
            IsPaid(chest) = true;
            return row.RouletteBoxReward[0];
        }
        return null;
    }

    public ref bool IsPaid(int chest) =>
        ref chest == 1 ? ref openchest1 : ref chest == 2 ? ref openchest2 : ref openchest3;

    public void ReturnThrown()
    {
        if (BallsInPlay is > 0 and <= MostBallsInPlay)
        {
            ballTapCount = Math.Max(ballTapCount - BallsInPlay, 0);
            OwedRewards.Owe(new GeneralItemData(commonRewardType.rouletteBall, BallsInPlay));
        }
        waitSpawnBallTime += Math.Clamp(FreeBallsInPlay, 0, MostBallsInPlay) * SecondsToFreeBall;
        BallsInPlay = FreeBallsInPlay = 0;
    }

    public override void RestData()
    {
        base.RestData();
        waitSpawnBallTime = ballTapCount = BallsInPlay = FreeBallsInPlay = ShowRankCount = 0;
        openchest1 = openchest2 = openchest3 = isOpenTip = false;
        firstGuide = true;
        ClearGuides((int)EGuideID.LunPanprogress);
    }

    public override void AddActivityData(ActivityEntity entity) => entity.RouletteActivityData = this;
}
