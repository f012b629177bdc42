/*
 * Carries out the GM panel's buttons and keeps its readings up to date. The handlers read the
 * number boxes through data and level, which are null when the text is no whole number, and then
 * act on the game's shared managers and data entities. OpenWindow loads the notification counters
 * and fills the item list. While the panel is enabled, ShowState rewrites the readings once a
 * second, and also after a command or a counted notification.
 */
using System.Globalization;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Battle;
using Veltrane.Game.Map;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Progression.Pass;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Debugging;

/// <summary>The tester's panel: it sets balances, jumps to levels, clears data and flips switches.</summary>
public sealed partial class pkUIGMPanel : UiWindow
{
    private const int HighestRfmLevel = 8;
    private const int HighestOfferLevel = 4;
    private const int PassTaskTypes = 4;
    private const int PassProgress = 100;

    /// <summary>The place of the chosen item in the item table.</summary>
    private int dataType;

    /// <summary>
    /// Copies made when the window opens. The panel counts on from them and doesn't write them
    /// back.
    /// </summary>
    private int _nLifeRecoverNotificationTime;
    private int _nSignInNotificationTime;
    private int _nDailyTaskNotificationTime;

    /// <summary>The commands of <see cref="ONBtnClick"/>.</summary>
    public enum Command
    {
        SignIn = 1,
        NextStarBox = 2,
        SwitchVerification = 3,
        PriceCountry = 4,
        PassOffer = 5,
        AdvancePassTasks = 6,
        RfmLevel = 7,
        OfferLevel = 8,
        LevelWheel = 9,
        DropOffers = 10,
    }

    private int? data => WholeNumberIn(dataInputField);

    private int? level => WholeNumberIn(levelInputField);

    public override void OpenWindow(object?[] param)
    {
        var notifications = new LocalNotificatoinDataEntity();
        notifications.Init();
        _nLifeRecoverNotificationTime = notifications.nLifeRecoverNotificationTime;
        _nSignInNotificationTime = notifications.nSignInNotificationTime;
        _nDailyTaskNotificationTime = notifications.nDailyTaskNotificationTime;

        var setting = GameSetting.Instance;
        userIdText.Text = $"{LoginManager.Instance.UserId}";
        VersionTip.Text = $"Server: {setting.UserServerLocation}  V: {setting.GetBundleVersion()}";
        ListItems();
        ShowState();
    }

    public void AddDataBtnClick()
    {
        // A decimal is accepted and rounded, halves to the even number: 2.5 sets 2 and 3.5 sets 4.
        // The limit keeps the cast to int from overflowing, and NaN fails it too.
        if (
            double.TryParse(dataInputField.Text, CultureInfo.InvariantCulture, out var amount)
            && Math.Abs(amount) <= int.MaxValue
            && ItemInfoC.ItemInfoS.ElementAtOrDefault(dataType) is { } item
        )
            PlayerItemManager.SetChangeItemNun(item.id, (int)Math.Round(amount));
    }

    public void JumpLevelBtnClick()
    {
        // The panel closes even if the number is missing or the level isn't on the map; then
        // nothing else happens.
        CloseButtonClick();
        if (level is not { } id || MapLevelController.Instance.PositionOfLevel(id) is not { } position)
            return;
        (MapDataEntity.Current.MapItemIndex, GameDataCenter.GameStageLevelID) = (position.levelIndex, id);
        // Listeners find the new map index and level already set.
        EventListenerManager.Trigger(EGameEvet.GMSetLevelMap);
    }

    /// <summary>
    /// Starts the level without looking it up on the map and leaves the map index alone, unlike
    /// JumpLevelBtnClick.
    /// </summary>
    public void OnStartGame()
    {
        CloseButtonClick();
        if (level is not { } id)
            return;
        (GameDataCenter.GameStageLevelID, GameDataCenter.GameMode) = (id, EGameMode.Normal);
        GameDataCenter.ActiveMode.EnterBattle();
    }

    /// <summary>
    /// Clears the preferences and the saved data but lets the game run on; ClearDataBtnClick adds
    /// the quit.
    /// </summary>
    public void ClearRemoteDataBtnClick()
    {
        Prefs.RemoveAll();
        SaveDataManager.Instance.ClearAllData();
    }

    public void ClearDataBtnClick()
    {
        ClearRemoteDataBtnClick();
        World.Host.RequestQuit();
    }

    /// <summary>Has a development server forget the player, and only then clears the device and quits.</summary>
    public void CleanUserData()
    {
        var request = new DeleteData_ReqData { user_id = LoginManager.Instance.UserId };
        NetHttpManager.RequestNew<HttpResDataBase>(
            ENetProType.st_data_delete,
            request,
            Answered,
            HttpRequestFormat.GET
        );

        void Answered(HttpResDataBase? reply)
        {
            // A missing reply counts as a failure, because null?.IsSus() gives null, which is not
            // true. The local data then stays, and the tester can try again.
            if (reply?.IsSus() != true)
            {
                DebugEx.Log("服务器数据清除失败！");
                return;
            }
            DebugEx.Log($"用户ID:{request.user_id} 数据清除成功!");
            ClearDataBtnClick();
        }
    }

    /// <summary>
    /// Flips the flag before raising the event, so that listeners read the new value.
    /// </summary>
    public void changeUserType()
    {
        AFPlayerDataEntity.Current.IsOrganicUser = !AFPlayerDataEntity.Current.IsOrganicUser;
        EventListenerManager.Trigger(EGameEvet.AppsFlyerCallback, this);
        ShowState();
    }

    public void RestTaskData()
    {
        DailyTasksDataEntity.Current.TasksInfo.Clear();
        DailyTasksDataEntity.Current.ResetTask();
    }

