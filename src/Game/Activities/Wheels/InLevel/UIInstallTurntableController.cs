/*
 * Runs a wheel window that acts as its own rule system, so the spin state belongs to the window
 * and not to a shared singleton. OpenWindow resets the counters and fills the wheel; a spin then
 * goes through the spinner's Draw, StartMove, TurnOver and, after a short wait, Pay. Draw must set
 * ResultIndex before StartMove reads it. GoOn runs after each prize window and each video, and
 * decides from spinsDue, spinsOpen and isWatching whether to spin again, wait or close.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Game.Activities.Wheels;

/// <summary>
/// The wheel that a video earns in a level, opened with its row and whether it starts by itself. Another video buys
/// another spin. Each spin keeps its own prize, and the window closes when the last has been taken.
/// </summary>
public sealed class UIInstallTurntableController : UiWindow, IWheelSystem
{
    private const float StartAfter = 1;
    private const float PayAfter = 0.6f;
    private const int CoinRounding = 100;

    /// <summary>
    /// First in, first out: StartMove adds one prize per spin and Pay takes the oldest, so a prize
    /// isn't overwritten when another spin starts before it is paid.
    /// </summary>
    private readonly Queue<OwedRewards> prizes = [];
    private Spinner wheel = null!;
    private Button AdBtn = null!;
    private List<SpinRewardProData> slices = [];
    private int _OpenTurntableID;
    private bool isAutoStart;
    private bool isWatching;

    /// <summary>The spins that are earned and have not started.</summary>
    private int spinsDue;

    /// <summary>The spins whose prize has not been taken.</summary>
    private int spinsOpen;

    public bool IsMove { get; set; }

    public int ResultIndex { get; private set; }

    /// <summary>
    /// The first parameter must be an int, the row's id. The second may be missing or null, which
    /// counts as no automatic start.
    /// </summary>
    public override void OpenWindow(object?[] param)
    {
        (_OpenTurntableID, isAutoStart) = ((int)param[0]!, param.ElementAtOrDefault(1) is true);
        spinsDue = 1;
        spinsOpen = 0;
        isWatching = false;
        AdBtn.Interactable = true;
        // ConvertAll keeps the table's order, so an index drawn from the table also fits this
        // list. An unknown id gives an empty list; the draw then returns -1 and no spin starts.
        slices = TurntableRewardC.GetDataByID(_OpenTurntableID)?.SpinPro.ConvertAll(Scaled) ?? [];
        wheel.Init();
    }

    public override void OpenPanelOver()
    {
        if (isAutoStart)
            CallAfter(StartAfter, wheel.OnStartClick);
    }

    public void Reset() => ResultIndex = WheelDraw.Nothing;

    public void StartMove()
    {
        // From now on the spins that videos earn start by themselves.
        IsMove = true;
        (spinsDue, spinsOpen) = (spinsDue - 1, spinsOpen + 1);
        // The prize is owed from the start of the turn and uses the scaled number that the wheel
        // shows.
        prizes.Enqueue(OwedRewards.Owe([new(slices[ResultIndex].Id, slices[ResultIndex].Num)]));
    }

    public void TurnOver()
    {
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte21, 0, 1);
        CallAfter(PayAfter, Pay);
    }

    /// <summary>
    /// Cancelled calls would leave their prizes in the queue, so what remains is settled here. Pay
    /// takes a prize out before opening its window, so that one is not settled again by this loop.
    /// </summary>
    protected override void OnDisable()
    {
        CancelCalls();
        while (prizes.TryDequeue(out var prize))
            prize.Settle();
    }

    /// <summary>
    /// Makes a new slice, so the shared table row keeps its own numbers. Coins are scaled to the
    /// player's map level, other items keep their number. Pro is not carried over, which is why the
    /// draw works on the table and not on these slices.
    /// </summary>
    private static SpinRewardProData Scaled(SpinRewardProData slice) =>
        new()
        {
            Id = slice.Id,
            Num =
                slice.Id == (int)commonRewardType.coin
                    ? GameActivityController.GetActivityCoinCount(CurrentPlayer.MapLevel, slice.Num, CoinRounding)
                    : slice.Num,
        };

    [Template("UIInstallTurntablePanel", PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<UIInstallTurntableController>(
            panel =>
                [
                    Kit.Layer(
                            "Screen",
                            Kit.Backdrop(),
                            new Spinner(panel)
                                .Build(WheelLook.Lagoon with { Frame = "Blue" })
                                .At(0, 10)
                                .Into(out panel.wheel),
                            Kit.Text("WHEEL_FREE_TITLE", TextLook.Prize).Sized(340, 160).At(-480, 60),
                            Kit.Advert("WHEEL_AGAIN", panel.ShowAd).Wide(290).At(480, -150).Into(out panel.AdBtn)
                        )
                        .FadingIn(),
                ],
            PanelMotion.None
        );

    private void Pay()
    {
        var prize = prizes.Dequeue();
        TGATrackManager.ItemChangeDot(prize.Items[0].Id, prize.Items[0].Num, Item_position.turntable);
        OpenPanelMangr.OpenUIGeneralAward(
            prize,
            () =>
            {
                // The spin counts as open until its prize window closes, which keeps this window
                // from closing underneath it.
                spinsOpen--;
                GoOn();
            }
        );
    }

    private void ShowAd()
    {
        (isWatching, AdBtn.Interactable) = (true, false);
        // An earned video adds a due spin, and Ended then lets GoOn act on it. A video that earns
        // nothing still reaches GoOn, which may close the window.
        RewardedVideo.Watch(GameAdType.openCard, Node, () => spinsDue++, Ended);

        void Ended()
        {
            (isWatching, AdBtn.Interactable) = (false, true);
            GoOn();
        }
    }

    /// <summary>
    /// If the last prize is taken while a video runs, spinsDue and spinsOpen are both 0 but
    /// isWatching keeps the window open. When the video ends, an earned spin makes spinsDue 1 and
    /// the wheel starts; otherwise the window closes.
    /// </summary>
    private void GoOn()
    {
        if (!IsLive)
            return;
        if (spinsDue > 0)
            wheel.OnStartClick();
        else if (spinsOpen == 0 && !isWatching)
            CloseUIWindow();
    }

    private sealed class Spinner(UIInstallTurntableController window) : WheelSpinner
    {
        protected override IWheelSystem Rules => window;

        public void Init() =>
            Fill<UITurntableItem, SpinRewardProData>(
                window.slices,
                UITurntableItem.Build,
                (cell, slice) => cell.Init(slice)
            );

        /// <summary>
        /// Refuses a press when no spin is due, and also when the table yields no slot.
        /// </summary>
        protected override bool Draw()
        {
            if (window.spinsDue <= 0)
                return false;
            window.ResultIndex = TurntableRewardC.GetRandRewardIndex(window._OpenTurntableID);
            return window.ResultIndex >= 0;
        }
    }
}
