/*
 * Opens the wheel's panel and, unlike the clam, stays open until OpenNextMapIndex arrives.
 * OpenPanel subscribes to that event, and FinishMiniGame then shows the ticked wheel and disables
 * the button.
 */
using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Game.Map;

/// <summary>A prize wheel on the road.</summary>
public sealed class MapMiniGame(Node[] looks) : MapStop(looks)
{
    protected override void OpenPanel()
    {
        // Subscribed only on opening, so wheels that were not opened ignore the event.
        this.Listen(EGameEvet.OpenNextMapIndex, FinishMiniGame);
        GameDotting.SetAfDotting(EAfDottingType.spin_page_show);
        OpenPanelMangr.OpenUITurntablePanel();
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte13, 0, 1);
    }

    [Template(nameof(MapMiniGame), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() =>
        new MapMiniGame([
            Wheel(),
            Kit.Box(0, 0, Kit.Glow(200), Wheel(), Kit.Twinkles(120, 110)).Pulsing(),
            Wheel().AddChildren(Kit.Picture("Kit/Tick", 44).Named("tip").At(28, -26)),
        ]).Assemble();

    private static Node Wheel() => Kit.Picture("Map/Wheel").At(0, 20);

    private void FinishMiniGame(object? sender, EventArgs? args)
    {
        // Ends the subscription, so the next wheel's event does not reach this one.
        this.StopListening(EGameEvet.OpenNextMapIndex);
        SetBoxState(BoxStateType.StateFinish);
    }
}
