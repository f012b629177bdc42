namespace Veltrane.Game.Progression.SignIn;

/// <summary>The daily sign-in rewards.</summary>
// Pending: daily sign-in
public static class DailySignInMangr
{
    public static bool isOpenSignIn { get; set; }
}
