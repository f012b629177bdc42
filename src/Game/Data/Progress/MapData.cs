namespace Veltrane.Game.Data;

/// <summary>How the plays of one level went, which decides the deals that it gets next.</summary>
public class MapData
{
    /// <summary>The stars of each finished play; 0 for a loss.</summary>
    public List<int> StartNum { get; set; } = [];

    /// <summary>The templates already dealt, by difficulty.</summary>
    public Dictionary<int, List<int>> DifficultyTemplate { get; set; } = [];

    /// <summary>Below 1 until the level is won.</summary>
    public int FirstCompleteDifficulty { get; set; }

    /// <summary>Empty, or the difficulty last lost at and the number of losses in a row there.</summary>
    public List<int> LastFailedTemplateDifficulty { get; set; } = [];

    public int PlayCount { get; set; }
}
