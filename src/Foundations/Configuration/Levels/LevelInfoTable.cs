namespace Veltrane.Game.Configuration;

/// <summary>
/// A table with a row for each level. A row is parsed when it is first asked for, so start-up does not slow down with
/// the number of levels. Remote configuration does not reach these tables.
/// </summary>
public abstract class LevelInfoTable<TSelf>
{
    private const int MostLevels = 9999;
    private const int DefaultProbability = 50;

    private static string form = "";

    /// <summary>The rows parsed so far.</summary>
    public static Dictionary<int, StageInfoData> mData { get; } = [];

    /// <summary>The raw cells of every row.</summary>
    public static Dictionary<int, string[]> mDataTxt { get; } = [];

    public static List<string[]> mDataHeadTxt { get; } = [];

    public static Type Read(string formName, Action<bool, Type>? loadCallBack)
    {
        ReadForm.Instance.Read(
            formName,
            text =>
            {
                var loaded =
                    text != null
                    && ReadForm.Attempt(
                        AssetPaths.Table(formName),
                        () =>
                        {
                            SetText(formName, text);
                            return mDataTxt;
                        }
                    ) != null;
                loadCallBack?.Invoke(loaded, typeof(TSelf));
            }
        );
        return typeof(TSelf);
    }

    /// <summary>Replaces all rows with those of a table's text.</summary>
    public static void SetText(string formName, string text)
    {
        form = formName;
        mData.Clear();
        mDataTxt.Clear();
        mDataHeadTxt.Clear();
        ReadBase.SplitData(formName, text, mDataHeadTxt, mDataTxt);
    }

    /// <exception cref="TableFormatException">The level's row is malformed.</exception>
    public static StageInfoData? GetDataById(int stageId)
    {
        if (mData.TryGetValue(stageId, out var level))
            return level;
        if (mDataTxt.TryGetValue(stageId, out var cells))
            return mData[stageId] = ReadBase.DeserializeStringToObjects<StageInfoData>(form, [.. mDataHeadTxt, cells])[
                stageId
            ];

        DebugEx.LogError($"没有找到ID为{stageId}关卡的数据! 请查看 <StageInfo> 表数据。");
        return null;
    }

    /// <summary>How many levels follow each other from level 1 without a gap; at least 1.</summary>
    public static int GetMapLevelCount() =>
        Math.Max(1, Enumerable.Range(1, MostLevels).TakeWhile(mDataTxt.ContainsKey).Count());

    /// <summary>The deal probability after a number of add-card uses, scaled by the bet.</summary>
    public static float GetProbability(int stageId, int addCount) =>
        (GetDataById(stageId)?.SolitaireaddPro.ElementAtOrDefault(addCount)?.pro ?? DefaultProbability)
        * ConstConfig.GetBattleMoudlePro();

    /// <summary>The coin price of a start booster; 0 when the level has none for it.</summary>
    public static int GetLevelItemCoin(int levelid, int itemid) =>
        GetDataById(levelid)?.StarBoosterCoins.Find(price => price.itemId == itemid)?.coin ?? 0;
}
