/*
 * Gives activity currencies their own component types, which differ only in the item they pass
 * down; BalanceButton follows and writes the balance.
 */
namespace Veltrane.Game.Rewards;

/// <summary>The balance of an activity's currency. It takes no clicks.</summary>
public abstract class TokenButton(commonRewardType token) : BalanceButton(token)
{
    private readonly string icon = $"{ItemIcon.Atlas}/iconItem_{(int)token}";

    public static Node Build<T>(float width = 180)
        where T : TokenButton, new()
    {
        // The component is created before its node because the pill needs the icon path, which is
        // derived from the token's number.
        var button = new T();
        return Kit.Pill(button.icon, width: width).With(button);
    }
}

public sealed class pkUIBtnBaoShi() : TokenButton(commonRewardType.baoshi);

public sealed class pkUIBtnDiceCoupon() : TokenButton(commonRewardType.diceCoupons);

public sealed class pkUIBtnLinlinkCoupon() : TokenButton(commonRewardType.linlinkCoupons);

public sealed class pkUIBtnPushCoin() : TokenButton(commonRewardType.pushCoin);

public sealed class pkUIBtnSocialDiceCoupon() : TokenButton(commonRewardType.socialDiceCoupons);

public sealed class pkUIBtnSpinCoupon() : TokenButton(commonRewardType.TurntableSpin);
