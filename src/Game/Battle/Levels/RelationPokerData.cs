namespace Veltrane.Game.Battle;

/// <summary>A rope between two cards, as the editor draws it.</summary>
public class RelationPokerData
{
    public int nFirstCardId;
    public int nSecondCardId;

    /// <summary>Whether both name the same two cards, in either order.</summary>
    public bool EqualRelationPokerData(RelationPokerData other) =>
        (nFirstCardId, nSecondCardId) == (other.nFirstCardId, other.nSecondCardId)
        || (nFirstCardId, nSecondCardId) == (other.nSecondCardId, other.nFirstCardId);
}
