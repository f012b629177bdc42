/*
 * Adds one flag to the league progress, cleared together with the base's state, and hands itself
 * to the activity entity.
 */
namespace Veltrane.Game.Activities.RankWheel;

/// <summary>The progress at the rank wheel.</summary>
public class TurntableRankActivityData : LeagueActivityData
{
    public bool first;

    public override void RestData()
    {
        base.RestData();
        first = false;
    }

    public override void AddActivityData(ActivityEntity entity) => entity.TurntableRankActivityData = this;
}
