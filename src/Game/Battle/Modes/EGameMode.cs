/*
 * Identifies a mode: GetGameModeType returns one, and IsRunning compares it with the current
 * mode's.
 */
namespace Veltrane.Game.Battle;

/// <summary>The game modes.</summary>
public enum EGameMode
{
    Non = 0,
    Normal = 1,
    ChallengeTask = 2,
    ChallengeNormal = 3,
    AdvancedChallenge = 5,
    PirateTreasureChest = 6,
}
