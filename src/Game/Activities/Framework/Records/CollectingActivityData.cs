namespace Veltrane.Game.Activities;

/// <summary>The record of an activity whose tokens are earned in levels.</summary>
public abstract class CollectingActivityData : BaseActivityData
{
    /// <summary>The tokens earned in this run.</summary>
    public int collectNum;

    /// <summary>The levels won in this run, each once.</summary>
    public List<int> completeLevelID = [];

    public override void RestData()
    {
        base.RestData();
        (collectNum, completeLevelID) = (0, []);
    }
}
