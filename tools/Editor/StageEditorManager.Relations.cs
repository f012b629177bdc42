/*
 * Keeps related cards in RelationDic, with an entry for each direction, and turns them into the
 * single records that a level file holds. The methods that take cards check that these lie on the
 * field, change the dictionary and then notify the editor's observers, while those ending in Data
 * change the dictionary alone. When cards are renumbered, FollowNumbers rebuilds the dictionary
 * and has the relations loaded anew.
 */
namespace Veltrane.Editor;

// Relations: pairs of field cards, of any layers, that the level file lists by their numbers.
public sealed partial class StageEditorManager
{
    /// <summary>Each pair, both ways round.</summary>
    public OrderedDictionary<int, int> RelationDic { get; private set; } = [];

    /// <summary>Relates the first two cards of the selection.</summary>
    public void RelationPukeGameObject(IEnumerable<Node> selection)
    {
        if (GetPukeDataByObj(selection) is [var first, var second, ..])
            RelationPuke(first, second);
        else
            DebugEx.Log(Messages.NeedsTwoCards);
    }

    public void RelationPuke(StageEditorTempPoker pukeA, StageEditorTempPoker pukeB)
    {
        if (!CanBeRelated(pukeA) || !CanBeRelated(pukeB))
            return;
        RelationPukeData(pukeA.CardIndexID, pukeB.CardIndexID);
        NotificationManager.NSendMessage_Editor(
            Identifier.RelationPoker,
            new EditorRelationPukeParameter(pukeA, pukeB)
        );
    }

    /// <summary>An earlier partner keeps its own entry.</summary>
    public void RelationPukeData(int nCardId, int nRelationCardId)
    {
        if (nCardId == nRelationCardId)
            DebugEx.Log(Messages.RelatedToItself.With(nCardId));
        else
            (RelationDic[nCardId], RelationDic[nRelationCardId]) = (nRelationCardId, nCardId);
    }

    public void UnRelationPuke(IEnumerable<Node> selection)
    {
        if (GetPukeDataByObj(selection) is [var first, ..])
            UnRelationPukeStageEditorTempPoker(first);
        else
            DebugEx.Log(Messages.NothingSelected);
    }

    public void UnRelationPukeStageEditorTempPoker(StageEditorTempPoker? puke)
    {
        if (!puke.IsAlive())
            DebugEx.LogError("UnRelationPuke puke == null");
        else if (CanBeRelated(puke))
        {
            UnRelationPukeData(puke.CardIndexID);
            NotificationManager.NSendMessage_Editor(
                Identifier.UnrelationPoker,
                new EditorUnRelationPukeParameter(puke)
            );
        }
    }

    public void UnRelationPukeData(int nCardId)
    {
        RelationDic.Remove(nCardId);
        // Values come in the order of the entries, so the position of the first one that points to
        // the card also serves as the index for RemoveAt.
        if (RelationDic.Values.ToList().IndexOf(nCardId) is >= 0 and var index)
            RelationDic.RemoveAt(index);
    }

    /// <summary>Each pair once, with the card that was stored first.</summary>
    public List<RelationPokerData> GetRelationPoker()
    {
        List<RelationPokerData> pairs = [];
        foreach (var (first, second) in RelationDic)
        {
            // From 5-7 and 7-5 the first entry makes a pair. The second is skipped, because a pair
            // already starts with its partner, 5.
            if (!pairs.Exists(pair => pair.nFirstCardId == second))
                pairs.Add(new() { nFirstCardId = first, nSecondCardId = second });
        }
        return pairs;
    }

    private static bool CanBeRelated(StageEditorTempPoker card)
    {
        if (!card.IsOnField)
            DebugEx.Log(Messages.DealCardRelated);
        return card.IsOnField;
    }

    /// <summary>Moves each pair with its cards' numbers, and drops that of a card that has gone.</summary>
    private void FollowNumbers(Dictionary<int, int?> changes)
    {
        // A new dictionary is filled from the old one, because renaming in place could overwrite
        // an entry that is still to be read, as when 5 becomes 6 and 6 becomes 7.
        var before = RelationDic;
        RelationDic = [];
        foreach (var (first, second) in before)
        {
            // A number that is not in the changes stays as it is, and one that maps to null is
            // gone. If 5 becomes 6, then 5-8 and 8-5 become 6-8 and 8-6. If 5 maps to null,
            // neither entry passes the pattern.
            if (
                (changes.GetValueOrDefault(first, first), changes.GetValueOrDefault(second, second)) is
                ({ } one, { } other)
            )
                RelationDic[one] = other;
        }
        Relations.Clear();
        PukeContentManager.LoadRelationPoker(GetRelationPoker());
    }
}
