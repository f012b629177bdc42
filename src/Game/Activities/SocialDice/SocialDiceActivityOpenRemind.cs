namespace Veltrane.Game.Activities.SocialDice;

/// <summary>Announces a run of the social dice.</summary>
public sealed class SocialDiceActivityOpenRemind : ActivityOpenRemind
{
    [Template(nameof(SocialDiceActivityOpenRemind), PrefabType.UI)]
    private static Node Build() => Build<SocialDiceActivityOpenRemind>();
}
