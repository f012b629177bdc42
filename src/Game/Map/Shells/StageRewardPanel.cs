/*
 * Runs the shell game from the draw to the payment. OpenWindow draws the records, and each shell
 * that opens takes the next one through GetRewardItem, whose first call also records the stop and
 * owes the rewards. The first empty record starts a chain of delayed calls: OpenAllItem shows the
 * rest, LineUp gathers the won shells and ShowBtn offers the buttons. PayVideo may then add coins
 * to the owed prize, and CollectBtnLogic plays the flights and ends in ClosePanel, which settles
 * it.
 */
using System.Globalization;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Map;

/// <summary>
/// The game of nine shells at a stop. The player opens shells until the empty one, the rest show what they held, and
/// the rewards won are collected, with more coins for a VIP or after a video. All of it is owed from the first shell on.
/// </summary>
public sealed partial class StageRewardPanel : UiWindow
{
    private const EBenifitType VipBenefit = EBenifitType.EBenifit3;
    private const float LaunchGap = 0.2f;

    /// <summary>
    /// Filled when the window is built and used again for each game, so whatever a game changes on
    /// a shell must be reset in OpenWindow or Init.
    /// </summary>
    private readonly List<StageRewardItem> items = [];
    private Node Tip = null!;
    private Node VipTip = null!;
    private Node CollectBtn = null!;
    private Node WatchBtn = null!;
    private Node m_TweenEndPoint = null!;
    /// <summary>
    /// Null until the first shell opens; a window left before that owes nothing.
    /// </summary>
    private OwedRewards? prize;
    /// <summary>
    /// Index in Infos of the next record to hand out. Each of the nine shells opens once a game, so
    /// it ends at 9 at most.
    /// </summary>
    private int OpenCount;
    /// <summary>
    /// Read once per game, so that the amounts owed, shown and reported rest on the same answer.
    /// </summary>
    private bool hasVipBenefit;
    private bool isAd;

    public IReadOnlyList<StageRewardItem> Shells => items;

    /// <summary>What the shells hold, in the order in which they are opened.</summary>
    public List<StageRewardInfo> Infos { get; private set; } = [];

    /// <summary>The empty shell has been found.</summary>
    public bool OpenGameOver { get; private set; }

    /// <summary>
    /// In the order of the shells on the board, not the order in which they were opened.
    /// </summary>
    private List<StageRewardItem> StageRewardItems => items.FindAll(shell => shell.Won != null);

    /// <summary>The rewards that come before the first empty shell.</summary>
    private IEnumerable<StageRewardInfo> Found => Infos.TakeWhile(reward => !reward.IsEmpty);

    private IEnumerable<StageRewardItem> CoinShells => items.Where(shell => shell.Won is { IsCoins: true });

    /// <summary>The video's setting: a factor (mode 1) or a percentage.</summary>
    private static (bool IsFactor, string Value) Video =>
        ConstConfig.mData.stage_shell_rv.Split(';') is [var mode, var value, ..] ? (mode == "1", value) : (true, "0");

    public override void OpenWindow(object?[] param)
    {
        AudioManager.PlaySound("stageopen");
        foreach (var (i, shell) in items.Index())
        {
            // LineUp moved the won shells in the game before, so each goes back to its place.
            shell.Node.LocalPosition = PlaceOf(i);
            shell.Init();
        }

        // At least one shell must pay and one be empty, or the game could not end.
        var rewardId = StageRewardC.GetRewardId();
        var rewardCount = Math.Clamp(StageRewardC.GetRewardCount(rewardId), 1, StageRewardInfo.ShellCount - 1);
        Infos = StageRewardInfo.Draw(rewardId, rewardCount);
        (prize, OpenCount, OpenGameOver, isAd) = (null, 0, false, false);
        hasVipBenefit = GameVipMangr.Instance.GetVipBenifit(VipBenefit) != null;
        (Tip.Active, VipTip.Active) = (true, false);
        ShowBtn(false);
    }

    /// <summary>Hands out the next record. The first empty one ends the game.</summary>
    public StageRewardInfo GetRewardItem()
    {
        // The rewards are owed before the first record is shown, and once only, since prize then
        // stays set for the rest of the game.
        prize ??= Win();
        var next = Infos[OpenCount++];
        // OpenAllItem draws further empty records through this same method, and they must not
        // start the ending again.
        if (next.IsEmpty && !OpenGameOver)
        {
            OpenGameOver = true;
            CallAfter(2, OpenAllItem);
        }
        return next;
    }

    public void WatchBtnLogic() => RewardedVideo.Watch(GameAdType.stage_reward, Node, PayVideo);

    /// <summary>
    /// Each shell's extra is cut to a whole number before it is added, so the sum owed equals what
    /// the labels show. With a factor of 2, a shell of 500 coins counts from 500 to 1500 and adds
    /// 1000. Hiding the button keeps the extra from being added twice.
    /// </summary>
    public void PayVideo()
    {
        (isAd, WatchBtn.Active) = (true, false);
        var extras = 0;
        foreach (var shell in CoinShells)
        {
            var coins = WithVip(shell.Won!.count);
            shell.CountUp(coins, coins + VideoExtra(coins), delay: 1);
            extras += VideoExtra(coins);
        }
        prize!.Add(new GeneralItemData(commonRewardType.coin, extras));
        TGATrackManager.AddCoinEvent("stage_rv", extras);
    }

