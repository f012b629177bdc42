/*
 * Parks the stack of task tips out of view each time the result opens, slides it in after a second
 * and takes it away again through delayed calls, which OnDisable cancels.
 */
using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Game.Battle;

// The daily tasks that the level has advanced drop in beside the result for a few seconds.
public sealed partial class pkUIBattleResultPanel
{
    private const float TaskTipHiddenY = 400,
        TaskTipShownY = -100,
        TaskTipComesAfter = 1,
        TaskTipGoesAfter = 4,
        TaskTipSlideSeconds = 0.5f;

    private Node TaskTip = null!;

    private Node TaskTipPlace() =>
        new Node("TaskTipPlace", TaskInfoTip.BuildStack().Into(out TaskTip)).At(Edge.TopLeft, 154, -140);

    private void ShowTaskTipNode()
    {
        // A slide left from an earlier opening would otherwise pull against the new starting
        // place.
        TaskTip.KillTweens();
        // The bars fill at 1 + 0.5 = 1.5 seconds, just as the slide in ends.
        TaskInfoTip.ShowAll(TaskTip.At(0, TaskTipHiddenY), fillsAfter: TaskTipComesAfter + TaskTipSlideSeconds);
        CallAfter(TaskTipComesAfter, () => TaskTip.MoveLocalYTo(TaskTipShownY, TaskTipSlideSeconds));
        CallAfter(TaskTipGoesAfter, () => TaskTip.MoveLocalYTo(TaskTipHiddenY, TaskTipSlideSeconds));
    }
}
