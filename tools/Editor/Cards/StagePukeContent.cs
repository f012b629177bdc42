namespace Veltrane.Editor;

/// <summary>One layer of the field. It names its cards, and so gives them their numbers.</summary>
/// <param name="renumbered">Told of the cards that have got another number, or with null have gone.</param>
public sealed partial class StagePukeContent(Action<Dictionary<int, int?>> renumbered) : Component
{
    public readonly List<StageEditorTempPoker> content_Objs = [];

    public int LayerIndex { get; private set; }

    public int LayerNumber => LayerIndex + 1;

    public Node obj_Self => Node;

    /// <summary>The cards that are still in the scene.</summary>
    public List<StageEditorTempPoker> Cards => content_Objs.FindAll(card => card.IsAlive());

    public static int SortOrderOf(int layer) =>
        SortOrderDefine.OperationSortOderIndex + SortOrderDefine.OperationCardSortOrderMultiple * layer;

    public void Init(Node parent, float depth, int layerIndex)
    {
        content_Objs.Clear();
        Node.SetParent(parent, keepWorld: false);
        (Node.LocalPosition, LayerIndex) = (new(0, 0, -depth), layerIndex);
    }

    /// <summary>Adds cards, and ties the ropes among them.</summary>
    /// <param name="keepNumbers">The cards of a level keep their numbers; those of a model get new ones.</param>
    public void SetContentObjs(List<CreateCardDataBase> records, bool keepNumbers)
    {
        Dictionary<int, int> numbers = [];
        foreach (var record in keepNumbers ? [.. records.OrderBy(record => record.CardIndexID)] : records)
        {
            var saved = record.CardIndexID;
            if (AddNewPuke(record, CreatNoDataPoker: false, keepNumbers) is { } card)
                numbers.TryAdd(saved, card.CardIndexID);
        }
        foreach (var ids in records.Select(record => record.connectCardIds))
        {
            if (!keepNumbers)
                ids.RemoveAll(id => !numbers.ContainsKey(id));
            for (var i = 0; i < ids.Count; i++)
                ids[i] = numbers.GetValueOrDefault(ids[i], ids[i]);
        }
        ConnectRefresh();
    }

    /// <returns>The new card, or null when the layer is full.</returns>
    public StageEditorTempPoker? AddNewPuke(CreateCardDataBase record, bool CreatNoDataPoker, bool keepNumber = false)
    {
        if (!HasRoomFor(1))
            return null;
        var place = FreePlace(keepNumber ? record.CardIndexID - NumberAt(0) : content_Objs.Count + 1);
        var card = StageEditorTempPoker.Create(NameAt(place), SortOrderOf(LayerNumber));
        var (effect, parameters) =
            record is ISkillRecord
                ? (AdditionalEffectID.Non, "")
                : (record.additionalEffectID, record.additionalEffectParams);
        record.CardIndexID = card.CardIndexID;
        card.Init(
            record,
            pukeArea.TargetArea,
            LayerNumber,
            Node,
            record.Placing().isOpen,
            effect,
            ECardBackID.Nomal,
            parameters
        );
        card.SetPostionAndRotation(
            CreatNoDataPoker,
            content_Objs.Count,
            ((CreateOperationCardData)record).CurTransform
        );
        card.ChangeLayerToResetLocalPositionZ();
        card.UpdateUI();
        content_Objs.Add(card);
        return card;
    }

    /// <summary>Says so in the log when there is not.</summary>
    public bool HasRoomFor(int cards)
    {
        var hasRoom = content_Objs.Count + cards <= StageEditorConfig.MostCardsInALayer;
        if (!hasRoom)
            DebugEx.Log(Messages.LayerFull.With(LayerNumber));
        return hasRoom;
    }

    /// <summary>Ties the cards whose records name each other, and drops the ropes that only one end knows of.</summary>
    public void ConnectRefresh()
    {
        foreach (var card in Cards.Where(card => card.connectCards.Count == 0))
        foreach (var id in card.dataBase.connectCardIds.ToList())
        {
            if (Find(id) is not { } partner || partner == card)
                continue;
            var back = partner.dataBase.connectCardIds;
            if (back is [var only] && only == card.CardIndexID)
            {
                card.Tie(partner, init: true);
                continue;
            }
            Log.Error(
                back.Count == 1
                    ? Messages.LoadedLinkMismatch.With(card.CardIndexID, id)
                    : Messages.LinkNotReturned.With(id)
            );
            card.Untie();
            partner.Untie();
            break;
        }
    }

