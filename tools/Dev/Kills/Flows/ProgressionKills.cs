using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Dev.Kills;

/// <summary>What tasks, pass, sign-in, collection and achievements pay.</summary>
internal static class ProgressionKills
{
    [Kills]
    private static PayingFlow DailyTasks(Player player) =>
        new()
        {
            Prepare = () => player.GoHome(13, prepare: () => Player.GiveTasks((11, 3), (22, 10), (51, 0))),
            Steps = [() => player.TapEach("HOME_TASKS", "DAILY_TASK_COLLECT", "ClaimBtn")],
            Marks = () => DailyTasksMangr.tasksData.GetFinishTastCount(),
        };
}
