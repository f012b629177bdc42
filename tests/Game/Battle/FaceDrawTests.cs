/*
 * Checks which card faces are drawn and how likely a drawn card is to fit those waiting. The pool
 * deals from a deck of 52 and refills itself, and the probability classes work out the chance from
 * stage settings, rule rows and events. Both read the table through BoardView.Current, so each
 * test that sets ranks and counts by hand puts its Board there first. The pool and the probability
 * classes keep static state, which is why tests begin with Init or Enter.
 */
using Veltrane.Game.Battle;
using Pool = Veltrane.Game.Battle.BattleNormalPokerRepository;

namespace Veltrane.Tests.Game.Battle;

public class FaceDrawTests
{
    private readonly Board board = new();

    [Isolated]
    public void A_fixed_face_is_never_drawn_until_cards_are_bought()
    {
        BoardView.Current = board;
        Pool.Init([new(EPokerSuit.Hearts, 5)]);
        var five = Pool.GetOriginMergeData(EPokerSuit.Hearts, 5);

        // The fixed five of hearts leaves 51 cards, so 102 draws use up the pool exactly twice.
        var twoPools = Enumerable.Range(0, 102).Select(_ => Pool.GetRandomPokerData()).ToList();
        Assert.Equal(51, twoPools.Take(51).Distinct().Count());
        Assert.DoesNotContain(five, twoPools);

        board.AddCardUses = 1;
        // The pool is empty here, so the next draw refills it, now with all 52 cards, and 52 draws
        // must bring up the five.
        Assert.Contains(five, Enumerable.Range(0, 52).Select(_ => Pool.GetRandomPokerData()));
    }

    [Isolated]
    public void A_draw_fits_or_avoids_the_waiting_cards_for_as_long_as_the_pool_allows()
    {
        BoardView.Current = board;
        Pool.Init([]);
        // At a chance of 100 the draw takes the neighbours of 5, first the four sixes and then,
        // when they run out, the four fours.
        Assert.Equal([6, 6, 6, 6, 4, 4, 4, 4], Draw(8, 100, waiting: [5]));

        Pool.Init([]);
        // The neighbours of 5 and 9 are 4, 6, 8 and 10, which are 16 cards. The other 36 last for
        // 36 draws, and the next one has to fit.
        Assert.DoesNotContain(Draw(36, 0, waiting: [5, 9]), rank => rank is 4 or 6 or 8 or 10);
        Assert.Contains(Draw(1, 0, waiting: [5, 9]), rank => rank is 4 or 6 or 8 or 10);

        Pool.Init([]);
        board.ShownRanks = [2, 2];
        // Leaving out aces and threes gives 52 - 8 = 44 cards. The twos match the shown rank and
        // are held back to the last four draws.
        Assert.Equal([2, 2, 2, 2], Draw(44, 0, waiting: [2])[^4..]);
    }

    [Isolated]
    public void A_bought_card_opens_the_longest_chain_and_copes_without_one()
    {
        BoardView.Current = board;
        Pool.Init([]);
        Assert.Equal([11], Draw(1, 100, waiting: [10], EPokerCreateType.EAddCard));

        // The shown Queen, King and Ace can't be taken.
        board.ShownRanks = [10, 2, 3, 12, 13, 1];
        // A Jack would win if the Queen, King and Ace counted. Without them it leads to the 10
        // alone, while a 4 leads on to 3 and 2.
        Assert.All(Draw(4, 100, waiting: [10, 2, 3], EPokerCreateType.EAddCard), rank => Assert.True(rank is 3 or 4));

        board.ShownRanks = [5];
        // With nothing waiting, the shown ranks serve instead.
        Assert.Equal([6], Draw(1, 100, waiting: [], EPokerCreateType.EAddCard));
    }

    [Journey]
    [Case("8H+ChangeBig", 9)]
    [Case("8H+ChangeSmall", 7)]
    public void A_bought_card_fits_the_rank_to_which_the_last_card_changes(Player player, string field, int next)
    {
        player.StartLevel(field, "2C 2D");

        var bought = BattleCenter.GetRandomMergePokerData(EBattleFieldType.Deal, 100, EPokerCreateType.EAddCard);

        // The 8 is about to become 9 or 7, so the bought card must be a neighbour of that rank and
        // not of the 8 itself.
        Assert.True(Ranks.AreNeighbours(next, bought!.CardValue));
    }

    [Journey]
    public void The_deal_probability_takes_the_first_rule_that_applies(Player player)
    {
        Enter(
            player,
            new()
            {
                solitairePro = 53,
                differenceProb = 91,
                licensingDifficulty = 9,
            }
        );
        LicensingGapProbC.SetRows(new() { [1] = Gap(-5, 71), [2] = Gap(2, 41) });

        // With 3 cards left in the deal, solitairePro applies before any gap row is looked at.
        Assert.Equal(53, Chance(deal: 3, field: 9));
        // The gap is deal minus field: 10 - 9 = 1 stays in the row from -5, and 11 - 9 = 2 reaches
        // the next one. A gap of 4 - 20 = -16 lies below both rows and still takes the first.
        Assert.Equal(
            [71, 71, 41],
            [Chance(deal: 4, field: 20), Chance(deal: 10, field: 9), Chance(deal: 11, field: 9)]
        );
        // No two of these ranks are neighbours, and then differenceProb applies even to a short
        // deal.
        board.ShownRanks = [2, 5, 8];
        Assert.Equal(91, Chance(deal: 1, field: 9));

        // Deals in a row change the chance: the third and fourth give 80, the fifth 100, and then
        // the count starts over.
        var run = Enumerable.Range(0, 6).Select(_ => After(ERecyclePushType.Deal)).ToList();
        Assert.Equal([91, 91, 80, 80, 100, 91], run);

        float Chance(int deal, int field)
        {
            (board.DealCount, board.OperationCount) = (deal, field);
            return DealCardProbability.CanMergeProbability;
        }

        static float After(ERecyclePushType push)
        {
            EventListenerManager.Trigger(EGameEvet.Battle_recycel, null, new EventInt((int)push));
            return DealCardProbability.CanMergeProbability;
        }

        static FLicensingGapProbData Gap(int gap, int prob) =>
            new()
            {
                licensingGap = gap,
                prob = prob,
                licensingDifficulty = 9,
            };
    }

