/*
 * Brings the page in line with the current streak each time it is shown. The count is capped at
 * the goal, then drives the shells, the bar and its marker alike. The celebration appears on the
 * first showing with a full streak, and the record remembers that it has been seen.
 */
using static Veltrane.Game.Activities.WinStreak.ContinuousWinActivitySystem;

namespace Veltrane.Game.Activities.WinStreak;

/// <summary>Five sea stacks, one for each win, with what the next level starts with. The fifth is celebrated once.</summary>
public sealed partial class ContinuousWinActivityPanel : ActivityPanel<ContinuousWinActivitySystem>
{
    public void OpenTip() => OpenPanelMangr.OpenUIWindow(nameof(ContinuousWinTip));

    public void HideMask() => mask.Active = false;

    protected override void Show(object?[] param)
    {
        TGATrackManager.AddKeyEvent("streak_win_show");
        FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(FirebaseAnalyticsEvent.Actvity_played);
        GameDotting.SetAfDotting(EAfDottingType.Actvity_played);
        TGATrackManager.TGATrackEvent(ETGAEvent.Actvity_played);

        var steps = Math.Min(Activity.WinStreak, Goal);
        // SliderValue(0) is 30, not 0, so an empty streak needs its own case. Three wins give 648
        // of 1060, about 0.61 of the bar.
        var width = steps == 0 ? 0 : SliderValue(steps);
        StreakArt.Light(shells, steps);
        Slider.Value = width / SliderValue(Goal);
        (progress.Active, progress.AnchoredPosition) = (steps > 0, new Vector2(width, 0));

        // A full streak implies a record, because WinStreak is 0 without one.
        mask.Active = steps == Goal && !Activity.Record!.OpenMask;
        if (!mask.Active)
            return;
        Activity.Record!.OpenMask = true;
        Activity.Record.SetChange();
        AudioManager.PlaySound("streakFull");
    }
}
