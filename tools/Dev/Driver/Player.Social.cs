using Veltrane.Game.Social;
using Veltrane.Server;

namespace Veltrane.Dev.Driver;

// Other people, the server's operator, and outside accounts.
public sealed partial class Player
{
    public static int UserId => LoginManager.Instance.UserId;

    public OtherDevice OtherDevice() => new((_restartedServer ?? Session.Server)!.Address);

    /// <summary>Runs a command of the server's command line.</summary>
    public void Operate(params string[] command)
    {
        var options = new ServerOptions(Options.Profile) { UtcNow = () => Host.UtcNow };
        if (OperatorCommands.Run(options, command, TextWriter.Null) != 0)
            throw new InvalidOperationException($"The server refused {command[0]}.");
    }

    /// <summary>Has the operator send a reward for feedback, and brings its window.</summary>
    public void GetFeedbackReward(string command, string reward)
    {
        Operate(command, $"{UserId}", reward);
        FetchFeedbackReward();
    }

    /// <summary>Has the game look for such a reward and show it.</summary>
    public void FetchFeedbackReward()
    {
        LoginManager.Instance.GetFeedbackRewardRequest();
        Wait(1);
        EventListenerManager.Trigger(EGameEvet.GameToHome, false);
        WindowsTaskManager.Instance.NoteArrival();
        WindowsTaskManager.Instance.OpenNextWindow();
    }

    /// <summary>Goes from the map to a provider's dialog.</summary>
    public void StartSignIn(LoginPlatformType platform)
    {
        Tap(ProviderLook.NameKeyOf(platform));
        if (platform == LoginPlatformType.FaceBook)
        {
            WaitFor<FBRewardPanel>();
            Tap("LOGIN");
        }
        WaitFor<LocalSignInDialog>();
    }

    /// <summary>Goes as far as the code of the new account, and answers that.</summary>
    public string CreateAccount(LoginPlatformType platform, string name)
    {
        StartSignIn(platform);
        Fill("Name", name);
        Tap("ACCOUNT_CREATE");
        WaitUntil(() => CanTap("Continue"));
        return ((LocalSignIn)PlatformServices.SignInOf(platform)!).LastCode;
    }

    public void SignIn(LoginPlatformType platform, string code)
    {
        StartSignIn(platform);
        Fill("Code", code);
        Tap("LOGIN");
    }

    /// <summary>Replaces the text of a field.</summary>
    public void Fill(string field, string text)
    {
        Tap(field);
        TextField.Focused!.Text = "";
        Type(text);
    }
}
