namespace Veltrane.Game.Activities.SocialDice;

/// <summary>The activity's settings.</summary>
public sealed class SocialDiceData
{
    /// <summary>The dice for a roll at a bet of one.</summary>
    public int DiceCost;

    /// <summary>The days of the run on which a player who has rolled is called back.</summary>
    public List<int> DaysPopup = [];

    /// <summary>The dice from which the board opens by itself.</summary>
    public int OpenCount;

    /// <summary>The seconds between two offers that come unasked.</summary>
    public long Time;

    /// <summary>How often the rules are shown to a player who has run out of dice.</summary>
    public int OpenHowToPlayCount;
}

/// <summary>How the board came to be opened.</summary>
public enum SocialDiceOpening
{
    Entrance = 1,
    PopUp = 2,
    Reminder = 3,
}

/// <summary>
/// The harbour town: dice from levels move a token round the quay, every step gathers fragments for a row of boxes, and
/// some cells lead to a gift, a slot machine or a neighbour's vault.
/// </summary>
[Activity(EGameActivitType.SocialDice)]
public sealed partial class SocialDiceActivitySystem
    : BaseGameActivitySystem<SocialDiceActivityData, SocialDiceData>,
        ICardElementCollect
{
    public const string Atlas = "SocialDiceActivity";
    public const Item_position Source = Item_position.socialdiceactivity;

    public static readonly ActivityTheme Look = new("SOCIAL_DICE_NAME", $"{Atlas}/entrance", Tone.Blue)
    {
        Poster = $"{Atlas}/poster",
        PitchKey = "SOCIAL_DICE_PITCH",
        Music = "bgm_social_dice",
    };

    public override ActivityTheme Theme => Look;

    public override QueueID? PanelWindow => QueueID.UISocialDiceActivityPanel;

    public override QueueID? LastDayWindow => QueueID.SocialDiceActivityWithin24Hours;

    public override QueueID? DayWindow => QueueID.SocialDiceActivityTripleGuide;

    public Item_position CollectSource => Source;

    /// <summary>The bet, from one to three, which multiplies a roll's cost and all that it pays.</summary>
    public int DoubleNum { get; set; } = 1;

    public int Cost => Param.DiceCost * DoubleNum;

    public int CurPoint => Record!.CurPointIndex;

    protected override bool IsWorthOpening => Tokens >= Param.OpenCount;

    protected override IEnumerable<int> ReminderDays => Record is { isPlayed: true } ? Param.DaysPopup : [];

    public static void ReportStart(int type) =>
        TGATrackManager.TGATrackEvent(
            ETGAEvent.socialdice_start,
            new() { ["socialdice_stagemax"] = MapLevel, ["socialdice_type"] = type }
        );

    public override bool IsHaveRed() => Tokens >= Param.DiceCost;

    public override bool AutoEjectWindow() => true;

    public override bool AutoEject() =>
        IsWorthOpening && QueueOwnPanel(EWindowTaskType.ENormal, ActivityId, (int)SocialDiceOpening.PopUp);

    public override void OpenHomeEntranceByQueueWindow()
    {
        var queue = WindowsTaskManager.Instance;
        if (IsOnShow && PanelWindow is { } window)
            queue.InsertWindowInfo(
                queue.GetTaskInfo(EWindowTaskType.ENormal, window, ActivityId, (int)SocialDiceOpening.Reminder)
            );
    }

    protected override IEnumerable<OwedRewards> ClaimReached()
    {
        if (Record!.UnclaimedSlotMachines && GetSlotMachineResult() is { } line)
            yield return line;
        if (Record.UnclaimedVault)
            yield return EmptyVault(Record.ValutCoin);
        foreach (var box in SettleFragments())
            yield return box.Prize;
    }

    protected override bool Fits(SocialDiceActivityData record) =>
        record.CurPointIndex is >= RingThrow.StartCell and <= RingThrow.Cells;

    protected override bool IsUsable(SocialDiceData param) => param.DiceCost > 0;

    protected override void StartRun(SocialDiceActivityData record)
    {
        (record.CoinRewardBet1, record.level, record.collectId) = (CoinBet, MapLevel, TokenId);
        Overwrite(TokenId, 0);
        ReportStart(type: 1);
    }
}
