using Veltrane.Game.Battle;
using Veltrane.Game.Progression.Collections;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Progression.Pass;

namespace Veltrane.Dev.Driver;

// Tasks, pass, sign-in, collection and achievements. They count for every player, but pop up only for one who asks.
public sealed partial class Player
{
    /// <summary>Lets those features open their windows on the home screen, as they do in the shipped game.</summary>
    public static void AllowProgressionPopups() => GameSetting.Instance.EnableProgressionPopups = true;

    /// <summary>Before the login: makes rows of the task table the day's list, each with its progress.</summary>
    public static void GiveTasks(params (int Id, int Count)[] tasks)
    {
        var record = DailyTasksMangr.tasksData;
        PlayerDataEntity.Current.CrossDayLocalUtcTime = NetTimeTool.Instance.GetUTCTimeStamp();
        (record.ResetAllTask, record.TaskResetTime) = (1, Clock.LocalNow.Date.AddDays(1));
        record.TasksInfo =
        [
            .. tasks.Select(
                (task, slot) =>
                    new TaskInfoData
                    {
                        taskId = task.Id,
                        taskType = DailyTasksC.Infos[task.Id].taskType,
                        finishCount = task.Count,
                        taskIndex = slot,
                    }
            ),
        ];
    }

    /// <summary>From the idle map: wins the next level by merging these cards in turn, and waits for its result.</summary>
    public void WinNextLevel(string cards = "8H 9S")
    {
        var level = MapDataEntity.Current.LevelID;
        DealSketch(level, field: cards, pile: "7C 2D 2S");
        OpenStartPanel(level);
        PressPlay();
        WinWithStars(cards, stars: 1);
    }

    /// <summary>Brings the pass to a step, with finished tasks that wait to break their stones.</summary>
    public static void GivePass(int step, int finishedTasks = 0)
    {
        var record = PassCheckMangr.passData;
        record.OpenRoadCount = step;
        for (var task = 0; task < finishedTasks; task++)
        {
            record.OpenTaskInfos[^1].FinishCount = record.OpenTaskInfos[^1].MaxCount;
            record.OpenNextTask();
        }
    }

    /// <summary>In the pass's window: claims the "Free" or the "Premium" reward of a step that is in view.</summary>
    public void ClaimPassStep(int step, string side)
    {
        Tap(WaitFor<PassCheckPanel>().Node.FindDeep($"Step{step}")!.Child($"{side}/REWARD_CLAIM"));
        ClaimReward();
    }

    /// <summary>Before the login: has the collection of a suit just begun, with some cards in it.</summary>
    public static void GiveCollection(EPokerSuit suit, int count)
    {
        var record = MasterCollectionMargr.Entity;
        record.InitData();
        (record.CollectionType, record.CollectionCount) = ((int)suit, count);
    }

    /// <summary>On the map: has cards of the running suit arrive, as they do after a level.</summary>
    public void BringCollectedCards(int count)
    {
        MasterCollectionMargr.Instance.addCollectionCount = count;
        OpenPanelMangr.OpenUIWindow(nameof(MasterCollectionTaskPanel));
        WaitFor<MasterCollectionTaskPanel>();
    }
}
