namespace Veltrane.Game.Configuration;

/// <summary>The steps of the tutorial's guides.</summary>
[Form("guideLibraryForm")]
public sealed class GuideLibrary : Table<GuideLibrary, GuideLibraryData>;

/// <summary>One step of a guide.</summary>
public sealed class GuideLibraryData
{
    public int id;

    /// <summary>The text key.</summary>
    public string language = "";

    /// <summary>The following step; -1 for none.</summary>
    public int nextID;
    public int showType;
    public bool weak;

    /// <summary>Seconds before the step's target is shown.</summary>
    public float dailyTime;
}
