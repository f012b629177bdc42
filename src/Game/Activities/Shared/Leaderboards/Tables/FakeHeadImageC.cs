namespace Veltrane.Game.Activities;

/// <summary>Names and avatars for players whose own are not at hand.</summary>
[Form("icon_name")]
public sealed class FakeHeadImageC : Table<FakeHeadImageC, FakeHeadImageData>
{
    public static List<FakeHeadImageData> GetData() => GetDataList();

    public static List<FakeHeadImageData> GetFakeHeadImageDataList() => GetDataList();

    /// <summary>An id without a row gets a numbered name and a random avatar.</summary>
    public static new FakeHeadImageData GetDataByID(int id) =>
        Infos.GetValueOrDefault(id)
        ?? new() { id = Infos.Count > 0 ? Rng.Pick(GetDataList()).id : 0, name = $"Player{id}" };
}

/// <summary>An avatar number and a name.</summary>
public sealed class FakeHeadImageData
{
    public int id;
    public string name = "";
}
