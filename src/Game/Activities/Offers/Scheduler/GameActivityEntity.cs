namespace Veltrane.Game.Activities.Offers;

/// <summary>Which offers are open or frozen, and what has been bought in them. Times are the server's, in the local zone.</summary>
public class GameActivityEntity() : BaseEntity<GameActivityEntity>(GameInterface.GameActivity)
{
    /// <summary>The bracket of levels in which <see cref="BigDayCount"/> last started over.</summary>
    public int CleanBigDayCount;

    /// <summary>Login days since the last purchase of a player who has paid.</summary>
    public int DayNotBuyCount;

    /// <summary>In the order of their opening.</summary>
    public List<OpenActivityInfo> ActivityInfos
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public List<CloseActivityInfo> CloseActivityInfos
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>By offer: how often its panel was shown since the last purchase in it.</summary>
    public Dictionary<int, int> OpenCount
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The group of limited offers whose turn it is today.</summary>
    public int DayOpenActivityGroup
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>1 once today's group has opened an offer.</summary>
    public int IsDayOpenActivityGroup
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The offer of each verified purchase.</summary>
    public List<int> BuyFinishActivity
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>1 once the big coin pack has opened today.</summary>
    public int BuyBigGold
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>Login days in the current bracket of levels.</summary>
    public int BigDayCount
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>The kinds of pop-up that have had a turn on the home screen, the latest last.</summary>
    public List<int> PopupTurns
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public void AddBuyFinishActivity(int id)
    {
        BuyFinishActivity.Add(id);
        SetChange();
    }
}