    /// <summary>Lets the guide whose id is entered play again, or all of them when nothing is.</summary>
    public void ClearGuidData()
    {
        // Only an empty box clears the lot. Text such as "abc" or "0" is no usable id and clears
        // nothing.
        if (dataInputField.Text == "")
            PlayerGuideDataEntity.Current.ClearData();
        else if (data is >= 1 and var id)
            PlayerGuideDataEntity.Current.ClearDataByID(id);
    }

    public void OpenActivity(bool isOpen)
    {
        // An empty box, a word, zero or a negative number is ignored.
        if (data is not (>= 1 and var id))
            return;
        if (isOpen)
            GameActivityController.OpenActivity(id, isOpen: true, isTop: false);
        else
            GameActivityController.CloseItemActivity(id, CloseType.TimeOver);
    }

    public void ClearRewardGet() => PlayerDataEntity.Current.ActivityDailyReward.Clear();

    /// <summary>
    /// Runs a command and then refreshes the readings. A command whose guard fails matches no case,
    /// so just the refresh is left.
    /// </summary>
    public void ONBtnClick(Command command)
    {
        switch (command)
        {
            case Command.SignIn:
                OpenPanelMangr.OpenUIWindow("DailySignInPanel");
                break;
            case Command.NextStarBox:
                MapLevelController.Instance.TakeStarBox();
                MapLevelController.Instance.OpenNextStarBox();
                break;
            case Command.SwitchVerification:
                BuyVerificationMangr.Instance.IsOpenVerification ^= true;
                break;
            case Command.PriceCountry:
                // Takes the text as typed; an empty box sets an empty name.
                GameActivityItemInfoC.countryName = levelInputField.Text;
                break;
            case Command.PassOffer:
                OpenPanelMangr.OpenUIWindow(nameof(PassCheckBuyTip), true);
                break;
            case Command.AdvancePassTasks:
                // The types are cast from 1, 2, 3 and 4, so PassTaskTypes must keep step with
                // EPassTaskType.
                foreach (var taskType in Enumerable.Range(1, PassTaskTypes))
                    PassCheckMangr.passData.SetPassTaskInfo((EPassTaskType)taskType, PassProgress);
                break;
            // The range is tested here: 8 is stored, while 9 does nothing and brings no tip.
            case Command.RfmLevel when level is >= 1 and <= HighestRfmLevel:
                // Sets the manager's level and the stored preference together; ShowState reads the
                // manager's.
                Prefs.SetString("UserRfm", SaveDataManager.Instance.Rfm = $"{level}");
                Tell($"输入rfm等级为 {level}级");
                break;
            case Command.OfferLevel when level is >= 1 and <= HighestOfferLevel and var offerLevel:
                GameActivityController.debugActivityLevel = offerLevel;
                Tell($"设置活动等级为： {offerLevel}级");
                break;
            case Command.LevelWheel:
                OpenPanelMangr.OpenUIWindow("UIInstallTurntablePanel", 1, true);
                break;
            case Command.DropOffers:
                // Swaps in an empty list without calling CloseItemActivity for the offers.
                GameActivityController.entity.ActivityInfos = [];
                break;
        }
        ShowState();
    }

    public void CloseButtonClick() => CloseUIWindow();

    protected override void OnEnable()
    {
        this.Listen(() => Count(ref _nLifeRecoverNotificationTime), EGameEvet.GMAndroidNotification_Life);
        this.Listen(() => Count(ref _nSignInNotificationTime), EGameEvet.GMAndroidNotification_Signin);
        this.Listen(() => Count(ref _nDailyTaskNotificationTime), EGameEvet.GMAndroidNotification_Task);
        // Polling catches changes made outside the panel's own handlers, such as the clock and the
        // advert switch.
        CallEvery(0, 1, ShowState);
    }

    protected override void OnDisable() => CancelCalls();

    /// <summary>
    /// Takes a sign and surrounding spaces, but no decimals or separators: " 12 " gives 12, while
    /// "12.5" and "1,000" give null.
    /// </summary>
    private static int? WholeNumberIn(TextField field) =>
        int.TryParse(field.Text, CultureInfo.InvariantCulture, out var number) ? number : null;

    private static string OnOrOff(bool isOn) => isOn ? "on" : "off";

    private void Tell(string tip) => OpenPanelMangr.OpenGameTextTip(nameof(GameTextTip), Node, tip);

    private void Count(ref int counter)
    {
        counter++;
        ShowState();
    }

    private void ShowState()
    {
        SetTimeText();
        userType.Text = AFPlayerDataEntity.Current.IsOrganicUser ? "自然用户" : "非自然用户";
        RfmInfo.Text = $"RFMLV : {SaveDataManager.Instance.Rfm}  活动LV ： {GameActivityController.GetActivityLevel()}";
        lifeText.Text = $"{_nLifeRecoverNotificationTime}";
        signinText.Text = $"{_nSignInNotificationTime}";
        taskText.Text = $"{_nDailyTaskNotificationTime}";
        switchesText.Text =
            $"Verification {OnOrOff(BuyVerificationMangr.Instance.IsOpenVerification)}, "
            + $"advert test {OnOrOff(GMManager.IsAdTestModeOpen())}";
    }

    private void SetTimeText()
    {
        var clock = NetTimeTool.Instance;
        // Both texts print GetNetTime(); just the words before it differ, network time once
        // IsGetNetDone is true and local time until then.
        TimeText.Text = clock.IsGetNetDone ? $"网络时间：{clock.GetNetTime()}" : $"本地时间：{clock.GetNetTime()}";
    }

    private sealed class DeleteData_ReqData : HttpReqDataBase
    {
        public int user_id;
    }
}
