using Newtonsoft.Json;

namespace Veltrane.Game.Activities;

/// <summary>The saved progress of one activity. Whoever changes it calls <see cref="SetChange"/>.</summary>
public abstract class BaseActivityData
{
    public int ActivityId;
    public EActivityState State;

    /// <summary>1 once the player has seen the activity's window in this period.</summary>
    public int EntryClick;

    /// <summary>The reward of this run's final rank has been paid.</summary>
    public bool RankRewardPaid;

    /// <summary>Open, kept or hidden: the calendar has not closed its run yet.</summary>
    [JsonIgnore]
    public bool IsInRun => State is not (EActivityState.ENotOpen or EActivityState.EActivityEnd);

    /// <summary>True where one visit counts for all later runs too.</summary>
    protected virtual bool KeepsEntryClick => false;

    /// <summary>Whether a reward is earned and not yet claimed.</summary>
    public virtual bool IsHaveNoGetAward() => false;

    /// <summary>Starts a new period.</summary>
    public virtual void RestData()
    {
        if (!KeepsEntryClick)
            EntryClick = 0;
    }

    /// <summary>Stores this record in its member of the entity.</summary>
    public abstract void AddActivityData(ActivityEntity entity);

    public void SetChange() => ActivityEntity.Current.SetChange();

    /// <summary>Lets guides play again.</summary>
    protected static void ClearGuides(params int[] guides) =>
        Array.ForEach(guides, PlayerGuideDataEntity.Current.ClearDataByID);
}

/// <summary>Where an activity is in its period.</summary>
public enum EActivityState
{
    ENotOpen,
    EActivityOpen,
    EActivityEnd,
    EActivityEndRetain,
    EActivityHide,
}
