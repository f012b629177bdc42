namespace Veltrane.Game.Data;

/// <summary>A record on the device that its owner loads and writes itself, outside the save manager's list.</summary>
public abstract class BaseLocalEntity(GameInterface key) : BaseEntity(key)
{
    public static void SaveToLocal(BaseEntity? entity) => SaveDataManager.Instance.SaveDataEntityToLocal(entity);

    /// <summary>Null when nothing is stored, or nothing that can be read.</summary>
    public static T? LoadLocalData<T>(GameInterface key)
        where T : BaseEntity => SaveDataManager.Instance.GetDataEntityFromLocal<T>(key);

    public override BaseEntity? DeserializationData(string stored) => null;
}
