using Newtonsoft.Json;

namespace Veltrane.Game.Data;

/// <summary>Where the player is in the seven-day sign-in cycle.</summary>
public class DailySignInDataEntity() : BaseEntity<DailySignInDataEntity>(GameInterface.DailySignInData)
{
    private const int DaysInCycle = 7;

    private static readonly TimeSpan Absence = TimeSpan.FromDays(2);

    /// <summary>How often the cycle has started over.</summary>
    public int DailyResetSiginCount
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>Days signed in this cycle.</summary>
    public int SignInCount
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The map level when this cycle started.</summary>
    public int SignInLevelId
    {
        get;
        set => Assign(ref field, value);
    } = 1;

    /// <summary>A gift is due that the player has neither claimed nor declined.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public bool IsDue
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The day whose gift was last claimed or declined.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public DateTime AnsweredOn
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The player has been offered a gift, and told to come back every day.</summary>
    [JsonIgnore]
    public bool HasBegun => AnsweredOn != default;

    /// <summary>The last absence, by the clock. It is negative when that was set back as far.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public TimeSpan LastAbsence
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Days signed in the cycle that it ended, in case that only a wrong clock has done so.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public int FormerSignInCount
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>A new day's start. An absence starts the cycle over, unless only a clock that was wrong for a while made it one.</summary>
    /// <param name="away">The time since the last day's, which is negative when the clock has been set back.</param>
    public void ComeBack(TimeSpan away)
    {
        if (away.Duration() < Absence)
            return;
        // Almost an absence may lie on either side of the days with the wrong clock.
        var isSetRight =
            Math.Sign(away.Ticks) == -Math.Sign(LastAbsence.Ticks) && (LastAbsence + away).Duration() < 2 * Absence;
        LastAbsence = isSetRight ? default : away;
        if (isSetRight && away < TimeSpan.Zero)
            SignInCount = Math.Max(SignInCount, FormerSignInCount);
        else if (!isSetRight && away > TimeSpan.Zero)
        {
            var signedIn = SignInCount;
            ResetDailySignInData();
            FormerSignInCount = signedIn;
        }
    }

    /// <summary>Signs in for one day.</summary>
    public void SetSignInData()
    {
        if (++SignInCount >= DaysInCycle)
            ResetDailySignInData();
    }

    public void ResetDailySignInData()
    {
        (SignInCount, FormerSignInCount) = (0, 0);
        DailyResetSiginCount++;
        SignInLevelId = MapDataEntity.Current.LevelID;
    }

    public void SaveDailySiginInData() => SetChange();
}
