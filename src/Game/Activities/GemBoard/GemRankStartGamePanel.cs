namespace Veltrane.Game.Activities.GemBoard;

/// <summary>Asks for the first gems of a run.</summary>
public sealed class GemRankStartGamePanel : LevelBoardPrompt
{
    [Template(nameof(GemRankStartGamePanel), PrefabType.UI)]
    private static Node Build() => Build<GemRankStartGamePanel>(GemRankActivitySystem.Look);
}
