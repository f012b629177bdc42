namespace Veltrane.Editor;

/// <summary>The editor's folders, file names and limits.</summary>
public static class StageEditorConfig
{
    public const string CardTexturePath = "/Game/Scripts/StageEditor/EditorTexture";
    public const string CardBackPath = CardTexturePath + "/pb0.png";
    public const string editorGameDataPath = "/Editor/EditorData";
    public const string editorGameDataEndWith = "EditorData";
    public const string editorModelDataEndWith = "EditorData_Model";
    public const string trueGameDataPath = "/Update/StageData/";
    public const int defultMinRandomValue = Ranks.Ace;
    public const int defultMaxRandomValue = Ranks.King;

    /// <summary>One more would have a number of the next layer.</summary>
    public const int MostCardsInALayer = StageCardDataBase.IdsPerLayer - 1;

    /// <summary>The layers above would be drawn over the area locks.</summary>
    public const int MostLayers = SortOrderDefine.AreaLockMask / SortOrderDefine.OperationCardSortOrderMultiple - 1;

    /// <summary>The folder that the paths above lie in.</summary>
    public static string DataFolder { get; set; } = "";

    /// <summary>The scale of a new card.</summary>
    public static float customscale { get; set; } = 1;
}
