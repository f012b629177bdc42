namespace Veltrane.Game.Activities.Bingo;

/// <summary>Bingo: streaks in levels earn the balls, and its points go to a leaderboard.</summary>
[Activity(EGameActivitType.Bingo)]
public sealed class BingoRankActivitySystem
    : BaseGameActivitySystem<BinGORankActivityData, BingoData>,
        IWinsElementCollect
{
    /// <summary>The colours of the latest card, from 1 to 3.</summary>
    public int Mode;

    public override ActivityTheme Theme { get; } =
        new("BINGO_NAME", "BingoPanel/entrance", Tone.Purple)
        {
            Poster = "BingoPanel/poster",
            PitchKey = "BINGO_PITCH",
            Music = "bgm_bingo",
        };

    public Item_position CollectSource => Item_position.bingoactivity;

    protected override EGuideID[] Guides => [EGuideID.BingoFristGetIntegral, EGuideID.BingoFirstEnterActivity];

    public override bool IsHaveRed() => Tokens >= Param.DiceCost;

    protected override bool Fits(BinGORankActivityData record) => record.showCount is >= 0 and < int.MaxValue;

    protected override bool IsUsable(BingoData param) => param.DiceCost is > 0 and <= BingoCard.MostBalls;

    protected override void StartRun(BinGORankActivityData record)
    {
        record.collectId = TokenId;
        PlayerDataEntity.Current.BingoPlayCount = PlayerDataEntity.Current.BingoGetBallCount = 0;
        Overwrite(TokenId, FActivityCollectData?.firstPresent ?? 0, Item_position.bingoactivity_over_write);
    }
}

/// <summary>Bingo's settings in the calendar.</summary>
public sealed class BingoData
{
    /// <summary>The balls that a game costs, and so its draws.</summary>
    public int DiceCost;

    /// <summary>The chance, in percent, that a draw is a number of the card.</summary>
    public int Pro;
}