    [Journey]
    public void The_first_special_rule_to_fire_rules_out_the_other_kind(Player player)
    {
        player.LoadSave();
        SpecialProbabilityC.SetRows(
            new() { [1] = Rule(state: 0, cards: 2, chance: 90), [2] = Rule(state: 1, cards: 8, chance: 20) }
        );
        Enter(player, new() { turnPro = 60, SpecialProbability = [new() { Value = 1 }, new() { Value = 2 }] });

        // Eight cards fire the rule of state 1. From then on the rule of state 0 is shut out, so
        // two cards give the plain 60 again.
        Assert.Equal([60, 20, 60], [Chance(field: 9), Chance(field: 8), Chance(field: 2)]);
        // Entering a level forgets which kind fired, and two cards now give 90.
        SpecialCardProbability.EnterLevel();
        Assert.Equal(90, Chance(field: 2));
        // With no neighbours among the shown ranks the chance becomes 100, ahead of the rule's 90.
        board.ShownRanks = [1, 3, 5, 7, 9];
        Assert.Equal(100, Chance(field: 2));

        float Chance(int field)
        {
            board.OperationCount = field;
            return OperationCardProbability.CanMergeProbability;
        }

        static FSpecialProbabilityData Rule(int state, int cards, int chance) =>
            new()
            {
                probabilityState = state,
                dealJudge = (int)EJudge.GreaterOrEquals,
                operationJudge = (int)EJudge.Equals,
                operationCardNum = cards,
                operationProbability = chance,
            };
    }

    [Journey]
    public void A_purchase_eases_the_next_map_levels_but_no_replay(Player player)
    {
        Enter(player, new() { turnPro = 50 });
        OperatingProbabilityC.SetRows(
            new()
            {
                [1] = new() { probability = 15 },
                [2] = new() { probability = 5 },
            }
        );
        // Init follows the rows, and must come before the purchase for the event to count.
        OperationVipProbabilityCompensation.Init();
        Assert.Equal(50, Chance(map: 30, played: 30));

        EventListenerManager.Trigger(EGameEvet.BuyFinish, null);
        // The rows count map levels from the purchase: 50 + 15 at level 30, 50 + 5 at 31, and
        // nothing at 32. Playing level 25 while the map stands at 31 is a replay and gets no
        // bonus.
        Assert.Equal([65, 55, 50, 50], [Chance(30, 30), Chance(31, 31), Chance(31, 25), Chance(32, 32)]);

        static float Chance(int map, int played)
        {
            (MapDataEntity.Current.LevelID, GameDataCenter.GameStageLevelID) = (map, played);
            // Entering the battle makes the chance follow the levels just set.
            EventListenerManager.Trigger(EGameEvet.BattleCardEnter, null);
            return OperationCardProbability.CanMergeProbability;
        }
    }

    /// <summary>
    /// Draws one card after another from the same pool and returns their ranks in that order, so
    /// later draws feel what earlier ones used up. The waiting cards stay the same throughout.
    /// </summary>
    private static int[] Draw(
        int count,
        int chance,
        int[] waiting,
        EPokerCreateType reason = EPokerCreateType.EConfigInit
    ) =>
        [
            .. Enumerable
                .Range(0, count)
                .Select(_ => waiting.Select(rank => new MergePokerData(EPokerSuit.Clubs, rank)))
                .Select(cards => Pool.GetPokerData(cards, EBattleFieldType.Operation, chance, reason)!.CardValue),
        ];

    /// <summary>
    /// The save is loaded first and the board and stage are set over it. The classes are then
    /// initialised, and the battle event comes last so that it finds them ready.
    /// </summary>
    private void Enter(Player player, StageInfoData stage)
    {
        player.LoadSave();
        (BoardView.Current, GameDataCenter.StageInfoData, GameDataCenter.GameStageLevelID) = (board, stage, 50);
        DealCardProbability.Init();
        OperationCardProbability.Init();
        SpecialCardProbability.EnterLevel();
        EventListenerManager.Trigger(EGameEvet.BattleCardEnter, null);
    }

    /// <summary>
    /// Stands in for the table with values that a test sets directly, so a count need not agree
    /// with the shown ranks.
    /// </summary>
    private sealed class Board : IBoardView
    {
        public IReadOnlyList<int> ShownRanks { get; set; } = [];
        public int OperationCount { get; set; }
        public int DealCount { get; set; }
        public int AddCardUses { get; set; }

        /// <summary>
        /// Passes the reset on with an empty list, so the refill does not depend on ShownRanks.
        /// </summary>
        public void ResetRepository() => Pool.PlayingResetPokerRepository([], null);
    }
}
