namespace Veltrane.Game.Data;

/// <summary>Star rewards by stage and a star count. The stars that the player spends are a balance.</summary>
public class PlayerStarDataEntity() : BaseEntity<PlayerStarDataEntity>(GameInterface.PlayerStarData)
{
    // The saved format holds both values twice, as field and as property.
    public StageStarDataInfo? _stageStarDataInfo;
    public int _starCount;

    public StageStarDataInfo? StageStarDataInfo
    {
        get => _stageStarDataInfo;
        set => Assign(ref _stageStarDataInfo, value);
    }

    public int StarCount
    {
        get => _starCount;
        set => Update(ref _starCount, value);
    }

    protected override void OnInit() => StageStarDataInfo ??= new StageStarDataInfo();
}

/// <summary>The star rewards by stage id.</summary>
public class StageStarDataInfo
{
    public Dictionary<int, StarData> mStarDatas = [];
}

/// <summary>Whether one stage's star reward was taken.</summary>
public class StarData
{
    public int stageID;
    public bool isGetReward;
}
