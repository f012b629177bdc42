namespace Veltrane.Game.Activities.SocialDice;

/// <summary>The reel symbols of the social-dice slot machine.</summary>
[Form("SocialDiceActivityReward")]
public sealed class SocialDiceActivityRewardC : Table<SocialDiceActivityRewardC, FSocialDiceActivityRewardtData>;

/// <summary>One symbol.</summary>
public sealed class FSocialDiceActivityRewardtData : ReelSymbolRow, IReelSymbol
{
    public static ReelStrip Strip =>
        new(SocialDiceActivityRewardC.GetDataList(), SocialDiceActivitySystem.Atlas, Spacing: 1.8f);
}
