using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Dev.Driver;

// The star boxes and the task challenge.
public sealed partial class Player
{
    public static int ChallengeOpenLevel => FunctionOpenC.GetFunOpenLevel((int)FunctionOpenID.TaskChalleng) + 1;

    /// <summary>Starts at a map level, with these stars on the levels of the next star box, from its first.</summary>
    public void GoToStarBox(int level, params int[] stars) =>
        GoHome(
            level,
            prepare: () =>
            {
                var first = MapLevelController.Instance.OpenStarBoxId - CurrentStarBox.Row.levelCount;
                foreach (var (index, count) in stars.Index())
                    MapDataEntity.Current.LeverStarCount[first + index] = count;
            }
        );

    public void PickStarBoxCards(params int[] cards)
    {
        foreach (var card in cards)
            Tap($"StarBoxRewardItem{card}");
    }

    /// <summary>Starts as a player who has won so many levels of the task challenge, and taps its entrance.</summary>
    public void OpenTaskChallenge(int won = 0)
    {
        LoadSave();
        GoHome(ChallengeOpenLevel, prepare: () => GiveChallengePast(won));
        Tap(nameof(UITaskChallengEntrance));
        WaitFor<UITaskChallengeMap>();
    }

    /// <summary>Taps a level of the challenge's map and starts it, with a sketch for its layout if one is given.</summary>
    public void StartChallengeLevel(int id, string? field = null, string pile = "")
    {
        Tap($"{id}");
        WaitFor<LevelStartPanel>();
        if (field != null)
            GameDataCenter.CurGameMode = new ChallengeSketch(() => LevelSketch.Build(field, pile));
        PressPlay();
    }

    /// <summary>Makes a level of the task challenge the next to be played; false for any other id.</summary>
    private static bool SelectChallengeLevel(int id)
    {
        if (ChallengeChapterOf(id) is not { } chapter)
            return false;
        TaskChallengeChapterSystem.Instance.Select(
            chapter.id,
            chapter.Stages.FindIndex(level => level.Value == id) + 1
        );
        return true;
    }

    private static FChallengeTaskChapterData? ChallengeChapterOf(int id) =>
        ChallengeTaskChapterC.GetDataList().Find(chapter => chapter.Stages.Exists(level => level.Value == id));

    public static void GiveChallengePast(int won)
    {
        const int perChapter = TaskChallengeChapterSystem.LevelCount;
        for (var level = 0; level < won; level++)
        {
            TaskChallengeChapterSystem.Instance.UnlockEarned();
            TaskChallengeChapterSystem.Instance.UpdateStarLevel(
                level / perChapter + 1,
                level % perChapter + 1,
                3 - level % 3
            );
        }
    }

    private sealed class ChallengeSketch(Func<LevelGameData> level) : ChallengeTaskGameMode
    {
        public override void ReadLevel(Action<LevelGameData?> done) => done(level());
    }
}
