namespace Veltrane.Game.Activities.SocialDice;

/// <summary>Calls a player who has rolled back on certain days, and sends them to a level for more dice.</summary>
public sealed class SocialDiceActivityTripleGuide : ActivityOpenRemindTripleGuide
{
    [Template(nameof(SocialDiceActivityTripleGuide), PrefabType.UI)]
    private static Node Build() => Build<SocialDiceActivityTripleGuide>();
}

/// <summary>Says that the harbour closes within a day.</summary>
public sealed class SocialDiceActivityWithin24Hours : ActivityOpenRemind24Hours
{
    [Template(nameof(SocialDiceActivityWithin24Hours), PrefabType.UI)]
    private static Node Build() => Build<SocialDiceActivityWithin24Hours>();
}
