/*
 * Follows one bingo game from the guide to the win, in a single run where each picture builds on
 * the steps before. The waits are tuned to the game's own pace, so a changed animation or draw
 * time shifts what they catch.
 */
using Veltrane.Game.Activities.Bingo;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>Bingo, through the first game of a run.</summary>
internal static class BingoShots
{
    [Shot]
    private static void FirstGame(Player player)
    {
        player.LeaveGuides(EGuideID.BingoFirstEnterActivity);
        var bingo = player.OpenBingo(balls: 80);
        player.WaitForGuide(EGuideID.BingoFirstEnterActivity);
        player.Snap("bingo-guide");
        player.FollowGuide();
        player.Wait(0.5f);
        player.Snap("bingo");
        // No card means that no game has begun, so the button is tapped only then.
        if (bingo.Card == null)
            player.Tap("PlayBtn");
        player.Wait(1.6f);
        player.Snap("bingo-countdown");
        player.Wait(9.5f);
        player.Snap("bingo-hand");
        for (var draw = 0; draw < 4; draw++)
            player.Daub(bingo);
        player.Wait(2.8f);
        player.Snap("bingo-bomb");
        player.Daub(bingo);
        player.Wait(2.4f);
        player.Snap("bingo-line");
        player.WaitFor<UIGetBingoAward>();
        player.Wait(1.1f);
        player.Snap("bingo-prize");
        player.Wait(9);
        player.Snap("bingo-game");
        player.Tap("Help");
        player.Wait(0.5f);
        player.Snap("bingo-rules");
        player.Tap("HowToPlayClose");
        // The card goes back to null when the game ends, which may take up to 200 seconds of
        // drawing.
        player.WaitUntil(() => bingo.Card == null, seconds: 200, what: "the last ball");
        player.Wait(3.5f);
        player.Snap("bingo-won");
    }
}
