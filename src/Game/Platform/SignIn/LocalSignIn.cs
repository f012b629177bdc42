/*
 * Signs a player in through the game server, which makes an account for a name or opens one by its
 * code, and keeps the result among the profile's secrets. Without a prompt, SignIn restores the
 * stored session. With one, it opens LocalSignInDialog, whose buttons come back here through
 * Create and Open. The account that the dialog hands over passes through Keep, which sets Account
 * for Verify and LoadPicture to work from.
 */
using System.Text;
using Newtonsoft.Json;
using Veltrane.Engine.Web;

namespace Veltrane.Game.Platform;

/// <summary>
/// Stands in for a provider of accounts, which the game server keeps. The session stays among the profile's secrets, and
/// so does the last code, which spares the player typing it after a sign-out.
/// </summary>
public sealed class LocalSignIn(LoginPlatformType platform) : IVerifyingSignIn
{
    public LoginPlatformType Platform => platform;

    public bool IsInitialized { get; private set; }

    public OutsideAccount? Account { get; private set; }

    public string LastCode => Secrets.Get(CodeSecret) ?? "";

    private string SessionSecret => $"{platform}Session";

    private string CodeSecret => $"{platform}Code";

    /// <summary>Its dialog is a panel of the game, which it therefore never covers.</summary>
    public void Init(string[] permissions, Action? done = null, Action<bool>? gameShown = null)
    {
        IsInitialized = true;
        ServiceJournal.Write(
            "sign-in",
            $"{platform} started",
            new Dictionary<string, object?> { [nameof(permissions)] = permissions }
        );
        if (done != null)
            World.Post(done);
    }

    public void SignIn(SignInInteractivity interactivity, Action<SignInStatus> done)
    {
        // Only NoPrompt stays silent; both prompting values lead to the same dialog.
        if (interactivity == SignInInteractivity.NoPrompt)
        {
            // An account already held is kept and the store is not read. A session that fails to
            // parse leaves Account null, so the answer is UiSignInRequired and not an exception.
            Account ??= Read<OutsideAccount>(Secrets.Get(SessionSecret) ?? "");
            World.Post(() => done(Account != null ? SignInStatus.Success : SignInStatus.UiSignInRequired));
            return;
        }
        // The dialog posts its answer itself, so Keep and done run here directly. Null means that
        // the player left without an account.
        var visit = new LocalSignInDialog.Visit(
            this,
            account => done(account != null ? Keep(account) : SignInStatus.Canceled)
        );
        UIManager.Instance.AddUI(
            nameof(LocalSignInDialog),
            dialog => dialog.Require<LocalSignInDialog>().Init(visit),
            refused: () => World.Post(() => done(SignInStatus.AlreadyInProgress))
        );
    }

    public void Verify(Action<string> verified, Action<string> failed)
    {
        // Answers within the call, where SignIn and LoadPicture post theirs to the World.
        if (Account is { } account)
            verified(
                JsonConvert.SerializeObject(
                    new
                    {
                        data = account.id,
                        puk = "local",
                        sig = account.token,
                        playerID = account.id,
                    }
                )
            );
        else
            failed("Nobody is signed in.");
    }

    /// <summary>
    /// Account is read when the posted action runs, so a sign-out in between gives null.
    /// </summary>
    public void LoadPicture(Action<byte[]?> done) =>
        World.Post(() =>
            done(Account is { } account ? Sprite.Named($"Texture/Avatars/lw_{account.face}").ToPng() : null)
        );

    public void SignOut()
    {
        // Both have to go: a session left in the store would bring the account back at the next
        // NoPrompt sign-in.
        Account = null;
        Secrets.Set(SessionSecret, null);
    }

    internal void Create(string name, Action<AccountReply?> done) =>
        Ask("signin/account", new { platform, name }, done);

    internal void Open(string code, Action<AccountReply?> done) => Ask("signin/proof", new { platform, code }, done);

    private static T? Read<T>(string json)
        where T : class
    {
        try
        {
            return StoredJson.Read<T>(json);
        }
        catch (JsonException)
        {
            // The parser's message could quote a secret.
            Log.Warning($"A sign-in's {typeof(T).Name} cannot be read.");
            return null;
        }
    }

    /// <summary>Goes round the request layer, which needs a login and logs what it sends.</summary>
    private void Ask(string path, object form, Action<AccountReply?> done) =>
        Http.Send(
            new HttpCall(SDKManager.Locate(path), "POST")
            {
                Body = Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(form)),
            },
            answer =>
            {
                // Null stands for a failed request or an unreadable body. A readable refusal still
                // reaches the caller, with its code and without data.
                var reply =
                    answer.IsNetworkError || answer.IsHttpError
                        ? null
                        : Read<AccountReply>(WWWDownload.Decipher(answer.Text, isRevenue: false));
                // Stored before done runs, so the code is kept even if the dialog has closed by
                // the time the answer arrives.
                if (reply?.data is { } account)
                    Secrets.Set(CodeSecret, account.code);
                done(reply);
            }
        );

    /// <summary>
    /// Create and Open only fetch an account; it counts as signed in once the closed dialog has
    /// brought it here.
    /// </summary>
    private SignInStatus Keep(OutsideAccount account)
    {
        Account = account;
        Secrets.Set(SessionSecret, StoredJson.Write(account));
        return SignInStatus.Success;
    }

    /// <summary>The server's answer to a new name or to a code.</summary>
    internal sealed class AccountReply : HttpResDataBase
    {
        public OutsideAccount? data { get; set; }
    }
}
