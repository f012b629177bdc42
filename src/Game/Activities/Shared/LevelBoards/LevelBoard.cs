namespace Veltrane.Game.Activities;

/// <summary>
/// A board on which the player scores by winning map levels: the star board or the gem board. The two work alike, on
/// members of their own in the local copy, the player's entity and the box table.
/// </summary>
public sealed class LevelBoard
{
    public const int Boxes = 3;

    private const int CoinsPerUnit = 100;

    public static readonly LevelBoard Stars = new(ERankingType.STAR);
    public static readonly LevelBoard Gems = new(ERankingType.GEM);

    private LevelBoard(ERankingType kind) => Kind = kind;

    public ERankingType Kind { get; }

    public RankingData List => Copy[Kind];

    /// <summary>The score at which the bar of boxes is full.</summary>
    public int FullBar => IsGems ? 2500 : 200;

    /// <summary>1 once a level has been won with new stars in this run. A reinstalled game learns that from the list.</summary>
    public int WonLevels
    {
        get =>
            List.self_rankinglist.num > 0 ? 1
            : IsGems ? Copy.GemNewStarRankOpenLevelCount
            : Copy.NewStarRankOpenLevelCount;
        set => _ = IsGems ? Copy.GemNewStarRankOpenLevelCount = value : Copy.NewStarRankOpenLevelCount = value;
    }

    /// <summary>The reward for that level has been taken, so the entrance leads to the list.</summary>
    public bool IsUnlocked
    {
        get => IsGems ? Copy.GemStarRankOpenLevelReward : Copy.StarRankOpenLevelReward;
        set => _ = IsGems ? Copy.GemStarRankOpenLevelReward = value : Copy.StarRankOpenLevelReward = value;
    }

    /// <summary>The coins of that reward; 0 until they are drawn.</summary>
    public int FirstGift
    {
        get => IsGems ? Copy.GemFirstGift : Copy.StarFirstGift;
        set => _ = IsGems ? Copy.GemFirstGift = value : Copy.StarFirstGift = value;
    }

    /// <summary>The player has scored since they last looked.</summary>
    public bool HasNews
    {
        get => IsGems ? Copy.GemStarRankAddStar : Copy.StarRankAddStar;
        set => _ = IsGems ? Copy.GemStarRankAddStar = value : Copy.StarRankAddStar = value;
    }

    /// <summary>The score when the window was last opened.</summary>
    public int SeenScore => IsGems ? Copy.GemOpenStarCount : Copy.OpenStarCount;

    public List<int> OpenedBoxes =>
        IsGems ? PlayerDataEntity.Current.GemRankBoxs : PlayerDataEntity.Current.StarRankBoxs;

    private static LocalRankingListDataEntity Copy => RankingController.RankData;

    private bool IsGems => Kind == ERankingType.GEM;

    public static LevelBoard Of(int activityId) => activityId == (int)EGameActivityId.GemRank ? Gems : Stars;

    public int GoalOf(int box) =>
        RankStarsC.GetDataByID(box) is not { } row ? int.MaxValue
        : IsGems ? row.gemNum
        : row.starNum;

    public List<GeneralItemData> RewardOf(int box) =>
        RankStarsC.GetDataByID(box) is not { } row ? []
        : IsGems ? row.GemReward
        : row.StarReward;

    public bool IsDue(int box, int score) => score >= GoalOf(box) && !OpenedBoxes.Contains(box);

    /// <summary>The window shows this score.</summary>
    public void MarkSeen(int score)
    {
        HasNews = false;
        if (IsGems)
            (Copy.GemOpenStarCount, Copy.GemStarInitShow) = (score, true);
        else
            (Copy.OpenStarCount, Copy.StarInitShow) = (score, true);
    }

    /// <summary>A map level has been won with new stars.</summary>
    /// <param name="counted">Runs once the list holds the points.</param>
    public void CountWin(int points, Action? counted = null)
    {
        if (Leaderboards.SystemOf(Kind)?.CheckOpen() != true)
        {
            // Nobody joins a run that is over, or they would be paid for a rank that they never played for.
            RankingController.RankingListRequest(Kind);
            return;
        }
        (HasNews, WonLevels) = (true, 1);
        RankingController.AddScore(
            Kind,
            points,
            MapDataEntity.Current.LevelID,
            () => RankingController.RankingListRequest(Kind, counted)
        );
    }

    /// <summary>The tap on the entrance: the list, or else the first level's reward, or else the call to play one.</summary>
    public void Enter(BaseGameActivitySystem activity, string startPrompt)
    {
        HasNews = false;
        activity.UpdateRed();
        if (IsUnlocked)
            OpenList(activity);
        else if (WonLevels == 1)
            OpenPanelMangr.OpenUIWindow(nameof(RankLevelRewardPanel), activity.ActivityId);
        else
            OpenPanelMangr.OpenUIWindow(startPrompt, activity.ActivityId);
    }

    public void OpenList(BaseGameActivitySystem activity) =>
        Leaderboards.Open(Kind, activity.FGameActivityData.activityPanelName);

    /// <summary>The coins of the first level's reward, which stay as they were drawn.</summary>
    public int DrawFirstGift()
    {
        if (FirstGift == 0)
        {
            var range = ConstConfig.mData.rankLevelReward.Split(',').Select(int.Parse).ToList();
            FirstGift = CoinsPerUnit * Rng.Range(range[0], range[1]);
        }
        return FirstGift;
    }

    /// <summary>Opens a box, and owes what it holds.</summary>
    public OwedRewards TakeBox(int box)
    {
        OpenedBoxes.Add(box);
        TGATrackManager.AddKeyEvent("rank_process_get", "rank_process_get", box);
        return OwedRewards.Owe(RewardOf(box));
    }

    /// <summary>For the end of the run: the gift for the first level, and the boxes that the score has reached.</summary>
    public IEnumerable<OwedRewards> ClaimReached()
    {
        if (!IsUnlocked && WonLevels == 1)
        {
            IsUnlocked = true;
            yield return OwedRewards.Owe(new GeneralItemData(commonRewardType.coin, DrawFirstGift()));
        }
        var score = Math.Max(SeenScore, List.self_rankinglist.num);
        foreach (var box in Enumerable.Range(1, Boxes).Where(box => IsDue(box, score)))
            yield return TakeBox(box);
    }
}
