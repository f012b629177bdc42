/*
 * Keeps one booster slot in step with the player's stock, perks, grants and purchases. CheckState
 * works out the state anew from those sources, and SetShowState stores it, updates the shared
 * GameDataCenter.StareSkillList and redraws. A tap changes only the choice or the purchase and
 * then calls ReFlashData, which also runs on events and once a second. Init has to run at each
 * opening, and Spend freezes the slot while the level is being paid for.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Battle;

/// <summary>
/// One booster slot of the start panel. Its booster is in <see cref="GameDataCenter.StareSkillList"/> exactly while
/// the slot shows it as chosen or granted.
/// </summary>
public sealed partial class pkUIBtnSkillCardChoose(int itemIndex) : Component
{
    private const int ShopFromLevelStart = 6;

    /// <summary>
    /// An unlock or a grant by an activity has no event of its own here; the repeating call in Init
    /// picks those up.
    /// </summary>
    private static readonly EGameEvet[] RefreshEvents =
    [
        EGameEvet.PlayerItemCheage,
        EGameEvet.AddTalentType,
        EGameEvet.RemoveTalentType,
    ];

    /// <summary>
    /// A booster without an entry has no guide, and TriggerGuid passes over it.
    /// </summary>
    private static readonly Dictionary<int, EGuideID> Guides = new()
    {
        [(int)commonRewardType.bigBossCard] = EGuideID.GuideStartItem1001,
        [(int)commonRewardType.Hurricane] = EGuideID.GuideStartItem1003,
        [(int)commonRewardType.cardAdd3] = EGuideID.GuideStartItem1006,
        [(int)commonRewardType.dice] = EGuideID.GuideStartItem1007,
        [(int)commonRewardType.shears] = EGuideID.GuideStartItem1021,
        [(int)commonRewardType.defuser] = EGuideID.GuideStartItem1022,
        [(int)commonRewardType.icePick] = EGuideID.GuideStartItem1023,
        [(int)commonRewardType.masterKey] = EGuideID.GuideStartItem1024,
    };

    /// <summary>
    /// Set by a tap and cleared by SetShowState in every state but ChooseState, so a bought or
    /// granted booster does not count as taken from the stock.
    /// </summary>
    private bool isTakenFromStock;
    private bool isSpent;

    public enum showState
    {
        locked = 0,
        ChooseState = 1,
        BuyState = 2,
        HaveAndCanUseState = 3,

        /// <summary>Granted by a timed perk.</summary>
        ItemTanelTime = 4,

        /// <summary>Granted by the win streak.</summary>
        FreeOpen = 5,
    }

    /// <summary>The slot's booster, or 0.</summary>
    public int itemID { get; private set; }

    public showState mShowState { get; private set; }

    private ETalentType Perk => TalentController.Instance.GetItemTalentType(itemID);

    private int Stock => PlayerItemManager.GetItemCount(itemID);

    public void Init()
    {
        (itemID, isTakenFromStock, isSpent) = (BoosterOffer.At(itemIndex), false, false);
        // Setting the state directly, not through ReFlashData, opens the panel without a sound or
        // sparkles.
        SetShowState(CheckState());
        CancelCalls();
        Node.Active = itemID > 0;
        if (!Node.Active)
            return;

        CallEvery(firstDelay: 1, period: 1, ReFlashData);
        foreach (var type in RefreshEvents)
            this.Listen(type, OnChange);
    }

    public void ReFlashData()
    {
        // Paying can empty the stock: a single booster, chosen and spent, leaves 0, and CheckState
        // would then give BuyState and take the booster off the list.
        if (isSpent)
            return;

        // Only a change is acknowledged, or the repeating call would play the sound every second.
        var before = mShowState;
        SetShowState(CheckState());
        if (mShowState != before)
            Acknowledge();
    }

    public void TriggerGuid()
    {
        if (mShowState == showState.HaveAndCanUseState && Guides.TryGetValue(itemID, out var guide))
            StartGuides.Show(guide, Node, delay: 0);
    }

    /// <summary>The level starts with this booster. One that was bought or granted leaves the stock as it is.</summary>
    public void Spend()
    {
        // Set before the stock changes, because that change can bring a refresh through
        // PlayerItemCheage.
        isSpent = true;
        if (isTakenFromStock)
            PlayerItemManager.SetChangeItemCount(itemID, -1);
        // Boosters from the stock and bought ones are both in ChooseState and are tracked; granted
        // ones are not.
        if (mShowState == showState.ChooseState)
            TGATrackManager.ItemChangeDot(itemID, -1, BoosterPurchases.SourceOf(itemID));
    }

    protected override void OnDisable() => CancelCalls();

    private static void OfferCoins()
    {
        if (GameActivityController.CheckOpenActivity((int)ItemActivityType.PACK_OF_START))
        {
            GameActivityController.OpenActivity((int)ItemActivityType.PACK_OF_START, isOpen: true, isTop: false);
            return;
        }
        PurchaseManager.Instance.SetPay_type(ShopFromLevelStart);
        OpenPanelMangr.OpenShopPanel();
    }

    private void OnChange(object? sender, EventArgs? args) => ReFlashData();

    private void OnTap()
    {
        switch (mShowState)
        {
            case showState.HaveAndCanUseState:
                isTakenFromStock = true;
                break;
            case showState.ChooseState:
                BtnClickDeselect();
                break;
            case showState.BuyState:
                BtnClickBuy();
                break;
        }
        ReFlashData();
    }

    private void BtnClickDeselect()
    {
        isTakenFromStock = false;
        BoosterPurchases.Cancel(itemID);
    }

    private void BtnClickBuy()
    {
        if (BoosterPurchases.TryAdd(itemID, BoosterOffer.PriceOf(itemID)))
            AudioManager.PlaySound("startcoin");
        else
            OfferCoins();
    }

    /// <summary>
    /// The first match wins, so the order matters. With a perk running and 3 in stock the slot is
    /// granted and the stock stays at 3; with a purchase and 0 in stock it is chosen, because
    /// purchases are tested before the stock.
    /// </summary>
    private showState CheckState() =>
        !PlayerItemManager.CheckPlayerLevelUnLockItemState(itemID) ? showState.locked
        : BattleActivities.IsGranted(itemID) ? showState.FreeOpen
        : TalentController.Instance.CheckTalentContains(Perk) ? showState.ItemTanelTime
        : BoosterPurchases.Contains(itemID) ? showState.ChooseState
        : Stock < 1 ? showState.BuyState
        : isTakenFromStock ? showState.ChooseState
        : showState.HaveAndCanUseState;

    private void SetShowState(showState state)
    {
        mShowState = state;
        // Any other state gives up the choice. When a perk starts while a bought booster is
        // chosen, the purchase is cancelled, since the perk now grants the booster.
        if (state != showState.ChooseState)
            BtnClickDeselect();

        // The Contains test below keeps repeated refreshes from adding the booster twice.
        var chosen = GameDataCenter.StareSkillList;
        var goesAlong = state is showState.ChooseState or showState.ItemTanelTime or showState.FreeOpen;
        if (!goesAlong)
            chosen.Remove(itemID);
        else if (!chosen.Contains(itemID))
            chosen.Add(itemID);
        Draw(goesAlong);
    }

    private void Acknowledge()
    {
        if (mShowState == showState.ChooseState)
        {
            AudioManager.PlaySound("starchoose");
            sparkles.Play();
        }
        else if (mShowState == showState.HaveAndCanUseState)
        {
            AudioManager.PlaySound("startcancel");
        }
    }
}
