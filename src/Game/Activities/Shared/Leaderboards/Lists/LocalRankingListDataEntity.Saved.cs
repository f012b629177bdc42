using Newtonsoft.Json;

namespace Veltrane.Game.Activities;

// The stored format: a board for each kind, the row that its window last showed, the claims under way, and the flags of the
// star and gem boards.
public sealed partial class LocalRankingListDataEntity
{
    private const int FirstReward = 0;

    /// <summary>The final ranks that the server has not heard to be paid yet, each with a moment of its run.</summary>
    public Dictionary<ERankingType, long> Claims = [];

    /// <summary>The star score when its window was last opened.</summary>
    public int OpenStarCount;

    public RankingData RankData
    {
        get => this[ERankingType.STAR];
        set => this[ERankingType.STAR] = value;
    }

    public RankingData SlotRankData
    {
        get => this[ERankingType.SLOT];
        set => this[ERankingType.SLOT] = value;
    }

    public RankingData RollDiceRankData
    {
        get => this[ERankingType.ROLLDICE];
        set => this[ERankingType.ROLLDICE] = value;
    }

    public RankingData GemRankData
    {
        get => this[ERankingType.GEM];
        set => this[ERankingType.GEM] = value;
    }

    public RankingData TurntabRankData
    {
        get => this[ERankingType.TURNTABLE];
        set => this[ERankingType.TURNTABLE] = value;
    }

    public RankingData OpenCardRankData
    {
        get => this[ERankingType.OPEN_CARD];
        set => this[ERankingType.OPEN_CARD] = value;
    }

    public RankingData BingoRankData
    {
        get => this[ERankingType.BINGO];
        set => this[ERankingType.BINGO] = value;
    }

    public RankingData PushCoinRankData
    {
        get => this[ERankingType.PUSHCOIN];
        set => this[ERankingType.PUSHCOIN] = value;
    }

    public RankingData LinlinkRankData
    {
        get => this[ERankingType.Linlink];
        set => this[ERankingType.Linlink] = value;
    }

    public RankingData RouletteRankData
    {
        get => this[ERankingType.Roulette];
        set => this[ERankingType.Roulette] = value;
    }

    public RankingData BalloonRankData
    {
        get => this[ERankingType.Balloon];
        set => this[ERankingType.Balloon] = value;
    }

    public RankUserInfo? LostRankInfo
    {
        get => LastShown(ERankingType.STAR);
        set => SetLastShown(ERankingType.STAR, value);
    }

    public RankUserInfo? GemLostRankInfo
    {
        get => LastShown(ERankingType.GEM);
        set => SetLastShown(ERankingType.GEM, value);
    }

    public RankUserInfo? CardLostRankInfo
    {
        get => LastShown(ERankingType.OPEN_CARD);
        set => SetLastShown(ERankingType.OPEN_CARD, value);
    }

    public RankUserInfo? BingoLostRankInfo
    {
        get => LastShown(ERankingType.BINGO);
        set => SetLastShown(ERankingType.BINGO, value);
    }

    public RankUserInfo? PushCoinLostRankInfo
    {
        get => LastShown(ERankingType.PUSHCOIN);
        set => SetLastShown(ERankingType.PUSHCOIN, value);
    }

    public RankUserInfo? LinlinkLostRankInfo
    {
        get => LastShown(ERankingType.Linlink);
        set => SetLastShown(ERankingType.Linlink, value);
    }

    public RankUserInfo? RouletteLostRankInfo
    {
        get => LastShown(ERankingType.Roulette);
        set => SetLastShown(ERankingType.Roulette, value);
    }

    public RankUserInfo? BalloonLostRankInfo
    {
        get => LastShown(ERankingType.Balloon);
        set => SetLastShown(ERankingType.Balloon, value);
    }

    /// <summary>1 once a level has been won with new stars in this run.</summary>
    public int NewStarRankOpenLevelCount
    {
        get;
        set => Store(ref field, value);
    }

    /// <summary>
    /// The reward for that first level has been taken. It counts as a box before the others, which are kept with the player's
    /// progress, so that another device and a reinstalled game know of it.
    /// </summary>
    [JsonIgnore]
    public bool StarRankOpenLevelReward
    {
        get => PlayerDataEntity.Current.StarRankBoxs.Contains(FirstReward);
        set => PlayerDataEntity.Current.StarRankBoxs = Marked(PlayerDataEntity.Current.StarRankBoxs, value);
    }

    /// <summary>The coins drawn for that reward; 0 until it has been shown.</summary>
    public int StarFirstGift
    {
        get;
        set => Store(ref field, value);
    }

    /// <summary>The player has scored since the window was last opened.</summary>
    public bool StarRankAddStar { get; set; }

    /// <summary>The window has been opened in this run.</summary>
    public bool StarInitShow
    {
        get;
        set => Store(ref field, value);
    }

    public int GemNewStarRankOpenLevelCount
    {
        get;
        set => Store(ref field, value);
    }

    /// <inheritdoc cref="StarRankOpenLevelReward"/>
    [JsonIgnore]
    public bool GemStarRankOpenLevelReward
    {
        get => PlayerDataEntity.Current.GemRankBoxs.Contains(FirstReward);
        set => PlayerDataEntity.Current.GemRankBoxs = Marked(PlayerDataEntity.Current.GemRankBoxs, value);
    }

    public int GemFirstGift
    {
        get;
        set => Store(ref field, value);
    }

    public bool GemStarRankAddStar
    {
        get;
        set => Store(ref field, value);
    }

    public bool GemStarInitShow
    {
        get;
        set => Store(ref field, value);
    }

    public int GemOpenStarCount
    {
        get;
        set => Store(ref field, value);
    }

    private static List<int> Marked(List<int> boxes, bool isTaken) =>
        [.. boxes.Where(box => box != FirstReward), .. isTaken ? [FirstReward] : (int[])[]];
}
