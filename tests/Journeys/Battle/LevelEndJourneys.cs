/*
 * Checks how a level ends: won, given up, interrupted during its opening, or never loaded. Timing
 * is the point of several journeys, which use TapNow and short waits to act while a merge, payout
 * or deal is still running. They then read the result from GameDataCenter and the saved stars, and
 * start another level where leftovers could show.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Battle;

public class LevelEndJourneys
{
    /// <summary>
    /// One open card and ten to draw, which are the ten leftovers that a win pays for.
    /// </summary>
    private const string ElevenCards = "7C ? ? ? ? ? ? ? ? ? ?";

    [Journey]
    public void A_win_is_recorded_with_the_coins_of_ten_leftover_cards_before_they_pay_out_one_by_one(Player player)
    {
        player.StartLevel(field: "8H", pile: ElevenCards);
        // The listener must be in place before the tap that wins.
        var settlements = Count(EGameEvet.GameWinSettlement);
        player.TapNow(Card("8H").Find()!);

        player.WaitUntil(() => BattleCenter.FieldDeal.DealCount == 1);
        var (first, coins) = (Clock.Time, player.Coins);
        // The star is saved by the time the first leftover pays, so leaving during the payout
        // cannot cost it.
        Assert.NotEqual(0, MapLevelController.Instance.GetLevelStarCount(Player.SketchLevel));
        player.WaitUntil(() => BattleCenter.FieldDeal.DealCount == 10);
        // Ten cards have nine gaps between them, 9 * 0.4315 = 3.88 seconds.
        Assert.Equal(9 * 0.4315, Clock.Time - first, tolerance: 0.04);

        // Leaving after the win must not turn it into a loss or settle it twice.
        BattleCenter.GameFailed(EEnd_type.settingExit);
        player.WaitForLevelEnd();

        var result = GameDataCenter.ResultInfo!;
        Assert.True(GameDataCenter.IsSuccess);
        Assert.Equal((1, "3.11"), (settlements(), BattleCenter.StageEnd.end_type));
        Assert.True(GameDataCenter.WinDealCoin > 0);
        // The coins were booked before the first card paid out, so the payout itself adds nothing.
        Assert.Equal(coins, player.Coins);
        Assert.Equal(result.coinsReward + result.vipAddCoin + GameDataCenter.WinDealCoin, result.addCoin);
        Assert.Empty(World.FindAll<CardTemplate>());
    }

    [Journey]
    public void A_win_is_worth_a_star_however_low_its_score(Player player)
    {
        player.StartLevel(field: "8H", pile: "7C");
        // Puts the top of the score scale far beyond what one merge can earn.
        Player.Hud.maxBranch = 100_000;

        player.Merge("8H");
        player.WaitForResult();

        Assert.Equal(1, MapLevelController.Instance.GetLevelStarCount(Player.SketchLevel));
    }

    [Journey]
    public void A_bought_card_that_was_never_turned_leaves_no_bias_for_the_next_level(Player player)
    {
        const int LevelWithTemplates = 4;
        player.StartLevel(LevelWithTemplates);
        // One entry for each of the five cards bought below.
        GameDataCenter.StageInfoData!.AddCardP = [.. Enumerable.Repeat(new IntClass { Value = 60 }, 5)];
        BattleCenter.UseSkillAddCard(5);
        player.WaitForRest();
        // The list keeps hold of the cards, which leave the pile when the level is given up.
        var bought = BattleCenter.GetFieldDealCards().ToList();
        Assert.Contains(bought, card => card.AddCardBaseProbability > 0);

        player.GiveUp();

        Assert.All(bought, card => Assert.Equal(0, card.AddCardBaseProbability));
    }

    [Journey]
    public void Giving_up_during_the_last_merge_loses_the_level(Player player)
    {
        // The level needs a numeric ID here so that its stars can be looked up on the map
        // afterwards.
        player.StartLevel(field: "8H", pile: ElevenCards, edit: level => level.LevelID = $"{Player.SketchLevel}");
        var wins = Count(EGameEvet.GameWin);

        player.TapNow(Card("8H").Find()!);
        // Short enough that the last card is still merging.
        player.Wait(0.3f);
        player.GiveUp();
        // Longer than the payout of ten cards, so a win that was still pending would have shown
        // itself.
        player.Wait(6);

        Assert.Equal((0, false, 0), (wins(), GameDataCenter.IsSuccess, GameDataCenter.WinDealCoin));
        Assert.Equal([0], MapDataEntity.Current.MapDatas[Player.SketchLevel].StartNum);
    }

    [Journey]
    [Case(0.1f)]
    [Case(2.2f)]
    [Case(3.2f)]
    public void A_level_given_up_during_its_opening_leaves_nothing_in_the_next(Player player, float seconds)
    {
        // Large and covered cards make leftovers easy to notice: they would change the count or
        // the scale checked below.
        player.EnterLevel(Player.SketchLevel, () => LevelSketch.Build("big5H/? big9S big2H", ElevenCards));
        player.WaitUntil(() => GameMain.CurGameFsmState == EGameFsmState.DealCard);
        player.Wait(seconds);

        player.StartLevel(field: "8H KS", pile: ElevenCards);
        player.Tap(Card("8H"));

        Assert.Equal(("8H", 10), (player.TopCard, player.CardsToDraw));
        // Two cards on the field and eleven from the pile.
        Assert.Equal(13, World.FindAll<CardTemplate>().Count);
        Assert.All(World.FindAll<CardTemplate>(), card => Assert.Equal(Vector3.One, card.Node.LocalScale));
    }

    [Journey]
    public void A_level_that_cannot_be_read_leads_back_to_the_map(Player player)
    {
        player.StartLevel(field: "8H", pile: "7C");

        player.EnterLevel(Player.SketchLevel, () => null);
        player.WaitToSee("This level could not be loaded.");
        player.Tap("To the map");

        Assert.Equal(EGameFsmState.LobbyFinish, GameMain.CurGameFsmState);
        // The failed load must not spoil the next level.
        player.StartLevel(field: "2H", pile: "AC");
        Assert.Equal(["2H"], player.FieldCards);
    }

    [Journey(Offline = true)]
    public void A_level_file_that_does_not_parse_is_logged_and_counts_as_unreadable(Player player)
    {
        player.LoadSave();
        List<int[]?> answers = [];

        // Read as a list of numbers, even a good level is malformed.
        ReadForm.Instance.ReadStage<int[]>("1", answers.Add);
        player.WaitUntil(() => answers.Count > 0);

        Assert.Null(Assert.Single(answers));
        Assert.Contains(AssetPaths.Level("1"), Assert.Single(player.LoggedErrors));
    }

    /// <summary>
    /// Counts from this call onward. The returned function reads the running count, so it can be
    /// asked again later.
    /// </summary>
    private static Func<int> Count(EGameEvet happening)
    {
        var count = 0;
        EventListenerManager.Register(happening, (_, _) => count++);
        return () => count;
    }
}
