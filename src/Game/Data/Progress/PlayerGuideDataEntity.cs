namespace Veltrane.Game.Data;

/// <summary>The tutorial guides that the player has completed.</summary>
public class PlayerGuideDataEntity() : BaseEntity<PlayerGuideDataEntity>(GameInterface.PlayerGuideData)
{
    public List<int> GuideCompleteList
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>Whether any guide is still to come.</summary>
    public bool IsGuide() => GuideCompleteList.Count < GuideInfoC.GetDataList().Count;

    public bool CheckGuideIdFinish(int id) => GuideCompleteList.Contains(id);

    public void AddCompleteGuideID(int id)
    {
        if (!CheckGuideIdFinish(id))
            GuideCompleteList = [.. GuideCompleteList, id];
    }

    public void ClearData() => GuideCompleteList = [];

    /// <summary>Lets a guide play again.</summary>
    public void ClearDataByID(int id)
    {
        if (GuideCompleteList.Remove(id))
            SetChange();
    }
}
