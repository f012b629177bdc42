/*
 * Works out the phase afresh from the row, the record, the map level and the time, and changes
 * nothing. The first test that matches decides, so their order matters.
 */
using static Veltrane.Game.Activities.GameActivityState;

namespace Veltrane.Game.Activities;

/// <summary>What the calendar has to say about an activity now.</summary>
public enum GameActivityState
{
    Non,
    NotOpen,
    CanOpened,
    Opening,
    Ending,
    EndingKeep,
    Hide,
}

/// <summary>Works out an activity's phase from its calendar row and its record.</summary>
public static class ActivityPhase
{
    private const int NeedsMapLevel = 1;

    public static GameActivityState Of(FGameActivityData row, BaseActivityData? record, int mapLevel, DateTime now)
    {
        // Both bounds are exclusive: without a record, the exact opening instant yields Non.
        var isInside = now > row.openTimeDt && now < row.closeTimeDt;
        if (record == null)
        {
            if (row.switchState == 0)
                return NotOpen;
            return LevelBar(row, mapLevel)
                ?? (
                    now < row.openTimeDt ? NotOpen
                    : isInside ? CanOpened
                    : Non
                );
        }

        if (row.switchState == 0 || now < row.openTimeDt)
            return Ending;
        // Must precede the tests below, which could report a hidden activity as CanOpened or
        // Opening.
        if (record.State == EActivityState.EActivityHide)
            return now < row.closeTimeDt ? Hide : Ending;
        if (LevelBar(row, mapLevel) is { } barred)
            return barred;
        if (row.openTimeType == (int)OpenTimeType.AbsoluteTime && !record.IsInRun)
            return isInside ? CanOpened : Ending;
        if (now <= row.closeTimeDt)
            return Opening;
        // With endKeepTime 24 and a nonzero EntryClick, 23.5 hours after closing gives EndingKeep,
        // 24 gives Ending.
        return record.EntryClick != 0 && (now - row.closeTimeDt).TotalHours < row.endKeepTime ? EndingKeep : Ending;
    }

    /// <summary>
    /// Null means no objection; with openParam "20", level 19 gives NotOpen and level 20 null.
    /// </summary>
    private static GameActivityState? LevelBar(FGameActivityData row, int mapLevel)
    {
        if (row.openType != NeedsMapLevel)
            return null;
        if (!int.TryParse(row.openParam, out var needed))
            return Non;
        return mapLevel < needed ? NotOpen : null;
    }
}
