namespace Veltrane.Game.Battle.Start;

/// <summary>The panel before a level.</summary>
// Pending: level flow
public sealed class pkUIStartGamePanel
{
    public enum PanelShowType
    {
        EnterGame = 0,
        FailedAndTryAgain = 1,
    }
}
