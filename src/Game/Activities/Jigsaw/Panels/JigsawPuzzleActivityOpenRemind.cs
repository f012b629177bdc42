namespace Veltrane.Game.Activities.Jigsaw;

/// <summary>Announces a run of the jigsaws.</summary>
public sealed class JigsawPuzzleActivityOpenRemind : ActivityOpenRemind
{
    [Template(nameof(JigsawPuzzleActivityOpenRemind), PrefabType.UI)]
    private static Node Build() => Build<JigsawPuzzleActivityOpenRemind>();
}
