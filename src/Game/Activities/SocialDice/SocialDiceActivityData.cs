namespace Veltrane.Game.Activities.SocialDice;

/// <summary>The progress on the social dice board.</summary>
public class SocialDiceActivityData : StreakActivityData
{
    public int collectId;
    public int robotId;
    public int coinNum;
    public int curProgressBarRank = 1;
    public int curGetFragment;

    /// <summary>A raid on a vault is unfinished; the next three members hold it.</summary>
    public bool UnclaimedVault;
    public int UnclaimedVaultHaveCoin;
    public List<int> UnclaimedVaultGoldBagCoin = [];
    public int ValutTurnTableRewardId;

    /// <summary>A round at the slot machine is unfinished; the next member holds it.</summary>
    public bool UnclaimedSlotMachines;
    public List<int> SlotMachinesReward = [];

    /// <summary>The bet of the roll that led to the vault or the slot machine, which multiplies what they pay.</summary>
    public int UnclaimedBet = 1;
    public int curVaultId;
    public int ValutCoin;
    public List<int> AllocatedGoldCoins = [];
    public int socialdiceburseId;

    /// <summary>The player has run out of dice.</summary>
    public bool OutOfResources;

    /// <summary>The UTC stamp at which dice were last offered.</summary>
    public long OpenBlindBoxBuyTime;
    public int OpenHowtoPlayCount;

    /// <summary>The fragments gained and not yet reported.</summary>
    public int getSuiPian;
    public bool isPlayed;
    public int levelAll = 1;

    /// <summary>The player's cell, from 1.</summary>
    public int CurPointIndex = 1;
    public int level;

    /// <summary>The factor of coin rewards, in ten-thousandths.</summary>
    public int CoinRewardBet1
    {
        get => Math.Max(field, ActivityCoinRewardbetC.Whole);
        set;
    }

    protected override bool KeepsEntryClick => true;

    public override void RestData()
    {
        base.RestData();
        robotId = curGetFragment = UnclaimedVaultHaveCoin = ValutTurnTableRewardId = curVaultId = ValutCoin = 0;
        OpenBlindBoxBuyTime = socialdiceburseId = OpenHowtoPlayCount = getSuiPian = level = 0;
        curProgressBarRank = levelAll = CurPointIndex = UnclaimedBet = 1;
        UnclaimedVault = UnclaimedSlotMachines = OutOfResources = isPlayed = false;
        (UnclaimedVaultGoldBagCoin, SlotMachinesReward, AllocatedGoldCoins) = ([], [], []);
        CoinRewardBet1 = ActivityCoinRewardbetC.Whole;
    }

    public override void AddActivityData(ActivityEntity entity) => entity.SocialDiceActivityData = this;
}
