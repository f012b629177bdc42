namespace Veltrane.Game.Activities.CardTable;

/// <summary>Announces a run of the card table.</summary>
public sealed class CollectCardActivityOpenRemind : ActivityOpenRemind
{
    [Template(nameof(CollectCardActivityOpenRemind), PrefabType.UI)]
    private static Node Build() => Build<CollectCardActivityOpenRemind>();
}
