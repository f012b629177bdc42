namespace Veltrane.Game.Map;

/// <summary>What stands at a position of the map.</summary>
public enum MapPositionType
{
    NULL = 0,

    /// <summary>A stop with reward shells.</summary>
    Reward = 1,

    /// <summary>A stop with a wheel.</summary>
    MiniGame = 2,
    Level = 3,
}

/// <summary>One position of the map. The model, the chapter view and the position's node share the one object.</summary>
public sealed class MapPositionInfo
{
    /// <summary>The place within the chapter, from 1.</summary>
    public int posIndex;
    public int chapter;

    /// <summary>For a stop, the level just before it.</summary>
    public int levelId;
    public MapPositionType posType;

    /// <summary>The level before a stop; 0 for a level.</summary>
    public int previousLevelId;

    /// <summary>The place across the whole map, from 1.</summary>
    public int levelIndex;

    /// <summary>The stars that the map showed last, so that a gain can be told from them.</summary>
    public int starCount;

    /// <summary>1 inside a blue band of levels, else 0.</summary>
    public int stageType;

    public bool IsLevel() => posType == MapPositionType.Level;
}

/// <summary>The nearest reward ahead of a position, as the start panels announce it.</summary>
public sealed class NextRewardInfo
{
    /// <summary>Where the reward stands; null for a collect prop.</summary>
    public MapPositionInfo? info;
    public bool IsBox;

    /// <summary>How far ahead it is: 1 for the very next, 0 when nothing was found.</summary>
    public int count;

    /// <summary>The reward is a collect prop.</summary>
    public bool IsBiological;
    public string biologicalIcon = "";
}
