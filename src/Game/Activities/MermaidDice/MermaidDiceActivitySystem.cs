namespace Veltrane.Game.Activities.MermaidDice;

/// <summary>One roll, as it has been decided and saved.</summary>
/// <param name="Prizes">What each reward cell on the way pays, by its position.</param>
public sealed record MermaidRoll(int From, int Steps, Dictionary<int, OwedRewards> Prizes)
{
    public int To => From + Steps;
}

/// <summary>A chest that has been claimed, and what that has completed.</summary>
public sealed record ChestClaim(OwedRewards Prize, int AddCoinByBet, bool EndsFloor, bool EndsPass);

/// <summary>
/// The mermaid's dive: starfish buy rolls, every cell that the fish passes pays, and a floor's last chest leads to the
/// next floor down.
/// </summary>
[Activity(EGameActivitType.MermaidDice)]
public sealed class MermaidDiceActivitySystem
    : BaseGameActivitySystem<MermaidDiceActivityData, MermaidDiceActivitySystem.MermaidDiceData>,
        ICardElementCollect,
        IDiceShopKeeper
{
    public const int NoRoll = -1;
    public const Item_position Source = Item_position.mermaildDice;

    private const int StarfishWorthOpening = 300;

    public static readonly ActivityTheme Look = new("MERMAID_DICE_NAME", "MermaidDice/entrance", Tone.Purple)
    {
        Poster = "MermaidDice/poster",
        PitchKey = "MERMAID_DICE_PITCH",
        Music = "bgm_mermaid_dice",
    };

    public static int MaxFloor => MermaidSetC.GetData().Count;

    public override ActivityTheme Theme => Look;

    public override int TokenId => (int)commonRewardType.haixing;

    public override QueueID? PanelWindow => QueueID.MermaidDiceActivityPanel;

    public Item_position CollectSource => Source;

    /// <summary>The row of the floor that the fish is on.</summary>
    public FMermaidSetData Floor => MermaidSetC.GetDataByID(Math.Clamp(Record?.curMaxFloor ?? 1, 1, MaxFloor))!;

    /// <summary>The chests that the fish has reached and that are still shut.</summary>
    public IEnumerable<int> DueChests =>
        Enumerable
            .Range(0, Floor.RewardNum.Count)
            .Where(chest => !IsClaimed(chest) && Floor.RewardNum[chest].Value <= Record!.curWeight);

    int IDiceShopKeeper.OfferLevel => Record?.level ?? 0;

    int IDiceShopKeeper.LevelId => Record?.levelId ?? 0;

    protected override bool IsWorthOpening => Tokens >= StarfishWorthOpening;

    /// <summary>A face by its weight, cut short at the end of the floor; <see cref="NoRoll"/> without weights.</summary>
    public static int GetDiceNumber(FMermaidSetData floor, int curweight)
    {
        var weights = floor.DiceEquity.ConvertAll(weight => weight.Value);
        var face = RandomData.IndexReaching(weights, Rng.Range(0, weights.Sum() + 1)) + 1;
        if (face > 0)
            return Math.Min(face, floor.MapID.Count - curweight);
        DebugEx.LogError("骰子 概率出错！");
        return NoRoll;
    }

    public static void ReportStart(int type) =>
        TGATrackManager.TGATrackEvent(
            ETGAEvent.mermaid_start,
            new() { ["mermaid_stagemax"] = MapLevel, ["mermaid_type"] = type }
        );

    public override bool IsHaveRed() => Tokens >= Floor.dicenum;

    public override bool AutoEjectWindow() => true;

    void IElementCollect.OnCollectCredited(float amount) =>
        TGATrackManager.TGATrackEvent(ETGAEvent.mermaid_get, new() { ["mermaid_get_num"] = (int)amount });

    public bool IsClaimed(int chest) =>
        Record!.cumulativeUnClockIDDic.GetValueOrDefault(Floor.id)?.Contains(chest) == true;

    /// <summary>What a chest of this floor holds.</summary>
    public List<GeneralItemData> ContentOf(int chest) => TableRewardOf(chest).Scaled(Record!.CoinRewardBet1);

    /// <summary>Pays for a roll, moves the fish in the record and owes the cells on its way. Null when it cannot.</summary>
    public MermaidRoll? Roll()
    {
        var (record, floor) = (Record!, Floor);
        var from = record.curWeight;
        if (Tokens < floor.dicenum || GetDiceNumber(floor, from) is not (> 0 and var steps))
            return null;

        TGATrackManager.TGATrackEvent(ETGAEvent.mermaid_open, new() { ["mermaid_num"] = steps });
        DicePrizes.Change(TokenId, -floor.dicenum, Source);
        record.curWeight += steps;
        record.SetChange();
        Dictionary<int, OwedRewards> prizes = [];
        foreach (var position in Enumerable.Range(from + 1, steps))
        {
            if (floor.CellAt(position) is not { IsEmpty: false } cell)
                continue;
            prizes[position] = OwedRewards.Owe(cell.DiceReward.Scaled(record.CoinRewardBet1));
            cell.DiceReward.ForEach(entry => TGATrackManager.ItemChangeDot(entry.Id, entry.Num, Source));
        }
        return new(from, steps, prizes);
    }

    /// <summary>Owes a chest, and after a floor's last one moves the record on. Null when it has been claimed.</summary>
    public ChestClaim? GetUnlockReward(int chest)
    {
        var (record, floor, rewards) = (Record!, Floor, TableRewardOf(chest));
        if (IsClaimed(chest) || rewards.Count == 0)
            return null;

        var prize = DicePrizes.Owe(Source, ContentOf(chest));
        var bonus = DicePrizes.BonusOf(rewards, record.CoinRewardBet1);
        List<int> claimed = [.. record.cumulativeUnClockIDDic.GetValueOrDefault(floor.id) ?? [], chest];
        record.cumulativeUnClockIDDic[floor.id] = claimed;
        var endsFloor = claimed.Count >= floor.RewardNum.Count;
        var endsPass = endsFloor && floor.id >= MaxFloor;
        if (endsFloor)
            (record.curWeight, record.curFloor) = (0, record.curMaxFloor = endsPass ? 1 : floor.id + 1);
        if (endsPass)
        {
            (record.cumulativeUnClockIDDic, record.showBigRewards, record.CoinRewardBet1) = ([], [], CoinBet);
            record.resetCount++;
        }
        UpdateRed();
        return new(prize, bonus, endsFloor, endsPass);
    }

    /// <summary>True the first time that it is asked on a floor.</summary>
    public bool TakePresentation()
    {
        if (Record!.showBigRewards.Contains(Floor.id))
            return false;
        Record.showBigRewards.Add(Floor.id);
        Record.SetChange();
        return true;
    }

    protected override IEnumerable<OwedRewards> ClaimReached() =>
        DueChests.ToList().Select(GetUnlockReward).OfType<ChestClaim>().Select(claim => claim.Prize);

    protected override bool Fits(MermaidDiceActivityData record) => record.curWeight >= 0;

    protected override void StartRun(MermaidDiceActivityData record)
    {
        record.collectId = FActivityCollectData!.CollectItem.Id;
        (record.levelId, record.level, record.CoinRewardBet1) = (MapLevel, MapLevel, CoinBet);
        ReportStart(type: 1);
        Overwrite(record.collectId, 0, Item_position.mermaildDice_over_write);
    }

    private List<GeneralItemData> TableRewardOf(int chest) =>
        MermaidRewardC.GetDataByID(Floor.RewardID[chest].Value)?.DiceReward ?? [];

    /// <summary>The activity's settings.</summary>
    public sealed class MermaidDiceData
    {
        /// <summary>The seconds between two offers that come unasked.</summary>
        public long Time;
    }
}
