namespace Veltrane.Game.Shop;

/// <summary>Turns VIP points into a level, answers what the level's benefits add, and announces a new level.</summary>
public sealed class GameVipMangr : HolmarSingleton<GameVipMangr>
{
    private const int FactorBenefit = 1;
    private const int VipGuideId = 60;

    public static VipDataEntity vip => VipDataEntity.Current;

    public static int MaxVipLevel => VipC.infos.Count - 1;

    /// <summary>Points gained that the home button has not yet counted up.</summary>
    public float AddVipValue { get; set; }

    /// <summary>A new level that the home button has not yet celebrated.</summary>
    public bool IsUpVip { get; set; }

    /// <summary>The level-up window waits for the return from a level.</summary>
    public bool IsOpenVip { get; set; }

    public override void InitInstance() => EventListenerManager.Register(EGameEvet.GameToHome, GameToHome);

    /// <summary>Raises the level to what the points have earned. The first level comes without a window.</summary>
    public void CheckVipLevel(bool isOpenPanel)
    {
        if (ConstConfig.mData.isOpenVipModel == 0)
            return;
        var before = vip.VipLevel;
        vip.VipLevel = Math.Min(Math.Max(before, EarnedLevel()), MaxVipLevel);
        if (isOpenPanel && before > 0 && vip.VipLevel > before)
            AnnounceLevel();
    }

    public VipBenifits? GetVipBenifit(EBenifitType benifitType) =>
        vip.VipLevel == 0
            ? null
            : VipC.GetDataByID(vip.VipLevel)?.VipBenifit.Find(benefit => benefit.id == (int)benifitType);

    /// <summary>An amount with the level's benefit added.</summary>
    public int GetBenifitReward(int n, EBenifitType benifitType) =>
        GetVipBenifit(benifitType) is { } benefit
            ? n + (int)(benefit.type == FactorBenefit ? benefit.value * n : benefit.value)
            : n;

    public bool CheckGetRewardId(int vipid) => vip.GetRewardIds.Contains(vipid);

    public void AddGetRewardId(int vipid) => vip.GetRewardIds = [.. vip.GetRewardIds, vipid];

    public bool CheckGetBuyId(int vipid) => vip.GetBuyIds.Contains(vipid);

    public void AddBuyRewardId(int vipid) => vip.GetBuyIds = [.. vip.GetBuyIds, vipid];

    /// <summary>Marks a level's offer as bought, also when the store delivers it only at the next start.</summary>
    internal void OnOfferDelivered(int offerId)
    {
        foreach (var level in VipC.infos.Values.Where(level => level.vipBuy == offerId && !CheckGetBuyId(level.id)))
            AddBuyRewardId(level.id);
    }

    internal void OnPointsGained(int points)
    {
        if (vip.VipLevel >= MaxVipLevel)
            return;
        var wasVip = vip.VipLevel > 0;
        CheckVipLevel(isOpenPanel: wasVip);
        if (!wasVip)
            EventListenerManager.Trigger(EGameEvet.OpenVipModel);
        AddVipValue += points;
    }

    protected override void OnDestroy() => EventListenerManager.Remove(EGameEvet.GameToHome, GameToHome);

    private static int EarnedLevel()
    {
        var points = PlayerItemManager.GetItemCount(commonRewardType.vipValue);
        var level = 0;
        while (level < MaxVipLevel && !(VipC.GetDataByID(level)?.vipCondition > points))
            level++;
        return level;
    }

    private BaseWindowTask LevelUpWindow()
    {
        var window = WindowsTaskManager.Instance.GetTaskInfo(EWindowTaskType.ENormal, QueueID.VipUpLevelPanel);
        window.Opened = () => IsOpenVip = false;
        return window;
    }

    private void AnnounceLevel()
    {
        IsUpVip = true;
        if (!PlayerGuideDataEntity.Current.CheckGuideIdFinish(VipGuideId))
            return;
        if (!OpenPanelMangr.IsOpenMainPanel)
            IsOpenVip = true;
        // Two purchases in one offer can raise it twice before the window gets its turn.
        else if (!WindowsTaskManager.Instance.IsWaiting(QueueID.VipUpLevelPanel))
            WindowsTaskManager.Instance.InsertWindowInfo(LevelUpWindow());
    }

    private void GameToHome(object? backFromLevel, EventArgs? args)
    {
        if (backFromLevel is not true)
            IsOpenVip = false;
        // It may have waited in the queue when the player went on to the next level.
        else if (IsOpenVip && !WindowsTaskManager.Instance.IsWaiting(QueueID.VipUpLevelPanel))
            WindowsTaskManager.Instance.AddWindowInfo(LevelUpWindow());
    }
}
