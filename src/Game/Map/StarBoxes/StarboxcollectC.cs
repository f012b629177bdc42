namespace Veltrane.Game.Map;

/// <summary>The map props that lie in star boxes, by the number of the box from 1. Most boxes have none.</summary>
[Form("starboxcollect")]
public sealed class StarboxcollectC : Table<StarboxcollectC, StarboxcollectInfo>
{
    public static StarboxcollectInfo? GetDataById(int id) => GetDataByID(id);

    protected override string MissMessage(int id) => $"请查看 <StarboxcollectInfo> 表数据。{id}";
}

/// <summary>The prop of one box.</summary>
public sealed class StarboxcollectInfo
{
    public int id;
    public int item;
}
