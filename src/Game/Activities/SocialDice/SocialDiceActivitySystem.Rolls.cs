namespace Veltrane.Game.Activities.SocialDice;

/// <summary>What happens where the token stops.</summary>
public enum SocialCell
{
    Fragments,
    Item,
    GiftBox,
    Vault,
    SlotMachine,
}

/// <summary>One roll, as it has been decided and saved.</summary>
/// <param name="Fragments">What each hop has gathered.</param>
/// <param name="Prize">What an item cell or a gift box shows.</param>
public sealed record SocialRoll(RingThrow Dice, List<int> Fragments, SocialCell Cell, OwedRewards? Prize);

/// <summary>A box that fragments have filled.</summary>
public sealed record FilledBox(FSocialDiceProgressRewardtData Level, OwedRewards Prize, bool IsTop);

// Each of these calls changes the record and writes the ledger together.
public sealed partial class SocialDiceActivitySystem
{
    public const int Fragment = (int)commonRewardType.socialDiceFragment;

    private const int Reels = 3;
    private const int GiftDraws = 2;
    private const int FallbackCell = 2;

    public static FSocialDiceProgressRewardtData TopLevel => SocialDiceProgressRewardC.GetDataList()[^1];

    /// <summary>The box that is being filled.</summary>
    public FSocialDiceProgressRewardtData Level =>
        SocialDiceProgressRewardC.Infos.GetValueOrDefault(Record!.curProgressBarRank) ?? TopLevel;

    /// <summary>The first row, and two different ones of the others. A draw can also come up empty.</summary>
    public static List<GeneralItemData> DrawGiftBox()
    {
        var rows = SocialDiceGiftBoxRewardC.GetDataList();
        var (gift, others) = (rows[..1], rows[1..]);
        for (var draw = 0; draw < GiftDraws; draw++)
        {
            var weights = others.ConvertAll(row => row.possibility);
            var drawn = RandomData.IndexReaching(weights, Rng.Range(0, weights.Sum() + 1) + 1);
            if (drawn < 0)
                continue;
            gift.Add(others[drawn]);
            others.RemoveAt(drawn);
        }
        return gift.ConvertAll(row => row.Reward);
    }

    /// <summary>What an item cell pays at the present bet, which counts twice for coins.</summary>
    public GeneralItemData RewardOf(FSocialDiceMapRewardtData cell)
    {
        var reward = cell.Reward[0].Scaled(Record!.CoinRewardBet1, DoubleNum);
        return reward.IsCoins() ? new(reward.Id, reward.Num * DoubleNum) : reward;
    }

    /// <summary>Charges a roll, moves the token in the record and notes all that it has earned. Null when it cannot.</summary>
    public SocialRoll? Roll()
    {
        if (Record is not { } record || Tokens < Cost)
            return null;
        var target = RingThrow.ByWeightGetNextPoint(
            CurPoint,
            cell => SocialDiceMapRewardC.Infos[cell].rewardProbability
        );
        if (target == null)
            DebugEx.LogError("没有随机到点位");
        if (RingThrow.ByIndexGetDicePoint(CurPoint, target ?? FallbackCell) is not { } dice)
            return null;

        TGATrackManager.TGATrackEvent(ETGAEvent.socialdice_open);
        DicePrizes.Change(TokenId, -Cost, Source);
        var fragments = dice.Path.Select(_ => GetCollectNum() * DoubleNum).ToList();
        (record.isPlayed, record.CurPointIndex, record.UnclaimedBet) = (true, dice.To, DoubleNum);
        record.getSuiPian += fragments.Sum();
        record.SetChange();
        var cell = SocialDiceMapRewardC.Infos[dice.To];
        return new(dice, fragments, (SocialCell)cell.rewardType, Land(record, cell));
    }

    /// <summary>Ends the round at the slot machine, and owes its line. Null for one that loses.</summary>
    public OwedRewards? GetSlotMachineResult()
    {
        var record = Record!;
        var winner = ReelStrip.WinnerOf(record.SlotMachinesReward);
        (record.UnclaimedSlotMachines, record.SlotMachinesReward) = (false, []);
        record.SetChange();
        return winner is { } id && SocialDiceActivityRewardC.GetDataByID(id) is { } symbol
            ? DicePrizes.Owe(Source, symbol.Reward.Scaled(record.CoinRewardBet1, record.UnclaimedBet))
            : null;
    }

    /// <summary>Ends the raid: owes the coins taken times the bet of the roll that led there, and draws the next vault.</summary>
    public OwedRewards EmptyVault(int coins)
    {
        var record = Record!;
        (record.UnclaimedVault, record.UnclaimedVaultHaveCoin, record.UnclaimedVaultGoldBagCoin) = (false, 0, []);
        VaultRaid.DrawVault(record);
        return DicePrizes.Owe(Source, new GeneralItemData(commonRewardType.coin, coins * record.UnclaimedBet));
    }

    /// <summary>Puts the pending fragments into the bar, and owes each box that they fill. After the top one all starts over.</summary>
    public List<FilledBox> SettleFragments()
    {
        var record = Record!;
        if (record.getSuiPian > 0)
            DicePrizes.Change(Fragment, record.getSuiPian, Source);
        (record.curGetFragment, record.getSuiPian) = (record.curGetFragment + record.getSuiPian, 0);
        record.SetChange();

        List<FilledBox> boxes = [];
        while (Level is var level && record.curGetFragment >= level.collectNum && boxes is not [.., { IsTop: true }])
        {
            DicePrizes.Change(Fragment, -level.collectNum, Source);
            record.curGetFragment -= level.collectNum;
            boxes.Add(
                new(level, DicePrizes.Owe(Source, level.Reward.Scaled(record.CoinRewardBet1)), level == TopLevel)
            );
            if (level == TopLevel)
                StartOver(record);
            else
            {
                record.curProgressBarRank++;
                record.levelAll++;
                TGATrackManager.TGATrackEvent(ETGAEvent.socialdice_level);
            }
        }
        return boxes;
    }

    private static void StartOver(SocialDiceActivityData record)
    {
        (record.curGetFragment, record.curProgressBarRank, record.CurPointIndex) = (0, 1, RingThrow.StartCell);
        record.CoinRewardBet1 = CoinBet;
        Overwrite(Fragment, 0, Item_position.socialdiceactivity_over_write);
    }

    private int GetCollectNum() => RandomData.DrawByRange(Level.CollectCount, entry => entry.Pro)?.Num ?? 1;

    private OwedRewards? Land(SocialDiceActivityData record, FSocialDiceMapRewardtData cell)
    {
        switch ((SocialCell)cell.rewardType)
        {
            case SocialCell.Item when cell.Reward[0].Id == Fragment:
                record.getSuiPian += RewardOf(cell).Num;
                return OwedRewards.ForShow([RewardOf(cell)]);
            case SocialCell.Item:
                return DicePrizes.Owe(Source, RewardOf(cell));
            case SocialCell.GiftBox:
                return DicePrizes.Owe(
                    Source,
                    GeneralItemData.Merge(DrawGiftBox().Scaled(record.CoinRewardBet1, DoubleNum))
                );
            case SocialCell.Vault:
                record.UnclaimedVault = true;
                break;
            case SocialCell.SlotMachine:
                record.UnclaimedSlotMachines = true;
                record.SlotMachinesReward = FSocialDiceActivityRewardtData.Strip.DrawLine(
                    SocialDiceActivity_CoinC.GetDataByID(1),
                    Reels
                );
                break;
        }
        return null;
    }
}
