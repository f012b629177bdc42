namespace Veltrane.Game.Activities.StarfishDice;

/// <summary>Announces a run of the starfish dice.</summary>
public sealed class MeiRenYuDiceActivityOpenRemind : ActivityOpenRemind
{
    [Template(nameof(MeiRenYuDiceActivityOpenRemind), PrefabType.UI)]
    private static Node Build() => Build<MeiRenYuDiceActivityOpenRemind>();
}
