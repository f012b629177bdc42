/*
 * Tests the tables behind four dice boards, so that a token can move on from where it stands and
 * the cells, chests and vaults have the rows they refer to. Run takes the boards in turn, and each
 * method adds its own findings without stopping at the first. CheckRing serves the two boards that
 * run in a ring, which differ only in the table their weights come from. CountFromOne guards the
 * numbering that the sums over weights rely on.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.MermaidDice;
using Veltrane.Game.Activities.RollDice;
using Veltrane.Game.Activities.SocialDice;
using Veltrane.Game.Activities.StarfishDice;

namespace Veltrane.Dev.Checks;

/// <summary>The tables of the dice boards leave no token stranded.</summary>
public sealed class DiceBoardsCheck : IContentCheck
{
    public void Run(Findings findings)
    {
        CheckStarfish(findings);
        CheckMermaid(findings);
        CheckRing(
            findings,
            "diceMapReward",
            DiceMapRewardC.Infos.ToDictionary(row => row.Key, row => row.Value.rewardProbability)
        );
        findings.Require(
            DiceMapRewardC
                .GetDataList()
                .TrueForAll(row => row.rewardtype != FDiceMapRewardtData.Flies || row.Reward.Count > 0),
            "table diceMapReward",
            "a cell has nothing to fly"
        );
        CheckHarbour(findings);
    }

    private static void CheckStarfish(Findings findings)
    {
        const string table = "table diceMap";
        var rows = DiceMapC.GetDataList();
        // The weights are a list without ids, so the weight of cell 1 stands at index 0. This
        // holds only while the rows are complete and in order, which the next test requires.
        var weights = rows.ConvertAll(row => row.rewardProbability);
        findings.Require(
            CountFromOne(rows.Select(row => row.id), StarfishTrack.LastCell),
            table,
            "it needs a row for each cell"
        );
        findings.Require(
            rows.TrueForAll(row => Enum.IsDefined((EDiceRewardType)row.rewardType)),
            table,
            "a reward type is unknown"
        );

        // The token starts at 0, so the first number rolled is also the cell it lands on, and the
        // second roll is tried from there. If the first roll finds nothing, the second is not
        // tried.
        var first = StarfishTrack.GetDiceNumber(weights, 0, rollsMade: 0);
        findings.Require(
            first > 0 && StarfishTrack.GetDiceNumber(weights, first, rollsMade: 1) > 0,
            table,
            "the first two rolls have nowhere to land"
        );
        // Skipping `cell` entries starts at the weight of the cell after it: from cell 3 a die of
        // six faces reaches cells 4 to 9. Near the end fewer weights are left to add up, and the
        // last cell itself is not asked, as nothing follows it.
        foreach (var cell in Enumerable.Range(0, weights.Count))
            findings.Require(weights.Skip(cell).Take(Die.Faces).Sum() > 0, table, $"no roll leads on from cell {cell}");
    }

    private static void CheckMermaid(Findings findings)
    {
        var floors = MermaidSetC.GetData();
        findings.Require(
            CountFromOne(floors.Select(row => row.id), floors.Count),
            "table MermaidSet",
            "floors count from 1"
        );
        foreach (var floor in floors)
        {
            var place = $"table MermaidSet, row {floor.id}";
            findings.Require(floor.DiceEquity.Count is > 0 and <= Die.Faces, place, "a die has one to six faces");
            // RewardNum holds the places of the chests: on a floor of 20 cells the last must be
            // 20. An empty list has no last value, so it is reported too. The counts must agree
            // because RewardNum and RewardID describe the same chests.
            findings.Require(
                floor.RewardNum.LastOrDefault()?.Value == floor.MapID.Count
                    && floor.RewardNum.Count == floor.RewardID.Count,
                place,
                "each chest needs a reward, and the last must stand at the end of the floor"
            );
            findings.Require(
                floor.MapID.TrueForAll(cell => MermaidMapC.Infos.ContainsKey(cell.Value))
                    && floor.RewardID.TrueForAll(chest => MermaidRewardC.Infos.ContainsKey(chest.Value)),
                place,
                "a cell or a chest has no row"
            );
        }
    }

    private static void CheckRing(Findings findings, string table, Dictionary<int, int> weights)
    {
        // The keys are compared in the order in which the rows were added, so a complete table
        // with its rows out of order is reported as well.
        findings.Require(CountFromOne(weights.Keys, RingThrow.Cells), $"table {table}", "it needs a row for each cell");
        foreach (var cell in weights.Keys)
            findings.Require(
                RingThrow.Candidates(cell).Sum(weights.GetValueOrDefault) > 0,
                $"table {table}",
                $"no roll leads on from cell {cell}"
            );
    }

    private static void CheckHarbour(Findings findings)
    {
        const int fewestChoices = 3;
        var cells = SocialDiceMapRewardC.GetDataList();
        CheckRing(findings, "socialDiceMapReward", cells.ToDictionary(row => row.id, row => row.rewardProbability));
        // Only item cells need an entry in Reward; cells of other types may leave it empty.
        findings.Require(
            cells.TrueForAll(row => row.rewardType != (int)SocialCell.Item || row.Reward.Count > 0),
            "table socialDiceMapReward",
            "an item cell has no item"
        );
        findings.Require(
            SocialDiceGiftBoxRewardC.Infos.Count >= fewestChoices,
            "table socialDiceGiftBoxReward",
            "it needs three rows"
        );
        findings.Require(
            SocialDiceActivityRewardC.Infos.Count >= fewestChoices,
            "table SocialDiceActivityReward",
            "it needs three symbols"
        );
        foreach (var vault in SocialDiceburseC.GetDataList())
        {
            // A vault without a wheel row is reported here too: its sector count reads as null,
            // which does not equal SectorCount.
            findings.Require(
                vault is { Probability.Count: VaultRaid.Picks, Rewardinterval.Count: 2, Divide.Count: 2 }
                    && SocialDiceSpinC.Infos.GetValueOrDefault(vault.id)?.SpinPro.Count == WheelSpinner.SectorCount,
                $"table SocialDiceburse, row {vault.id}",
                "a vault needs two ranges, three weights and a wheel of eight sectors"
            );
        }
    }

    /// <summary>
    /// Order counts as well as content: for 3 rows only 1, 2, 3 passes, while 2, 1, 3 and 1, 2, 4
    /// both fail.
    /// </summary>
    private static bool CountFromOne(IEnumerable<int> ids, int count) => ids.SequenceEqual(Enumerable.Range(1, count));
}
