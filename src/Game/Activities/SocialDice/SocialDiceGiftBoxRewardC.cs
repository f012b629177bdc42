namespace Veltrane.Game.Activities.SocialDice;

/// <summary>The social-dice gift box: the first row is always given, the others are drawn.</summary>
[Form("socialDiceGiftBoxReward")]
public sealed class SocialDiceGiftBoxRewardC : Table<SocialDiceGiftBoxRewardC, FSocialDiceGiftBoxRewardtData>;

/// <summary>A prize with its weight.</summary>
public sealed class FSocialDiceGiftBoxRewardtData
{
    public int id;
    public GeneralItemData Reward = new();
    public int possibility;
}
