/*
 * Runs the free wheel of a map stop from its entry to the step after its prize. Init prepares the
 * wheel and the video button, and MoveOver plays the VIP rise and then the video's rise. The
 * shared TurntableSystem reports a spin through RStartMove, which fixes the prize, and RTurnOver,
 * which pays it after a short wait. When the prize window closes, GoOn slides to the paid wheel if
 * that function is open, or else leaves the stop. IsMove on the shared system marks the busy
 * stretches, and the video raise is saved per stop through the panel.
 */
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Wheels;

/// <summary>A stop's one free spin. The VIP benefit and a video raise every prize. It cannot be left unspun.</summary>
public sealed class UINormalTurntable : WheelView
{
    private const float PayAfter = 0.6f;
    private const float VipStepSeconds = 1;
    private const int ExplainedItem = 1046;

    private UITurntableController wheel = null!;
    private VipTip vipTip = null!;
    private Node video = null!;
    /// <summary>
    /// Null until a spin starts. The delayed payment and OnDisable both read it, so RStartMove has
    /// to set it first.
    /// </summary>
    private OwedRewards? prize;

    public override string Scene => "Wheels/Beach";

    private static TurntableSystem Rules => TurntableSystem.Instance;

    /// <summary>
    /// The cast ties this view to UITurntablePanel: under another host, the first use of Stop
    /// throws.
    /// </summary>
    private UITurntablePanel Stop => (UITurntablePanel)Host;

    public static Node Build()
    {
        var view = new UINormalTurntable();
        return view.Assemble(
            new UITurntableController().Build(WheelLook.Lagoon).At(WheelX, 10).Into(out view.wheel),
            Headline("WHEEL_FREE_TITLE"),
            Kit.Text("WHEEL_FREE_PITCH", TextLook.Outlined.Sized(30)).Sized(370, 90).At(PitchX, 70),
            UITurntableFakeHeadImage.Build().At(PitchX, -280),
            new VipTip(EBenifitType.EBenifit6).Build(110).At(WheelX + 290, 260).Into(out view.vipTip),
            Kit.Box(
                    0,
                    0,
                    Kit.Bubble("WHEEL_VIDEO_TIP", 220).Named("RvTips").At(0, 125),
                    Wobble.Around(Kit.Advert("WHEEL_VIDEO", view.BtnRv).Wide(250)).Named("BtnRv")
                )
                .At(520, -150)
                .Into(out view.video)
        );
    }

    public override void Init(params object?[] param)
    {
        wheel.Init(ETurntableType.Normal);
        // A stop that is already raised offers no second video, even when the window is opened
        // again, because the raise is saved.
        video.Active = !Stop.IsRaised && AdsManager.IsNeedShow(GameAdType.free_spin);
        video.GetInChildren<Animator>()?.Play(Wobble.Shaking);
    }

    public override void MoveOver()
    {
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(EGuideID.GuidZhuanPanSpin)
            .OnBeforeStepStart(_ => new() { GaoLiangGameObject = wheel.Node.Child("ButtonSpin"), IsTargetFree = true });
        // Without the VIP benefit, a saved video raise shows at once. With it, IsMove is held for
        // two seconds: the VIP rise comes at 1 s, the video's rise at 2 s, so the two don't
        // overlap.
        if (GameVipMangr.Instance.GetVipBenifit(EBenifitType.EBenifit6) == null)
        {
            ShowRaise();
            return;
        }
        Rules.IsMove = true;
        CallAfter(VipStepSeconds, CountUpForVip);
        CallAfter(
            2 * VipStepSeconds,
            () =>
            {
                Rules.IsMove = false;
                ShowRaise();
            }
        );
    }

    protected override void OnEnable()
    {
        Rules.RStartMove += RStartMove;
        Rules.RTurnOver += RTurnOver;
    }

    /// <summary>
    /// CancelCalls drops a payment that is still waiting out PayAfter, so the prize is settled here
    /// and does not depend on its window. The handlers must come off because the rules object is
    /// shared and outlives the view.
    /// </summary>
    protected override void OnDisable()
    {
        Rules.RStartMove -= RStartMove;
        Rules.RTurnOver -= RTurnOver;
        CancelCalls();
        prize?.Settle();
    }

    private void CountUpForVip()
    {
        AudioManager.PlaySound("effect_coin_increase");
        vipTip.StopHuangDong();
        wheel.RefershVip();
    }

    private void ShowRaise()
    {
        if (Stop.IsRaised)
            wheel.ShowRvSuccess();
    }

    private void BtnRv()
    {
        // Whether an ad can be shown is asked again at the press, since the answer may have
        // changed since Init.
        if (Rules.IsMove || !AdsManager.IsNeedShow(GameAdType.free_spin))
            return;
        RewardedVideo.Watch(
            GameAdType.free_spin,
            Host.Node,
            () =>
            {
                // The raise is saved before ShowRaise runs, because ShowRaise does nothing unless
                // IsRaised is already true.
                Stop.Raise();
                video.Active = false;
                ShowRaise();
            }
        );
    }

    private void RStartMove()
    {
        prize = Rules.Prize!;
        // Order matters here: Pay reads entry 0 as the win and entry 1 as the video bonus, which
        // has the same item id. Without a raise there is no entry 1.
        var won = prize.Items[0];
        if (Stop.IsRaised)
            prize.Add(new GeneralItemData(won.Id, UITurntableItem.VideoBonus(won.Id)));
        video.Active = false;
        // The wheel is recorded as used when the spin starts, not when it pays, so closing the
        // view in between does not leave the record unwritten.
        Stop.Record(StopWheel.Free);
    }

    private void RTurnOver(FSpin_CoinCData row, int index)
    {
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte21, 0, 1);
        CallAfter(PayAfter, () => Pay(row.SpinPro[index], prize!));
    }

    private void Pay(SpinRewardProData sector, OwedRewards owed)
    {
        var (won, bonus) = (owed.Items[0], owed.Items.ElementAtOrDefault(1));
        // The amount reported for VIP is what the win holds above the table's number: a win of 120
        // on a sector of 100 reports 20. The video bonus is a separate entry and stays out of it.
        TGATrackManager.TGATrackEvent(
            ETGAEvent.spin_vip,
            new() { ["vip_propID"] = won.Id, ["vip_propNum"] = won.Num - sector.Num }
        );
        if (won.Id == (int)commonRewardType.coin)
        {
            if (bonus != null)
                TGATrackManager.AddCoinEvent("spin_rv", bonus.Num);
            TGATrackManager.AddCoinEvent("spin", owed.Items.Sum(item => item.Num));
        }
        if (bonus != null)
            TGATrackManager.ItemChangeDot(bonus.Id, bonus.Num, Item_position.stagespin_receive_rv);
        TGATrackManager.ItemChangeDot(won.Id, won.Num, Item_position.stagespin_receive);

        OpenPanelMangr.OpenUIGeneralAward(
            new RewardShow(owed, GoOn) { Rows = GeneralItemData.Merge(owed.Items), showinfo = won.Id == ExplainedItem }
        );
    }

    private void GoOn()
    {
        // The shared flag is released even if the view has gone, but only a live view may move the
        // panel on.
        Rules.IsMove = false;
        if (!IsLive)
            return;
        if (FunctionOpenManager.Instance.GetIsOpenFunction(FunctionOpenID.PayTurntable))
            Stop.ShowPayTurntable();
        else
            Stop.Leave();
    }
}
