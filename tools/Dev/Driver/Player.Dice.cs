using Veltrane.Game.Activities;
using Veltrane.Game.Activities.MermaidDice;
using Veltrane.Game.Activities.StarfishDice;

namespace Veltrane.Dev.Driver;

// The dice boards. Each is entered without the day's gift, and is ready for a roll when the call returns.
public sealed partial class Player
{
    public DiceActivitySystem EnterStarfishDice(int dice, int starfish = 0, int cell = 0, int rollsMade = 5)
    {
        var trail = StartDiceBoard<DiceActivitySystem>(EGameActivityId.DiceActivity, dice);
        (trail.Record!.PosIndex, trail.Record.UseDiceCount) = (cell, rollsMade);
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

    /// <summary>Makes the trail's rolls land on these cells only.</summary>
    public static void RigStarfishDice(params int[] cells) =>
        DiceMapC.GetDataList().ForEach(row => row.rewardProbability = cells.Contains(row.id) ? 100 : 0);

    /// <summary>Makes the mermaid's die all but sure to show one face.</summary>
    public static void RigMermaidDice(int face)
    {
        foreach (var (index, weight) in MermaidSetC.GetData().SelectMany(floor => floor.DiceEquity.Index()))
            weight.Value = index + 1 == face ? 1_000_000 : 0;
    }

    private T StartDiceBoard<T>(EGameActivityId id, int tokens)
        where T : BaseGameActivitySystem
    {
        var system = StartActivity<T>(id, tokens);
        PlayerDataEntity.Current.ActivityDailyReward[(int)id] = [0];
        PlayerDataEntity.Current.SetChange();
        return system;
    }
}
