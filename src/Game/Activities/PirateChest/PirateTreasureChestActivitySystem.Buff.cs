namespace Veltrane.Game.Activities.PirateChest;

// The first win of a stage doubles its chest for a while, once.
public sealed partial class PirateTreasureChestActivitySystem
{
    public bool IsBuffInEffect => Record!.BuffInEffect.GetValueOrDefault(StageNumber);

    /// <summary>Zero without a buff, and when the clock has been set back to before its start.</summary>
    public TimeSpan BuffLeft
    {
        get
        {
            var passed = TimeSpan.FromMilliseconds(NetTimeTool.Instance.GetLocalUTCTimeStamp() - Record!.buffOpenTime);
            var left = TimeSpan.FromSeconds(Param.BuffExistencetime) - passed;
            return Record.buffOpenTime == 0 || passed < TimeSpan.Zero || left < TimeSpan.Zero ? TimeSpan.Zero : left;
        }
    }

    public void EndBuffIfRunOut()
    {
        if (BuffLeft == TimeSpan.Zero)
            EndBuff();
    }

    private void StartBuffIfDue()
    {
        var record = Record!;
        if (
            record.StageLevels.GetValueOrDefault(StageNumber) != 1
            || IsBuffInEffect
            || record.BuffEffected.GetValueOrDefault(StageNumber)
        )
            return;
        record.buffOpenTime = NetTimeTool.Instance.GetLocalUTCTimeStamp();
        record.BuffInEffect[StageNumber] = record.BuffEffected[StageNumber] = true;
    }

    private void EndBuff()
    {
        if (!IsBuffInEffect)
            return;
        (Record!.BuffInEffect[StageNumber], Record.buffOpenTime) = (false, 0);
        Record.SetChange();
    }
}
