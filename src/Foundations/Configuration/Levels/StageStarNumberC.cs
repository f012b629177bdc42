namespace Veltrane.Game.Configuration;

/// <summary>The stars needed to open each level of the home star box.</summary>
[Form("starNumber")]
public sealed class StageStarNumberC : Table<StageStarNumberC, StageStarNumberData>
{
    private const int DefaultStars = 20;

    /// <summary>Box levels past the table all need the same number of stars.</summary>
    public static new StageStarNumberData GetDataByID(int id) =>
        Infos.GetValueOrDefault(id) ?? new() { id = DefaultStars, starNumber = DefaultStars };
}

/// <summary>One level of the star box.</summary>
public sealed class StageStarNumberData
{
    public int id;
    public int starNumber;
}
