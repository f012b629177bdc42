/*
 * Runs the rules of the card game on the saved record. Turn takes a ticket, draws a card, stores
 * it under its place, owes its items and credits its gems, which also raise the leaderboard score
 * and may reach boxes. The last card of a deal clears the table and adds a round bonus. Everything
 * is booked before Turn returns, so the window has only to show the OpenCardTurn it gets.
 */
namespace Veltrane.Game.Activities.OpenCard;

/// <summary>
/// Open card: the cards left over in won levels become tickets, each ticket turns a card, and the gems under the cards
/// are the player's score on a leaderboard.
/// </summary>
[Activity(EGameActivitType.OpenCard)]
public sealed class OpenCardActivitySystem : BaseGameActivitySystem<OpenCardActivityData>, ILeftoverCollect
{
    public const int MaxCount = 18;
    public const int MaxBoxCount = 4;
    public const int RoundBonus = 100;
    public const int Gem = (int)commonRewardType.openCardGem;
    public const string GemIcon = "ItemIcon/iconItem_1052";
    public const string TicketIcon = "ItemIcon/iconItem_1051";

    /// <summary>The rows of a run's first turns.</summary>
    public static readonly int[] FirstRows = [2, 3, 12];

    public static int Gems => PlayerItemManager.GetItemCount(Gem);

    public override ActivityTheme Theme { get; } =
        new("OPEN_CARD_NAME", "OpenCard/entrance", Tone.Green)
        {
            Poster = "OpenCard/poster",
            PitchKey = "OPEN_CARD_PITCH",
            Music = "bgm_openCard",
        };

    public override int TokenId => (int)commonRewardType.openCardCount;

    public override QueueID? PanelWindow => QueueID.OpenCardRewardPanel;

    protected override EGuideID[] Guides => [EGuideID.OpenCardJindu, EGuideID.OpencardFristGetIntegral];

    /// <summary>
    /// A box without a row gets the highest possible goal, which keeps it out of reach for any
    /// smaller total.
    /// </summary>
    public static int GoalOf(int box) => RankStarsC.GetDataByID(box)?.openCardBoxGemNum ?? int.MaxValue;

    public static List<GeneralItemData> RewardOf(int box) => RankStarsC.GetDataByID(box)?.OpenCardBoxReward ?? [];

    public override bool IsHaveRed() => Tokens > 0;

    public override void OpenHomeEntrance()
    {
        // The network is required only while the activity is open; once it is closed, the base
        // handles the tap without that check.
        if (!CheckOpen() || Leaderboards.RequireNetwork())
            base.OpenHomeEntrance();
    }

    public void ChangeRankStor(int num) => RankingController.AddScore(ERankingType.OPEN_CARD, num);

    public void AddTicket()
    {
        PlayerItemManager.SetChangeItemCount(TokenId, 1);
        Report(new(TokenId, 1));
    }

    /// <summary>Spends a ticket on a card and settles all that follows from it. Null when that card cannot be turned.</summary>
    /// <param name="gemsBefore">The gems up to which the boxes have been passed.</param>
    public OpenCardTurn? Turn(int index, int gemsBefore)
    {
        var record = Record!;
        // All conditions are tested before anything is spent, so a refused turn changes neither
        // the tickets nor the record.
        if (
            !CheckOpen()
            || Tokens < 1
            || record.CardReward.Count >= MaxCount
            || record.CardReward.ContainsKey(index + 1)
        )
            return null;
        PlayerItemManager.SetChangeItemCount(TokenId, -1);
        Report(new(TokenId, -1));
        // Places count from 1 in the record, so index 0 is stored as 1. The counter rises before
        // the draw: turns 1, 2 and 3 take rows 2, 3 and 12, and turn 4 is the first random one. If
        // no card is found, an empty one takes the place, so that the deal can still be filled.
        var card = record.CardReward[index + 1] = Draw(++record.OpenCardCount) ?? new FCardReward();
        record.SetChange();

        var prize = OwedRewards.Owe(card.Items());
        ReportCard(prize.Items);
        var found = AddGems(card.Gems(), gemsBefore);
        // Before the 18th card there is no bonus. With it, the record is emptied and the round
        // number raised, so the window already reads the new round while it still shows the old
        // one.
        if (record.CardReward.Count < MaxCount)
            return new OpenCardTurn(card, prize, found, Bonus: null);
        (record.CardReward, record.RoundInit) = ([], 0);
        record.RoundCount++;
        // The bonus counts on from the total after the card, so a box that the card reached is not
        // owed again. With 90 gems and a card of 20, the card covers 90 to 110 and the bonus 110
        // to 210.
        return new OpenCardTurn(card, prize, found, AddGems(RoundBonus, found.Total));
    }

    /// <summary>
    /// The lower bound keeps the index into FirstRows from going negative, and the upper one leaves
    /// room for the next increment.
    /// </summary>
    protected override bool Fits(OpenCardActivityData record) => record.OpenCardCount is >= 0 and < int.MaxValue;

    protected override void StartRun(OpenCardActivityData record) => TGATrackManager.AddKeyEvent("card_start");

    private static FCardReward? Draw(int turn) =>
        turn <= FirstRows.Length ? OpencardRewardC.GetDataByID(FirstRows[turn - 1]) : OpencardRewardC.GetRandReward();

    private static void Report(GeneralItemData change) =>
        TGATrackManager.ItemChangeDot(change.Id, change.Num, Item_position.OpenCardActivity);

    private static void ReportCard(IEnumerable<GeneralItemData> rewards)
    {
        foreach (var reward in rewards)
        {
            TGATrackManager.AddKeyEvent("card_reward", "card_reward_type", reward.Id);
            if (Leaderboards.IsCoins(reward))
                TGATrackManager.AddCoinEvent("cardleaderboard", reward.Num);
            Report(reward);
        }
    }

    private GemGain AddGems(int gems, int gemsBefore)
    {
        if (gems > 0)
        {
            ChangeRankStor(gems);
            PlayerItemManager.SetChangeItemCount(Gem, gems);
            Report(new(Gem, gems));
        }
        // Gems is read after the credit above. A box counts when its goal lies above the old total
        // and at or below the new one: a goal of 100 is reached from 90 to 110, but not again from
        // 100 to 210.
        var reached = Enumerable
            .Range(1, MaxBoxCount)
            .Where(box => gemsBefore < GoalOf(box) && GoalOf(box) <= Gems)
            .ToList();
        reached.SelectMany(RewardOf).ToList().ForEach(Report);
        return new GemGain(gems, Gems, reached.ConvertAll(box => (box, OwedRewards.Owe(RewardOf(box)))));
    }
}
