/*
 * Checks how a challenge task counts the cards played and when boosters can still help with it.
 * StartTask starts a sketch level, puts a single task in the table and switches the game to the
 * challenge mode; the journeys then play cards and read ComboCount. That holds one count per move
 * with the latest first, so it is reversed to read in playing order.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Battle;

/// <summary>A level's task of cards to play in a row. Written as "R5 B" for a red five and any black card, or "5H 6S".</summary>
public class TaskJourneys
{
    [Journey]
    public void A_challenge_counts_its_cards_in_order(Player player)
    {
        StartTask(player, "R5 B", field: "5H 6D 5D 4S KD", pile: "4C 4D 9C");

        player.Merge("5H 6D 5D");
        player.Draw();
        player.UndoForFree();
        player.Tap(Card("4S"));
        player.Draw();

        // 5H counts one, 6D breaks the row, 5D starts it again and 4S completes it. The undone
        // draw leaves no entry, and the last draw keeps the finished count.
        Assert.Equal([1, 0, 1, 2, 2], ChallengeTaskGameMode.ComboCount.Reverse());
        Assert.True(ChallengeTaskGameMode.TaskFinishState);
    }

    [Journey]
    public void A_card_that_turns_by_itself_leaves_a_challenge_as_it_was(Player player)
    {
        StartTask(player, "R5 B", field: "5H 6D+Seaweed 3S+Seaweed KD", pile: "4C 9C 9D");

        player.Merge("5H 6D 3S");
        // 9C is on top without a draw by the player, and the one count comes from 5H.
        Assert.Equal("9C", player.TopCard);
        Assert.Equal([1], ChallengeTaskGameMode.ComboCount);

        for (var move = 0; move < 3; move++)
            player.UndoForFree();
        Assert.Empty(ChallengeTaskGameMode.ComboCount);
    }

    [Journey]
    public void A_card_too_many_keeps_as_much_of_the_row_as_still_fits(Player player)
    {
        (string Task, string Played, int[] Counts)[] rows =
        [
            ("B B R", "5S 6C 7S 8H", [1, 2, 2, 3]),
            ("R R B B", "5H 6D 7H 8S 9D", [1, 2, 2, 3, 1]),
            ("R B R B B", "5H 6S 7D 8C 9H 10S JC", [1, 2, 3, 4, 3, 4, 5]),
        ];
        // After a card that does not fit, the count is the longest end of the played row that
        // still begins the task. In the last case 9H comes where black is due, but 7D 8C 9H reads
        // R B R, so the count falls from 4 to 3 instead of 1.
        foreach (var (task, played, counts) in rows)
        {
            StartTask(player, task, field: $"{played} KD", pile: "4C");
            player.Merge(played);
            Assert.Equal(counts, ChallengeTaskGameMode.ComboCount.Reverse());
        }
    }

    [Journey]
    public void Cards_are_sold_only_while_those_left_can_meet_the_task(Player player)
    {
        StartTask(player, "8H 9S", field: "8H 9S 10D KD", pile: "10C");
        player.WaitUntil(() => player.CanTap("AddCards"));
        // With 9S played before 8H, the cards left can no longer give the row in order.
        player.Merge("9S");
        player.WaitFor<GameTextTip>();
        Assert.False(player.CanTap("AddCards") || player.CanTap("Joker"));

        player.Use("Undo");
        player.WaitUntil(() => player.CanTap("AddCards") && player.CanTap("Joker"));

        // A card that is yet to get its face may be any.
        StartTask(player, "8H 9S", field: "9S KD/?", pile: "10D");
        Assert.True(LevelOutlook.CanHelp(commonRewardType.masterCard));
        // Besides 9S just the hidden card could be black, one short of three.
        StartTask(player, "B B B", field: "9S KD/?", pile: "10D");
        Assert.False(LevelOutlook.CanHelp(commonRewardType.masterCard));
    }

    [Journey]
    public void The_hurricane_spares_the_cards_that_a_task_names(Player player)
    {
        StartTask(player, "8H 9S", field: "8H 9S 10D KD", pile: "7C");
        // Sweeps until nothing more can be taken, so what remains is what it spares.
        while (BattleCenter.SkillRecycleCard() != null)
            player.WaitForRest();
        Assert.Equal(["8H", "9S"], player.FieldCards);
    }

    /// <summary>
    /// The level comes first and the task is laid over it. The row and its ID must be set before
    /// the mode is entered, as the mode works from them.
    /// </summary>
    private static void StartTask(Player player, string task, string field, string pile)
    {
        const int Id = 1;
        player.StartLevel(field, pile);
        ChallengeTaskC.SetRows(
            new()
            {
                [Id] = new() { id = Id, Content = [.. task.Split(' ').Select(Read)] },
            }
        );
        GameDataCenter.StageInfoData!.challengeTaskId = Id;
        GameDataCenter.GameMode = EGameMode.ChallengeTask;
        GameDataCenter.CurGameMode!.DeDuctEnterSource();

        // A leading R or B asks for a colour, with -1 for any rank. Otherwise the last letter is
        // the suit, numbered from 1 in the order DSHC: 8H becomes suit 3, value 8.
        static TaskPokerData Read(string card) =>
            card[0] is 'R' or 'B'
                ? new()
                {
                    suit = (int)(card[0] == 'R' ? EPokerSuit.Red : EPokerSuit.Black),
                    value = card.Length > 1 ? int.Parse(card[1..]) : -1,
                }
                : new() { suit = "DSHC".IndexOf(card[^1]) + 1, value = int.Parse(card[..^1]) };
    }
}
