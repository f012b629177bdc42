using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities;

/// <summary>An activity whose board sells starfish in the <see cref="UiDiceShop"/>.</summary>
public interface IDiceShopKeeper
{
    BaseGameActivitySystem Activity => (BaseGameActivitySystem)this;

    /// <summary>Chooses among the offer's lists of packages.</summary>
    int OfferLevel { get; }

    /// <summary>The map level to which coins are scaled.</summary>
    int LevelId { get; }
}

/// <summary>The starfish shop of both track games.</summary>
public class UiDiceShop : UiWindow
{
    public const string Template = "pkUiDiceShop";
    public const int OfferId = 1000;
    public const int UsualOfferLevel = 2;

    private OfferBoard board = null!;

    /// <summary>The game that is on show or, between runs, the last in the calendar that has had one.</summary>
    public static IDiceShopKeeper? Keeper =>
        GameActivitySystemManager
            .GetSystems<IDiceShopKeeper>()
            .Where(keeper => keeper.Activity.BaseActivityData != null)
            .MaxBy(keeper => (keeper.Activity.CheckOpen(), keeper.Activity.IsOnShow, keeper.Activity.ActivityId));

    public List<GrayBtn> Btns { get; private set; } = [];

    /// <summary>The shop never pops up by itself.</summary>
    public static bool IsOpen() => false;

    public static List<BuyItem> GetButItemList(FGameActivityInfo row, int itemLevel) =>
        itemLevel switch
        {
            1 => row.BuyItems,
            3 => row.BuyItems3,
            4 => row.BuyItems4,
            _ => row.BuyItems2,
        };

    public override void OpenWindow(object?[] param)
    {
        PurchaseManager.Instance.Init(PurchaseType.DICE, null);
        CancelCalls();
        UpdateTime();
        CallEvery(1, 1, Tick);
        InitView();
    }

    public virtual void InitView()
    {
        var row = GameFestivalActivityC.GetDataByID(OfferId);
        if (row != null)
            board.Show(OfferLook.Of(row));
        Btns = new OfferShelf(this, Keeper?.LevelId ?? 0) { Skips = ItemInfoC.CheckItemTalent }.ShowAll(
            row == null ? [] : GetButItemList(row, Keeper?.OfferLevel ?? UsualOfferLevel)
        );
    }

    public void BtClose() => CloseUIWindow();

    protected override void OnDisable() => CancelCalls();

    [Template(Template, PrefabType.UI, UiType = UiType.SecondTop)]
    private static Node Build() =>
        Kit.Panel<UiDiceShop>(shop => OfferBoard.Build(out shop.board, shop.BtClose, OfferCard.BuildAll()));

    private void Tick()
    {
        UpdateTime();
        if (Keeper?.Activity.CheckOpen() == false)
            BtClose();
    }

    private void UpdateTime()
    {
        var left = Keeper?.Activity.GetCountDownTime() ?? TimeSpan.Zero;
        board.TimeLeft.Text = left > TimeSpan.Zero ? TolvikTools.Format(left) : "00:00";
    }
}

/// <summary>The shop pays its coins as it has shown them.</summary>
[PurchaseRule(PurchaseType.DICE)]
public sealed class DiceShopPurchase : PurchaseRule
{
    public override int? ScaleCoins(int coins) =>
        UiDiceShop.Keeper is { } keeper ? GameActivityController.GetActivityCoinCount(keeper.LevelId, coins) : coins;
}
