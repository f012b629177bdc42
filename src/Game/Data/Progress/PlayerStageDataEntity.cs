using Veltrane.Game.Battle;

namespace Veltrane.Game.Data;

/// <summary>The highest stage, and the number of levels dealt today.</summary>
public class PlayerStageDataEntity() : BaseEntity<PlayerStageDataEntity>(GameInterface.PlayerStageData)
{
    public int MaxStageLevelID
    {
        get;
        set => Update(ref field, value);
    }

    public int CurDayGameCount
    {
        get;
        set => Assign(ref field, value);
    }

    public override void CrossDayLocal() => CurDayGameCount = 0;

    protected override void OnInit()
    {
        // The map record is initialised after this one and has the last word on the level.
        GameDataCenter.GameStageLevelID = MaxStageLevelID;
        GameDataCenter.CurBuyJokerCount = GameDataCenter.CurBuyUndoCound = GameDataCenter.CurBuyAddCardCount = 0;
    }
}
