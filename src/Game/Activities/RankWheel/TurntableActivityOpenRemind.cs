namespace Veltrane.Game.Activities.RankWheel;

/// <summary>Announces a run of the rank wheel.</summary>
public sealed class TurntableActivityOpenRemind : ActivityOpenRemind
{
    /// <summary>The value with which the system says that it has queued its panel.</summary>
    public const int PanelQueued = 5;

    protected override int? WaitsFor => PanelQueued;

    [Template(nameof(TurntableActivityOpenRemind), PrefabType.UI)]
    private static Node Build() => Build<TurntableActivityOpenRemind>();
}
