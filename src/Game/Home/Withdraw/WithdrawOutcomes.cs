using Veltrane.Game.Map;

namespace Veltrane.Game.Home;

/// <summary>Says that the balance is too small for the payout, and leads to the next level.</summary>
public sealed class pkUIWithdrawFailPanel : BaseUiWindow
{
    public static void ClickPlayBtn()
    {
        // The marker walks only where no window covers the map.
        UIManager.Instance.RemvoeCurTopRootUI();
        MapPanel.Play();
    }

    public void ClickCloseBtn() =>
        CloseUIWindow(closeFinish: () => EventListenerManager.Trigger(EGameEvet.UpdateShow, this));

    [Template(nameof(pkUIWithdrawFailPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<pkUIWithdrawFailPanel>(
            "WITHDRAW_BALANCE",
            Kit.Small,
            _ =>
                [
                    Kit.Picture("Withdraw/Wallet", 130),
                    Kit.Body("WITHDRAW_NOT_ENOUGH_MONEY"),
                    Kit.Footer(Kit.Primary("STARS_LEVEL_BUTTON_PLAY", ClickPlayBtn)),
                ],
            panel => panel.ClickCloseBtn()
        );
}

/// <summary>Confirms a payout. There are none, so nothing opens it.</summary>
public sealed class pkUIWithdrawSuccessPanel : BaseUiWindow
{
    [Template(nameof(pkUIWithdrawSuccessPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<pkUIWithdrawSuccessPanel>(
            "WITHDRAW_TITLE",
            Kit.Small,
            _ =>
                [
                    Kit.Picture("Kit/Tick", 110),
                    Kit.Body("WITHDRAW_SUCCESS_INFO"),
                    Kit.Caption("WITHDRAW_SUCCESS_INFO_CONTACT_EMAIL"),
                ],
            ribbon: Tone.Green
        );
}

/// <summary>A sum beside the picture of a payout, for whoever shows one to fill.</summary>
public sealed class pkUICashoutPanel : Component
{
    public Label CashoutNumText = null!;
    public Image CashoutImage = null!;

    [Template(nameof(pkUICashoutPanel), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var sum = new pkUICashoutPanel();
        return Kit.Amount("Withdraw/Wallet").Into(out sum.CashoutNumText).Into(out sum.CashoutImage).With(sum);
    }
}

/// <summary>What a payout would ask of a server. No route takes it.</summary>
public sealed class Withdraw_ReqData(int wd_type, string account, float amount) : HttpReqDataBase
{
    public int wd_type = wd_type;
    public string account = account;
    public float amount = amount;
}
