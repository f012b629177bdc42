namespace Veltrane.Game.Activities.WinStreak;

/// <summary>The win streak's entrance. Its count goes on past the goal.</summary>
public sealed class ContinuousWinBtn : StreakEntranceBtn
{
    protected override string Describe(int wins) => $"{wins}/{ContinuousWinActivitySystem.Goal}";

    [Template(nameof(ContinuousWinBtn), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() => BuildWithCount<ContinuousWinBtn>();
}
