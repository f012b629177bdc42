using Newtonsoft.Json;

namespace Veltrane.Game.Data;

/// <summary>Where the player is in the seven-day sign-in cycle.</summary>
public class DailySignInDataEntity() : BaseEntity<DailySignInDataEntity>(GameInterface.DailySignInData)
{
    private const int DaysInCycle = 7;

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

    /// <summary>Signs in for one day.</summary>
    public void SetSignInData()
    {
        if (++SignInCount >= DaysInCycle)
            ResetDailySignInData();
    }

    public void ResetDailySignInData()
    {
        SignInCount = 0;
        DailyResetSiginCount++;
        SignInLevelId = MapDataEntity.Current.LevelID;
    }

    public void SaveDailySiginInData() => SetChange();
}
