namespace Veltrane.Game.Progression.Collections;

/// <summary>The running collection of one suit. Its times are the server's, in the local zone.</summary>
public class MasterCollectionEntity() : BaseEntity<MasterCollectionEntity>(GameInterface.MasterCollection)
{
    /// <summary>1 once the first collection has started.</summary>
    public int OpenModel
    {
        get;
        set => Assign(ref field, value);
    }

    public int CollectionType
    {
        get;
        set => Assign(ref field, value);
    }

    public int CollectionCount
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>Cards that levels have brought, and that the home button has yet to take in.</summary>
    public int PendingCount
    {
        get;
        set => Assign(ref field, value);
    }

    public DateTime StartCollectionTime
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>The earliest time at which the panel opens by itself again.</summary>
    public DateTime OpenCollectionTime
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>Starts the first collection.</summary>
    public void InitData()
    {
        OpenModel = 1;
        StartNextCollection();
        TGATrackManager.AddKeyEvent("collect_start", "collect_start_type", CollectionType);
    }

    /// <summary>Starts collecting another suit than the present one, from now.</summary>
    public void StartNextCollection()
    {
        var others = MasterCollectionC.CollectionData.Keys.Where(type => type != CollectionType).ToList();
        if (others.Count > 0)
            CollectionType = others[Rng.Range(0, others.Count)];
        CollectionCount = 0;
        StartCollectionTime = OpenCollectionTime = NetTimeTool.Instance.GetLocalNetTime();
    }
}
