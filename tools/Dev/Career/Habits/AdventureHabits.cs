using Veltrane.Game.Activities;
using Veltrane.Game.Activities.AdvancedChallenge;
using Veltrane.Game.Activities.Thanksgiving;

namespace Veltrane.Dev.Career;

/// <summary>Plays a few of an adventure's own levels each day.</summary>
internal abstract class AdventureHabit(params EGameActivityId[] activities) : GameHabit(activities)
{
    private const int LevelsADay = 4;

    private int _levels;

    public bool WantsALevel => _levels < LevelsADay;

    /// <summary>The career calls this as one of the adventure's levels begins.</summary>
    public void CountLevel() => _levels++;

    public override bool Play(Player player, BaseGameActivitySystem activity) =>
        WantsALevel && player.TryTap(StartButton);

    public override string? Progress(BaseGameActivitySystem activity) => $"stage {((IAdventure)activity).StageNumber}";

    protected abstract string StartButton { get; }
}

internal sealed class ChallengeHabit() : AdventureHabit(EGameActivityId.ChallengeNormal, EGameActivityId.ChallengeTask)
{
    protected override string StartButton => "StartGame";
}

internal sealed class AdvancedChallengeHabit() : AdventureHabit(EGameActivityId.AdvancedChallenge)
{
    protected override string StartButton => $"LevelBtn{AdvancedChallengeMangr.Entity.OpenLevelIndex + 1}";
}

internal sealed class PirateHabit() : AdventureHabit(EGameActivityId.PirateTreasure)
{
    protected override string StartButton => "startgame";
}

internal sealed class HolidayTaskHabit() : GameHabit(EGameActivityId.Thanksgiving)
{
    public override bool Play(Player player, BaseGameActivitySystem activity) =>
        activity.IsHaveRed()
        && World.Find<ThanksgivingActivityPanel>()?.Cards.FirstOrDefault(card => !card.Info.isReward) is { } due
        && player.TryTap(due.Btn.Node);
}
