namespace Veltrane.Editor;

/// <summary>The editor's events, which are apart from the game's. Listeners are called in the order of their coming.</summary>
public static class StageEditorEventManager
{
    private static readonly Dictionary<StageEditorEventType, Action<EventArgs[]>?> EventDic = [];

    /// <summary>What can happen, each with the arguments that it carries.</summary>
    public enum StageEditorEventType
    {
        /// <summary>The number of layers that are needed.</summary>
        TargetAreaLayerChanger = 0,

        /// <summary>The number of deal cards.</summary>
        IdelAreaInsertNewCard = 1,

        /// <summary>The records of new cards, by layer index.</summary>
        LineDrawFinishToCreatNewCard = 2,

        /// <summary>This and the next: a placement card.</summary>
        CopyCard = 3,
        DeleteCard = 4,

        /// <summary>This and the next: the layer or place, and a count.</summary>
        AddToOperationContentCard = 5,
        AddToDealContentCard = 6,

        /// <summary>This and the rest: a prop's record, or for a load the list of them.</summary>
        AddSceneProps = 7,
        ModifySceneProps = 8,
        DelSceneProps = 9,
        LoadLevelSceneProps = 10,
        UpdateScenePropsShow = 11,
    }

    public static void AddLinster(StageEditorEventType eventType, Action<EventArgs[]> action) =>
        EventDic[eventType] = EventDic.GetValueOrDefault(eventType) + action;

    public static void RemoveLinster(StageEditorEventType eventType, Action<EventArgs[]> action)
    {
        if (EventDic.ContainsKey(eventType))
            EventDic[eventType] -= action;
    }

    public static void TriggerEvent(StageEditorEventType eventType, params EventArgs[] arguments) =>
        EventDic.GetValueOrDefault(eventType)?.Invoke(arguments);

    public static void RemoveAll() => EventDic.Clear();
}

/// <summary>A number that an editor event carries.</summary>
public sealed class EventInt(int value) : EventArgs
{
    public int Value => value;
}

/// <summary>Any other thing that an editor event carries.</summary>
public sealed class EventObj(object? value) : EventArgs
{
    public object? Value => value;
}
