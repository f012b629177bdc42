/*
 * Runs the coin pusher's window while a game is on. Show subscribes to the game's events, sets the
 * board's gravity and enters the game; from then on EnterDropArea scores each coin that leaves the
 * board, and CoinCountReflash keeps the counter of waiting coins in step with the record. A coin
 * in the slot area leads to the slot machine window, whose symbol GetSlotMachineResult turns into
 * a reward. OnDisable undoes what Show changed outside the panel, so the two must be kept in step.
 */
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.CoinPusher;

/// <summary>The coin pusher: it scores the coins that leave the board, and pays the bucket's spins.</summary>
public sealed partial class UIPushCoinPanel : DropGamePanel<PushCoinActivitySystem, PushCoinGame>
{
    private const int CaughtPoints = 50;
    /// <summary>
    /// Goes straight to AddPoints in EnterDropArea, without the flight that caught coins get.
    /// </summary>
    private const int LostPoints = 20;
    private const EGuideID Tutorial = (EGuideID)121;
    private const int TrayStep = 11220;
    private const int BucketStep = 11230;
    /// <summary>
    /// How far the counter slides to come into view; the template places its parent by the same
    /// number.
    /// </summary>
    private const float CounterIn = 266;
    private const float CounterSlideSeconds = 0.3f;

    protected override ERankingType Board => ERankingType.PUSHCOIN;

    protected override EGameEvet PauseEvent => EGameEvet.PushCoinPauseGame;

    protected override string RulesWindow => nameof(UIPushCoinTip);

    protected override string RankingWindow => nameof(UIPushCoinRankingPanel);

    protected override string SlotWindow => nameof(UIPushCoinSlotMachinePanel);

    /// <summary>
    /// Without a record it reads as 0, and a write is dropped.
    /// </summary>
    protected override int ShowRankCount
    {
        get => Record?.ShowRankCount ?? 0;
        set => Record?.ShowRankCount = value;
    }

    private PushCoinActivityData? Record => Activity?.Record;

    /// <summary>
    /// The counter is put back to "0" and local X 0 together, because CoinCountReflash judges from
    /// the text whether the counter is out. TeachOnce is passed as the built callback since it
    /// needs the game's GuideSlot.
    /// </summary>
    protected override void Show(object?[] param)
    {
        this.Listen([
            (EGameEvet.EnterDropArea, EnterDropArea),
            (EGameEvet.OpenNotEnoughPanel, OpenNotEnoughPanel),
            (EGameEvet.PushCoinTapShow, ShowTapHint),
        ]);
        this.Listen(EGameEvet.CoinCountReflash, CoinCountReflash);
        this.Listen(EGameEvet.ClosePushCoinPanel, CloseUI);
        TGATrackManager.AddKeyEvent("pusher_show");
        // Gravity is shared beyond this panel, so OnDisable has to restore the usual value.
        Dynamics.Gravity = PushCoinGame.Gravity;
        (coinCount.Text, CountView.LocalPosition) = ("0", Vector3.Zero);
        SetLights(UISlotMachinePaoMaDeng.State.Shan4);
        Enter(new PushCoinGameCtrl(), EAfDottingType.pusher_start, built: TeachOnce);
    }

    public override void OnClickIap() =>
        GameActivityController.OpenNotDataActivity(PushCoinActivitySystem.Offer, isTop: true);

    public override void OpenAds() => OpenPanelMangr.OpenUIWindow(nameof(UIPushCoinADPanel));

    protected override List<int> ResetRandomResultIdList(int rollingCount) =>
        FPushCoinActivity_RewardCData.Strip.DrawLine(PushCoinActivity_CoinC.GetDataByID(1), rollingCount);

    /// <summary>
    /// Returns null, with nothing tracked, when the symbol has no row or no reward. Pusher coins
    /// are announced by an event and returned for show only, while other rewards are returned as
    /// owed; swapping the two would pay coins twice or leave other rewards unpaid.
    /// </summary>
    protected override OwedRewards? GetSlotMachineResult(int symbol)
    {
        if (PushCoinActivity_RewardC.GetDataByID(symbol)?.Reward is not { } reward)
            return null;
        TGATrackManager.ItemChangeDot(reward.Id, reward.Num, Item_position.PushCoinActivity);
        if (reward.Id == (int)commonRewardType.coin)
            TGATrackManager.AddCoinEvent("pusher", reward.Num);
        TGATrackManager.TGATrackEvent(ETGAEvent.coin_slot, new() { ["pusher_slot_reward"] = symbol });
        if (reward.Id != (int)commonRewardType.pushCoin)
            return OwedRewards.Owe(reward);

        // Tokens are not credited: they wait in the record, and rain on the board when it goes on.
        EventListenerManager.Trigger(EGameEvet.GetPushCoinReward, reward.Num);
        return OwedRewards.ForShow([reward]);
    }

