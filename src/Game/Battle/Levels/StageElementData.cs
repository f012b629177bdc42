namespace Veltrane.Game.Battle;

/// <summary>Anything that a level file puts on the board.</summary>
public class StageElementData
{
    /// <summary>The drawing layer, from 1 at the bottom. It is worked out on loading; a stored value has no effect.</summary>
    public int SortLayer;
}
