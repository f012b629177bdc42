namespace Veltrane.Game.Activities.Jigsaw;

/// <summary>Announces a run of the octopus jigsaw.</summary>
public sealed class ZhangYuPinTuActivityOpenRemind : ActivityOpenRemind
{
    [Template(nameof(ZhangYuPinTuActivityOpenRemind), PrefabType.UI)]
    private static Node Build() => Build<ZhangYuPinTuActivityOpenRemind>();
}
