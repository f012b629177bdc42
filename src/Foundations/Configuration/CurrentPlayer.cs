namespace Veltrane.Game.Configuration;

/// <summary>All that the foundations know of the player: their one tie to the rest of the game.</summary>
public static class CurrentPlayer
{
    /// <summary>Set at the launch. Until then the player is a new one.</summary>
    public static PlayerFacts Facts { private get; set; } = new();

    public static SystemLanguage Language => Facts.Language;
    public static bool IsSoundOn => Facts.IsSoundOn;
    public static bool IsMusicOn => Facts.IsMusicOn;
    public static int BetLevel => Facts.BetLevel;
    public static int MapLevel => Facts.MapLevel;
    public static int Coins => Facts.Coins;
    public static bool UsesNewPassTable => Facts.UsesNewPassTable;
    public static int CollectionType => Facts.CollectionType;
    public static string PriceRegion => Facts.PriceRegion;

    public static bool HasFinishedGuide(int guideId) => Facts.HasFinishedGuide(guideId);
}

/// <summary>The answers behind <see cref="CurrentPlayer"/>, as they are for someone without a save.</summary>
public class PlayerFacts
{
    public virtual SystemLanguage Language => SystemLanguage.English;
    public virtual bool IsSoundOn => true;
    public virtual bool IsMusicOn => true;
    public virtual int BetLevel => 1;
    public virtual int MapLevel => 1;
    public virtual int Coins => 0;
    public virtual bool UsesNewPassTable => false;
    public virtual int CollectionType => 0;
    public virtual string PriceRegion => "";

    public virtual bool HasFinishedGuide(int guideId) => false;
}
