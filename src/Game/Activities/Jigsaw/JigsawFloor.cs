namespace Veltrane.Game.Activities.Jigsaw;

/// <summary>The rules of one picture: its row of the table, joined to what the record holds of it.</summary>
public sealed class JigsawFloor(NewJigsawPuzzleActivityData record, int number)
{
    public const int Most = 5;
    public const int Cells = 15;

    /// <summary>The last is the floor's big reward.</summary>
    public const int Groups = 6;

    /// <summary>A floor without a row has no prices and no rewards.</summary>
    private readonly FActivityPuzzleSetCData row = ActivityPuzzleSetC.GetDataByID(number) ?? new();

    public int Number => number;

    public string Picture => row.puzzlePicture;

    public int OpenedCells => Opened.Count;

    public int GroupCount => Math.Min(Groups, Math.Min(row.RewardId.Count, row.RewardNum.Count));

    public bool IsComplete => Claimed.Count >= Groups;

    private List<int> Opened => record.unClockPuzzleIDDic.GetValueOrDefault(number) ?? [];

    private List<int> Claimed => record.cumulativeUnClockIDDic.GetValueOrDefault(number) ?? [];

    public bool IsOpen(int cell) => Opened.Contains(cell);

    public bool CanOpen(int cell) => row.UnlockNum.Count > 0 && !IsOpen(cell);

    /// <summary>Cells beyond the list cost the last price.</summary>
    public int PriceOf(int cell) =>
        row.UnlockNum.ElementAtOrDefault(Math.Min(cell, row.UnlockNum.Count - 1))?.Value ?? 0;

    public void Open(int cell) => record.unClockPuzzleIDDic[number] = [.. Opened, cell];

    public int ThresholdOf(int group) => row.RewardNum[group].Value;

    public List<GeneralItemData> RewardOf(int group) =>
        ActivityPuzzleRewardC.GetDataByID(row.RewardId[group].Value)?.Reward ?? [];

    public bool IsClaimed(int group) => Claimed.Contains(row.RewardId[group].Value);

    /// <summary>The first group that has been reached and not claimed.</summary>
    public int? DueGroup() =>
        Enumerable
            .Range(0, GroupCount)
            .Where(group => !IsClaimed(group) && OpenedCells >= ThresholdOf(group) && RewardOf(group) is not [])
            .Select(group => (int?)group)
            .FirstOrDefault();

    /// <summary>The last claim opens the next floor or, on the last floor, starts all of them over.</summary>
    public void Claim(int group)
    {
        record.cumulativeUnClockIDDic[number] = [.. Claimed, row.RewardId[group].Value];
        if (!IsComplete || ++record.curMaxFloor <= Math.Min(Most, ActivityPuzzleSetC.Infos.Count))
            return;
        (record.unClockPuzzleIDDic, record.cumulativeUnClockIDDic, record.showBigRewards) = ([], [], []);
        record.curMaxFloor = record.curFloor = 1;
        record.resetCount++;
    }
}
