namespace Veltrane.Game.Activities.SlotMachine;

// A spin is decided, paid for and booked before its reels move.
public sealed partial class SlotMachineRankActivitySystem
{
    public const int FirstSpinSymbol = 2,
        ThirdSpinSymbol = 9,
        PitySymbol = 4;
    private const int LossesBeforePity = 5;

    /// <summary>Raised once a spin, when every reel has stopped.</summary>
    public RAction<SlotSpin> RRollingOver = new();

    private readonly Dictionary<int, int> RollingOverDic = [];
    private int _failNum;

    /// <summary>From the payment until the panel has shown the result.</summary>
    public bool IsMove { get; set; }

    /// <summary>The latest spin of this opening of the panel.</summary>
    public SlotSpin? Spin { get; private set; }

    public void ResetSlotMachine()
    {
        RollingOverDic.Clear();
        (_failNum, Spin, IsMove) = (0, null, false);
    }

    /// <summary>Makes a spin for so many reels. False, with nothing spent, during another or without the gems.</summary>
    public bool SetRollingSate(int rollingCount)
    {
        if (IsMove || rollingCount < 1 || Tokens < Cost)
            return false;
        var bet = SlotRankActivity_CoinC.DataDic[DoubleNum];
        var line = DecideLine(bet, rollingCount);
        var winner = ReelStrip.WinnerOf(line);
        _failNum = winner == null ? _failNum + 1 : 0;

        Charge(bet.consumption);
        Player.PlaySlotCount++;
        Player.PlaySlotCountGuide++;
        var chips = ChipsOf(bet, line);
        League.AddPoints(chips);
        Spin = new(
            line,
            OwedRewards.Owe([new(SlotSpin.ChipId, chips)]),
            winner is { } symbol ? OwedRewards.Owe([PrizeOf(symbol)]) : null
        );
        RollingOverDic.Clear();
        return IsMove = true;
    }

    /// <summary>A reel has stopped. A second report of the same reel counts for nothing.</summary>
    public void RollingOver(int RollingIndex, int ResultIndex)
    {
        if (RollingOverDic.TryAdd(RollingIndex, ResultIndex) && RollingOverDic.Count == Spin?.ResultIdList.Count)
            RRollingOver.Dispatch(Spin);
    }

    /// <summary>The chips go by the largest group of equal symbols.</summary>
    private static int ChipsOf(ReelResultsRow bet, List<int> line)
    {
        var best = line.CountBy(id => id).Max(group => group.Value);
        return bet.RaffleRewardList.Take(best).LastOrDefault();
    }

    private List<int> DecideLine(ReelResultsRow bet, int reels)
    {
        int? scripted = Player.PlaySlotCount switch
        {
            0 => FirstSpinSymbol,
            2 => ThirdSpinSymbol,
            _ => _failNum == LossesBeforePity ? PitySymbol : null,
        };
        return scripted is { } symbol
            ? [.. Enumerable.Repeat(symbol, reels)]
            : FSlotRankActivity_RewardCData.Strip.DrawLine(bet, reels);
    }

    private void Charge(int gems)
    {
        TGATrackManager.TGATrackEvent(
            ETGAEvent.slot_spin,
            new() { ["slot_gem_num"] = Tokens, ["slot_gem_cost"] = gems }
        );
        PlayerItemManager.SetChangeItemCount(TokenId, -gems);
        TGATrackManager.ItemChangeDot(TokenId, -gems, Item_position.slot);
    }

    private GeneralItemData PrizeOf(int symbol)
    {
        var reward = SlotRankActivity_RewardC.Infos[symbol].Reward;
        var count = reward.Num * DoubleNum;
        return new(
            reward.Id,
            Leaderboards.IsCoins(reward) ? ActivityCoinRewardbetC.Scale(count, Record!.CoinRewardBet1) : count
        );
    }
}

/// <summary>What one spin has won, which is still to be shown.</summary>
/// <param name="ResultIdList">The symbol of each reel, from the left.</param>
/// <param name="Prize">Null unless all the reels match.</param>
public sealed record SlotSpin(List<int> ResultIdList, OwedRewards Chips, OwedRewards? Prize)
{
    public const int ChipId = 1031;

    public int RaffleNum => Chips.Items[0].Num;
}
