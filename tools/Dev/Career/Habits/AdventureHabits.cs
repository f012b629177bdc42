/*
 * Plays the activities that have levels of their own, and the holiday tasks, which only need
 * claiming. AdventureHabit taps the start button that its subclass names until the day's levels
 * are used up; CountLevel must be called from outside as each level begins, since Play itself
 * counts nothing. The subclasses work out the newest open stage, and use it both for the button's
 * name and for the progress note.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.AdvancedChallenge;
using Veltrane.Game.Activities.Challenge;
using Veltrane.Game.Activities.PirateChest;
using Veltrane.Game.Activities.Thanksgiving;

namespace Veltrane.Dev.Career;

/// <summary>Plays a few of an adventure's own levels each day.</summary>
internal abstract class AdventureHabit(params EGameActivityId[] activities) : GameHabit(activities)
{
    private const int LevelsADay = 4;

    /// <summary>
    /// Never reset here: the day's limit relies on habits being made anew for each launch.
    /// </summary>
    private int _levels;

    public bool WantsALevel => _levels < LevelsADay;

    /// <summary>The career calls this as one of the adventure's levels begins.</summary>
    public void CountLevel() => _levels++;

    /// <summary>
    /// False once four levels have begun, and also when the button can't be tapped just now.
    /// </summary>
    public override bool Play(Player player, BaseGameActivitySystem activity) =>
        WantsALevel && player.TryTap(StartButton(activity));

    protected abstract string StartButton(BaseGameActivitySystem activity);
}

internal sealed class ChallengeHabit() : AdventureHabit(EGameActivityId.ChallengeNormal, EGameActivityId.ChallengeTask)
{
    public override string Progress(BaseGameActivitySystem activity) =>
        $"stage {RecordOf(activity).Chapter + 1}-{NewestStage(activity)}";

    protected override string StartButton(BaseGameActivitySystem activity) => $"Stage{NewestStage(activity)}";

    private static ChallengeActivityData RecordOf(BaseGameActivitySystem activity) =>
        ((ChallengeActivitySystem)activity).Record!;

    /// <summary>
    /// The shown stage is one above the ordinal: ordinal 0 is tapped as Stage1.
    /// </summary>
    private static int NewestStage(BaseGameActivitySystem activity) =>
        ChallengeTrail.StageOrdinal(RecordOf(activity).OpenStageIndex) + 1;
}

internal sealed class AdvancedChallengeHabit() : AdventureHabit(EGameActivityId.AdvancedChallenge)
{
    private static int NewestLevel => AdvancedChallengeMangr.Entity.OpenLevelIndex + 1;

    public override string Progress(BaseGameActivitySystem activity) =>
        $"level {AdvancedChallengeMangr.Entity.OpenChapterIndex + 1}-{NewestLevel}";

    protected override string StartButton(BaseGameActivitySystem activity) => $"LevelBtn{NewestLevel}";
}

internal sealed class PirateHabit() : AdventureHabit(EGameActivityId.PirateTreasure)
{
    public override string Progress(BaseGameActivitySystem activity) => $"chest {((IAdventure)activity).StageNumber}";

    /// <summary>A start that cannot be paid is refused without another window.</summary>
    public override bool Play(Player player, BaseGameActivitySystem activity)
    {
        var level = ((PirateTreasureChestActivitySystem)activity).Record!.GameLevelId;
        var price = StageInfoC.GetDataById(level)?.challengeStartCoins;
        // Without a row for the level the price is null, and comparing with null is false, so then
        // only a life lets the player start.
        return (player.Lives > 0 || player.Coins >= price) && base.Play(player, activity);
    }

    protected override string StartButton(BaseGameActivitySystem activity) => "startgame";
}

/// <summary>Claims task after task, as far as the one that must be bought.</summary>
internal sealed class HolidayTaskHabit() : GameHabit(EGameActivityId.Thanksgiving)
{
    /// <summary>
    /// Only the first card that isn't marked isReward is looked at, so a paid step there ends the
    /// play even if later cards could be claimed.
    /// </summary>
    public override bool Play(Player player, BaseGameActivitySystem activity) =>
        activity.IsHaveRed()
        && World.Find<ThanksgivingActivityPanel>()?.Cards.FirstOrDefault(card => !card.Info.isReward) is { } due
        && !due.Info.IsPaidStep()
        && player.TryTap(due.Btn.Node);
}
