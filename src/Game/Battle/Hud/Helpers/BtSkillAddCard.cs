/*
 * Sells five extra cards during a level. A tap tries the stock, then coins, then an advert, and at
 * last opens an offer or the shop; the first three lead to BattleCenter.UseSkillAddCard. Each coin
 * purchase raises a counter from which the next price is worked out, so the tap ends by redrawing
 * the cost. The base class redraws it on the listed events too.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Progression.Achievements;

namespace Veltrane.Game.Battle;

/// <summary>The five extra cards that are offered in place of an empty deal pile.</summary>
public sealed class BtSkillAddCard()
    : HelperButton(EGameEvet.ShowAdSuccess, EGameEvet.CoinReflash, EGameEvet.SupplyCardCountReflash)
{
    public const int Cards = 5;

    private const commonRewardType Item = commonRewardType.addCardItem;
    private const Item_position Source = Item_position.UseSkillAddCard;

    private Image face = null!;

    private static int Price => UIBattelPanel.GetItemPrice(Item, GameDataCenter.CurBuyAddCardCount);

    public static Node Build()
    {
        var button = new BtSkillAddCard();
        var picture = Kit.Box(104, 128, Kit.Picture("Theme/add_5_bet1").Pulsing(0.04f).Into(out button.face));
        return Kit.Tappable(picture, button.UseSkillAddCard)
            .Named("AddCards")
            .AddChildren(CostMarks.Build().Into(out button.cost))
            .PoppingIn()
            .With(button);
    }

    public override void RefreshUI() => cost.Show(Item, Price);

    public void UseSkillAddCard()
    {
        // Once the last card flies, or a tortoise walks home, more cards would be paid for in vain.
        if (!BattleCenter.IsOperation() || !LevelOutlook.CanHelp(Item))
            return;
        // Both calls take the payment when they return true, so the order decides that stock goes
        // before coins, and a success must be followed by the cards.
        if (LevelWallet.TryUse(Item, Source) || TryBuy(Price))
            BattleCenter.UseSkillAddCard(Cards);
        else if (LevelWallet.HasHelperAdvert())
            LevelWallet.ShowAdvert(GameAdType.match_props, AddForAdvert, RefreshUI);
        else
            LevelWallet.OpenOfferOrShop(ItemActivityType.PACK_OF_PULS);
        RefreshUI();
    }

    protected override void OnEnable()
    {
        // The face is chosen at each enabling, from the bet and theme of that moment.
        TolvikTools.SetSprite(face, "Theme", FaceFor(PlayerDataEntity.Current.BattleDouble));
        base.OnEnable();
    }

    private static string? FaceFor(int bet)
    {
        // A theme whose addCard is "x" gives "x3" at bet 3 if isbet is 1, else plain "x". A
        // missing theme row or an empty name gives null.
        if (ThemeManager.Instance.GetThemeId() is > 0 and var themeId)
            return GameThemeC.GetDataByID(themeId) is { addCard: not "" } theme
                ? theme.addCard + (theme.isbet == 1 ? $"{bet}" : "")
                : null;
        // Only bets 2 and 3 have faces of their own, so a bet of 5 shows "add_5_bet1".
        var stem = GameDataCenter.GameMode == EGameMode.ChallengeNormal ? "add_5_challenge_bet" : "add_5_bet";
        return $"{stem}{(bet is 2 or 3 ? bet : 1)}";
    }

    private static bool TryBuy(int price)
    {
        if (!LevelWallet.TryBuy(Item, price, Source, EAchievementType.EAchievement12))
            return false;
        // The counters move only after a payment. The price came in as an argument, so raising the
        // count does not alter the sum added below.
        GameDataCenter.CurBuyAddCardCount++;
        GameDataCenter.CurBuyAddCardCountCoin += price;
        return true;
    }

    private static void AddForAdvert()
    {
        LevelWallet.ReportAdvertUse(Item, Item_position.UseSkillAddCard_Ad, Source);
        BattleCenter.UseSkillAddCard(Cards);
    }
}
