using Veltrane.Game.Map;
using Veltrane.Game.Progression.Pass;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Home;

/// <summary>What the timed gift is worth, and where its coins come from.</summary>
/// <param name="Base">A multiple of the current level's entry price.</param>
/// <param name="Extras">From finished challenge chapters, the season pass and the VIP level.</param>
/// <param name="Props">From the props collected on the map.</param>
/// <param name="HasPerk">The perk that adds a half to the base and the extras.</param>
/// <param name="IsDoubled">A video has been watched for this gift.</param>
public readonly record struct TimedCoinGift(int Base, int Extras, int Props, bool HasPerk, bool IsDoubled)
{
    private const float PerkFactor = 1.5f;
    private const int RoundedTo = 100;
    private const int PassRewardId = 1;

    public static TimedCoinGift Current =>
        new(
            (int)MathF.Floor(ConstConfig.mData.timingCoinMultiple * EntryPrice()) / RoundedTo * RoundedTo,
            TimingCoinC.GetDataList().Sum(row => GetCointByTimingId(row.id)),
            PlayerDataEntity.Current.TimeCoinCollectProps.Sum(WorthOfProp),
            TalentController.Instance.CheckTalentContains(ETalentType.ETalent10),
            PlayerDataEntity.Current.GetCoinDouble != 0
        );

    public int VideoBonus => IsDoubled ? WithPerk(Base) + Props : 0;

    public int Total => WithPerk(Base + Extras) + Props + VideoBonus;

    public static int WorthOfProp(int itemId) => PlayerItemManager.GetItemCount(itemId) * ConstConfig.mData.newplant;

    public static int GetCointByTimingId(int timingId)
    {
        if (TimingCoinC.GetDataByID(timingId) is not { specialParameterList: [_, ..] values } row)
            return 0;

        return (TimingCoinC.TimingId)timingId switch
        {
            TimingCoinC.TimingId.TaskChalleng => FinishedChallengeChapters() * row.Whole(0),
            TimingCoinC.TimingId.Pass => PassCheckMangr.CheckRewardIdContanis(PassRewardId) ? row.Whole(0) : 0,
            TimingCoinC.TimingId.Vip => row.Whole(Math.Min(GameVipMangr.vip.VipLevel, values.Count - 1)),
            _ => 0,
        };
    }

    private static int FinishedChallengeChapters() =>
        ChallengeTaskChapterEntity.Current.ChapterDic.Keys.Count(chapter =>
            TaskChallengeChapterSystem.Instance.GetChapterState(chapter) == ChallengeProgress.Complete
        );

    /// <summary>Past the end of the map, the last level's price still holds.</summary>
    private static int EntryPrice() =>
        StageInfoC.GetDataById(Math.Min(MapDataEntity.Current.LevelID, StageInfoC.GetMapLevelCount()))?.PriceForPrizes()
        ?? 0;

    private int WithPerk(int coins) => HasPerk ? (int)(coins * PerkFactor) : coins;
}
