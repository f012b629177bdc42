/*
 * Keeps the current state in a static property, which is Login, the zero value, until something
 * assigns it.
 */
namespace Veltrane.Game.Core.Startup;

/// <summary>The game's state machine.</summary>
// Pending: start-up
public sealed class GameMain : Singleton<GameMain>
{
    public static EGameFsmState CurGameFsmState { get; set; }

    public void ChangeFsmCondition(EGameFsmCondition type) { }
}

public enum EGameFsmState
{
    Login = 0,
    LobbyFinish = 2,
}

public enum EGameFsmCondition
{
    Lobby = 1,
}
