/*
 * Checks the campaign as a player meets it on the map: generated levels can be won, introductions
 * show their guides, layouts do not repeat too soon, and chapters bring their own tune and
 * scenery. Some tests play levels through with PlayLevel, while others read the output of
 * CampaignGenerator or the map's state directly. GuidesOf works out from a level's data which
 * guides it should show, and the introductions test compares that with what the player has
 * finished.
 */
using Veltrane.Dev.Campaign;
using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Map;

public sealed class CampaignJourneys
{
    /// <summary>Gentle levels from one end of the map to the other.</summary>
    [Journey]
    [Case(14)]
    [Case(131)]
    [Case(311)]
    [Case(1011)]
    public void A_careful_player_wins_a_generated_level_without_paid_help(Player player, int level)
    {
        const int Attempts = 10;

        // Any stops at the first win, so the result awaited below belongs to the won level. A
        // single loss is allowed, ten in a row are not.
        var won = Enumerable
            .Range(0, Attempts)
            .Any(_ =>
            {
                player.EnterLevel(level);
                return player.PlayLevel().Won;
            });

        Assert.True(won);
        player.WaitForResult();
        Assert.InRange(MapDataEntity.Current.LeverStarCount[level], 1, 3);
    }

    [Journey]
    public void Each_introduction_is_played_through_and_shows_its_guide(Player player)
    {
        player.LoadSave();
        var lessons = CampaignGenerator.Generate().Where(level => level.Plan.IsIntroduction).ToList();
        var taught = lessons.ConvertAll(level => GuidesOf(level.Data).ToList());
        // The guides of all lessons are left open up front, so that finishing one can only come
        // from playing the levels.
        player.LeaveGuides([.. taught.SelectMany(guides => guides)]);

        foreach (var (lesson, guides) in lessons.Zip(taught))
        {
            player.EnterLevel(lesson.Plan.Id);
            player.PlayLevel();
            player.WaitForResult();
            // A lesson without guides passes here, but it still has to be played to its result.
            Assert.All(
                guides,
                guide =>
                    Assert.True(
                        CurrentPlayer.HasFinishedGuide((int)guide),
                        $"Level {lesson.Plan.Id} lacks the guide {guide}."
                    )
            );
        }
    }

    [Journey]
    public void Layouts_are_many_and_rest_between_their_turns(Player player)
    {
        player.LoadSave();
        var turns = CampaignGenerator
            .Generate()
            .DistinctBy(level => level.Plan.Id)
            .ToLookup(level => level.Layout, level => level.Plan.Id);

        Assert.InRange(turns.Count, 140, int.MaxValue);
        // Neighbouring uses of a layout must lie more than 25 levels apart: 10 and 36 pass, 10 and
        // 35 fail. A layout used once has no pairs and passes.
        Assert.All(turns, ids => Assert.DoesNotContain(ids.Zip(ids.Skip(1)), pair => pair.Second - pair.First <= 25));
    }

    [Journey]
    public void A_shipped_template_lays_out_the_opening_run(Player player)
    {
        player.StartLevel(31);

        var template = GameDataCenter.FLevelGameDataVariant!;
        // The first recorded move of the template names a card by index, and that card must fit
        // right after the deal.
        var first = BattleCenter.FieldOperation.GetCardByIndex(template.LevelGameData.OData[0].i);
        Assert.Equal(GameDataCenter.StageInfoData!.hardInitID, template.difficulty);
        Assert.Contains(first, player.FittingCards);
        Assert.Contains("stagepokerdata/1", MapLevelController.Instance.GetMapLevelRes(1, 0));
    }

    [Journey]
    public void The_tune_and_the_scenery_change_with_the_chapter(Player player)
    {
        List<string> tunes = [];
        // Listening starts before the map opens, so the first chapter's tune is recorded. Tunes
        // stay in the list, which is why the other one must be absent before the chapter is
        // changed.
        AudioSource.Played += source => tunes.Add(source.Clip!.Name);
        player.GoHome(level: 383);
        Assert.Contains("bgm_mapDunes", tunes);
        Assert.DoesNotContain("bgm_mapFrost", tunes);

        player.Tap(World.Find<BtnPreviousChapter>()!);

        player.WaitUntil(() => tunes.Contains("bgm_mapFrost") && MapPanel.Instance.GameMap != null);
        // Assert.Single also makes sure that the previous chapter's map has been removed.
        Assert.Contains("GameMap3", Assert.Single(World.FindAll<GameMap>()).Node.Name);
    }

    [Journey]
    public void A_first_level_is_free_for_a_player_without_lives_or_coins(Player player)
    {
        // Lives are set to 0 in the prepare step, so the home screen is already reached without
        // any.
        player.GoHome(level: 8, coins: 0, prepare: () => PlayerItemManager.ResetItemCount(commonRewardType.life, 0));
        player.TapLevel(8);
        var panel = player.WaitFor<LevelStartPanel>();
        Assert.Contains(panel.Node.GetAllInChildren<Label>(), label => label.Text == "Free");

        player.PressPlay();

        Assert.Equal((8, 0), (GameDataCenter.OpenLevelID, player.Coins));
    }

    /// <summary>
    /// The first matching arm decides, so a big card that also has an effect gives only
    /// GuideBigCard, and a poker card with an effect gives the effect's guide. Cards without a
    /// lesson give Non, which is filtered out at the end. Props and a moving stage add their own
    /// guides, and a guide that several cards call for is returned once.
    /// </summary>
    private static IEnumerable<EGuideID> GuidesOf(LevelGameData level) =>
        level
            .OpreationCardDatas.Select(card =>
                card switch
                {
                    { IsBig: true } => EGuideID.GuideBigCard,
                    { AdditionalEffectID: not AdditionalEffectID.Non and var effect } => (EGuideID)
                        AdditionalEffectC.GetDataByID(effect)!.guidId,
                    { CardID: ECardType.Poker or ECardType.Empty } => EGuideID.Non,
                    { CardID: ECardType.CommonPuke } => EGuideID.GuideJokerMergeCard,
                    { CardID: <= ECardType.CommonBlackPuke } => EGuideID.GuideSuitCommonCard,
                    _ => EGuideID.GuideAddPackage,
                }
            )
            .Concat(level.ScenePropsData.Select(prop => (EGuideID)ScenePropsC.GetDataByID(prop.ScenePropsId)!.guidId))
            .Append(level.MoveType == LevelMoveType.Fixed ? EGuideID.Non : EGuideID.GuideStageMove)
            .Where(guide => guide != EGuideID.Non)
            .Distinct();
}
