using Veltrane.Game.Battle;

namespace Veltrane.Game.Progression.Collections;

/// <summary>The master collection, which counts the cards cleared of each suit.</summary>
// Pending: master collection
public static class MasterCollectionMargr
{
    public static void ChageAddCollectionCount(EPokerSuit suit, int count) { }
}
