/*
 * Connects a social account to the running game through a chain of callbacks. FBLogin initialises
 * the service if needed, signs the player in with a prompt, begins an account switch and logs in
 * to the game server with the account's token. FBPlayerLoginCallBack then applies the reply before
 * the caller's own callback hears of it.
 */
using Veltrane.Game.Progression.Achievements;
using Veltrane.Game.Social;

namespace Veltrane.Game.Net;

// Connecting the social account.
public sealed partial class LoginManager
{
    private static readonly string[] SocialPermissions = ["public_profile", "email", "user_friends"];

    private static ISignIn SocialService => PlatformServices.SocialSignIn;

    /// <summary>A sign-in that the player cancels calls neither callback.</summary>
    public void FBLogin(Action<PlayerLogin_ResData> succeeded, Action failed, Action? relogin)
    {
        ReloginAction = relogin;
        InitFacebook(() =>
            FBLoginIn(() =>
            {
                if (SocialService.Account is not { } account)
                {
                    failed();
                    return;
                }
                Describe(ETGAUserEvent.facebook_id, account.id);
                // Begin runs while User still holds the previous account's values; the new ones
                // are written after it and before the request goes out.
                AccountSwitch.Instance.Begin();
                (User.IsFBAccount, User.FBUserId, User.FBToken) = (true, account.id, account.token);
                AccountSwitch.Instance.LogIn(
                    PlayerLogin_ReqData.For(LoginPlatformType.FaceBook, account.token),
                    reply =>
                    {
                        // Comes first, so that the caller's callback finds IsLogin and the login
                        // platform already set by Connect.
                        FBPlayerLoginCallBack(reply);
                        succeeded(reply);
                    },
                    failed
                );
            })
        );
    }

    /// <summary>Pauses the game while the provider's interface covers it.</summary>
    private static void OnHideHolmar(bool isGameShown) => Clock.Scale = isGameShown ? 1 : 0;

    private static void InitFacebook(Action next)
    {
        if (SocialService.IsInitialized)
            next();
        else
            SocialService.Init(SocialPermissions, Started, OnHideHolmar);

        void Started()
        {
            // Started is told nothing about the outcome, so the service is asked again. If it is
            // still not initialised, the chain ends here and neither callback of FBLogin is
            // called.
            if (SocialService.IsInitialized)
                next();
            else
                DebugEx.Log("FB InitFacebook Failed to Initialize the Facebook SDK");
        }
    }

    private static void FBLoginIn(Action next) =>
        SocialService.SignIn(
            SignInInteractivity.CanPromptAlways,
            status =>
            {
                if (status == SignInStatus.Success)
                    next();
                else
                    DebugEx.Log("FB User cancelled login");
            }
        );

    private void FBPlayerLoginCallBack(PlayerLogin_ResData reply)
    {
        // Listeners run before Connect, so they still see the earlier IsLogin and login platform.
        EventListenerManager.Trigger(EGameEvet.ApiAuthCallback, this, new EventInt(reply.code));
        User.FBBindingUserId = reply.data!.user_id;
        // Files the picture under User.FBUserId, which FBLogin set before it sent the request.
        FBManager.Instance.UpdateImageHead();
        Connect(reply, LoginPlatformType.FaceBook);
        AchievementMangr.SetAchievementData(EAchievementType.EAchievement17, 1);
    }
}
