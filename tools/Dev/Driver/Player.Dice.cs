using Veltrane.Game.Activities;
using Veltrane.Game.Activities.MermaidDice;
using Veltrane.Game.Activities.RollDice;
using Veltrane.Game.Activities.SocialDice;
using Veltrane.Game.Activities.StarfishDice;

namespace Veltrane.Dev.Driver;

// The dice boards. Each is entered without the day's gift, and is ready for a roll when the call returns.
public sealed partial class Player
{
    public DiceActivitySystem EnterStarfishDice(int dice, int starfish = 0, int cell = 0, int rollsMade = 5)
    {
        var trail = StartDiceBoard<DiceActivitySystem>(EGameActivityId.DiceActivity, dice);
        (trail.Record!.PosIndex, trail.Record.UseDiceCount) = (cell, rollsMade);
        trail.Record.IsShowHow = rollsMade > 1;
        DiceActivityData.CollectionItem = starfish;
        TapEntrance(EGameActivityId.DiceActivity);
        WaitUntil(() => CanTap("BtShaiZi"));
        return trail;
    }

    public MermaidDiceActivitySystem EnterMermaidDice(int starfish, int floor = 1, int position = 0)
    {
        var dive = StartDiceBoard<MermaidDiceActivitySystem>(EGameActivityId.MermaidDice, starfish);
        var record = dive.Record!;
        (record.curMaxFloor, record.curWeight, record.showBigRewards) = (floor, position, [floor]);
        record.cumulativeUnClockIDDic[floor] = [.. dive.DueChests];
        TapEntrance(EGameActivityId.MermaidDice);
        WaitUntil(() => CanTap("BtDice"));
        return dive;
    }

    public RollDiceActivitySystem EnterRollDice(int coupons, int cell = 1)
    {
        var race = StartDiceBoard<RollDiceActivitySystem>(EGameActivityId.RollDice, coupons);
        race.Record!.CurPointIndex = cell;
        TapEntrance(EGameActivityId.RollDice);
        Wait(1.5f);
        return race;
    }

    public SocialDiceActivitySystem EnterSocialDice(
        int dice,
        int cell = 1,
        Action<SocialDiceActivityData>? prepare = null
    )
    {
        // A star box stands before the level that follows the unlocking one.
        var town = StartDiceBoard<SocialDiceActivitySystem>(EGameActivityId.SocialDice, dice, level: 82);
        town.Record!.CurPointIndex = cell;
        prepare?.Invoke(town.Record);
        TapEntrance(EGameActivityId.SocialDice);
        WaitForHarbour();
        return town;
    }

    /// <summary>Waits until the harbour's board takes a roll.</summary>
    public void WaitForHarbour()
    {
        var board = WaitFor<SocialDiceActicityPanel>();
        WaitUntil(() => board.canOperation);
    }

    /// <summary>Taps the roll button of either ring board, with only one cell to land on.</summary>
    public void RollTo(int cell)
    {
        DiceMapRewardC.GetDataList().ForEach(row => row.rewardProbability = row.id == cell ? 1 : 0);
        SocialDiceMapRewardC.GetDataList().ForEach(row => row.rewardProbability = row.id == cell ? 1 : 0);
        Tap("RollDiceButton");
    }

    /// <summary>Waits until the vault takes picks, and opens three bags, of which the last holds the key or not.</summary>
    public void RaidVault(bool findsKey)
    {
        SocialDiceburseC.GetDataList().ForEach(row => row.keyprobability = findsKey ? 1 : -1);
        WaitFor<SocialDiceActivityVaultPanel>();
        WaitUntil(() => !SocialDiceActivityTurntableSystem.Instance.IsMove);
        TapEach("jd1", "jd3", "jd4");
    }

    /// <summary>Makes the trail's rolls land on these cells only.</summary>
    public static void RigStarfishDice(params int[] cells) =>
        DiceMapC.GetDataList().ForEach(row => row.rewardProbability = cells.Contains(row.id) ? 100 : 0);

    /// <summary>Makes the mermaid's die all but sure to show one face.</summary>
    public static void RigMermaidDice(int face)
    {
        foreach (var (index, weight) in MermaidSetC.GetData().SelectMany(floor => floor.DiceEquity.Index()))
            weight.Value = index + 1 == face ? 1_000_000 : 0;
    }

    private T StartDiceBoard<T>(EGameActivityId id, int tokens, int? level = null)
        where T : BaseGameActivitySystem
    {
        var system = StartActivity<T>(id, tokens, level);
        PlayerDataEntity.Current.ActivityDailyReward[(int)id] = [0];
        PlayerDataEntity.Current.SetChange();
        return system;
    }
}
