namespace Veltrane.Game.Home;

/// <summary>
/// Which stretch of the map the timed gift is gathered from. The first gift of a new chapter still belongs to the
/// stretch before.
/// </summary>
public static class MapCollection
{
    private const int SecondChapter = 2;

    /// <summary>The fish bowl of the first stretch, as against the glass jar of the later ones.</summary>
    public static bool HasFirstLook =>
        (!MapCollectC.IsLand(Level) || Player.CollectLastReward) && Player.CollectReward is [] or [.., SecondChapter];

    public static FMapCollectData Row
    {
        get
        {
            var rows = MapCollectC.GetDataList();
            var row = rows.Find(stretch => stretch.collectEndLevel >= Level) ?? rows[^1];
            var lingers = Player.CollectLastReward && Player.CollectReward is [.., SecondChapter];
            return lingers ? rows.Find(stretch => stretch.id == row.id - 1) ?? row : row;
        }
    }

    private static int Level => MapDataEntity.Current.LevelID;

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    /// <summary>A map prop's name in the player's language.</summary>
    public static string NameOfProp(int itemId) =>
        ItemInfoC.GetDataByID(itemId) is { } row ? StrUtil.GetText(row.nameKey) : "";
}
