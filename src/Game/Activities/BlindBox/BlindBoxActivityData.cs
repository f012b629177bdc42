namespace Veltrane.Game.Activities.BlindBox;

/// <summary>The progress through the series of blind boxes.</summary>
public class BlindBoxActivityData() : FloorActivityData(firstFloor: 1)
{
    private const int Floors = 5;

    public List<bool> CollectComplete = [];

    /// <summary>The draw's two counters for each floor.</summary>
    public List<int> ExtraceCount = [],
        MustHitCount = [];

    /// <summary>Which floors have all their dolls.</summary>
    public Dictionary<int, bool> GatherTogether = [];
    public bool isPlayed;

    /// <summary>The rewards gathered on each floor.</summary>
    public Dictionary<int, List<GeneralItemData>> HowGet = [];

    /// <summary>The floors whose rewards have flown to the player.</summary>
    public List<int> isFly = [];

    public override void RestData()
    {
        base.RestData();
        (CollectComplete, isPlayed) = ([.. new bool[Floors]], false);
        (ExtraceCount, MustHitCount, GatherTogether, HowGet, isFly) = ([], [], [], [], []);
    }

    public override void AddActivityData(ActivityEntity entity) => entity.BlindBoxActivityData = this;
}
