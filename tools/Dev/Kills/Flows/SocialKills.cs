/*
 * Builds the flows for rewards that wait in a list or a window until they are collected. Each
 * starts at home with level 12, and the payment itself goes through Claim, except in NewAccount,
 * which marks off its own lead-up. What runs inside PayingFlow.LeadUp promises nothing yet, so the
 * split between lead-up and last tap decides how strictly a kill is judged.
 */
namespace Veltrane.Dev.Kills;

/// <summary>What mail, friends and accounts pay.</summary>
internal static class SocialKills
{
    private static PlayerDataEntity Saved => PlayerDataEntity.Current;

    [Kills]
    private static PayingFlow Mail(Player player) =>
        new()
        {
            Prepare = () => player.GoHome(level: 12),
            Steps = [() => Claim(player, "Mail", "MAIL_COLLECT")],
            Marks = () => Saved.MailBoxRewardInfos.Count,
        };

    /// <summary>
    /// With no Marks, standings of this flow differ by item counts alone, so the gift has to change
    /// a count to be noticed.
    /// </summary>
    [Kills]
    private static PayingFlow FriendsGift(Player player) =>
        new()
        {
            Prepare = () => player.GoHome(level: 12),
            Steps = [() => Claim(player, "HOME_FRIENDS", "FRIEND_TAB_GIFTS", "MAIL_COLLECT")],
        };

    [Kills]
    private static PayingFlow InvitationReward(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome(level: 12);
                // The second device is disposed when Prepare returns, before any step runs. It
                // sends the request itself and names the player as inviter, which is why the
                // reward waits on the player's side.
                using var newcomer = player.OtherDevice().Join("Bob");
                newcomer.Does("POST", "st/invite/friends", new { inviter_id = Player.UserId });
            },
            Steps = [() => Claim(player, "HOME_FRIENDS", "Refresh", "FRIEND_TAB_INVITES", "MAIL_COLLECT")],
        };

    [Kills]
    private static PayingFlow FeedbackReward(Player player) =>
        new()
        {
            Prepare = () => player.GoHome(level: 12),
            Steps =
            [
                () =>
                {
                    player.GetFeedbackReward("feedback", "1008,1500;1002,2");
                    // With a single name there is nothing to tap in the lead-up, which then only
                    // waits until REWARD_CLAIM can be tapped.
                    Claim(player, "REWARD_CLAIM");
                },
            ],
            Marks = () => Saved.IsGetFeedBackReward.Count,
        };

    [Kills]
    private static PayingFlow FansReward(Player player) =>
        new()
        {
            Prepare = () => player.GoHome(level: 12),
            Steps =
            [
                () =>
                {
                    player.GetFeedbackReward("fan-reward", "1500");
                    Claim(player, "Claim");
                },
            ],
            Marks = () => Saved.IsGetFeedBackReward.Count,
        };

    [Kills]
    private static PayingFlow NewAccount(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome(level: 12);
                player.CreateAccount(LoginPlatformType.FaceBook, "Marina");
            },
            Steps =
            [
                () =>
                {
                    // Until the server has answered, the account is still to be connected, and then pays.
                    PayingFlow.LeadUp(() =>
                    {
                        player.Tap("Continue");
                        player.WaitFor<UIGeneralAward>();
                    });
                    player.ClaimReward();
                },
            ],
            Marks = () => UserDataEntity.Current.LoginPlatformType,
        };

    /// <summary>
    /// Needs at least one name, as the range taps[..^1] throws on an empty array. For
    /// "HOME_FRIENDS", "FRIEND_TAB_GIFTS", "MAIL_COLLECT" the first two are tapped as lead-up, and
    /// the third is the claim.
    /// </summary>
    private static void Claim(Player player, params string[] taps)
    {
        // Only the last tap takes what waits.
        PayingFlow.LeadUp(() =>
        {
            player.TapEach(taps[..^1]);
            // The wait belongs to the lead-up: a kill before the last button can be tapped may
            // still leave nothing.
            player.WaitUntil(() => player.CanTap(taps[^1]));
        });
        player.Tap(taps[^1]);
        player.ClaimReward();
    }
}
