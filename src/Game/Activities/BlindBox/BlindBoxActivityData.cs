namespace Veltrane.Game.Activities.BlindBox;

/// <summary>The progress through the series of blind boxes.</summary>
public class BlindBoxActivityData() : FloorActivityData(firstFloor: 1)
{
    public List<bool> CollectComplete = [];

    /// <summary>The draw's two counters for each floor.</summary>
    public List<int> ExtraceCount = [],
        MustHitCount = [];

    /// <summary>Which floors have all their dolls.</summary>
    public Dictionary<int, bool> GatherTogether = [];
    public bool isPlayed;

    /// <summary>For each floor, the item of every doll drawn with the grade of its first drawing.</summary>
    public Dictionary<int, List<GeneralItemData>> HowGet = [];

    /// <summary>The floors whose grand prize has been shown off.</summary>
    public List<int> isFly = [];

    public override void RestData()
    {
        base.RestData();
        (CollectComplete, isPlayed) = ([.. new bool[BlindBoxActivitySystem.Floors]], false);
        ClearFloors();
    }

    public void ClearFloors()
    {
        ExtraceCount = [];
        MustHitCount = [];
        GatherTogether = [];
        HowGet = [];
        isFly = [];
    }

    public override void AddActivityData(ActivityEntity entity) => entity.BlindBoxActivityData = this;
}
