namespace Veltrane.Game.Activities;

/// <summary>The three wheels of a stop on the map, in the order in which they come.</summary>
public enum StopWheel
{
    Free = 1,
    Paid = 2,
    Paid599 = 3,
}

/// <summary>The saved counters of the free and the paid wheels.</summary>
public class TurntableData() : BaseEntity<TurntableData>(GameInterface.TurntableData)
{
    /// <summary>Spins of the free wheel.</summary>
    public int UseTurnableCount
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The UTC stamp at which the made-up winner was drawn; 0 for never.</summary>
    public long LastChangeFakeHeadImageTime
    {
        get;
        set => Update(ref field, value);
    }

    public int LastChangeFakeHeadID
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The stops whose free wheel has been spun.</summary>
    public List<int> MapFreeTurnable
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The stop whose free spin pays more, because a video was watched for it.</summary>
    public int RaisedStop
    {
        get;
        set => Update(ref field, value);
    }

    public List<int> MapPayTurnable
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public List<int> MapPayTurnable599
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>Spins left on the stops' cheaper paid wheel.</summary>
    public int PayTurnableSurplusCount
    {
        get;
        set => Update(ref field, value);
    }

    public int UsePayTurnableCount
    {
        get;
        set => Update(ref field, value);
    }

    public int PayTurnableBuyState
    {
        get;
        set => Update(ref field, value);
    }

    public int PayTurnableBuyState599
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Spins left on the two wheels of the offer, which share them.</summary>
    public int PayTurnableSurplusCount599
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Spins left on the stops' dearer paid wheel.</summary>
    public int PayTurnableSurplusCount1
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Spins made on the two dearer wheels together.</summary>
    public int UsePayTurnableCount599
    {
        get;
        set => Update(ref field, value);
    }

    public bool Turntable599Open
    {
        get;
        set => Update(ref field, value);
    }

    public DateTime Turntable599OpenTime
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The offer's cheaper wheel has been spun, so its window opens on the dearer one.</summary>
    public bool PayTurnableIsBuy
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Notes that a stop's wheel was spun or passed over. With the last that is due, the stop is finished.</summary>
    public void AddMapIndex(int mapInex, StopWheel isFree)
    {
        var stops = isFree switch
        {
            StopWheel.Free => MapFreeTurnable,
            StopWheel.Paid => MapPayTurnable,
            _ => MapPayTurnable599,
        };
        if (stops.Contains(mapInex))
            return;
        stops.Add(mapInex);
        SetChange();

        var isPaidDue =
            FunctionOpenManager.Instance.GetIsOpenFunction(FunctionOpenID.PayTurntable)
            && !(MapPayTurnable.Contains(mapInex) && MapPayTurnable599.Contains(mapInex));
        if (MapFreeTurnable.Contains(mapInex) && !isPaidDue)
            MapDataEntity.Current.OpenMiniGame = [.. MapDataEntity.Current.OpenMiniGame, mapInex];
    }
}
