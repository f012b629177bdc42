using Veltrane.Dev.Campaign;
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Map;

public sealed class CampaignJourneys
{
    /// <summary>A gentle level of each chapter.</summary>
    [Journey]
    [Case(14)]
    [Case(131)]
    [Case(311)]
    public void A_careful_player_wins_a_generated_level_without_paid_help(Player player, int level)
    {
        const int Attempts = 10;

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
        player.LeaveGuides([.. taught.SelectMany(guides => guides)]);

        foreach (var (lesson, guides) in lessons.Zip(taught))
        {
            player.EnterLevel(lesson.Plan.Id);
            player.PlayLevel();
            player.WaitForResult();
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