    public void CreatOneNewPuke(ECardType type) =>
        AddNewPuke(CardRecords.ForField(type, LayerNumber), CreatNoDataPoker: true);

    public void CopyNewPuke(CreateCardDataBase record) => AddNewPuke(record, CreatNoDataPoker: false);

    public void CopyNewPukeMirrorXY(CreateOperationCardData record) => CopyMirrored(record, new(-1, -1, 1));

    public void CopyNewPukeMirrorX(CreateOperationCardData record) => CopyMirrored(record, new(-1, 1, 1));

    public void CopyNewPukeMirrorY(CreateOperationCardData record) => CopyMirrored(record, new(1, -1, 1));

    /// <summary>Its number stays free until <see cref="RemoveMissing"/> closes the gap.</summary>
    public void RemovePuke(StageEditorTempPoker card)
    {
        if (Discard(card))
            renumbered(new() { [card.CardIndexID] = null });
    }

    /// <summary>Removes a card without telling of it, for one that goes on in another layer.</summary>
    public bool Discard(StageEditorTempPoker card)
    {
        if (!content_Objs.Remove(card))
        {
            DebugEx.Log(Messages.CardGone.With(Node.Name));
            return false;
        }
        RemoveConnectCards(card);
        card.Node.DestroyNow();
        return true;
    }

    public void AllToSetOpenState(bool open) => Cards.ForEach(card => card.Edit(item => item.isOpen = open));

    /// <summary>Forgets the cards that were deleted in the scene, and numbers the rest by their places in the list.</summary>
    public void RemoveMissing()
    {
        Dictionary<int, int?> changes = [];
        foreach (var missing in content_Objs.Except(Cards).ToList())
        {
            changes[missing.CardIndexID] = null;
            Discard(missing);
        }
        foreach (
            var (index, card) in content_Objs
                .Index()
                .Where(entry => entry.Item.CardIndexID != NumberAt(entry.Index + 1))
        )
        {
            changes[card.CardIndexID] = NumberAt(index + 1);
            card.Node.Name = NameAt(index + 1);
            card.ChangeConnectData();
        }
        if (changes.Count > 0)
            renumbered(changes);
    }

    public void RemoveConnectCards(StageEditorTempPoker card) => card.Untie();

    public StageEditorTempPoker? Find(int cardId) => Cards.Find(card => card.CardIndexID == cardId);

    /// <summary>The records from right to left. The layer's own list, which numbers the cards, keeps its order.</summary>
    /// <param name="firstIndex">The running index of the layer's rightmost card.</param>
    public List<CreateOperationCardData> SaveToCreatSaveData(int firstIndex)
    {
        var cards = Cards.OrderByDescending(card => card.Node.Position.X).ToList();
        foreach (var (index, card) in cards.Index())
            card.stageEditorPoker.ReFlashGamingIndex(firstIndex + index);
        return cards.ConvertAll(card => card.stageEditorPoker.SaveToCreatTargetAreaSaveData(card.CardIndexID));
    }

    /// <summary>The cards of other layers that have been put under this layer's node.</summary>
    public List<StageEditorTempPoker> GetNeedChangeLayerPokers() =>
        Node.GetAllInChildren<StageEditorTempPoker>().FindAll(card => card.LayerID != LayerNumber);

    private void CopyMirrored(CreateOperationCardData record, Vector3 mirror)
    {
        record.CurTransform._position *= mirror;
        record.CurTransform._eulerAngle.Z *= -1;
        CopyNewPuke(record);
    }

    private int FreePlace(int wanted) =>
        Enumerable
            .Range(1, StageEditorConfig.MostCardsInALayer)
            .Except(content_Objs.Select(card => card.CardIndexID - NumberAt(0)))
            .MinBy(place => (place < wanted, place));

    private int NumberAt(int place) => LayerNumber * StageCardDataBase.IdsPerLayer + place;

    private string NameAt(int place) => $"Poker_{LayerNumber}_{place}";
}
