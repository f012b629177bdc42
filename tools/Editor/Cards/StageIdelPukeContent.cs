/*
 * Keeps the deal pile as a list of cards, each with a place counted from 1 in its LayerID. New
 * cards go through CreatPuke, which sets the card up, moves it to its place and lets
 * contentsResetByLayerID put it into the list and shift the cards after it. List order and places
 * can differ: saving follows the list, while Reverse changes only the places. The combo list is
 * merely held between loading and saving.
 */
namespace Veltrane.Editor;

/// <summary>The deal pile, fanned out to the left below the field. It is saved in the order of the list.</summary>
public sealed class StageIdelPukeContent : Component
{
    private static readonly Vector3 Place = new(-0.73f, -3.38f, 0);

    public readonly List<StageEditorTempPoker> stageIdelPukes = [];

    public int mIdelPukeCount => stageIdelPukes.Count;

    public List<StageEditorTempPoker> stageOpenPukes => stageIdelPukes.FindAll(card => card.stageEditorPoker.isOpen);

    public void Init(List<CreateCardDataBase> records)
    {
        SetPos();
        CreatIdelPuke(records);
    }

    public void SetPos() => Node.Position = Place;

    /// <summary>Makes the pile as long as the records, at its end. The cards that it has stay as they are.</summary>
    public void CreatIdelPuke(List<CreateCardDataBase> records)
    {
        // The count is read once, before the first card is added, so a pile of 3 given 5 records
        // gains those at indexes 3 and 4. An empty list clears the pile through the loop below.
        foreach (var record in records.Skip(mIdelPukeCount))
            CreatPuke(record, record.Placing().layerID, isInsert: false, record.Placing().isOpen);
        while (mIdelPukeCount > records.Count)
            ReMovePuke(mIdelPukeCount - 1);
    }

    public void CreatOneNewPuke(int position, ECardType type) =>
        CreatPuke(CardRecords.ForDeal(type, position), position, isInsert: true, isOpen: false);

    public void CopyNewPuke(CreateCardDataBase record, int position, bool isOpen) =>
        CreatPuke(record, position, isInsert: true, isOpen);

    /// <summary>Leaves the other cards' places as they are.</summary>
    public void ReMovePuke(int index)
    {
        if (stageIdelPukes.ElementAtOrDefault(index) is not { } card)
        {
            DebugEx.Log(Messages.NoSuchObject);
            return;
        }
        stageIdelPukes.RemoveAt(index);
        card.Node.DestroyNow();
    }

    public void RemovePuke(StageEditorTempPoker card)
    {
        if (!stageIdelPukes.Contains(card))
            return;
        ReMovePuke(stageIdelPukes.IndexOf(card));
        // ReMovePuke leaves a gap, so the places are counted anew in list order: 1, 2, 4 becomes
        // 1, 2, 3.
        foreach (var (index, other) in stageIdelPukes.Index())
            Move(other, index + 1);
    }

    /// <summary>Turns the fan round. The list, and so the pile of the saved level, keeps its order.</summary>
    public void Reverse() => stageIdelPukes.ForEach(card => Move(card, mIdelPukeCount - card.LayerID + 1));

    /// <summary>Makes places that are counted from 0 start at 1.</summary>
    public void RemoveIDZreo()
    {
        // Tested once, before any card moves: 0, 1, 2 becomes 1, 2, 3, and a pile without a 0 is
        // left alone.
        if (stageIdelPukes.Exists(card => card.LayerID == 0))
            stageIdelPukes.ForEach(card => Move(card, card.LayerID + 1));
    }

    public List<CreateCardDataBase> SaveToCreatSaveData()
    {
        var records = stageIdelPukes.ConvertAll(card => card.stageEditorPoker.SaveToCreatIdelAreaSaveData());
        // The saved index is the place in the list, from 0, whatever LayerID says.
        foreach (var (index, record) in records.Index())
            record.DataIndex = index;
        return records;
    }

    private static void Move(StageEditorTempPoker card, int position) =>
        card.CheckChangeLayer(position, pukeArea.IdelArea);

    private void CreatPuke(CreateCardDataBase record, int pokerLayerID, bool isInsert, bool isOpen)
    {
        var card = StageEditorTempPoker.Create($"HandPoker_{mIdelPukeCount + 1}", SortOrderDefine.DealSortOderIndex);
        card.Init(
            record,
            pukeArea.IdelArea,
            pokerLayerID,
            Node,
            isOpen,
            record.additionalEffectID,
            record.CardBackId,
            record.additionalEffectParams
        );
        Move(card, pokerLayerID);
        contentsResetByLayerID(card, pokerLayerID, isInsert);
    }

    private void contentsResetByLayerID(StageEditorTempPoker card, int position, bool isInsert)
    {
        // Position 1 is index 0. The clamp turns position 0 into the front and one past the end
        // into the end.
        var index = isInsert ? Math.Clamp(position - 1, 0, mIdelPukeCount) : mIdelPukeCount;
        stageIdelPukes.Insert(index, card);
        // Skips the new card itself. Inserted at 2 among 1, 2, 3, it pushes the old 2 and 3 to 3
        // and 4; an appended card has none after it.
        foreach (var later in stageIdelPukes.Skip(index + 1))
            Move(later, later.LayerID + 1);
        StageEditorEventManager.TriggerEvent(StageEditorEventType.IdelAreaInsertNewCard, new EventInt(mIdelPukeCount));
    }
}

/// <summary>Holds the level's combo list.</summary>
public sealed class StageComblePukeContent : Component
{
    /// <summary>
    /// Init keeps the caller's list itself and saving returns the same one, so a change to it shows
    /// on both sides.
    /// </summary>
    public List<CombleCardGiveInfo> cardGiveInfos { get; private set; } = [];

    public void Init(List<CombleCardGiveInfo> entries) => cardGiveInfos = entries;

    public List<CombleCardGiveInfo> SaveToGetCombleSaveData() => cardGiveInfos;
}
