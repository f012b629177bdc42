/*
 * Sets up the shared level-board window for LevelBoard.Stars, with its own help sheet, night
 * background and reward delay, and hands over at the activity's end.
 */
namespace Veltrane.Game.Activities.StarBoard;

/// <summary>The star board's list, on the beach at night.</summary>
public sealed class RankingPanel() : LevelBoardWindow(LevelBoard.Stars)
{
    protected override float RewardDelay => 1.5f;

    protected override string HelpWindow => nameof(RankIntroducePanel);

    protected override ActivityEnding Ending => HandOver;

    [Template(nameof(RankingPanel), PrefabType.UI)]
    private static Node Build() => Build<RankingPanel>("STAR_BOARD_NAME", "Icons/Star", Tone.Blue, "StarBoard/night");
}
