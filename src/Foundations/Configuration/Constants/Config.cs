namespace Veltrane.Game.Configuration;

/// <summary>The few client tunables that are fixed in code. It lives in the first scene for the whole process.</summary>
public sealed class Config : Singleton<Config>
{
    /// <summary>The map level above which limited offers come in daily groups.</summary>
    public const int ActivityOpen200 = 200;

    /// <summary>The coins given for a new player's first Facebook login.</summary>
    public const int FBNewUserRewardCoinNumber = 3000;

    /// <summary>Levels up to this one start without the level start panel.</summary>
    public int openStartItemLevel = 8;

    /// <summary>What the adverts pretend to be in the editor.</summary>
    public ETestAdsState mCurTestRvState = ETestAdsState.Non;

    /// <summary>Seconds that an idle pooled object lives.</summary>
    public float PrefabLifeTimer { get; set; } = 30;
}

/// <summary>The simulated states of the advert service.</summary>
public enum ETestAdsState
{
    Non,
    HaveRv,
    HaveInver,
    NoRvHaveInter,
    LoadRvSucceed,
    LoadRvFailed,
}
