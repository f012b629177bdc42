using Newtonsoft.Json;

namespace Veltrane.Game.Data;

/// <summary>The perks that the player holds, by type. Times are the server's, in the local zone.</summary>
public class TalentDataEntity() : BaseEntity<TalentDataEntity>(GameInterface.Talent)
{
    /// <summary>Never taken from a save: the store reports the subscriptions anew at each start.</summary>
    public Dictionary<int, TalentInfo> SubscriptionTalent
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>Levels started on the running free ticket.</summary>
    public int StartGameCount
    {
        get;
        set => Update(ref field, value);
    }

    public Dictionary<int, TalentInfo> TalentInfos
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The day that the subscription's daily reward is settled up to, kept so that a restart pays nothing.</summary>
    public DateTime? SubscriptionRewardTime
    {
        get;
        set => Update(ref field, value);
    }

    public override BaseEntity? DeserializationData(string stored)
    {
        var decoded = (TalentDataEntity?)base.DeserializationData(stored);
        decoded?.SubscriptionTalent = SubscriptionTalent;
        return decoded;
    }

    /// <summary>A game that is left open overnight has no login on the new day, which would make its reward due.</summary>
    public override void CrossDayLocal()
    {
        TalentController.Instance.CheckGetReward(ETalentType.ETalent3);
        TalentController.Instance.CheckGetReward(ETalentType.ETalent8);
    }
}

/// <summary>A held perk.</summary>
public class TalentInfo : TimedHolding
{
    public int id;
    public int type;

    /// <summary>The time that a timed perk had when it was last extended.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public TimeSpan Length;
    public List<DayReward> DayRewards = [];
}

/// <summary>One day's reward of a perk.</summary>
public class DayReward
{
    /// <summary>The day it belongs to; for a subscription, the day it was last given.</summary>
    public DateTime time;
    public List<GeneralItemData> Rewards = [];
}
