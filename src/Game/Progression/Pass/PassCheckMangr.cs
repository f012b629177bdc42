using Veltrane.Game.Activities;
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

    /// <summary>The step's row in the table that the season goes by.</summary>
    public static FPassCheckData? RowOf(int step) =>
        ConstConfig.mData.bp_form == 1 ? GetPassDataByID(step) : FormManager.GetPassDataByID(step);

    /// <summary>Whether the next season is due. A pass that is paid for but not yet verified still belongs to this one.</summary>
    public static bool GetRunResetState(DateTime time) =>
        passData.IsOver(time) && !PlayerBuyMangr.IsAwaited(PurchaseType.PASS_CHECK);

    /// <summary>Pays what the player has reached in the season that is over, and starts the next.</summary>
    public static void StartNextSeason()
    {
        var reached = passData.ClaimReached();
        passData.ResetPassCheckData();
        if (reached.Count > 0)
            new ActivityPayout(OwedRewards.Owe(reached), Leftovers: null).ShowAtHome();
    }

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
