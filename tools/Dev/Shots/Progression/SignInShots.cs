/*
 * Sets the sign-in count to 2 before opening the panel, so that the picture shows a week already
 * under way.
 */
using Veltrane.Game.Progression.SignIn;

namespace Veltrane.Dev.Shots.Progression;

/// <summary>The sign-in week.</summary>
internal static class SignInShots
{
    [Shot]
    private static void Week(Player player)
    {
        player.GoHome(24, prepare: () => Player.MakeVip(5));
        DailySignInMangr.signInData.SignInCount = 2;
        OpenPanelMangr.OpenUIWindow(nameof(DailySignInPanel));
        player.Wait(1.5f);
        player.Snap("sign-in");
    }
}
