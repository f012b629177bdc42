using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Thanksgiving;

namespace Veltrane.Dev.Driver;

// The holiday tasks.
public sealed partial class Player
{
    /// <summary>Opens the harvest table as a player who has claimed so many tasks, and finished so many more.</summary>
    public ThanksgivingActivitySystem OpenThanksgiving(int claimed = 0, int finished = 0)
    {
        var holiday = StartActivity<ThanksgivingActivitySystem>(EGameActivityId.Thanksgiving);
        var tasks = holiday.GetTaskList()[..(claimed + finished)];
        tasks.ForEach(task => task.finishNum = task.maxFinishNum);
        tasks[..claimed].ForEach(task => task.isReward = true);
        TapEntrance(EGameActivityId.Thanksgiving);
        WaitFor<ThanksgivingActivityPanel>();
        return holiday;
    }

    /// <summary>Presses the button of the task whose turn it is, once the cards have moved up.</summary>
    public void TapHolidayTask()
    {
        var table = WaitFor<ThanksgivingActivityPanel>();
        Wait(2);
        Tap(table.Cards.First(card => !card.Info.isReward).Btn);
    }
}