    /// <summary>
    /// Ends the light pattern that EnterDropArea set when the coin reached the slot.
    /// </summary>
    protected override void LeaveSlot()
    {
        SetLights(UISlotMachinePaoMaDeng.State.Shan4);
        base.LeaveSlot();
    }

    protected override void OnDisable()
    {
        Dynamics.Gravity = Dynamics.UsualGravity;
        CountView.KillTweens();
        base.OnDisable();
    }

    /// <summary>
    /// The sender carries the coin's data and must be a PushCoinDropAreaData; the cast throws on
    /// another type.
    /// </summary>
    private void EnterDropArea(object? sender, EventArgs? args)
    {
        var coin = (PushCoinDropAreaData)sender!;
        // Struck off first, so that the pause for a spin does not freeze it above the bucket.
        EventListenerManager.Trigger(EGameEvet.RemovePushCoin, coin.id);
        // A coin that drops while a spin is under way has left the board by now, but earns no
        // points and starts no second spin.
        if (isInSlot)
            return;

        if (coin.type == DropAreaType.Die)
            AddPoints(LostPoints);
        else if (coin.type == DropAreaType.Catcher)
        {
            AudioManager.PlaySound("pusherfall");
            TGATrackManager.AddKeyEvent("coin_get");
            OnEnterArea(coin.pos, then: null);
        }
        else if (coin.type == DropAreaType.Slot)
        {
            AudioManager.PlaySound("pusher_complete");
            SetLights(UISlotMachinePaoMaDeng.State.Shan);
            // The slot is entered at once, while its window waits for the coin's points to land.
            EnterSlot();
            OnEnterArea(coin.pos, then: OpenSlotMachinePanel);
        }
    }

    /// <summary>Scores a coin. Its points show when they have flown to the leaderboard's button.</summary>
    private void OnEnterArea(Vector3 place, Action? then)
    {
        // The points are scored now and landed only when the flying cell arrives, so Score and
        // Land must be given the same amount.
        btnRank.Score(CaughtPoints);
        // The joined delegate runs Land first and then the follow-up, so the slot window opens
        // after the points have landed. With a null follow-up, Land runs alone.
        UIJettonCell.AddTo(
            Node,
            cell => cell.Display(OnPanel(place), btnRank.Node.Position, $"+{CaughtPoints}", Land + then)
        );

        void Land()
        {
            btnRank.Land(CaughtPoints);
            rankEff.Replay();
        }
    }

    /// <summary>
    /// Slides the counter only when the number passes between zero and non-zero. From "0" to 5 the
    /// two tests differ, so it slides out to 266 and the lights go to Shan2; from 5 to 3 they
    /// agree, and only the text changes.
    /// </summary>
    private void CoinCountReflash()
    {
        var waiting = Record?.waitSpawnCoinCount ?? 0;
        if (waiting == 0 != (coinCount.Text == "0"))
        {
            CountView.KillTweens();
            CountView.MoveLocalXTo(waiting == 0 ? 0 : CounterIn, CounterSlideSeconds);
            SetLights(waiting == 0 ? UISlotMachinePaoMaDeng.State.Shan4 : UISlotMachinePaoMaDeng.State.Shan2);
        }
        // Written last, because the test above needs the number shown before.
        coinCount.Text = $"{waiting}";
    }

    private void SetLights(UISlotMachinePaoMaDeng.State state) => lights.ForEach(pillar => pillar.ChangeState(state));

    /// <summary>
    /// Without a record or a GuideSlot it returns with firstGuide untouched, so the tutorial can
    /// still come at a later opening.
    /// </summary>
    private void TeachOnce()
    {
        if (Record is not { firstGuide: true } record || Game?.GuideSlot is not { } glow)
            return;
        // Cleared before the guide opens, so a tutorial broken off halfway is not shown again
        // until RestData sets the flag.
        record.firstGuide = false;
        record.SetChange();
        OpenGuide(Tutorial, Focus, completed: () => glow.Active = false);

        // Picks the node that the guide points at for a step. The glow is lit for the bucket step
        // only, and GuideMask3 is moved onto it first, since the template gives that mask no place
        // of its own.
        Node Focus(int step)
        {
            (glow.Active, GuideMask3.Position) = (step == BucketStep, OnPanel(glow.Position));
            return step switch
            {
                BucketStep => GuideMask3,
                TrayStep => GuideMask2,
                _ => GuideMask1,
            };
        }
    }
}
