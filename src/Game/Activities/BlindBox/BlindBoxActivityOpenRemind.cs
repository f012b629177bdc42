namespace Veltrane.Game.Activities.BlindBox;

/// <summary>Announces a run of the blind boxes.</summary>
public sealed class BlindBoxActivityOpenRemind : ActivityOpenRemind
{
    [Template(nameof(BlindBoxActivityOpenRemind), PrefabType.UI)]
    private static Node Build() => Build<BlindBoxActivityOpenRemind>();
}

/// <summary>Says that the blind boxes end within a day.</summary>
public sealed class NewBlindBoxActivityWithin24Hours : ActivityOpenRemind24Hours
{
    [Template(nameof(NewBlindBoxActivityWithin24Hours), PrefabType.UI)]
    private static Node Build() => Build<NewBlindBoxActivityWithin24Hours>();
}

/// <summary>Calls a player back on certain days of the run. Its button leads to the next level, where the keys are.</summary>
public sealed class NewBlindBoxActivityTripleGuide : ActivityOpenRemindTripleGuide
{
    [Template(nameof(NewBlindBoxActivityTripleGuide), PrefabType.UI)]
    private static Node Build() => Build<NewBlindBoxActivityTripleGuide>();
}
