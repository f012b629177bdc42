using static Veltrane.Game.Activities.StreakUpgrades.ContinuousWinUpgradesSystem;

namespace Veltrane.Game.Activities.StreakUpgrades;

/// <summary>The entrance of the streak gifts. Its count stops at the top step.</summary>
public sealed class ContinuousWinUpgradesBtn : StreakEntranceBtn
{
    protected override string Describe(int wins) => $"{Math.Min(wins, TopStep)}/{TopStep}";

    [Template(nameof(ContinuousWinUpgradesBtn), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() => BuildWithCount<ContinuousWinUpgradesBtn>();
}
