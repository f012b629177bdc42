namespace Veltrane.Game.Activities.StarBoard;

/// <summary>Asks for the first stars of a run.</summary>
public sealed class RankStartGamePanel : LevelBoardPrompt
{
    [Template(nameof(RankStartGamePanel), PrefabType.UI)]
    private static Node Build() => Build<RankStartGamePanel>(RankActivitySystem.Look);
}
