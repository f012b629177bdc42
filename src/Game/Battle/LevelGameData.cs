namespace Veltrane.Game.Battle;

/// <summary>A level file.</summary>
// Pending: battle (the other members)
public class LevelGameData
{
    public string? LevelID;
}
