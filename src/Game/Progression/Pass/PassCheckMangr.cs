using Veltrane.Game.Shop;

namespace Veltrane.Game.Progression.Pass;

/// <summary>The season pass as the rest of the game sees it: a road of steps, each with a free and a premium reward.</summary>
public static class PassCheckMangr
{
    public static PassCheckDataEntity passData => PassCheckDataEntity.Current;

    /// <summary>Analytics ask this before the save is loaded, too.</summary>
    public static bool IsFinishPassCheckBuy =>
        SaveDataManager.Instance.GetData<PassCheckDataEntity>()?.PassCheckBuyCount > 0;

    public static int GetOpenLevel() => passData.GetOpenLevel();

    /// <summary>A step's row as it was when the season started.</summary>
    public static FPassCheckData? GetPassDataByID(int id) =>
        passData.PassDataInfos.GetValueOrDefault(id) ?? FormManager.GetPassDataByID(id);

    public static bool GetRunResetState(DateTime time) => passData.IsOver(time);

    /// <summary>Whether a step's premium reward has been claimed.</summary>
    public static bool CheckRewardIdContanis(int id) => passData.NewPassCheckVipReward.Contains(id);

    /// <summary>The entries of a table as rewards, one for each item.</summary>
    public static List<GeneralItemData> Merge(IEnumerable<SignInRewardData> entries) =>
        GeneralItemData.Merge(entries.Select(entry => new GeneralItemData(entry.itemId, entry.count)));

    public static void CheckTaskInfo()
    {
        if (passData.OpenTaskInfos.Count == 0)
            passData.ResetPassTask(PassCheckDataEntity.FirstTask);
        passData.SkipStars();
    }

    public static void DayResetData() => (passData.OpenPassLevelCount, passData.EnergySliderValue) = (0, 0);

    /// <summary>Queues the pass's offer if it can be bought; 1 when it did.</summary>
    public static int CheckAddWindow()
    {
        if (!GameSetting.Instance.EnableProgressionPopups || !PlayerBuyMangr.ToHomeCheckOpenPass())
            return 0;
        var queue = WindowsTaskManager.Instance;
        var offer = queue.GetTaskInfo(EWindowTaskType.EPass, QueueID.PassCheckBuyTip, true);
        offer.IsDue = PlayerBuyMangr.ToHomeCheckOpenPass;
        queue.AddWindowInfo(offer);
        return 1;
    }
}
