/*
 * Offers to connect a social account. IsOpen tells whether the offer is due, and OpenWindow marks
 * it as made, so IsOpen stays false until that flag is cleared. The login button closes the window
 * and then starts FBLoginTools.DealFacebookLogin.
 */
namespace Veltrane.Game.Social;

/// <summary>Suggests connecting a social account, on every third day of play. The first one is rewarded.</summary>
public sealed class FBRewardPanel : UiWindow
{
    private const int DaysBetweenOffers = 3;

    private Node reward = null!;

    /// <summary>
    /// A LoginCount of 3 or 6 passes and 4 does not, as 4 % 3 is 1. The network is checked last,
    /// only when the other conditions hold.
    /// </summary>
    public static bool IsOpen() =>
        !UserDataEntity.Current.IsFBAccount
        && PlayerDataEntity.Current is { FBRewardPanel: false } player
        && player.LoginCount % DaysBetweenOffers == 0
        && NetworkHelper.checkNetwork();

    public override void OpenWindow(object?[] param)
    {
        // Set on opening, so a player who closes the window without connecting has used up this
        // offer too.
        PlayerDataEntity.Current.FBRewardPanel = true;
        reward.Active = !PlayerDataEntity.Current.IsConnectionRewarded;
    }

    public void FacebookLoginButtonClick() => CloseUIWindow(closeFinish: () => FBLoginTools.DealFacebookLogin());

    [Template(nameof(FBRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<FBRewardPanel>(
            "CONNECT_FB",
            Kit.Medium,
            panel =>
                [
                    Kit.Row(
                        24,
                        Benefit("SYNC", Kit.Picture("Facebook/Cloud", 200, 160).At(0, 44)),
                        Benefit(
                                "GET_REWARD",
                                Kit.Showpiece("Icons/CoinsLarge", 160).At(0, 56),
                                Kit.Value(Kit.Grouped(Config.FBNewUserRewardCoinNumber), TextLook.Prize.Sized(46))
                                    .At(0, -20)
                            )
                            .Into(out panel.reward)
                    ),
                    Kit.Footer(Kit.Primary("LOGIN", panel.FacebookLoginButtonClick)),
                ],
            ribbon: Tone.Blue
        );

    /// <summary>
    /// The card is golden when it gets more than one picture node: the reward passes two, the other
    /// benefit one.
    /// </summary>
    private static Node Benefit(string key, params Node[] picture) =>
        Kit.Card(300, 290, golden: picture.Length > 1)
            .AddChildren([.. picture, Kit.Body(key).Sized(264, 72).At(0, -90)]);
}
