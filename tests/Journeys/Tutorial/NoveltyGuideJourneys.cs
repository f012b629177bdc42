/*
 * Plays short scripted levels and checks that each guide tip shows up at the right moment, can be
 * passed and does not come back. A journey first names its guides to LeaveGuides, then starts a
 * level or opens the start panel and waits for the tip. The tip is then passed through one of two
 * helpers. Follow does what the tip asks and checks that the guide is recorded as finished, while
 * TapUnderTheFinger taps the highlighted spot and checks that this cost nothing.
 */
using Veltrane.Game.Battle;
using static Veltrane.Game.Guides.EGuideID;

namespace Veltrane.Tests.Journeys.Tutorial;

/// <summary>The tips that come long after the first levels, each when its subject first appears.</summary>
public sealed class NoveltyGuideJourneys
{
    private const int LateLevel = 50;

    [Journey]
    public void Each_novelty_of_the_board_is_explained_once_and_play_goes_on(Player player)
    {
        (EGuideID Guide, string Field, Action<LevelGameData>? Edit)[] lessons =
        [
            (RemoveObstacles, "8H KS+Seaweed", null),
            (GuideStageMove, "8H@-6,0 KS@0,0 2S@9,0", level => level.MoveType = LevelMoveType.MoveLeft),
            (GuideAreaLock, "8H@0,0 KD@-6,1/KC 8C@4,0 [AreaLock:1;14]@3,0,0", null),
            (GuideSuitCommonCard, "8H Red KS", null),
            (GuideJokerMergeCard, "8H Joker KS", null),
            (GuideAddPackage, "8H KS/Plus3", null),
            (GuideRope, "8H KS~a 5D~a", null),
            (AwardGuide, "8H KS", level => level.LevelID = "award_50"),
        ];
        player.LeaveGuides([.. lessons.Select(lesson => lesson.Guide)]);

        foreach (var (guide, field, edit) in lessons)
        {
            // The edit is null unless the lesson depends on level data rather than on cards, as
            // with the move type or the level ID "award_50".
            player.StartLevel(field, "7C 2D", edit, LateLevel);
            Follow(player, guide);
            // Each field contains 8H, so one merge serves all the lessons and shows that the board
            // takes input again after the tip.
            player.Merge("8H");
            Assert.Equal("8H", player.TopCard);

            // The guide is finished by now, so the same field must stay quiet. The wait gives a
            // wrongly repeated tip time to open before the check.
            player.StartLevel(field, "7C 2D", edit, LateLevel);
            player.Wait(1);
            Assert.False(player.IsGuided);
        }
    }

    [Journey]
    public void The_tank_is_pointed_out_as_play_opens_and_the_joker_when_only_it_can_finish_a_task(Player player)
    {
        const int CoinsForFour = 1;
        player.LeaveGuides(StorageTank, JokerCardTip, JokerCardTip2);
        player.EnterLevel(Player.SketchLevel, () => LevelSketch.Build("8H KS", "7C 2D"));
        player.WaitUntil(() => GameMain.CurGameFsmState == EGameFsmState.OpeningFlop);
        player.UnlockTank();
        Follow(player, StorageTank);
        player.TapTank();
        Assert.NotNull(BattleFieldStorageTank.CurCard);

        // The last merge uncovers a card that fits, so the joker is not needed.
        player.StartLevel("8H 9S 10D/JC", "7C 2D", _ => Player.SetComboTasks(CoinsForFour));
        // After 8, 9 and 10 the jack under 10D lies open and fits as the fourth card.
        player.Merge("8H 9S 10D");
        player.Wait(1.5f);
        Assert.False(player.IsGuided);

        // The same position is played twice: the first round must bring JokerCardTip and the
        // second, with that one finished, JokerCardTip2.
        foreach (var guide in (EGuideID[])[JokerCardTip, JokerCardTip2])
        {
            // With 10D on top, neither KS nor 3S is a neighbour in rank, so no card of the field
            // can be the fourth merge.
            player.StartLevel("8H 9S 10D KS 3S", "7C 2D", _ => Player.SetComboTasks(CoinsForFour));
            player.Merge("8H 9S 10D");
            player.WaitForGuide(guide);
            TapUnderTheFinger(player);
        }
    }

    [Journey]
    public void The_remover_is_explained_when_the_start_boosters_are_done(Player player)
    {
        player.LeaveGuides(RemoveObstacles);
        player.EnterLevel(Player.SketchLevel, () => LevelSketch.Build("8H KS+Seaweed 3D 4C", "7C 2D"));
        player.BringBoosters((int)commonRewardType.Hurricane);

        player.WaitForGuide(RemoveObstacles);
        TapUnderTheFinger(player);
    }

    [Journey]
    public void Each_booster_is_pointed_out_when_the_player_first_owns_it(Player player)
    {
        (int Item, EGuideID Guide)[] lessons =
        [
            (1007, GuideStartItem1007),
            (1001, GuideStartItem1001),
            (1021, GuideStartItem1021),
            (1006, GuideStartItem1006),
            (1024, GuideStartItem1024),
            (1023, GuideStartItem1023),
            (1022, GuideStartItem1022),
        ];
        player.LeaveGuides([.. lessons.Select(lesson => lesson.Guide)]);
        player.GoHome(LateLevel);

        foreach (var (item, guide) in lessons)
        {
            // The level allows just the booster being taught, and one of it is in stock before the
            // panel opens, so the tip has a single target.
            StageInfoC.GetDataById(LateLevel)!.CanUsePropID = [new() { skillID = item }];
            PlayerItemManager.SetChangeItemCount(item, 1);
            player.DealSketch(LateLevel, "8H+Seaweed 9S+KeyCard KD+FrozenCard 3C+CountdownTimeBomb", "7C 2D");
            player.OpenStartPanel(LateLevel);
            Follow(player, guide);
            // An exact match also proves that the booster chosen in the round before is no longer
            // selected.
            Assert.Equal([item], GameDataCenter.StareSkillList);

            player.Tap("Close");
            // The next round must not find the old panel still closing, or it could wait on the
            // wrong window.
            player.WaitUntilGone<LevelStartPanel>();
        }
    }

    /// <summary>The tip says that a tap continues, so the tap must not buy or use what the finger points at.</summary>
    private static void TapUnderTheFinger(Player player)
    {
        var (coins, stock) = (player.Coins, PlayerItemManager.GetItemCount(commonRewardType.removeObstacles));
        player.TapAt(pkUIUserGuide.Instance!.Hole!.screenPos.XY());
        player.WaitUntil(() => !player.IsGuided);
        // A purchase or use set off by the tap may take effect late, so the counts are compared
        // only after another second.
        player.Wait(1);
        Assert.Equal((coins, stock), (player.Coins, PlayerItemManager.GetItemCount(commonRewardType.removeObstacles)));
    }

    private static void Follow(Player player, EGuideID guide)
    {
        player.WaitForGuide(guide);
        // The text has to be checked before the guide is followed, while CurStepData still belongs
        // to the step on show.
        Assert.True(player.Sees(StrUtil.GetText(GuideFsm.CurStepData!.language)));
        player.FollowGuide();
        Assert.True(GuideFsm.CheckGuideIdFinish(guide));
    }
}
