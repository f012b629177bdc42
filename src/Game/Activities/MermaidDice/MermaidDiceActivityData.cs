namespace Veltrane.Game.Activities.MermaidDice;

/// <summary>The progress over the mermaid's boards.</summary>
public class MermaidDiceActivityData() : FloorActivityData(firstFloor: 1)
{
    public int level;
    public int curWeight;
    public Dictionary<int, List<int>> cumulativeUnClockIDDic = [];

    /// <summary>Carries over from run to run.</summary>
    public List<int> showBigRewards = [];

    /// <summary>The player has run out of starfish.</summary>
    public bool OutOfResources;

    /// <summary>The UTC stamp at which starfish were last offered.</summary>
    public long OpenBlindBoxBuyTime;

    public override void RestData()
    {
        base.RestData();
        curWeight = 0;
        cumulativeUnClockIDDic = [];
        OutOfResources = false;
        OpenBlindBoxBuyTime = 0;
    }

    public override void AddActivityData(ActivityEntity entity) => entity.MermaidDiceActivityData = this;
}
