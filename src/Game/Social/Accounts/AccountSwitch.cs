namespace Veltrane.Game.Social;

/// <summary>
/// The way from one account to another. Nothing is saved between <see cref="Begin"/> and <see cref="Complete"/>, so the
/// device cannot overwrite progress that the player has yet to choose, and <see cref="Abandon"/> can put all back.
/// </summary>
public sealed class AccountSwitch : HolmarSingleton<AccountSwitch>
{
    private const float SecondsBetweenLogins = 10;

    private Previous? previous;

    private static UserDataEntity User => UserDataEntity.Current;

    private static LoginManager Login => LoginManager.Instance;

    public bool IsUnderWay => previous != null;

    /// <summary>The new account opens the player who is connecting it.</summary>
    public bool IsForSamePlayer => previous?.Fields.UserId == User.UserId;

    public void Begin()
    {
        CancelCalls();
        previous ??= new Previous(AccountFields.Read(), Login.LastLogin, SaveDataManager.Instance.Suspend());
    }

    /// <summary>Sends the new account's login. When that fails, the switch is abandoned.</summary>
    public void LogIn(PlayerLogin_ReqData request, Action<PlayerLogin_ResData> accepted, Action failed)
    {
        pkUIWaittingPanel.OpenWaittingPanel();
        Login.LoginToServerPost(
            request,
            reply =>
            {
                if (reply is { data: not null } && reply.IsSus())
                    accepted(reply);
                else
                {
                    Abandon();
                    failed();
                }
                pkUIWaittingPanel.CloseWaittingPanel();
            }
        );
    }

    /// <summary>Stays with the new account: leaves the other providers, and goes online with the save as it stands.</summary>
    public void Complete()
    {
        previous = null;
        if (User.LoginPlatformType != LoginPlatformType.FaceBook)
            FBManager.Instance.FBLogout();
        if (User.LoginPlatformType != LoginPlatformType.Google)
            GoogleGamesClient.Instance.SingOut();
        SaveDataManager.Instance.InitWithoutLoadOnlineData();
        SaveDataManager.Instance.SaveAllData();
    }

    /// <summary>Goes back to the account from before, and saves again.</summary>
    public void Abandon()
    {
        if (previous is not var (fields, login, resumeSaving))
            return;
        previous = null;
        fields.Write();
        (Login.IsLogin, Login.loginData, Login.LastLogin) = (false, null, login);
        resumeSaving();
        EventListenerManager.Trigger(EGameEvet.UpdateHeadImage, null);
        EventListenerManager.Trigger(EGameEvet.RefreshUIByDataChange, null);
        SaveDataManager.Instance.QueueCatchUp();
    }

    /// <summary>Repeats the latest login.</summary>
    internal void LogInAgain(Action accepted, Action failed)
    {
        var request = Login.LastLogin ?? PlayerLogin_ReqData.For(LoginPlatformType.Visitors);
        LogIn(
            request,
            reply =>
            {
                Login.Connect(reply, request.platform);
                // The step after a login has already run for this account.
                Login.loginData = null;
                accepted();
            },
            failed
        );
    }

    /// <summary>Repeats a login that has failed, unless another has succeeded or the player connects an account first.</summary>
    internal void TryAgainLater(Action logIn)
    {
        CancelCalls();
        CallAfter(
            SecondsBetweenLogins,
            () =>
            {
                if (!Login.IsLogin)
                    logIn();
            }
        );
    }

    /// <summary>Quitting writes the save, which must not name an account whose progress has not been chosen.</summary>
    protected override void OnQuit()
    {
        if (previous == null)
            return;
        previous.Fields.Write();
        SaveDataManager.Instance.SaveDataEntityToLocal(User);
    }

    private sealed record Previous(AccountFields Fields, PlayerLogin_ReqData? Login, Action ResumeSaving);
}

/// <summary>The members of the saved account record that say who is logged in.</summary>
internal sealed class AccountFields
{
    private readonly (LoginPlatformType, int UserId, bool, int) ids;
    private readonly (string?, string?, string?) texts;

    private AccountFields(UserDataEntity user)
    {
        ids = (user.LoginPlatformType, user.UserId, user.IsFBAccount, user.FBBindingUserId);
        texts = (user.FBUserId, user.FBToken, user.FBUserName);
    }

    public int UserId => ids.UserId;

    public static AccountFields Read() => new(UserDataEntity.Current);

    public void Write()
    {
        var user = UserDataEntity.Current;
        (user.LoginPlatformType, user.UserId, user.IsFBAccount, user.FBBindingUserId) = ids;
        (user.FBUserId, user.FBToken, user.FBUserName) = texts;
    }
}
