using Veltrane.Game.Shop;

namespace Veltrane.Game.Rewards;

/// <summary>The buy button of an offer: its price, and the usual price crossed out. It greys when it is out of use.</summary>
public sealed class GrayBtn : Component
{
    public Button btn = null!;
    public Label btnText = null!,
        btnText1 = null!;

    public int BuyId { get; private set; }

    public static Node Build(Vector2? size = null)
    {
        var buy = new GrayBtn();
        var button = Kit.Primary("", size: size).Named("Buy").Into(out buy.btn).Into(out buy.btnText);
        var usualPrice = Kit.Value("", TextLook.Number.Sized(24)).At(Edge.Top, 0, 15).Into(out buy.btnText1);
        button.Child("Face").AddChildren(usualPrice.AddChildren(Kit.StrikeThrough()));
        return button.With(buy);
    }

    public void Init(int buyId)
    {
        if (GameActivityItemInfoC.GetDataByID(buyId) is not { } offer)
            return;
        var price = GameActivityItemInfoC.GetItemBuyInfo(offer);
        (BuyId, btnText.Text, btnText1.Text) = (buyId, price.itembuy, price.itemnormal);
        btnText1.Node.Active = price.itemnormal != "" && price.itemnormal != price.itembuy;
        btnText1.Node.Child("Line").Active = true;

        // A window that is filled twice must not buy twice.
        btn.Clicked -= BuyClick;
        btn.Clicked += BuyClick;
    }

    public void onClickAddListener(Action listener) => btn.Clicked += listener;

    public int GetBuyId() => BuyId;

    public void SetInteractable(bool interactable) => btn.Interactable = interactable;

    /// <summary>An offer that others unlock is a gift, for which its window binds its own click.</summary>
    public void BuyClick()
    {
        if (GameActivityItemInfoC.GetDataByID(BuyId) is { FinishIds: [] })
            PurchaseManager.Instance.Buy(BuyId, null, "");
    }

    protected override void OnDisable() => btn.SetListener(null);
}
