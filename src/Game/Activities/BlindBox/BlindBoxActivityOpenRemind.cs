namespace Veltrane.Game.Activities.BlindBox;

/// <summary>Announces a run of the blind boxes.</summary>
public sealed class BlindBoxActivityOpenRemind : ActivityOpenRemind
{
    [Template(nameof(BlindBoxActivityOpenRemind), PrefabType.UI)]
    private static Node Build() => Build<BlindBoxActivityOpenRemind>();
}
