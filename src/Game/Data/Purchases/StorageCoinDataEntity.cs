namespace Veltrane.Game.Data;

/// <summary>The coins in the piggy bank.</summary>
public class StorageCoinDataEntity() : BaseEntity<StorageCoinDataEntity>(GameInterface.StorageCoin)
{
    /// <summary>The activity that the piggy bank is bound to.</summary>
    public int StorageBingingActivityId
    {
        get;
        set => Assign(ref field, value);
    }

    public int StorageCoinCount
    {
        get;
        set
        {
            if (Update(ref field, value))
                DebugEx.Log("set StorageCoinCount {0}", value);
        }
    }

    public int IsFull { get; set; }

    public void RestData() => StorageCoinCount = StorageBingingActivityId = IsFull = 0;
}
