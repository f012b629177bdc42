namespace Veltrane.Game.Configuration;

/// <summary>Holds the player's segment as the game server gave it at login. It is not a table.</summary>
public static class RfmConfigC
{
    public static RfmConfig Config { get; set; } = new();
}

/// <summary>The coupon, offer level, piggy bank and advert audience that the server picked for a player.</summary>
public sealed class RfmConfig
{
    public int couponId;
    public int isSubscribed;
    public int level;
    public int piggyLevel;
    public int adUserType;
}
