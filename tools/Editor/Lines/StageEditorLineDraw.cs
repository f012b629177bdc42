namespace Veltrane.Editor;

/// <summary>Lays stand-ins along a segment, and then turns them into cards of the field.</summary>
public sealed class StageEditorLineDraw : Component, IDrawsGuides
{
    public readonly List<StageEditorDrawLinePoker> mUsedObj = [];

    /// <summary>The two ends of the segment.</summary>
    public Vector2[] pos = new Vector2[2];
    public layerAddType addType;
    public DrawType drawType;

    public int cardCount
    {
        get;
        set => field = Math.Max(1, value);
    } = 1;

    public int startLayerID
    {
        get;
        set => field = Math.Max(1, value);
    } = 1;

    public float cardWight => CardOutline.CardSize.X * StageEditorConfig.customscale;

    public float cardHeigh => CardOutline.CardSize.Y * StageEditorConfig.customscale;

    /// <summary>Evenly spread places, both ends among them.</summary>
    public List<Vector2> checkPoint =>
        [
            .. Enumerable
                .Range(0, cardCount)
                .Select(index => pos[0] + (pos[1] - pos[0]) * index / Math.Max(1, cardCount - 1)),
        ];

    public void Reset()
    {
        pos = new Vector2[2];
        BtnClickRedo();
    }

    /// <summary>Lays the row, in place of any earlier one.</summary>
    public void BtnClickOK()
    {
        BtnClickRedo();
        if (drawType == DrawType.clamp)
        {
            checkPoint.ForEach(Place);
            return;
        }

        var step = pos[1] - pos[0];
        foreach (
            var at in Enumerable.Range(0, cardCount).Select(index => step * new Vector2(cardWight, cardHeigh) * index)
        )
        {
            if (!float.IsFinite(at.X) || !float.IsFinite(at.Y))
            {
                DebugEx.Log(Messages.SlopeOverflow);
                return;
            }
            Log.Info($"{step.Y / step.X}");
            Place(at);
        }
    }

    /// <summary>Takes the row away.</summary>
    public void BtnClickRedo()
    {
        mUsedObj.ForEach(card => card.Node.DestroyNow());
        mUsedObj.Clear();
    }

    /// <summary>Makes cards of the row, and the layers that they need.</summary>
    public void BtnClickFinish()
    {
        var layerCount = LayerOf(Math.Max(0, mUsedObj.Count - 1));
        var layers = Enumerable.Range(0, layerCount).ToDictionary(index => index, _ => new List<CreateCardDataBase>());
        foreach (var (index, standIn) in mUsedObj.Index())
        {
            var record = CardRecords.ForField(standIn.CardType, LayerOf(index));
            record.CurTransform = new PokerTransformData(standIn.Node);
            layers[LayerOf(index) - 1].Add(record);
        }
        StageEditorEventManager.TriggerEvent(StageEditorEventType.LineDrawFinishToCreatNewCard, new EventObj(layers));
        StageEditorEventManager.TriggerEvent(StageEditorEventType.TargetAreaLayerChanger, new EventInt(layerCount));
        BtnClickRedo();
    }

    public void DrawGuides(Guides guides)
    {
        if (Enabled && pos[0] != pos[1])
            guides.Line(pos[0], pos[1], Guides.Red, width: 2);
    }

    private int LayerOf(int index) => startLayerID + (addType == layerAddType.Add ? index : 0);

    private void Place(Vector2 at)
    {
        var standIn = new StageEditorDrawLinePoker();
        standIn.Init();
        (standIn.Node.Position, standIn.Node.LocalScale) = (at.WithZ(), new(StageEditorConfig.customscale));
        mUsedObj.Add(standIn);
    }
}

/// <summary>Whether each card of a row lies a layer above the one before.</summary>
public enum layerAddType
{
    NotAdd = 0,
    Add = 1,
}

/// <summary>How a row follows its segment.</summary>
public enum DrawType
{
    /// <summary>The cards are spread from end to end.</summary>
    clamp = 0,

    /// <summary>The row starts at the origin, and the segment is its step, in card widths and heights.</summary>
    Indefinite = 1,
}
