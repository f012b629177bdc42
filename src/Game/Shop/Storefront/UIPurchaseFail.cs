namespace Veltrane.Game.Shop;

/// <summary>Says that a purchase has failed or was cancelled.</summary>
public sealed class UIPurchaseFail : UiWindow
{
    public override void OpenWindow(object?[] param) => GameDotting.SetAfDotting(EAfDottingType.payment_failure_show);

    public void CloseClick() => CloseUIWindow(isAnimator: false);

    [Template(nameof(UIPurchaseFail), PrefabType.UI, UiType = UiType.SecondTop)]
    private static Node Build() =>
        Kit.Dialog<UIPurchaseFail>(
            "PURCHASE_FAIL_TITLE",
            Kit.Small,
            panel =>
                [
                    Kit.Picture("ShopPanel/img_shop_fail", 130),
                    Kit.Body("PURCHASE_FAIL_TEXT"),
                    Kit.Footer(Kit.Primary("PURCHASE_FAIL_OK", panel.CloseClick).Part("ButtonOK")),
                ],
            panel => panel.CloseClick()
        );
}
