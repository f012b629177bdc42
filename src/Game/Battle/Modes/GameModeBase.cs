namespace Veltrane.Game.Battle.Modes;

/// <summary>How the levels of one mode are entered, paid for and continued.</summary>
// Pending: battle (the other members)
public abstract class GameModeBase
{
    public abstract EGameMode GetGameModeType();

    public virtual Item_position GetItem_positionByGameModule() => Item_position.stage;
}
