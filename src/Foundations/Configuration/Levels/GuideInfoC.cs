namespace Veltrane.Game.Configuration;

/// <summary>The tutorial's guides.</summary>
[Form("guideForm")]
public sealed class GuideInfoC : Table<GuideInfoC, GuideData>
{
    public static Dictionary<int, GuideData> Datas => Infos;
}

/// <summary>One guide.</summary>
public sealed class GuideData
{
    public int id;

    /// <summary>The first step, a row of <see cref="GuideLibrary"/>.</summary>
    public int firstID;

    /// <summary>1 when the hint waits for the home pop-up queue.</summary>
    public int isWindowTaskStop;
}
