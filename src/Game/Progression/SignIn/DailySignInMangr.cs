namespace Veltrane.Game.Progression.SignIn;

/// <summary>Brings up the sign-in window on arriving home, once it has fallen due.</summary>
public sealed class DailySignInMangr : HolmarSingleton<DailySignInMangr>
{
    private const int LastLevelWithoutGift = 30;
    private const int TooRichForGift = 10_000;

    public static DailySignInDataEntity signInData => DailySignInDataEntity.Current;

    /// <summary>The window is due, and stays so over restarts until the player has answered it.</summary>
    public bool isOpenSignIn
    {
        get => signInData.IsDue;
        set => signInData.IsDue = value;
    }

    /// <summary>The day whose gift would be offered now.</summary>
    public static DateTime Today => NetTimeTool.Instance.GetLocalNetTime().Date;

    private static int Level => MapDataEntity.Current.LevelID;

    public static bool CheckBonusGiftReward(int coin) => Level > LastLevelWithoutGift && coin < TooRichForGift;

    /// <summary>The bonus gift of the first band that holds the map level, which may be its upper bound but not its lower.</summary>
    public static List<GiftRewards> GetBonusGiftReward() =>
        BonusGiftRewardC
            .GetDataList()
            .Find(row => row.LevelIds is [var from, var to, ..] && from.levelid < Level && Level <= to.levelid)
            ?.Rewards
        ?? [];

    /// <summary>Offers the gift of a day that the login has not offered; a day has only one.</summary>
    public void OfferToday() => isOpenSignIn |= signInData.AnsweredOn != Today;

    public override void InitInstance() => this.Listen(GameToHome, EGameEvet.GameToHome);

    private void GameToHome()
    {
        var queue = WindowsTaskManager.Instance;
        if (isOpenSignIn && GameSetting.Instance.EnableProgressionPopups && !queue.IsWaiting(QueueID.DailySignInPanel))
            queue.AddWindowInfo(queue.GetTaskInfo(EWindowTaskType.ENormal, QueueID.DailySignInPanel));
    }
}
