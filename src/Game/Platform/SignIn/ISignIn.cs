namespace Veltrane.Game.Platform;

/// <summary>An outside provider of accounts. It answers in a later frame.</summary>
public interface ISignIn
{
    bool IsInitialized { get; }

    /// <summary>Who has signed in during this run.</summary>
    OutsideAccount? Account { get; }

    /// <param name="permissions">What the game wants to know of an account.</param>
    /// <param name="gameShown">Told when the provider's own interface covers the game, and when it has gone.</param>
    void Init(string[] permissions, Action? done = null, Action<bool>? gameShown = null);

    void SignIn(SignInInteractivity interactivity, Action<SignInStatus> done);

    /// <summary>Answers with the account's picture as a PNG file, or with null.</summary>
    void LoadPicture(Action<byte[]?> done);

    void SignOut();
}

/// <summary>A provider that proves an account by a signed statement in place of a token.</summary>
public interface IVerifyingSignIn : ISignIn
{
    /// <summary>Gives the statement, a JSON object of "data", "puk", "sig" and "playerID", or the reason that there is none.</summary>
    void Verify(Action<string> verified, Action<string> failed);
}

/// <summary>An account at a provider. A class, as a record would print its token.</summary>
public sealed class OutsideAccount
{
    public string id = "";
    public string name = "";

    /// <summary>What the game server takes as proof of the account. It is never logged.</summary>
    public string token = "";

    /// <summary>The number of the avatar that the stand-in gives as its picture.</summary>
    public int face;

    /// <summary>What opens the account on another device, where the provider has the player keep such a thing.</summary>
    public string code = "";
}

/// <summary>Whether a sign-in may ask the player.</summary>
public enum SignInInteractivity
{
    NoPrompt,
    CanPromptAlways,
    CanPromptOnce,
}

/// <summary>How a sign-in ended.</summary>
public enum SignInStatus
{
    Success,
    UiSignInRequired,
    DeveloperError,
    NetworkError,
    InternalError,
    Canceled,
    AlreadyInProgress,
    Failed,
    NotAuthenticated,
}
