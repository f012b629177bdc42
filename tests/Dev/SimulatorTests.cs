/*
 * Tests the parts of the level simulator without playing a level: the counting of runs and
 * droughts, the grading of a layout over several replays, the making of card chains, and the text
 * that sums up the segments. Most tests hand over made-up input and compare exact results. The
 * chains are random, so there the rules are checked over many trials instead.
 */
using Veltrane.Dev.Simulator;
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Dev;

public class SimulatorTests : WorldTest
{
    /// <summary>
    /// Each draw ends a run, so n draws give n + 1 entries: "ddd1111" has three draws and reads
    /// 0|0|0|4. In the second case six draws make both droughts 6, and the five merges after them
    /// touch layers 1 to 3, which makes one long run across layers. In the third, two own and five
    /// bought cards make a longest drought of 7, but no opening one.
    /// </summary>
    [Theory]
    [InlineData("ddd1111", "0|0|0|4", 0, 0, 0)]
    [InlineData("dddddd11223d1", "0|0|0|0|0|0|5|1", 6, 6, 1)]
    [InlineData("ddbbbbb1", "0|0|0|0|0|0|0|1", 0, 7, 0)]
    public void Draws_and_merges_add_up_to_runs_and_droughts(
        string moves,
        string runs,
        int openingDrought,
        int longestDrought,
        int longRunsAcrossLayers
    )
    {
        var record = new StageSimulationData();
        var counter = new RunCounter(record);

        // A digit merges a card of that layer, "d" draws one of the level's cards and "b" a bought one.
        foreach (var move in moves)
        {
            if (char.IsDigit(move))
                counter.Merge(move, openCards: 1);
            else
                counter.Draw(
                    move == 'd' ? EPokerCreateType.EConfigInit : EPokerCreateType.EAddCard,
                    true,
                    MirrorMergeType.None
                );
        }
        // No draw follows the last run, so the record is read only after the counter has been told
        // of the end.
        counter.Finish();

        Assert.Equal(
            (runs, openingDrought, longestDrought, longRunsAcrossLayers),
            (
                record.MergeCardStack,
                record.TurnFourPokerNoMerge,
                record.MaxContinuousDealCard,
                record.DifferentLayersGreater5DoubleHit
            )
        );
    }

    /// <summary>
    /// The first grade is the layout's own and the others come from replays. 4, 3, 3 gives 3; with
    /// 2, 3, 4 no grade is commoner and the first stands. The result stays 0 with a reward count of
    /// 1, or with a single replay where two are asked for.
    /// </summary>
    [Theory]
    [InlineData(new[] { 4, 3, 3 }, 2, 3)]
    [InlineData(new[] { 2, 3, 4 }, 2, 2)]
    [InlineData(new[] { 3, 3, 3 }, 1, 0)]
    [InlineData(new[] { 3, 3 }, 2, 0)]
    public void A_layout_that_holds_up_in_two_replays_gets_its_commonest_grade(int[] grades, int rewards, int refinedAs)
    {
        var attempts = Array.ConvertAll(
            grades,
            grade => new StageSimulationData
            {
                Difficulty = grade,
                ContinuousStrikeNum = rewards,
                MaxMergeCardNumber = 5,
            }
        );
        attempts[0].SetVerifyCount = 2;
        attempts[0].VerifyDataList.AddRange(attempts[1..]);

        attempts[0].TrySetTruing();

        // Math.Sign makes 1 of a grade and leaves 0 as it is, so IsTruing must be 1 just when a
        // grade was given.
        Assert.Equal((refinedAs, Math.Sign(refinedAs)), (attempts[0].AveDifficulty, attempts[0].IsTruing));
    }

    [Fact]
    public void The_last_run_reaches_to_the_end_of_the_area()
    {
        Assert.Equal([(0, 5), (16, 29)], ChainMaker.ContinuousRanges(20, [30, 20]));
        Assert.Equal([(0, 8)], ChainMaker.ContinuousRanges(9, [50]));
        Assert.Empty(ChainMaker.ContinuousRanges(9, []));
    }

    /// <summary>
    /// Five cards over nine segments leave at least four empty, which tests that empty ones neither
    /// break a chain nor take a lock's card.
    /// </summary>
    [Theory]
    [InlineData(60, 4)]
    [InlineData(5, 9)]
    public void Chains_are_unbroken_and_hold_what_the_locks_need_also_beside_empty_segments(int cards, int count)
    {
        for (var trial = 0; trial < 200; trial++)
        {
            var segments = new ChainMaker(
                cards,
                [AreaUnlockType.Poker3, AreaUnlockType.Poker3, AreaUnlockType.Spade],
                new(new() { cscp = 100 }, null)
            ).MakeSegments(count);

            var faces = segments.SelectMany(segment => segment.OperationCardDatas).ToList();
            Assert.Equal(cards, faces.Count);
            Assert.Contains(faces, face => face.Suit == EPokerSuit.Spade);
            // Two of the three locks ask for a 3, so two segments must be set aside for them.
            Assert.Equal(2, segments.Count(segment => segment.AreaLockOrder == 3));
            foreach (var segment in segments.Where(segment => segment.OperationCardNum > 0))
            {
                var ranks = segment.OperationCardDatas.ConvertAll(face => face.Order);
                // Pairs each card with the one before it, beginning with the dealt card: a deal of
                // 5 and ranks 6, 7 give the pairs (5, 6) and (6, 7).
                Assert.DoesNotContain(
                    false,
                    ranks.Prepend(segment.DealCardData!.Order).Zip(ranks, Ranks.AreNeighbours)
                );
                // Order 0 means that no lock asks the segment for a rank.
                Assert.True(segment.AreaLockOrder == 0 || ranks.Contains(3));
            }
        }
    }

    [Fact]
    public void The_summary_has_a_line_for_each_segment()
    {
        SegmentData filled = new()
        {
            Weight = 500,
            OperationCardNum = 1,
            DealCardData = new(EPokerSuit.Hearts, 5),
            OperationCardDatas = [new(EPokerSuit.Spade, 6)],
        };

        // An empty segment still gets its numbered line, with the cards left blank, and mustn't
        // fail for want of a dealt card.
        Assert.EndsWith(
            "第1段 权重:500 牌数:1 首牌随机区间:0-0 首牌:红桃5    黑桃6\n第2段 权重:0 牌数:0 首牌随机区间:0-0 首牌:  \n",
            new BattlePokerRepositoryLogData(2, 1, [filled, new()]).GetTxtFormat()
        );
    }
}
