using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Progression.Achievements;

namespace Veltrane.Game.Battle;

// Undo, the prices of the paid helpers, cards for an advert, and the way out of a level.
public sealed partial class UIBattelPanel
{
    private const int MostCardAdverts = 2;
    private const int CardsForAdvert = 3;
    private const float UndoFadeSeconds = 0.2f;

    private int backFreeNum;
    private Tween? undoFade;

    public static Node? _UIBtnBackParent { get; private set; }

    private static int UndoPrice => GetItemPrice(commonRewardType.goBackItem, GameDataCenter.CurBuyUndoCound);

    private static bool MayWatchForCards => GameDataCenter.OpenDetainCount < MostCardAdverts;

    public static Vector3 GetUIBtnBackParentPos() => _UIBtnBackParent!.Position;

    /// <summary>The coins that a helper costs in this level, after so many purchases of it.</summary>
    public static int GetItemPrice(commonRewardType itemType, int buyCount)
    {
        var listed = itemType switch
        {
            commonRewardType.goBackItem => EntryOf(Stage.BackCoins).coin,
            commonRewardType.addCardItem => EntryOf(Stage.Extra).extra,
            commonRewardType.masterCard => Stage.wild,
            _ => 0,
        };
        return (int)(LevelbetC.GetLetTypeValue(ELetType.Epropin) * listed);

        T EntryOf<T>(List<T> prices) => prices[Math.Min(buyCount, prices.Count - 1)];
    }

    public void updateBackStepUI()
    {
        backFree.Active = false;
        var stock = PlayerItemManager.GetItemCount(commonRewardType.goBackItem);
        if (backFreeNum > 0)
            undoCost.Hide();
        else if (stock > 0)
            undoCost.ShowStock(stock);
        else
            undoCost.ShowPrice(UndoPrice);
    }

    /// <summary>The undo button: a free undo is used first, then an undo item, then coins.</summary>
    public void BtBackStep()
    {
        if (!BattleUndoManager.Instance.IsUndo())
            return;
        if (PayForUndo())
        {
            TGATrackManager.TGATrackEvent(ETGAEvent.use_back);
            GameDataCenter.CurUseUndoCound++;
            TryUndoConnectStep();
            BattleCenter.UndoStep(false);
        }
        else
            LevelWallet.OpenOfferOrShop(ItemActivityType.PACK_OF_PROPS, LevelWallet.HelperPurchase);
        updateBackStepUI();
    }

    /// <summary>When the last two cards were a connected pair, takes the second one back as well, unpaid.</summary>
    public void TryUndoConnectStep()
    {
        if (!HudBoard.IsConnectStep(out var rope))
            return;
        var top = BattleFieldRecycle.CurCard;
        BattleCenter.Delay(BattleCenter.ConnectUndoTime, UndoPartner);
        rope?.UndoMerge();

        void UndoPartner()
        {
            // A card that opened an area lock stays on the pile until the lock has closed again.
            if (BattleFieldRecycle.CurCard == top)
            {
                BattleCenter.Delay(BattleCenter.ConnectUndoTime, UndoPartner);
                return;
            }
            BattleCenter.UndoStep(true);
            updateBackStepUI();
        }
    }

    public void SetAdBtnShow() =>
        adBtn.Active =
            _curState == EUIBattelState.AddCard
            && PlayerItemManager.GetItemCount(commonRewardType.addCardItem) <= 0
            && MayWatchForCards
            && AdsManager.IsNeedShow(GameAdType.AddCardAdReward);

    public void ShowAddCardAd()
    {
        if (BattleCenter.IsOperation() && LevelOutlook.CanHelp(commonRewardType.addCardItem))
            LevelWallet.ShowAdvert(GameAdType.AddCardAdReward, AddCardsForAdvert);
    }

    /// <summary>The end button. An activity whose progress would be lost warns first.</summary>
    public void BtGameExit()
    {
        if (GameMain.CurGameFsmState != EGameFsmState.Operation)
            return;
        GameDotting.SetAfDotting(EAfDottingType.end_game_button_click);
        if (!BattleActivities.WarnOfExit(ExitGame))
            ExitGame();
    }

    /// <summary>Asks whether to leave, after offering a poor player cards for an advert.</summary>
    public void ExitGame()
    {
        var cards = GetItemPrice(commonRewardType.addCardItem, GameDataCenter.CurBuyAddCardCount);
        var isPoor = PlayerItemManager.GetCoinCout() < Math.Max(ConstConfig.mData.end_game_control_coins, cards);
        var isOfUse = MayWatchForCards && isPoor && LevelOutlook.CanHelp(commonRewardType.addCardItem);
        if (isOfUse && AdsManager.IsNeedShow(GameAdType.endgame_ad))
            OpenPanelMangr.OpenUIWindow(nameof(pkUIDetainPanel), (Action)OpendExitPanel);
        else
            OpendExitPanel();
    }

    public void OpendExitPanel()
    {
        if (GameMain.CurGameFsmState != EGameFsmState.Operation)
            return;
        TGATrackManager.TGATrackEvent(ETGAEvent.end_type, new() { ["endType"] = "2" });
        OpenPanelMangr.OpenExitLevelPanel();
    }

    private static void JakerCardEvent(object? sender, EventArgs? args) =>
        LevelWallet.Change(commonRewardType.masterCard, 1, Item_position.UseSkillAddCard_EndGameAd);

    private void AddCardsForAdvert()
    {
        GameDataCenter.OpenDetainCount++;
        LevelWallet.ReportAdvertUse(
            commonRewardType.addThreeCardItem,
            Item_position.UseSkillAddCard_Ad,
            Item_position.UseSkillAddCard
        );
        BattleCenter.UseSkillAddCard(CardsForAdvert);
        SetAdBtnShow();
    }

    /// <param name="sender">The number of cards that an advert has earned.</param>
    private void AddCardEvent(object? sender, EventArgs? args)
    {
        var cards = (int)sender!;
        if (cards is CardsForAdvert or BtSkillAddCard.Cards)
        {
            var item = cards == CardsForAdvert ? commonRewardType.addThreeCardItem : commonRewardType.addCardItem;
            LevelWallet.ReportAdvertUse(item, Item_position.UseSkillAddCard_EndGameAd, Item_position.UseSkillAddCard);
        }
        SetAdBtnShow();
        BattleCenter.UseSkillAddCard(cards);
    }

    /// <summary>The undo button shows only while there is a move to take back.</summary>
    private void OfferUndo(bool isOffered)
    {
        m_UIBtnBack.Interactable = isOffered;
        undoFade?.Kill();
        undoFade = m_UIBtnBackParent.Require<CanvasGroup>().FadeTo(isOffered ? 1 : 0, UndoFadeSeconds);
    }

    private bool PayForUndo()
    {
        if (backFreeNum > 0)
        {
            backFreeNum--;
            return true;
        }
        if (LevelWallet.TryUse(commonRewardType.goBackItem, Item_position.goBackItem))
            return true;

        var price = UndoPrice;
        if (
            !LevelWallet.TryBuy(
                commonRewardType.goBackItem,
                price,
                Item_position.goBackItem,
                EAchievementType.EAchievement9
            )
        )
            return false;
        GameDataCenter.CurBuyUndoCound++;
        GameDataCenter.CurBuyUndoCountCoin += price;
        return true;
    }
}
