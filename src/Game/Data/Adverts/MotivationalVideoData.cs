namespace Veltrane.Game.Data;

/// <summary>How far the player is on today's ladder of rewarded videos.</summary>
public class MotivationalVideoData() : BaseEntity<MotivationalVideoData>(GameInterface.MotivationalVideoData)
{
    /// <summary>When the rest after the last run of the ladder is over.</summary>
    public DateTime OpenTime
    {
        get;
        set => Assign(ref field, value);
    }

    public int ViewNum
    {
        get;
        set => Update(ref field, value);
    }

    public override void CrossDayLocal() => ViewNum = 0;
}
