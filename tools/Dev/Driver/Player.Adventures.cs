using Veltrane.Game.Activities;
using Veltrane.Game.Activities.AdvancedChallenge;
using Veltrane.Game.Activities.Challenge;
using Veltrane.Game.Activities.PirateChest;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Driver;

// The activities that have levels of their own.
public sealed partial class Player
{
    /// <summary>Opens a challenge's map as a player who has passed so many points of a chapter.</summary>
    public ChallengeActivitySystem OpenChallenge(
        int passed = 0,
        int chapter = 0,
        EGameActivityId id = EGameActivityId.ChallengeNormal
    )
    {
        var challenge = StartActivity<ChallengeActivitySystem>(id);
        if (challenge.Record is { EntryClick: 0 } record)
        {
            (record.OpenStageIndex, record.Chapter, record.IsShowGuide) = (passed, chapter, passed == 0);
            for (var point = 0; point < passed; point++)
            {
                record.StageStar[point] = 3 - point * point % 5 % 3;
                if (ChallengeTrail.TypeAt(point) != EPointType.Stage)
                    record.RewardStat[point] = true;
            }
        }
        TapEntrance(id);
        WaitFor<UiChallengeMap>();
        return challenge;
    }

    /// <summary>Opens the advanced challenge as a player who has won so many levels of a chapter, counted from 0.</summary>
    public AdvancedChallengeSystem OpenAdvancedChallenge(int won = 0, int chapter = 0)
    {
        var challenge = StartActivity<AdvancedChallengeSystem>(EGameActivityId.AdvancedChallenge);
        if (challenge.Record!.EntryClick == 0)
        {
            AdvancedChallengeMangr.Entity.OpenChapterIndex = chapter;
            foreach (var (index, level) in challenge.Progress.Chapter.ChapterLevels.Take(won).Index())
                challenge.Progress.SetChapterData(level.Value, 3 - index % 2, isWin: true);
        }
        TapEntrance(EGameActivityId.AdvancedChallenge);
        WaitFor<AdvancedChallengePanel>();
        Wait(0.5f);
        return challenge;
    }

    /// <summary>Opens the pirate's deck at a stage, with so many muskets held and so many of them counted onto the bar.</summary>
    public PirateTreasureChestActivitySystem OpenPirateChest(int stage = 1, int held = 0, int counted = 0)
    {
        var pirate = StartActivity<PirateTreasureChestActivitySystem>(EGameActivityId.PirateTreasure, held);
        if (pirate.Record is { EntryClick: 0 } record)
            (record.TreasureChestStage, record.currentStageMusketsNum) = (stage, counted);
        TapEntrance(EGameActivityId.PirateTreasure);
        WaitFor<PirateTreasureChestActivityPanel>();
        return pirate;
    }

    /// <summary>From the pirate's deck, starts a level as soon as its show allows.</summary>
    public void StartPirateLevel()
    {
        var deck = WaitFor<PirateTreasureChestActivityPanel>();
        WaitUntil(() => !deck.IsPerforming);
        Tap("startgame");
        WaitForPlay();
    }

    /// <summary>Has the adventure whose panel is open deal a sketch in place of its levels' own cards.</summary>
    public static void DealAdventureSketch(string field, string pile, Action<LevelGameData>? edit = null)
    {
        var host = GameDataCenter.ActiveMode.Host;
        GameDataCenter.CurGameMode = GameDataCenter.GameMode switch
        {
            EGameMode.ChallengeNormal => new StageSketch(Build),
            EGameMode.AdvancedChallenge => new AdvancedSketch(Build),
            _ => new PirateSketch(Build),
        };
        GameDataCenter.CurGameMode.Host = host;

        LevelGameData Build()
        {
            var level = LevelSketch.Build(field, pile);
            edit?.Invoke(level);
            return level;
        }
    }

    /// <summary>From an adventure's start panel, wins a level of one card and waits for the result.</summary>
    public void WinAdventureLevel(int stars = 3)
    {
        WaitFor<LevelStartPanel>();
        DealAdventureSketch("8H", "7C 2D");
        PressPlay();
        WinWithStars("8H", stars);
    }

    private static EGameActivityId? AdventureOf(int level)
    {
        if (ChallengeChapterInfoC.GetDataList().Exists(chapter => Has(chapter.Stages)))
            return EGameActivityId.ChallengeNormal;
        if (AdvancedChallengChapterInfoC.GetDataList().Exists(chapter => Has(chapter.ChapterLevels)))
            return EGameActivityId.AdvancedChallenge;
        return PirateTreasureChestProgressRewardC.GetDataList().Exists(stage => Has(stage.LevelId))
            ? EGameActivityId.PirateTreasure
            : null;

        bool Has(List<IntClass> levels) => levels.Exists(entry => entry.Value == level);
    }

    /// <summary>Starts a fresh run of a level's adventure, whatever the calendar says, and enters its mode; false for any other level.</summary>
    private static bool SelectAdventureLevel(int level)
    {
        if (AdventureOf(level) is not { } id)
            return false;
        if (GameActivitySystemManager.GetSystem((int)id) == null)
            GameActivitySystemManager.RegisteSystem((int)id);
        var system = GameActivitySystemManager.GetSystem((int)id)!;
        system.CloseActivity();
        system.OpenActivity();
        (system as PirateTreasureChestActivitySystem)?.RefreshLevelInfo();
        ((IAdventure)system).EnterMode();
        return true;
    }

    private sealed class StageSketch(Func<LevelGameData> level) : ChallengeNormalGameMode
    {
        public override void ReadLevel(Action<LevelGameData?> done) => done(level());
    }

    private sealed class AdvancedSketch(Func<LevelGameData> level) : AdvancedChallengeGameMode
    {
        public override void ReadLevel(Action<LevelGameData?> done) => done(level());
    }

    private sealed class PirateSketch(Func<LevelGameData> level) : PirateTreasureChestGameMode
    {
        public override void ReadLevel(Action<LevelGameData?> done) => done(level());
    }
}
