namespace Veltrane.Editor;

/// <summary>What a notification carries. Its name alone decides who gets it.</summary>
public abstract record BaseParameter;

/// <summary>A zone to copy, change or delete, and the record to make or change one from.</summary>
public sealed record EditorArealockParameter(
    WholeAreaLock? wholeAreaLock,
    StageEditorAreaLockWholeData? itemData = null
) : BaseParameter;

/// <summary>The zones of a level that is being loaded.</summary>
public sealed record EditorArealockLoadLevelParameter(List<StageEditorAreaLockWholeData> wholeAreaLockList)
    : BaseParameter;

/// <summary>Two cards that have been related.</summary>
public sealed record EditorRelationPukeParameter(StageEditorTempPoker pukeA, StageEditorTempPoker pukeB)
    : BaseParameter;

/// <summary>The related cards of a level that is being loaded.</summary>
public sealed record EditorRelationPokerLoadLeveleParameter(List<RelationPukeData> relationPukeDataList)
    : BaseParameter;

/// <summary>A card whose relation has been removed.</summary>
public sealed record EditorUnRelationPukeParameter(StageEditorTempPoker puke) : BaseParameter;

/// <summary>One relation to show.</summary>
public sealed record RelationPukeData(StageEditorTempPoker pukeA, StageEditorTempPoker pukeB);
