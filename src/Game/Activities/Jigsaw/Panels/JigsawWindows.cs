using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.Jigsaw;

/// <summary>Says that the jigsaws end today.</summary>
public sealed class UIJigsawPuzzleActivityWithin24Hours : ActivityOpenRemind24Hours
{
    [Template(nameof(QueueID.JigsawPizzleActivityWithin24Hours), PrefabType.UI)]
    private static Node Build() => Build<UIJigsawPuzzleActivityWithin24Hours>();
}

/// <summary>Calls a player who has begun back to the levels, where the fragments are.</summary>
public sealed class UIJigsawPuzzleActivityTripleGuide : ActivityOpenRemindTripleGuide
{
    [Template(nameof(UIJigsawPuzzleActivityTripleGuide), PrefabType.UI)]
    private static Node Build() => Build<UIJigsawPuzzleActivityTripleGuide>();
}

/// <summary>The offer of fragments, under the name that the home queue knows.</summary>
public sealed class JigsawPizzleBuyPanel : BaseActivityPanel
{
    [Template(nameof(JigsawPizzleBuyPanel), PrefabType.UI)]
    private static Node Build() => Build<JigsawPizzleBuyPanel>();
}
