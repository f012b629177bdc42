/*
 * Checks what a row of merges earns and how undo takes it back: coins, score, reward cards, award
 * coins and the cards added after a run of wins. The streak grows with each merge and ends with a
 * draw, and undo has to restore it together with what it paid. Rewards are brought about directly,
 * by triggering the reward event or setting the win count, so that a journey need not earn them
 * through play.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Battle;

public class StreakJourneys
{
    /// <summary>
    /// Leaves ten known cards to draw once 7C is open.
    /// </summary>
    private const string ElevenCards = "7C 2C 2D 2H 2S 3C 3D 3H 3S 4C 4D";

    [Journey]
    public void A_streak_pays_more_with_each_merge_and_undo_takes_it_all_back(Player player)
    {
        player.StartLevel(field: "8H 9S 10D 3S KS", pile: "7C 2D 5C", level: 11);
        var coins = player.Coins;

        player.Merge("8H 9S 10D");
        player.Draw();
        player.Merge("3S");
        // Three merges pay 3, 5 and 7 coins. The draw ends the streak, so 3S pays 3 again, which
        // makes 18 coins and a score of 150.
        Assert.Equal((3 + 5 + 7 + 3, 30 + 40 + 50 + 30), (player.Coins - coins, BattleStarScore.CurStarScore));
        Assert.Equal((1, 3, 1), (BattleCombo.CurComboCount, BattleCombo.CurMaxComboCount, GameDataCenter.SegmentNum));

        // Takes back 3S and the draw, which must revive the streak of three.
        player.UndoForFree();
        player.UndoForFree();
        Assert.Equal((3, 0), (BattleComboReward.CurComboCount, GameDataCenter.SegmentNum));

        for (var i = 0; i < 3; i++)
            player.UndoForFree();
        Assert.Equal((coins, 0), (player.Coins, BattleStarScore.CurStarScore));
    }

    [Journey]
    [Case(ComboReward.PlainCard)]
    [Case((int)ECardType.CommonPuke)]
    public void Reward_cards_join_the_middle_of_the_pile_and_leave_with_the_undo_of_even_the_first_move(
        Player player,
        int cardId
    )
    {
        player.StartLevel(field: "8H KS", pile: ElevenCards);
        var faces = Earn();
        // Ten cards and the three of the reward.
        Assert.Equal(13, player.CardsToDraw);
        Assert.All(faces, Assert.NotNull);

        player.UndoForFree();
        // The undo of the merge also removes the reward cards and their 40 points.
        Assert.Equal((10, 0), (player.CardsToDraw, BattleStarScore.CurStarScore));
        Assert.Equal(faces, Earn());

        // Five cards lie above the first reward card, so the sixth draw turns it.
        for (var i = 0; i < 6; i++)
            player.Draw();
        // Beyond an equal face, it must be the very object handed out before the undo.
        Assert.Same(faces[0], BattleCenter.CurRecycleCard()!.mergeCardData);

        List<MergeCardData?> Earn()
        {
            player.Merge("8H");
            var reward = new ComboReward(new(5, 3.8f, 0), cardId, 3)
            {
                ComboRewardType = ComboReward.CardType,
                starScore = 40,
            };
            // The event brings the cards; the score is added separately, as the reward does not do
            // so here.
            EventListenerManager.Trigger(EGameEvet.BattleUI_payComboReward, null, reward);
            BattleStarScore.ChageComboRewardScore(reward.starScore);
            Assert.False(BattleUndoManager.Instance.IsUndo());
            player.WaitForRest();
            Assert.Equal(5, BattleCenter.GetFieldDealCards().IndexOf(reward.AddCards[0]));
            return [.. reward.AddCards.Cast<PokerTemplate>().Select(card => card.mergeCardData)];
        }
    }

    [Journey]
    public void An_award_level_multiplies_its_coins_by_the_streak(Player player)
    {
        player.StartLevel(field: "8H 9S 10D/JC KS", pile: ElevenCards, edit: level => level.LevelID = "award_10");
        // The jack is found by being hidden, as it is the one card under another.
        var (coins, award, jack) = (
            player.Coins,
            ConstConfig.mData.award,
            BattleCenter.GetFieldOperationCards().Single(card => card.IsHide)
        );
        Assert.False(ShowsCoin());

        player.Merge("8H 9S 10D");
        Assert.True(
            UIManager.Instance.Node.GetAllInChildren<UILevelAward>().Count > 1,
            "Each merge has a flight of its own"
        );
        player.Merge("JC");
        // The nth merge of the streak pays n times the award, so four merges pay ten times.
        Assert.Equal(coins + (1 + 2 + 3 + 4) * award, player.Coins);
        Assert.False(ShowsCoin());

        // Takes back the fourth merge and its share, leaving 1 + 2 + 3 = 6 times the award.
        player.UndoForFree();
        Assert.Equal((coins + 6 * award, 6 * award), (player.Coins, AwardLevelManager.Instance.GetAllAward()));
        Assert.True(ShowsCoin());
        player.WaitUntilGone<UILevelAward>();

        bool ShowsCoin() => jack.EffectRoot.Children.Any(part => part.Active && part.Name.Contains("AwardCoinIcon"));
    }

    [Journey]
    [Case(3, 3)]
    [Case(4, 2)]
    public void A_run_of_wins_adds_cards_at_the_bottom(Player player, int wins, int cards)
    {
        player.StartLevel(field: "8H", pile: "7C 2D");
        // Set after the start, so the opening has not already acted on it.
        GameDataCenter.WinCount = wins;
        var done = false;

        BattleCenter.FieldDeal.ContinuousWinAddCard(() => done = true);
        player.WaitUntil(() => done);

        Assert.Equal(1 + cards, player.CardsToDraw);
        // The first card is the old 2D, which shows that the new ones went beneath it.
        Assert.All(
            BattleCenter.GetFieldDealCards().Skip(1),
            card => Assert.Equal(ECardType_new.ContinuousWinPoker, card.cardType)
        );
        player.Draw();
        // The second draw reaches an added card, which must have a real rank by then.
        player.Draw();
        Assert.InRange(BattleCenter.CurRecycleCard()!.PokerValue, Ranks.Ace, Ranks.King);
    }
}
