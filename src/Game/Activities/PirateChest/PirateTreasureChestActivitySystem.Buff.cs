namespace Veltrane.Game.Activities.PirateChest;

// The first win of a stage doubles its chest for a while, once. A chest that was filled in that time stays doubled.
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

    public void EndBuffIfRunOut() => EndBuffIfRunOut(Tokens);

    /// <param name="muskets">What the player has won by now.</param>
    private void EndBuffIfRunOut(int muskets)
    {
        if (BuffLeft == TimeSpan.Zero && muskets < StageRow.collectNum)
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
