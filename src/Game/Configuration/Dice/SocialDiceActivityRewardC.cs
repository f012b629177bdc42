namespace Veltrane.Game.Configuration.Dice;

/// <summary>The reel symbols of the social-dice slot machine.</summary>
public sealed class SocialDiceActivityRewardC : Table<SocialDiceActivityRewardC, FSocialDiceActivityRewardtData>;

/// <summary>One symbol.</summary>
public sealed class FSocialDiceActivityRewardtData : ReelSymbolRow;
