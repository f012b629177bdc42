/*
 * Runs the button of a skill that can be used once in a level. Init binds it to an item and
 * registers the two result handlers, which stay registered until RemoveEvent. RefreshUI moves
 * State between Price and Number as the stock changes, and a tap follows that state to stock,
 * coins, an advert or the shop. Every successful payment ends in Apply, which sets Using, hides
 * the button and starts the buff; the handlers then answer the buff's result with sound and
 * motion.
 */
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Battle;

/// <summary>The button of a skill that clears obstacles. It works once a level, and is gone after that.</summary>
public sealed class UiBattleSkillItem()
    : HelperButton(EGameEvet.ShowAdSuccess, EGameEvet.CoinReflash, EGameEvet.RemoveObstaclesRsflash)
{
    private const string ClearEffect = "EFF_UI_QingZhangDaoJu_ShiFa";
    private const float ClearEffectSeconds = 0.5f;

    private Image icon = null!;
    private ClipPlayer _animator = null!;
    private commonRewardType _skillItemId;
    private FItemData? _itemData;
    /// <summary>
    /// True for half a second after a clearing effect starts, so that a burst of success events
    /// shows one effect.
    /// </summary>
    private bool isShowAllEff;

    /// <summary>How the skill would be paid for, or that it has been.</summary>
    public enum SkillItemState
    {
        /// <summary>
        /// Non lasts only until the first redraw with item data. Price means an empty stock, Number
        /// at least one in stock, and Using that the skill is spent.
        /// </summary>
        Non = 0,
        Using = 1,
        Price = 2,
        Number = 3,
    }

    public SkillItemState State { get; private set; }

    public bool IsWithinMeans => LevelWallet.CanPay(_skillItemId, Price) || LevelWallet.HasHelperAdvert();

    /// <summary>
    /// The cast drops any fraction, so 112.5 becomes 112. Stage data must be loaded before this is
    /// read.
    /// </summary>
    private static int Price =>
        (int)(LevelbetC.GetLetTypeValue(ELetType.Ewin) * GameDataCenter.StageInfoData!.clearPropsCoins);

    private int Stock => PlayerItemManager.GetItemCount(_skillItemId);

    public static Node Build()
    {
        var item = new UiBattleSkillItem();
        var face = Kit.Picture("Kit/SquareGold", 92)
            .Named("Body")
            .AddChildren(Kit.Picture("Icons/Gift", 68).At(0, 5).Into(out item.icon));
        return Kit.Tappable(Kit.Box(92, 92, face).With(item._animator = HelperMotions.Bouncer()), item.BtClick)
            .Named("Remover")
            .AddChildren(CostMarks.Build().Into(out item.cost))
            .PoppingIn()
            .With(item);
    }

    public void Init(commonRewardType itemId)
    {
        // These outlast the button, which hides itself before the obstacles go.
        EventListenerManager.Register(EGameEvet.BuffClearAdditionSuccess, BuffClearAdditionSuccess);
        EventListenerManager.Register(EGameEvet.BuffClearAdditionFailed, BuffClearAdditionFailed);
        (_skillItemId, _itemData) = (itemId, ItemInfoC.GetDataByID((int)itemId));
        TolvikTools.SetSprite(icon, "ItemIcon", _itemData?.icon);
        // A skill already in StareSkillList starts as spent: the button stays hidden, and the
        // redraw below returns early.
        State = GameDataCenter.StareSkillList.Contains((int)itemId) ? SkillItemState.Using : SkillItemState.Non;
        Node.Active = State != SkillItemState.Using;
        RefreshUI();
    }

    public override void RefreshUI()
    {
        // Using must survive later redraws. After a watched advert, RefreshUI runs once more
        // behind Apply, and without this test it would set Price or Number and let UpdateOffer
        // bring the button back.
        if (_itemData == null || State == SkillItemState.Using)
            return;
        State = Stock < 1 ? SkillItemState.Price : SkillItemState.Number;
        cost.Show(_skillItemId, Price);
    }

    /// <summary>
    /// An unspent button may hide and return as the board changes, but a spent one stays hidden.
    /// </summary>
    public void UpdateOffer() => Node.Active = State != SkillItemState.Using && LevelOutlook.CanHelp(_skillItemId);

    public void BtClick()
    {
        DebugEx.Log($"点击状态：{State}");
        if (!BattleCenter.IsOperation() || !LevelOutlook.CanHelp(_skillItemId))
            return;
        // Brings State in line with the present stock before it decides how to pay.
        RefreshUI();
        if (State == SkillItemState.Number)
        {
            // Sent before the stock drops, so left_num still counts the one being used: with 3 in
            // stock it reports 3.
            TGATrackManager.TGATrackEvent(
                ETGAEvent.clear_props,
                new() { ["props_id"] = (int)_skillItemId, ["left_num"] = Stock }
            );
            LevelWallet.Change(_skillItemId, -1, Item_position.RemoveObstacles);
            Apply();
        }
        else if (State == SkillItemState.Price)
            BuySkillItem();
    }

    public void BuySkillItem()
    {
        // Coins come first and an advert only when that purchase fails. A bought skill is applied
        // at once, without a change to the stock here.
        if (PlayerItemManager.TryToBuySkillCard((int)_skillItemId, Price))
        {
            GameDotting.SetAfDotting(EAfDottingType.start_boosters_coin_buy);
            AudioManager.PlaySound("startcoin");
            Apply();
        }
        else if (LevelWallet.HasHelperAdvert())
            LevelWallet.ShowAdvert(GameAdType.match_props, ApplyForAdvert, RefreshUI);
        else
            LevelWallet.OpenOfferOrShop(ItemActivityType.CLEAR_UP_OBSTACLES, LevelWallet.RemoverPurchase);
    }

    public void RemoveEvent()
    {
        EventListenerManager.Remove(EGameEvet.BuffClearAdditionSuccess, BuffClearAdditionSuccess);
        EventListenerManager.Remove(EGameEvet.BuffClearAdditionFailed, BuffClearAdditionFailed);
    }

    [Template(ClearEffect, PrefabType.Effect)]
    private static Node BuildClearEffect() =>
        Kit.SparkleBurst(420).Set<ParticleEmitter>(sparkles => sparkles.Burst = 70);

    private void ApplyForAdvert()
    {
        LevelWallet.Report(_skillItemId, 1, Item_position.RemoveObstacles_AD);
        Apply();
    }

    private void Apply()
    {
        // Set before the node is hidden and the buff starts, so that whatever these calls set off
        // already finds the skill spent.
        State = SkillItemState.Using;
        Node.Active = false;
        SkillManager.OperationAddBuff((int)_skillItemId);
    }

    private void BuffClearAdditionSuccess(object? sender, EventArgs? args)
    {
        // The event carries the id of an effect, and only ids that belong to this item count. The
        // cast needs an EventInt, so the event must not be raised without one.
        if (isShowAllEff || !BuffGlobalRepository.CheckItemContainsDeBuffId((int)_skillItemId, ((EventInt)args!).Value))
            return;
        isShowAllEff = true;
        AudioManager.PlaySound("effect_card_clear");
        // Hung on the battle panel, because Apply has already switched off this button's own node.
        PoolManager.Instance.GetPrefab(ClearEffect, UIBattelPanel.Instance.Node, PrefabType.Effect, _ => { });
        Tween.Delay(ClearEffectSeconds, () => isShowAllEff = false);
    }

    private void BuffClearAdditionFailed(object? sender, EventArgs? args)
    {
        // Before Init finds item data there is nothing to match the id against, so the failure is
        // ignored.
        if (_itemData == null || !BuffInfoC.CheckItemContainsDeBuffId(_itemData.value, ((EventInt)args!).Value))
            return;
        AudioManager.PlaySound("effect_card_wildcard");
        _animator.Play(HelperMotions.Bounce);
    }
}
