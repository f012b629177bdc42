namespace Veltrane.Game.Activities.StartBoxes;

/// <summary>The progress of one card-game-start activity.</summary>
public class CardGameStartActivityData : BaseActivityData
{
    /// <summary>When the free playing time ends, in the server's time.</summary>
    public DateTime RemainingGameTime;
    public List<int> CompleteLevelId = [];

    /// <summary>How often its window opened by itself today.</summary>
    public int EveryAutoViewNum;

    public override void AddActivityData(ActivityEntity entity) => entity.CardGameStartActivityDatas.Add(this);
}
