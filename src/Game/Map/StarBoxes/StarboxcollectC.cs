namespace Veltrane.Game.Map;

/// <summary>The collectible that each star box shows.</summary>
[Form("starboxcollect")]
public sealed class StarboxcollectC : Table<StarboxcollectC, StarboxcollectInfo>
{
    public static StarboxcollectInfo? GetDataById(int id) => GetDataByID(id);

    protected override string MissMessage(int id) => $"请查看 <StarboxcollectInfo> 表数据。{id}";
}

/// <summary>The item of one box.</summary>
public sealed class StarboxcollectInfo
{
    public int id;
    public int item;
}
