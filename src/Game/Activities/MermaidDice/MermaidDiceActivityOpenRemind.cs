namespace Veltrane.Game.Activities.MermaidDice;

/// <summary>Announces a run of the mermaid dice.</summary>
public sealed class MermaidDiceActivityOpenRemind : ActivityOpenRemind
{
    [Template(nameof(MermaidDiceActivityOpenRemind), PrefabType.UI)]
    private static Node Build() => Build<MermaidDiceActivityOpenRemind>();
}
