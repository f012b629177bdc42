/*
 * Keeps the streak in the activity's record and links it to the home screen, the tracking and the
 * battle. A counted attempt either adds a win or clears the streak. The windows around a level go
 * by GameDataCenter.WinCount instead, the count that the battle holds.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.WinStreak;

/// <summary>Counts the new levels that are won in a row. The battle turns the count into cards and a head start.</summary>
[Activity(EGameActivitType.ContinuousWin)]
public sealed class ContinuousWinActivitySystem
    : BaseGameActivitySystem<ContinuousWinData>,
        IWinCounter,
        IStreakCardGiver,
        IExitWarner
{
    public const int Goal = IWinStreakRecord.Longest;

    public override ActivityTheme Theme { get; } =
        new("WIN_STREAK_TITLE", "ContinuousWin/Entrance", Tone.Blue)
        {
            PitchKey = "WIN_STREAK_TEXT",
            Music = "bgm_winStreak",
        };

    public override QueueID? PanelWindow => QueueID.ContinuousWinActivityPanel;

    public int WinStreak => Record?.WinCount ?? 0;

    protected override bool HasResult => false;

    public override bool IsHaveRed() => false;

    public override void HomeEntranceShow()
    {
        // The flag is cleared only once the panel has been queued, so a refused attempt is
        // repeated at the next call.
        if (Record is not { OpenPanel: true } record || !QueueOwnPanel(EWindowTaskType.ENormal, ActivityId))
            return;
        record.OpenPanel = false;
        record.SetChange();
    }

    public override void StageCommonTGA(Dictionary<string, object?> tGaInfo)
    {
        if (CheckOpen())
            (tGaInfo["streak_win"], tGaInfo["streak_win_max"]) = (WinStreak, Record!.MaxWinCount);
    }

    public void CountFirstAttempt(bool isWin)
    {
        if (isWin)
            Record!.AddWinCount();
        else
            Record!.ClearData();
    }

    public void ShowProgress(Action done)
    {
        // With the goal already reached there is no shell left to add, so the result follows at
        // once. Otherwise the window receives the continuation and runs it on closing.
        if (GameDataCenter.WinCount < Goal)
            UIManager.Instance.AddUI(
                nameof(ContinuousWinReward),
                panel => panel.Require<UiWindow>().Init(this, done),
                done
            );
        else
            done();
    }

    /// <summary>
    /// True means that the window has taken over the leave action. On false nothing has been
    /// called, and the caller has to carry on with leaving itself.
    /// </summary>
    public bool WarnOfExit(Action leave)
    {
        var warns = GameDataCenter.WinCount > 0 && WinStreakRules.IsAtStake;
        if (warns)
            OpenPanelMangr.OpenUIWindow(nameof(ContinuousWinExit), leave);
        return warns;
    }
}
