using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.Challenge;

/// <summary>The <c>specialParam</c> of a challenge.</summary>
public sealed class ChallengeData
{
    public int ChallengeInfoId;
}

/// <summary>A win that the map has yet to show.</summary>
/// <param name="StarsBefore">What the stage had when the player left the map.</param>
public readonly record struct StageWin(int Point, int StarsBefore);

/// <summary>A challenge: chapters of stages with tasks, along a trail with boxes of prizes.</summary>
[Activity(EGameActivitType.ChallengeTask)]
[Activity(EGameActivitType.ChallengeNormal)]
public sealed class ChallengeActivitySystem : AdventureSystem<ChallengeActivityData, ChallengeData>
{
    private static readonly ActivityTheme[] Themes =
    [
        new("CHALLENGE_JUNGLE_NAME", "ActivityChallenge/entrance1", Tone.Green)
        {
            PitchKey = "CHALLENGE_JUNGLE_PITCH",
            Music = "bgm_challengeJungle",
        },
        new("CHALLENGE_FROST_NAME", "ActivityChallenge/entrance2", Tone.Blue)
        {
            PitchKey = "CHALLENGE_FROST_PITCH",
            Music = "bgm_challengeFrost",
        },
    ];

    /// <summary>The point on which the cursor stands, which is also the stage that is played.</summary>
    public int AnchorIndex { get; set; }

    public StageWin? UnshownWin { get; set; }

    public ChallengeInfoData ChallengeInfoData => ChallengeInfoC.GetDataById(Param.ChallengeInfoId)!;

    public override ActivityTheme Theme => Themes[(ChallengeInfoData.themeType - 1) % Themes.Length];

    public override string LevelBackground => ChallengeInfoData.sceneBk;

    public override int StageNumber =>
        Record!.Chapter * ChallengeNormalGameMode.StagesInAChapter + ChallengeTrail.StageOrdinal(AnchorIndex) + 1;

    public override int StageStars => Record!.StageStar.GetValueOrDefault(AnchorIndex);

    public bool HasNextChapter => Record!.Chapter < ChallengeChapterInfoC.GetMaxStages(Param.ChallengeInfoId) - 1;

    protected override EGameMode Mode => (EGameMode)ChallengeInfoData.gameMode;

    public static List<GeneralItemData> RewardsAt(int point) =>
        ChallengeRewardC
            .GetDataById(ChallengeTrail.BoxOrdinal(point))
            ?.Reward.ConvertAll(entry => new GeneralItemData(entry.id, entry.count))
        ?? [];

    /// <summary>The id of the level that a stage of the current chapter plays.</summary>
    public int LevelAt(int point) =>
        StagesOf(ChallengeInfoData, Record!.Chapter)![ChallengeTrail.StageOrdinal(point)].Value;

    public bool IsClaimed(int point) => Record!.RewardStat.ContainsKey(point);

    /// <summary>Records a win on the cursor's stage, keeping the best stars.</summary>
    public void NextStage(int starCount)
    {
        UnshownWin ??= new(AnchorIndex, StageStars);
        Pass(AnchorIndex, Math.Max(starCount, StageStars));
    }

    /// <summary>Claims a box and opens the point after it. Null when it has been claimed before.</summary>
    public OwedRewards? OpenBox(int point)
    {
        if (!Record!.RewardStat.TryAdd(point, true))
            return null;
        Pass(point, Record.StageStar.GetValueOrDefault(point - 1));
        var rewards = RewardsAt(point);
        ReportBox(point, rewards);
        return OwedRewards.Owe(rewards);
    }

    public void OpenNextChapter()
    {
        Record!.ClearData();
        Record.Chapter++;
        Record.SetChange();
        AnchorIndex = 0;
    }

    /// <summary>The last win may have opened a box to which the cursor has not walked yet.</summary>
    protected override IEnumerable<OwedRewards> ClaimReached()
    {
        while (
            Record!.OpenStageIndex is <= ChallengeTrail.Last and var point
            && ChallengeTrail.TypeAt(point) != EPointType.Stage
            && OpenBox(point) is { } prize
        )
            yield return prize;
    }

    protected override bool Fits(ChallengeActivityData record) =>
        record is { Chapter: >= 0, OpenStageIndex: >= 0 }
        && record.Chapter < ChallengeChapterInfoC.GetMaxStages(Param.ChallengeInfoId);

    protected override bool IsUsable(ChallengeData param) =>
        ChallengeInfoC.GetDataById(param.ChallengeInfoId) is { themeType: > 0 } info
        && Enumerable
            .Range(0, Math.Max(1, ChallengeChapterInfoC.GetMaxStages(info.id)))
            .All(chapter => StagesOf(info, chapter)?.Count >= ChallengeNormalGameMode.StagesInAChapter);

    protected override void StartRun(ChallengeActivityData record) => (AnchorIndex, UnshownWin) = (0, null);

    protected override void OnOwnResult(LevelResult result)
    {
        if (result is { IsWin: true, Stars: > 0 } && IsOnShow)
            NextStage(result.Stars);
    }

    private static List<IntClass>? StagesOf(ChallengeInfoData info, int chapter) =>
        ChallengeChapterInfoC.GetStagesInfoById($"{info.themeType}{chapter + 1}");

    private static void ReportBox(int point, List<GeneralItemData> rewards)
    {
        foreach (var reward in rewards)
        {
            if (reward.Id == (int)commonRewardType.vipValue)
                TGATrackManager.AddKeyEvent("add_vip", "add_vip_type", "challenge", "vip_get_number", reward.Num);
            TGATrackManager.ItemChangeDot(reward.Id, reward.Num, Item_position.challengeMap);
        }
        TGATrackManager.TGATrackEvent(
            ETGAEvent.challenge_reward,
            new() { ["challenge_type"] = ChallengeTrail.BoxOrdinal(point) }
        );
        TGATrackManager.AddCoinEvent(
            "challenge_stage",
            rewards.FindLast(reward => reward.Id == (int)commonRewardType.coin)?.Num ?? 0
        );
    }

    private void Pass(int point, int stars)
    {
        if (!Record!.StageStar.ContainsKey(point))
            Record.OpenStageIndex++;
        Record.StageStar[point] = stars;
        Record.SetChange();
    }
}
