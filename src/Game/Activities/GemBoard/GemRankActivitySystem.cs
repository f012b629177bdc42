using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities.GemBoard;

/// <summary>The gem board. Each new map level holds gems, the more the longer the player's streak of wins.</summary>
[Activity(EGameActivitType.GemRank)]
public sealed class GemRankActivitySystem
    : BaseGameActivitySystem<GemRankActivityData, GetLevelGemInfo>,
        ICardElementCollect,
        INewStarsListener
{
    public const string GemIcon = "ItemIcon/iconItem_1043";

    /// <summary>The cards among which a level's gems are shared at the lowest bet.</summary>
    private const int MarkedCards = 5;

    public static readonly ActivityTheme Look = new("GEM_BOARD_NAME", "GemBoard/entrance", Tone.Purple)
    {
        Poster = "GemBoard/poster",
        PitchKey = "GEM_BOARD_PITCH",
        Music = "bgm_gemBoard",
    };

    /// <summary>The gems of the current level, before the bet.</summary>
    public int GemCount { get; private set; }

    public override ActivityTheme Theme => Look;

    public Item_position CollectSource => Item_position.Gemrankreward;

    int? IElementCollect.CollectBetRow => null;

    bool ICardElementCollect.WarnsOnLeaving => true;

    /// <summary>Gems of a level that outlasts the run reach no board.</summary>
    int? ICardElementCollect.ResultValue =>
        CheckOpen() ? GetBattleDouble() * Param.LevelBaoSi[RankingController.GemLostWin] : 0;

    protected override EGuideID[] Guides => [EGuideID.GemFristGetIntegral];

    public override bool IsHaveRed() => LevelBoard.Gems is { IsUnlocked: true, HasNews: true };

    public override void OpenHomeEntrance()
    {
        if (!CheckOpen())
            base.OpenHomeEntrance();
        else if (Leaderboards.RequireNetwork())
            LevelBoard.Gems.Enter(this, nameof(GemRankStartGamePanel));
    }

    public void OnNewStars(int stars)
    {
        var isCollecting = CardElementCollectSystem.Instance.CurCardElementCollect == this;
        var gems = isCollecting ? GetBattleDouble() * GemCount : 0;
        LevelBoard.Gems.CountWin(gems, Report);

        void Report() =>
            TGATrackManager.AddKeyEvent(
                "rank_streak_win",
                "level_gem",
                gems,
                "rank_gem",
                LevelBoard.Gems.List.self_rankinglist.num
            );
    }

    bool IElementCollect.EnterLevel(int levelId)
    {
        if (GameDataCenter.GameMode != EGameMode.Normal)
            return false;
        GemCount = Param.LevelBaoSi[GameActivitySystemManager.GetContinuousWinCount(EGameActivitType.GemRank)];
        return MapLevelController.Instance.GetStarsToBeat(levelId) == 0;
    }

    int ICardElementCollect.GetCurrentLevelNeedCollectedNum() => MarkedCards;

    int ICardElementCollect.GetCollectValue(int planned) => GemCount / MarkedCards;

    int IElementCollect.GetLastAllCollectedNum() => GemCount;

    int IElementCollect.GetGameWinCollectNum() => GemCount;

    /// <summary>The gems are no balance: they go to the board with the level's stars.</summary>
    void IElementCollect.GameWin(int matchingLevelId, int collectNum) =>
        CollectRules.MarkCompleted(Record!.completeLevelID, matchingLevelId);

    protected override IEnumerable<OwedRewards> ClaimReached() => LevelBoard.Gems.ClaimReached();

    protected override bool IsUsable(GetLevelGemInfo param) => param.LevelBaoSi.Count > IWinStreakRecord.Longest;
}

/// <summary>The gem board's settings.</summary>
public sealed class GetLevelGemInfo
{
    /// <summary>The gems of a level, by the streak from 0 to 5.</summary>
    public List<int> LevelBaoSi = [];
}
