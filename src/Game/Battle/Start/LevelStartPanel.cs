/*
 * Takes a start panel from its opening to the level or back. A derived OpenWindow calls Show,
 * which resets the shared booster lists, fills the panel and registers the events. Start then
 * checks the host activity and the coins, closes the panel through Leave and pays inside
 * EntryDeposit, while BtnClickClose leaves without paying. Once isLeaving is set, further taps do
 * nothing until the next Show. Derived panels add their own costs by overriding Pay and
 * CancelPurchases.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Map;

namespace Veltrane.Game.Battle;

/// <summary>
/// What the two start panels share: the level's stars, the reward ahead, the bet, the price and its payment, and the
/// way into the level or back to the map.
/// </summary>
public abstract partial class LevelStartPanel : UiWindow
{
    private const float RewardTipOffstage = 200;

    private readonly List<Node> Stars = [];
    private Label title = null!;
    private Node RewardTip = null!;
    private Image BoxIcon = null!;
    private Label rewardDistance = null!;
    private BetTips GetResValue = null!;
    private Node BattleDoubleBtn = null!;
    private Node winTipPlace = null!;
    private Node? WinTip;
    private bool isLeaving;

    /// <summary>Where the panel was opened from.</summary>
    protected EPageType Page { get; private set; }

    protected static bool IsOnMap => GameDataCenter.GameMode == EGameMode.Normal;

    /// <summary>
    /// Built anew at each read, yet a handler can still be matched for removal, because delegates
    /// for the same method on the same object are equal.
    /// </summary>
    private (EGameEvet Event, GameEventHandler Handler)[] Subscriptions =>
        [
            (EGameEvet.RemoveTalentType, OnPriceChanged),
            (EGameEvet.AddTalentType, OnPriceChanged),
            (EGameEvet.LifeReflash, OnPriceChanged),
            (EGameEvet.UpdateBattleDouble, UpdateBattleDouble),
            (EGameEvet.AvFinishPlay, AvFinishPlay),
            (EGameEvet.StarGameAvEndTime, OnPriceChanged),
        ];

    /// <summary>Starts the first guide that is due.</summary>
    public override void OpenPanelOver()
    {
        if (ShowsBetGuide(system => system.FGameActivityData.openDouble == 1, EGuideID.BattleDouble, BattleDoubleBtn))
            return;
        if (
            ShowsBetGuide(
                system => system.ActivityId == (int)EGameActivityId.GemRank,
                EGuideID.GemRank,
                GetResValue.Node
            )
        )
            return;
        if (
            ShowsBetGuide(
                system => system.ActivityId == (int)EGameActivityId.MermaidDice,
                EGuideID.DiceWin,
                GetResValue.Node
            )
        )
            return;
        if (videoButton.Node.Active && StartGuides.Show(EGuideID.StartGameAD, videoButton.Node))
            return;
        if (WinTip != null && StartGuides.Show(EGuideID.StartContinuousWinUpgrades, WinTip))
            return;
        if (CostLife.ActiveInTree)
            StartGuides.Show(EGuideID.HeartPrice, CostLife);
    }

    /// <summary>The bet serves an activity, which has to be known first.</summary>
    private static bool ShowsBetGuide(Predicate<BaseGameActivitySystem> serves, EGuideID guide, Node target) =>
        IsOnMap
        && target.ActiveInTree
        && GameActivitySystemManager
            .Running<BaseGameActivitySystem>()
            .Exists(system => serves(system) && system.IsIntroduced)
        && StartGuides.Show(guide, target);

    public void BtnClickClose()
    {
        if (isLeaving)
            return;

        // The boosters are given up before the panel closes, so that no coins stay set aside for a
        // level that is not started.
        CancelPurchases();
        Leave(() =>
        {
            if (Page == EPageType.gameEnd)
                MapLevelController.Instance.GameToMain(false);
        });
    }

    protected void Show(EPageType page, string heading, int stars)
    {
        (Page, isLeaving, title.Text) = (page, false, heading);
        BattleScene.PrepareBackground();
        GameDataCenter.StareSkillList.Clear();
        GameDataCenter.LevelBuyItem.Clear();
        for (var i = 0; i < Stars.Count; i++)
            Stars[i].Active = i < stars;

        WinTip = BattleActivities.ShowWinTip(winTipPlace, isResult: false);
        ShowRewardAhead();
        GetResValue.Node.Active = FunctionOpenManager.Instance.IsOpenBattleDouble();
        // The bet is settled before ShowCost, since the price depends on it.
        LowerBetToPurse();
        GetResValue.ShowDoubleTips(isActor: false);
        videoButton.Init();
        ShowCost(animated: false);
        // Registered last, so that events raised while the panel is being filled do not redraw it
        // halfway.
        foreach (var (type, handler) in Subscriptions)
            EventListenerManager.Register(type, handler);
    }

    /// <summary>Pays for the level and enters it; a player who is short of coins is shown where to get some.</summary>
    protected void Start(Action enter)
    {
        if (isLeaving)
            return;
        if (GameDataCenter.ActiveMode.Host is BaseGameActivitySystem host && !host.CheckOpen())
        {
            // The run has ended, as the panel beneath will say.
            BtnClickClose();
            return;
        }

        // Read once, so that the amount checked is the amount Pay takes. Booster coins are only
        // set aside until then, hence the sum: 100 for the entry and 250 for boosters need 350. A
        // shortfall leaves the panel open and charges nothing.
        var cost = EntryCost.Current;
        if (!PlayerItemManager.CheckPlayerCoin(cost.Coins + BoosterPurchases.Total))
        {
            OfferCoins();
            return;
        }

        // Leaving comes first, so that the panel goes on showing the price that was paid.
        Leave(enter);
        // Pay has to run inside Take, which compares the balances before and after it: 500 coins
        // that become 380 put 120 on deposit. Anything charged outside would not come back when
        // the level is left during the deal.
        EntryDeposit.Take(() => Pay(cost));
        GameModeBase.LeaveHome();
    }

    /// <summary>Takes back the boosters that were bought here and are not yet paid for.</summary>
    protected virtual void CancelPurchases() { }

    /// <summary>
    /// Charges the discounted Coins, not the FullCoins that the panel shows struck through. A free
    /// ticket has zero of both and is only reported.
    /// </summary>
    protected virtual void Pay(EntryCost cost)
    {
        PlayerStageManager.ChangeItem(commonRewardType.coin, -cost.Coins, Item_position.stage_start);
        if (cost.IsFreeTicket)
            TGATrackManager.AddKeyEvent("free_ticket_level");
        if (cost.Lives > 0)
            PlayerStageManager.ChangeItem(commonRewardType.life, -cost.Lives, Item_position.stage_start);
    }

    protected override void OnDisable() => RemoveEvent();

    private static void OfferCoins()
    {
        if (GameActivityController.CheckOpenActivity((int)ItemActivityType.PACK_OF_TIKETS))
            GameActivityController.OpenActivity((int)ItemActivityType.PACK_OF_TIKETS, isOpen: true, isTop: false);
        else
            OpenPanelMangr.OpenShopPanel();
    }

    /// <summary>
    /// The first match wins, so a box at a mini game position shows as a box. The choice in the
    /// last case depends on the current map position, not on the reward.
    /// </summary>
    private static string IconOf(NextRewardInfo reward, MapPositionInfo from) =>
        reward switch
        {
            { IsBiological: true } => $"ItemIcon/{reward.biologicalIcon}",
            { IsBox: true } => "StartGamePanel/tubiao2",
            { info.posType: MapPositionType.MiniGame } => "StartGamePanel/tubiao4",
            _ => MapCollectC.IsLand(from.levelId) ? "StartGamePanel/tubiao1" : "StartGamePanel/tubiao3",
        };

    private void ShowRewardAhead()
    {
        var map = MapLevelController.Instance;
        // Hidden first, so that each early return leaves it hidden: off the map, without a map
        // position, or with no reward ahead.
        RewardTip.Active = false;
        if (!IsOnMap || map.showInfo is not { } here || map.GetNextRewardCount(here) is not { count: > 0 } reward)
            return;

        BoxIcon.Show(IconOf(reward, here));
        rewardDistance.Text = Kit.Grouped(reward.count);
        RewardTip.Active = true;
        RewardTip.KillTweens();
        RewardTip.AnchoredPosition = new Vector2(RewardTipOffstage, 0);
        RewardTip.MoveAnchoredTo(Vector2.Zero, 0.5f).After(0.1f);
    }

    /// <summary>A bet from richer times would send the player to the shop, though the level can be paid at a lower one.</summary>
    private static void LowerBetToPurse()
    {
        // EntryCost.Current is read again each round, because the ticket depends on the bet. If 3
        // usable lives meet a ticket of 5 at 100 coins per life, 200 coins are due; with 150 in
        // the purse, a lower bet with a ticket of 4 costs 100 and ends the loop. It stops at 1
        // even when that is too dear, and Start then offers coins.
        var player = PlayerDataEntity.Current;
        while (player.BattleDouble > 1 && !PlayerItemManager.CheckPlayerCoin(EntryCost.Current.Coins))
            player.BattleDouble--;
    }

    private void UpdateBattleDouble(object? sender, EventArgs? args)
    {
        // Cancelled before the new price is shown, so that coins set aside for boosters are free
        // to cover the changed bet.
        CancelPurchases();
        ShowCost(animated: true);
        GetResValue.ShowDoubleTips(isActor: true);
    }

    private void Leave(Action then)
    {
        isLeaving = true;
        RewardTip.Active = false;
        // With the handlers gone, events during the payment cannot redraw the price.
        RemoveEvent();
        CloseUIWindow(closeFinish: then);
    }

    private void RemoveEvent()
    {
        foreach (var (type, handler) in Subscriptions)
            EventListenerManager.Remove(type, handler);
    }
}