    public void CollectBtnLogic()
    {
        ShowBtn(false);
        AudioManager.PlaySound("waterbreak");
        var won = StageRewardItems;
        // With three won shells the flights start at 0.7, 0.9 and 1.1 seconds, and the window
        // closes at 1.3 plus the flight's own time.
        foreach (var (i, shell) in won.Index())
            CallAfter(0.5f + (i + 1) * LaunchGap, () => Collect(shell));
        // Sent to all nine shells, but the state machine has a way to over from Open alone, so
        // those that sank are not affected.
        CallAfter(1, () => items.ForEach(shell => shell.RunOver()));
        CallAfter(0.5f + (won.Count + 1) * LaunchGap + RewardFlight.Seconds, ClosePanel);
    }

    protected override void OnDisable() => CancelCalls();

    /// <summary>
    /// The result is cut to a whole number: with 500 coins a factor of 2 gives 1000, and 50 percent
    /// gives 250. A setting without two parts reads as a factor of 0 and gives nothing.
    /// </summary>
    private static int VideoExtra(int coins) =>
        (int)(float.Parse(Video.Value, CultureInfo.InvariantCulture) / (Video.IsFactor ? 1 : 100) * coins);

    private int WithVip(int coins) => hasVipBenefit ? GameVipMangr.Instance.GetBenifitReward(coins, VipBenefit) : coins;

    /// <summary>
    /// Runs 2 seconds after the empty shell. The missed shells sink after 2 seconds more, the
    /// line-up starts at 3.5 and takes 1, and the buttons follow at 4.5. For a VIP they wait until
    /// 7.5, so that the coins, which start to count up at 4, reach the sum from which PayVideo goes
    /// on counting.
    /// </summary>
    private void OpenAllItem()
    {
        foreach (var shell in items.Where(shell => !shell.IsOpen))
            shell.RunExit();
        CallAfter(3.5f, LineUp);
        CallAfter(hasVipBenefit ? 7.5f : 4.5f, () => ShowBtn(true));
        if (!hasVipBenefit)
            return;

        CallAfter(3, () => VipTip.Active = true);
        foreach (var shell in CoinShells)
            shell.CountUp(shell.Won!.count, WithVip(shell.Won.count), delay: 4);
    }

    private void LineUp()
    {
        AudioManager.PlaySound("effect_card_sharkremove");
        var won = StageRewardItems;
        foreach (var (i, shell) in won.Index())
            shell.Node.MoveLocalTo(SlotOf(i, won.Count), 1).Eased(Ease.InOutSine);
    }

    private void ShowBtn(bool show)
    {
        // Hides the tip when the buttons come, and does not bring it back when they go.
        Tip.Active &= !show;
        CollectBtn.Active = show;
        WatchBtn.Active = show && AdsManager.IsNeedShow(GameAdType.stage_reward);
        // The button may just have been hidden, so the search for its label has to include
        // inactive nodes.
        WatchBtn
            .GetInChildren<Label>(includeInactive: true)!
            .SetKey("STAGE_SHELL_RV", Video.IsFactor ? Video.Value : StrUtil.Percent(Video.Value));
    }

    /// <summary>
    /// Only the show: the amounts are credited in ClosePanel.
    /// </summary>
    private void Collect(StageRewardItem shell)
    {
        AudioManager.PlaySound("effect_ui_collect");
        RewardFlight.Launch(
            shell.mShowImage,
            m_TweenEndPoint,
            0.7f,
            -60,
            () => AudioManager.PlaySound("effect_ui_reward")
        );
    }

    /// <summary>Records the stop, and owes what will be found, which the draw has decided already.</summary>
    private OwedRewards Win()
    {
        if (MapLevelController.Instance.showInfo is { } stop)
            MapLevelController.FinishStop(stop);
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte14, 0, 1);
        PlayerDataEntity.Current.StageRewardCount++;
        var owed = OwedRewards.Owe(Found.Select(reward => new GeneralItemData(reward.itemId, AmountOf(reward))));
        // Settling also hangs on the removal of the window's node, so the rewards are paid if the
        // window goes without passing through ClosePanel.
        Node.Require<UiObject>().Removed += owed.Settle;
        return owed;
    }

    /// <summary>Credits the rewards and lets the map walk on.</summary>
    private void ClosePanel()
    {
        GameDotting.SetAfDotting(EAfDottingType.stage_box_open);
        foreach (var reward in Found)
            Report(reward);
        // The rewards are settled before the window closes, and the map is told to go on last.
        prize!.Settle();
        CloseUIWindow(isAnimator: false);
        EventListenerManager.Trigger(EGameEvet.OpenNextMapIndex, false);
    }

    private int AmountOf(StageRewardInfo reward) => reward.IsCoins ? WithVip(reward.count) : reward.count;

    /// <summary>
    /// Splits a reward by source. For 500 coins that VIP raises to 600, with a video factor of 2,
    /// it sends 100 as the VIP part, 1200 as the video part, 1800 as the coin total and 600 as the
    /// shell's own gain.
    /// </summary>
    private void Report(StageRewardInfo reward)
    {
        var amount = AmountOf(reward);
        var extra = reward.IsCoins && isAd ? VideoExtra(amount) : 0;
        if (reward.IsCoins && hasVipBenefit)
            TGATrackManager.AddKeyEvent("stage_vip", "vip_coin", amount - reward.count);
        if (extra > 0)
            TGATrackManager.ItemChangeDot(reward.itemId, extra, Item_position.stageshell_receive_ad);
        if (reward.IsCoins)
            TGATrackManager.AddCoinEvent("stage", amount + extra);
        else if (reward.itemId == (int)commonRewardType.life)
            TGATrackManager.AddLiveEvent("stage", amount);

        TGATrackManager.ItemChangeDot(reward.itemId, amount, Item_position.stageshell_receive);
        TGATrackManager.TGATrackEvent(ETGAEvent.stage_reward_get, new() { ["stage_reward"] = reward.itemId });
    }
}
