/*
 * Catches rewards in flight: the award level's opening and coins, the cards for a row of wins, and
 * the reward for a streak. Each method brings its trigger about and then relies on waits measured
 * from it.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Shots.InLevel;

/// <summary>What streaks and award levels pay, in flight.</summary>
internal static class StreakShots
{
    private const string Pile = "7C ? ? ? ? ? ? ? ? ?";

    [Shot]
    private static void AwardLevel(Player player)
    {
        player.EnterLevel(
            10,
            () =>
            {
                var level = LevelSketch.Build("8H/? 9S/? 10D/? 3C/? KS/?", Pile);
                // The built level gets an award id of its own, although it is entered as number
                // 10.
                level.LevelID = "award_10";
                return level;
            }
        );
        // The rain falls during the opening, so waiting for play here would come too late.
        player.WaitUntil(() => GameMain.CurGameFsmState == EGameFsmState.OpeningFlop);
        player.Wait(0.8f);
        player.Snap("award-rain");
        player.WaitForPlay();
        player.Merge("8H 9S 10D");
        player.Snap("award-coins");
    }

    [Shot]
    private static void WinStreak(Player player)
    {
        player.StartLevel(field: "8H 9S 10D JC QH 3C", Pile, level: 10);
        // The count is set after the level starts and the card gift is then called directly, so no
        // wins need to be played. Its pictures fall at 1.7 s and 2.8 s.
        GameDataCenter.WinCount = 4;
        BattleCenter.FieldDeal.ContinuousWinAddCard(() => { });
        player.Wait(1.7f);
        player.Snap("win-streak-fish");
        player.Wait(1.1f);
        player.Snap("win-streak-cards");
    }

    [Shot]
    private static void CardReward(Player player)
    {
        player.StartLevel(field: "8H 9S 10D JC QH 3C", Pile, level: 10);
        player.Merge("8H 9S 10D");
        player.TapNow(new CardName("JC").Find()!);
        player.Wait(1.2f);
        player.Snap("streak-reward");
    }
}
