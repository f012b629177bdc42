/*
 * Pairs a reward type and its count with the atlas and sprite name of a picture. The constructor
 * looks both names up in one switch, and all four values can be replaced afterwards.
 */
namespace Veltrane.Game.Rewards;

/// <summary>A reward entry that carries its own icon, as the star chest and the level-win cards show it.</summary>
public class CommonRewardData
{
    private const string CommonAtlas = "Common";
    private const string RewardAtlas = "RewardPanel";

    public CommonRewardData(commonRewardType rewardType, float rewardCount)
    {
        this.rewardType = rewardType;
        RewardCount = rewardCount;
        (IconAtlas, IconName) = IconOf(rewardType);
    }

    /// <summary>
    /// Setting this later leaves the icon as the constructor chose it, so IconName and IconAtlas
    /// have to be changed along with it.
    /// </summary>
    public commonRewardType rewardType { get; set; }

    public float RewardCount { get; set; }

    /// <summary>Empty for an item without a picture here, which hides the picture.</summary>
    public string IconName { get; set; }

    public string IconAtlas { get; set; }

    /// <summary>
    /// The grouped types build their sprite name from the enum's number, so a member with the value
    /// 7 would give "jd_7", and renumbering the enum would break the match with the sprites. A type
    /// without a case keeps the reward atlas.
    /// </summary>
    private static (string Atlas, string Name) IconOf(commonRewardType item) =>
        item switch
        {
            commonRewardType.dollar => (CommonAtlas, "USD_icon"),
            commonRewardType.star => (CommonAtlas, "star_icon"),
            commonRewardType.goBackItem => (RewardAtlas, "reward_back"),
            commonRewardType.dice => (RewardAtlas, "reward_dice"),
            commonRewardType.coin => (RewardAtlas, "reward_coin"),
            commonRewardType.life => (RewardAtlas, "reward_life"),
            commonRewardType.bigBossCard
            or commonRewardType.Hurricane
            or commonRewardType.ObstacleEraser
            or commonRewardType.cardAdd1
            or commonRewardType.cardAdd3
            or commonRewardType.addCardItem
            or commonRewardType.masterCard => (RewardAtlas, $"jd_{(int)item}"),
            _ => (RewardAtlas, ""),
        };
}
